import { AbstractControl, FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { MediaDTO } from '@app/api/model/media-dto';
import { NewReview } from '@app/api/model/review-dto';
import { AttachmentItem } from '@app/shared/files/upload-attachment/attachment-item';
import { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';
import { Criterion } from './criteria-order';

export type RequestForm = ReturnType<typeof createRequestForm>;

const control = <Value>(value: Value, isRequired = false) =>
  new FormControl(value, { nonNullable: true, validators: isRequired ? Validators.required : null });

const needsReviewers = ({ value }: AbstractControl) =>
  value.teams.length || value.users.length ? null : { reviewers: true };

export function createRequestForm(criteria: readonly Criterion[]) {
  const options = criteria.map(({ id }) => new FormGroup({ id: control(id), selected: control(true) }));
  // The first is the overall rating, which every request asks for.
  options[0]?.controls.selected.disable();
  return new FormGroup(
    {
      attachedFile: control<AttachmentItem[]>([], true),
      allowToShare: control(true),
      title: control('', true),
      description: control('', true),
      teams: control<ShareTargetSelection['teams']>([]),
      users: control<ShareTargetSelection['users']>([]),
      ratingCriteriaOptions: new FormArray(options),
    },
    needsReviewers,
  );
}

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
