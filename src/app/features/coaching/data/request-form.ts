/*
 * Builds the form for a new review request and turns its value into the body that is sent. The two
 * belong together: the form disables one control, and the conversion therefore needs the raw
 * value.
 */
import { AbstractControl, FormArray, FormGroup, Validators } from '@angular/forms';
import { MediaDTO } from '@app/api/model/media-dto';
import { NewReview } from '@app/api/model/review-dto';
import { AttachmentItem } from '@app/shared/files/upload-attachment/attachment-item';
import { formControl } from '@app/shared/forms/field/form-control';
import { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';
import { Criterion } from './criteria-order';

/**
 * Derived from the function, so a control added there shows up in the type that toNewReview
 * accepts.
 */
export type RequestForm = ReturnType<typeof createRequestForm>;

/**
 * Sits on the whole group because one team or one user is enough. The error therefore appears on
 * the form, not on either control.
 */
const needsReviewers = ({ value }: AbstractControl) =>
  value.teams.length || value.users.length ? null : { reviewers: true };

export function createRequestForm(criteria: readonly Criterion[]) {
  const options = criteria.map(
    ({ id }) => new FormGroup({ id: formControl(id), selected: formControl(true) }),
  );
  // The first is the overall rating, which every request asks for.
  options[0]?.controls.selected.disable();
  return new FormGroup(
    {
      attachedFile: formControl<AttachmentItem[]>([], Validators.required),
      allowToShare: formControl(true),
      title: formControl('', Validators.required),
      description: formControl('', Validators.required),
      teams: formControl<ShareTargetSelection['teams']>([]),
      users: formControl<ShareTargetSelection['users']>([]),
      ratingCriteriaOptions: new FormArray(options),
    },
    needsReviewers,
  );
}

/**
 * Takes getRawValue(), since value leaves out disabled controls and the overall criterion would
 * then lack its selected flag and be filtered away. With criteria 4, 9 and 12 and only 9 unticked,
 * the result is the ids 4 and 12.
 */
export function toNewReview(value: ReturnType<RequestForm['getRawValue']>, media: MediaDTO): NewReview {
  return {
    title: value.title,
    description: value.description,
    media,
    shareable: value.allowToShare,
    teamIds: value.teams.map(({ teamId }) => teamId),
    userIds: value.users.map(({ userId }) => userId),
    ratingCriteria: value.ratingCriteriaOptions.filter(({ selected }) => selected).map(({ id }) => ({ id })),
  };
}
