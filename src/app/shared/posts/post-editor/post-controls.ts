import { Validators } from '@angular/forms';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { formControl } from '@app/shared/forms/field/form-control';
import { plannedTimeForm } from '@app/shared/pickers/planned-time/planned-time';
import { postLogoForm } from './post-logo';

export const POST_FILE_TYPES =
  '.doc, .docx, .xls, .xlsx, .ppt, .pptx, .pdf, .webm, .jpg, .png, .jpeg, .webp, .gif, .mp4, .mov';

/** Whether a post is planned, and for when, means something only together. */
export const PLAN: ('isSchedulePostEnabled' | 'scheduledTimestampForm')[] = [
  'isSchedulePostEnabled',
  'scheduledTimestampForm',
];

export type PostControls = ReturnType<typeof createPostControls>;

/** The fields that every kind of post has. */
export function createPostControls() {
  return {
    logo: postLogoForm(),
    title: formControl(
      '',
      Validators.pattern(/\S/),
      Validators.required,
      Validators.maxLength(APP_CONSTANTS.postTitleMaxLength),
    ),
    message: formControl(''),
    isSchedulePostEnabled: formControl(false),
    scheduledTimestampForm: plannedTimeForm(),
  };
}

/** The time may have passed since it was chosen; then its field says so. No time is needed without a plan. */
export function checkPlan({ isSchedulePostEnabled, scheduledTimestampForm }: PostControls): void {
  scheduledTimestampForm[isSchedulePostEnabled.value ? 'enable' : 'disable']();
  if (scheduledTimestampForm.invalid) {
    scheduledTimestampForm.markAsDirty();
  }
}
