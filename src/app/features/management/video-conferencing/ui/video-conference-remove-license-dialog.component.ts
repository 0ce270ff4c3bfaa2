import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { LicensedHost } from '@app/api/model/licensed-host';
import { TovikChatLicensingApiService } from '@app/api/tovik-chat-licensing/tovik-chat-licensing-api.service';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, tap } from 'rxjs';

/** Asks, takes the seat from its holder, and then closes with true. */
@Component({
  selector: 'trelva-video-conference-remove-license-dialog',
  imports: [
    AsyncClickDirective,
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="remove_license_title" [isLocked]="isRemoving()" />
    <mat-dialog-content>
      <p>{{ 'remove_license_confirmation_text' | translate: { screenName: data.screenName } }}</p>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close [disabled]="isRemoving()">{{ 'not_now' | translate }}</button>
      <button matButton="filled" class="danger" [trelvaAsyncClick]="removeUserLicense">
        {{ 'Remove' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoConferenceRemoveLicenseDialogComponent extends BaseDialog<LicensedHost, true> {
  private readonly licensingApi = inject(TovikChatLicensingApiService);

  protected readonly isRemoving = signal(false);

  protected readonly removeUserLicense = () => {
    this.setRemoving(true);
    return this.licensingApi.removeUserUsingPOST({ userIds: [this.data.id] }).pipe(
      tap(() => this.close(true)),
      finalize(() => this.setRemoving(false)),
    );
  };

  private setRemoving(isRemoving: boolean): void {
    this.isRemoving.set(isRemoving);
    this.setLocked(isRemoving);
  }
}
