/*
 * Runs a dialog's save in two steps: the upload of the logo, then the request that the subclass
 * passes in, which is given the upload's result. While it runs, one signal refuses a second save
 * and the base dialog is locked. A success goes to the subclass's callback; a failure ends in a
 * notice and gives the focus back.
 */
import { EnvironmentInjector, afterNextRender, inject, signal } from '@angular/core';
import { MediaApiService } from '@app/api/media/media-api.service';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { LogoFormValue } from '@app/shared/files/upload-logo/upload-logo.component';
import { MediaReference, uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { notSaved } from '@app/shared/forms/not-saved';
import { Observable, finalize, switchMap } from 'rxjs';

/** A dialog that saves a channel, its logo first. It can't be closed meanwhile, and stays when that fails. */
export abstract class ChannelDialog<Data, Result = void> extends BaseDialog<Data, Result> {
  /**
   * Closing by itself on navigation would bypass the check of isSaving that the constructor hands
   * to closeOnBackUnless.
   */
  static override readonly config: DialogConfig = { closeOnNavigation: false };

  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));
  private readonly notices = inject(SnackBarNotificationService);
  /** The dialog itself may be gone when an answer comes. */
  protected readonly injector = inject(EnvironmentInjector);

  protected readonly isSaving = signal(false);

  constructor() {
    super();
    this.closeOnBackUnless(this.isSaving);
  }

  protected saveWithLogo<Answer>(
    logo: LogoFormValue | undefined,
    request: (logoDTO: MediaReference | undefined) => Observable<Answer>,
    done: (answer: Answer) => void,
  ): void {
    if (this.isSaving()) {
      return;
    }
    // Has to be read before setSaving, as afterwards the focus may already have moved to the body.
    const focused = document.activeElement as HTMLElement | null;
    this.setSaving(true);
    // A failed upload skips switchMap, so the request for the channel isn't made.
    this.upload(logo?.mediaUUID, logo?.imageFile)
      .pipe(
        switchMap(request),
        finalize(() => this.setSaving(false)),
      )
      .subscribe({
        next: done,
        // Comes before finalize unlocks the dialog, so the control may still be disabled here and
        // focusing has to wait for a render.
        error: (failure: unknown) => {
          this.notices.failure(failure, notSaved);
          // What can't be used while it is saved loses the focus.
          afterNextRender(() => focused?.focus(), { injector: this.injector });
        },
      });
  }

  private setSaving(isSaving: boolean): void {
    this.isSaving.set(isSaving);
    this.setLocked(isSaving);
  }
}
