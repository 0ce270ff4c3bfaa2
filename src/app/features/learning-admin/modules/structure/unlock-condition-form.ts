/*
 * Builds the form for an unlock condition and turns a saved condition into its value. Validity
 * depends on several fields: the kind decides whether content and points are needed, and the
 * chosen content limits the points. Value changes therefore run downwards, from conditions to
 * content to minPoints.
 */
import { AbstractControl, FormControl, FormGroup, ValidationErrors, Validators } from '@angular/forms';
import { ContentSearchItemDTO } from '@app/api/model/content-search-item-dto';
import { UnlockConditionDTO, UnlockConditionType } from '@app/api/model/unlock-condition-dto';
import { formControl } from '@app/shared/forms/field/form-control';

export type ConditionKind = UnlockConditionType | 'NO_CONDITION';
/** The content to complete, to pass or to score in. */
export type KeyContent = Pick<
  ContentSearchItemDTO,
  'appId' | 'externalId' | 'title' | 'availableTotalPoints'
>;
export type UnlockConditionForm = ReturnType<typeof createUnlockConditionForm>;

export function createUnlockConditionForm() {
  const conditions = formControl<ConditionKind>('NO_CONDITION');
  const content: FormControl<KeyContent | null> = new FormControl<KeyContent | null>(null, control =>
    conditions.value === 'NO_CONDITION' ? null : Validators.required(control),
  );
  // With a total of 10, 10 passes and 11 fails; an unknown total sets no limit.
  const overTotalPointValidator = ({ value }: AbstractControl<number>): ValidationErrors | null =>
    content.value && value > (content.value.availableTotalPoints ?? Infinity)
      ? { overTotalPoint: true }
      : null;
  const minPoints = new FormControl<number | null>(null, control =>
    conditions.value === 'COMPLETED_POINTS'
      ? (Validators.required(control) ?? Validators.min(1)(control) ?? overTotalPointValidator(control))
      : null,
  );
  // Each rule reads the fields above it. These subscriptions end with the form.
  conditions.valueChanges.subscribe(() => content.reset());
  conditions.valueChanges.subscribe(() => minPoints.reset());
  // A control validates itself only when its own value changes, so another content wouldn't renew
  // the points' check.
  content.valueChanges.subscribe(() => minPoints.updateValueAndValidity());
  // The order of the keys matters: a reset goes through them in turn, so conditions empties the
  // other two before they get their new values.
  return new FormGroup({ conditions, content, minPoints });
}

export function toConditionValue({ type, learningContentId: appId, minPoints, ...key }: UnlockConditionDTO) {
  const { externalId, title = '', availableTotalPoints } = key;
  return { conditions: type, content: { appId, externalId, title, availableTotalPoints }, minPoints };
}
