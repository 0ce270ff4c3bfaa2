/*
 * Draws the message and screenshot fields of a form that its parent owns. The controls of
 * parentForm are passed straight to the fields, so what the user enters lands in the parent's form
 * and no output is needed. ngForm adds what a FormGroup doesn't tell by itself: whether submitting
 * was tried.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormGroup, FormGroupDirective } from '@angular/forms';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { TranslatePipe } from '@ngx-translate/core';
import { FeedbackForm } from './feedback.service';

/** The fields of a piece of feedback; the form around them sends it. */
@Component({
  selector: 'trelva-feedback-form',
  imports: [FormSimpleTextAreaComponent, TranslatePipe, UploadAttachmentComponent],
  template: `
    <p>{{ 'feedback_intro' | translate }}</p>
    <trelva-form-simple-text-area
      labelText="news_message"
      placeholder="write_your_message_here"
      isResizable
      [inputField]="parentForm().controls.message"
      [isInvalid]="isMessageMissing()"
      [errorConditions]="[{ condition: true, message: 'field_required' }]"
    />
    <trelva-upload-attachment
      labelText="feedback_screenshot"
      acceptFileTypes=".jpg, .png, .jpeg, .webp"
      [attachedFiles]="parentForm().controls.image"
    />
  `,
  styles: `
    :host:not([hidden]) {
      display: grid;
      gap: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackFormComponent {
  readonly parentForm = input.required<FormGroup<FeedbackForm>>();
  /** Knows whether the form was submitted. */
  readonly ngForm = input.required<FormGroupDirective>();

  /**
   * An untouched empty message is invalid but shows no error; it does once the user has typed and
   * cleared it, or has submitted the form. Required inputs throw when read during construction, so
   * parentForm is passed as a signal and ngForm is read only inside the function.
   */
  protected readonly isMessageMissing = controlSignal(
    this.parentForm,
    ({ controls: { message } }) => message.invalid && (message.dirty || this.ngForm().submitted),
  );
}
