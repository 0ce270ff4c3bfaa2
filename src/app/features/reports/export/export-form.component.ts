/*
 * Frames the options of an export in a dialog: a title, the projected content or a spinner in its
 * place, and the buttons to cancel and to export. The export button submits the form, `submit`
 * checks whether that is allowed, and `submitted` tells the parent. No request starts here: the
 * parent starts it and reports back through `isLoading`.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';

/** What all export dialogs share: title, waiting and buttons. Their options go inside. */
@Component({
  selector: 'trelva-export-form',
  imports: [
    DialogTitleComponent,
    LoadingSpinnerComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="heading()" />
    <form novalidate (submit)="submit($event)">
      <mat-dialog-content>
        @if (isLoading()) {
          <trelva-loading-spinner text="preparing_for_download" />
        } @else {
          <ng-content />
        }
      </mat-dialog-content>
      <mat-dialog-actions>
        <button matButton type="button" mat-dialog-close>{{ 'cancel' | translate }}</button>
        <!-- It keeps the keyboard's place while the dialog waits. -->
        <button
          matButton="filled"
          [disabledInteractive]="isLoading()"
          [disabled]="isLoading() || isInvalid()"
        >
          {{ 'export' | translate }}
        </button>
      </mat-dialog-actions>
    </form>
  `,
  styles: `
    :host,
    form {
      display: contents;
    }

    trelva-loading-spinner {
      padding-block: 32px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportFormComponent {
  readonly heading = input<TextKey>('export_data');
  readonly form = input.required<AbstractControl>();
  readonly isLoading = input(false);

  readonly submitted = output();

  /**
   * `invalid` is a plain property that tells no signal when it changes, so it is read through
   * `controlSignal`. A disabled or pending form isn't `invalid` and can be submitted.
   */
  protected readonly isInvalid = controlSignal(this.form, form => form.invalid);

  protected submit(event: Event): void {
    // No forms directive handles this event, so the browser would otherwise send the form itself
    // and load a page.
    event.preventDefault();
    // The button stays interactive while it is disabled for loading, so a submit event can still
    // arrive then.
    if (!this.isLoading() && !this.isInvalid()) {
      this.submitted.emit();
    }
  }
}
