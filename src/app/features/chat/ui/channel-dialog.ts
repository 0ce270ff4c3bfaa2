import { inject, signal } from '@angular/core';
import { MediaApiService } from '@app/api/media/media-api.service';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { LogoFormValue } from '@app/shared/files/upload-logo/upload-logo.component';
import { MediaReference, uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { Observable, finalize, switchMap } from 'rxjs';

/** A dialog that saves a channel, its logo first. It can't be closed meanwhile, and stays when that fails. */
export abstract class ChannelDialog<Data, Result = void> extends BaseDialog<Data, Result> {
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));
  private readonly notices = inject(SnackBarNotificationService);

  protected readonly isSaving = signal(false);

  protected saveWithLogo<Answer>(
    logo: LogoFormValue | undefined,
    request: (logoDTO: MediaReference | undefined) => Observable<Answer>,
    done: (answer: Answer) => void,
  ): void {
    if (this.isSaving()) {
      return;
    }
    this.setSaving(true);
    this.upload(logo?.mediaUUID, logo?.imageFile)
      .pipe(
        switchMap(request),
        finalize(() => this.setSaving(false)),
      )
      .subscribe({ next: done, error: error => this.notices.failure(error) });
  }

  private setSaving(isSaving: boolean): void {
    this.isSaving.set(isSaving);
    this.setLocked(isSaving);
  }
}
