import { AbstractControl, FormControl, FormGroup, ValidationErrors, Validators } from '@angular/forms';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { createLogoForm, toLogoValue } from '@app/shared/files/upload-logo/upload-logo.component';
import { formControl } from '@app/shared/forms/field/form-control';
import type { EditedForm } from '@app/shared/forms/record/edited-form';
import { Merge, fields, whole } from '@app/shared/forms/record/merge';
import {
  DateAndTime,
  PlannedTimeForm,
  combineDateAndTime,
  toDateAndTime,
} from '@app/shared/pickers/planned-time/planned-time';

/** What every learning content has, whichever editor writes it. */
export function createDetailsForm(maxTitleLength: number = APP_CONSTANTS.postTitleMaxLength) {
  return new FormGroup({
    logo: createLogoForm(),
    title: new FormControl('', [Validators.required, Validators.maxLength(maxTitleLength)]),
    description: new FormControl('', Validators.required),
    externalId: new FormControl(''),
    durationInMinutes: new FormControl('', Validators.min(1)),
    isBonusContent: formControl(false),
  });
}

export type DetailsForm = ReturnType<typeof createDetailsForm>;

/** The end of a bonus content's time, which is optional. It is emptied when the content is no bonus any more. */
export function createBonusForm(isBonusContent: FormControl<boolean>): PlannedTimeForm {
  const upTo = (highest: number) => [Validators.pattern(/^[0-9]*$/), Validators.max(highest)];
  const form = new FormGroup(
    {
      date: new FormControl<Date | null>(null),
      hours: new FormControl('', upTo(23)),
      minutes: new FormControl('', upTo(59)),
    },
    [expiryInPastValidator, expiryTimeRequiredValidator],
  );
  isBonusContent.valueChanges.subscribe(isBonus => isBonus || form.reset());
  return form;
}

/** A day without a time ends when it begins. */
const expiryOf = ({ value }: AbstractControl): Date | undefined =>
  value.date ? combineDateAndTime(value as DateAndTime) : undefined;

/** The stored end may stay: a bonus content whose time is over can still be edited. */
function expiryInPastValidator(group: AbstractControl): ValidationErrors | null {
  const end = expiryOf(group);
  return group.dirty && end && end.getTime() < Date.now() ? { isDatePast: true } : null;
}

export function expiryTimeRequiredValidator({ value }: AbstractControl): ValidationErrors | null {
  return !value.date && (value.hours || value.minutes) ? { expiryTimeRequire: true } : null;
}

/** Both forms of the details, which know what the user has changed in them. */
export type EditedDetails = EditedForm<FormGroup<{ detail: DetailsForm; bonus: PlannedTimeForm }>>;
type DetailsValue = ReturnType<EditedDetails['value']>;

/** What both forms hold for a stored content. */
export function toDetailsValue(content: Partial<AppPublicDTO>): DetailsValue {
  const minutes = Math.floor((content.durationInSeconds ?? 0) / 60);
  const end = content.isBonusContent && content.bonusContentEndDate;
  return {
    detail: {
      logo: toLogoValue(content.logo),
      title: content.title ?? '',
      description: content.description ?? '',
      externalId: content.externalId ?? '',
      durationInMinutes: minutes ? String(minutes) : '',
      isBonusContent: !!content.isBonusContent,
    },
    bonus: end ? toDateAndTime(parseServerTime(end)) : { date: null, hours: '', minutes: '' },
  };
}

const mergeFields = fields<DetailsValue>({ detail: fields() });

/** A bonus and its end are one thing: who changes one keeps both. */
export const mergeDetails: Merge<DetailsValue> = (opened, edited, stored) => {
  const { detail } = mergeFields(opened, edited, stored);
  const { isBonusContent, bonus } = whole(bonusOf(opened), bonusOf(edited), bonusOf(stored));
  return { detail: { ...detail, isBonusContent }, bonus };
};

const bonusOf = ({ detail: { isBonusContent }, bonus }: DetailsValue) => ({ isBonusContent, bonus });

/** The details as the server takes them, but for the cover, which may have to be uploaded first. */
export function detailsToSend(
  form: DetailsForm,
  bonusForm: PlannedTimeForm,
  stored: Pick<AppPublicDTO, 'durationInSeconds'>,
) {
  const { title, description, externalId, durationInMinutes, isBonusContent } = form.getRawValue();
  const minutes = Number(durationInMinutes) || undefined;
  const storedMinutes = Math.floor((stored.durationInSeconds ?? 0) / 60);
  return {
    title: title ?? '',
    description: description ?? '',
    externalId: externalId ?? '',
    durationInMinutes: minutes,
    // The field shows whole minutes; the seconds that it leaves out stay as long as they do.
    durationInSeconds:
      (minutes ?? 0) === storedMinutes ? stored.durationInSeconds : minutes && Math.round(minutes * 60),
    isBonusContent,
    bonusContentEndDate: isBonusContent ? expiryOf(bonusForm)?.toISOString() : undefined,
  };
}
