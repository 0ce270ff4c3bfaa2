/*
 * Places the shared feedback form in a page frame, with `FeedbackService` both creating the form
 * group and sending its values. The navigation state of the browser history decides whether the
 * page has a place to return to: with `goBack` set it is `/account`, and without state, as after
 * opening the address directly, there is none.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { FeedbackFormComponent } from '@app/shared/dialogs/feedback-dialog/feedback-form.component';
import { FeedbackService } from '@app/shared/dialogs/feedback-dialog/feedback.service';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';

/** The feedback form as a page, for small screens. */
@Component({
  selector: 'trelva-account-feedback',
  imports: [FeedbackFormComponent, FormPageComponent, ReactiveFormsModule],
  template: `
    <trelva-form-page isPane titleText="feedback" submitText="submit" [page]="page">
      <trelva-feedback-form
        #ngForm="ngForm"
        class="wide"
        [formGroup]="form"
        [parentForm]="form"
        [ngForm]="ngForm"
      />
    </trelva-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountFeedbackComponent {
  private readonly feedback = inject(FeedbackService);
  /** The page that opened this one wants the user back afterwards. */
  private readonly goesBack = !!(inject(Location).getState() as { goBack?: boolean } | null)?.goBack;

  /**
   * The template and `page` share this one group, so the frame's submit button acts on what the
   * inner form collects.
   */
  protected readonly form = this.feedback.createForm();
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.feedback.send(this.form.getRawValue()),
    success: 'feedback_success',
    error: 'feedback_error',
    // Empties the form once the feedback is saved, which matters when there is no `backTo` and the
    // user may stay here.
    saved: () => this.form.reset(),
    backTo: this.goesBack ? '/account' : undefined,
  });
}
