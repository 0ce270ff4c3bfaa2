/*
 * Lets the user write feedback in a dialog and sends it through FeedbackService, which also
 * creates the form. submitFeedback() allows one sending at a time and reports the outcome as a
 * notice. Success closes the dialog; failure leaves it open with the text in place, ready for
 * another try.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { FeedbackFormComponent } from './feedback-form.component';
import { FeedbackService } from './feedback.service';
import { BaseDialog, DialogConfig } from '../dialog/base-dialog';

@Component({
  selector: 'trelva-feedback-dialog',
  imports: [
    DialogTitleComponent,
    FeedbackFormComponent,
    LoadingSpinnerComponent,
    MatButton,
    MatDialogModule,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './feedback-dialog.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackDialogComponent extends BaseDialog {
  /**
   * Replaces the service's default of focusing the dialog itself, so the user can type at once.
   */
  static override readonly config: DialogConfig = { size: 'medium', autoFocus: 'textarea' };

  readonly #feedback = inject(FeedbackService);
  readonly #notices = inject(SnackBarNotificationService);

  protected readonly feedbackForm = this.#feedback.createForm();
  /**
   * Set from the start of a sending until it ends, whichever way; a signal, so the OnPush template
   * follows it.
   */
  protected readonly isSending = signal(false);

  protected submitFeedback(): void {
    // Without the second condition, submitting again before the answer comes would store the
    // feedback twice.
    if (this.feedbackForm.invalid || this.isSending()) {
      return;
    }
    this.isSending.set(true);
    // Goes on when the dialog is closed meanwhile: the notice tells how it ended.
    this.#feedback
      .send(this.feedbackForm.getRawValue())
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({
        next: () => {
          this.#notices.success('feedback_success');
          this.close();
        },
        // Doesn't close: finalize clears isSending after a failure too, so the same form can be
        // submitted again.
        error: error => this.#notices.failure(error, 'feedback_error'),
      });
  }
}
