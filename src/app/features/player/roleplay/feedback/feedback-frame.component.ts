/*
 * Frames a feedback form with a title and buttons, and carries out the sending. A submit fetches
 * the version first, builds the device information from it and passes that to the function the
 * dialog supplied. Success shows a notice and asks the dialog to close; a failure shows a notice
 * and leaves it open for another try.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { DeviceInfo } from '@app/api/model/device-info';
import { VersionService } from '@app/core/start/version.service';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { buildDeviceInfo } from '@app/shared/dialogs/feedback-dialog/device-info';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, finalize, switchMap } from 'rxjs';
import { Sentiment } from '../ui/thumbs.component';

/** What both feedback dialogs have around their questions: the title, and the sending. */
@Component({
  selector: 'trelva-roleplay-feedback-frame',
  imports: [DialogTitleComponent, MatButton, MatDialogActions, MatDialogContent, TranslatePipe],
  template: `
    <trelva-dialog-title [text]="(sentiment() === 'POSITIVE' ? '👍 ' : '👎 ') + ('feedback' | translate)" />
    <mat-dialog-content><ng-content /></mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="closed.emit()">{{ 'cancel' | translate }}</button>
      <button
        matButton="filled"
        [class.busy]="isSending()"
        [disabledInteractive]="isSending()"
        [disabled]="!isValid() || isSending()"
        (click)="submit()"
      >
        {{ 'submit' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    :host {
      display: contents;
    }

    mat-dialog-content {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackFrameComponent {
  private readonly notices = inject(SnackBarNotificationService);
  private readonly versions = inject(VersionService);

  readonly sentiment = input.required<Sentiment>();
  /**
   * Handed in as a function because the request can't be built until the device information is
   * known.
   */
  readonly send = input.required<(device: DeviceInfo) => Observable<unknown>>();
  readonly isValid = input(true);
  readonly closed = output();

  private readonly destroyRef = inject(DestroyRef);
  protected readonly isSending = signal(false);

  protected submit(): void {
    // The busy button stays interactive, so a second click can still get here and would send the
    // feedback twice.
    if (this.isSending()) {
      return;
    }
    // Read before the version request, so that the function given at the time of the click is the
    // one used.
    const send = this.send();
    this.isSending.set(true);
    this.versions
      .getVersion()
      .pipe(
        switchMap(version => send(buildDeviceInfo(version))),
        finalize(() => this.isSending.set(false)),
      )
      .subscribe({
        next: () => {
          this.notices.success('feedback_success');
          // The sending isn't cancelled when the dialog is closed early, so the answer may come
          // after the component is gone. The notice still shows then, but emitting from a
          // destroyed output would throw an error.
          if (!this.destroyRef.destroyed) {
            this.closed.emit();
          }
        },
        error: error => this.notices.failure(error, 'feedback_error'),
      });
  }
}
