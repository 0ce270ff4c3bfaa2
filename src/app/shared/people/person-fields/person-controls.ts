import { FormControl, FormGroup, Validators } from '@angular/forms';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { formControl } from '@app/shared/forms/field/form-control';
import { entries, fields } from '@app/shared/forms/record/merge';
import { formatDateOfBirth, parseDateOfBirth } from './date-of-birth';

export const SHORTEST_LOCATION = 3;

export type PersonControls = ReturnType<typeof createPersonControls>;
export type PersonValue = ReturnType<FormGroup<PersonControls>['getRawValue']>;
type PersonDetails = Pick<UserProfileDTO, 'dateOfBirth' | 'gender' | 'country' | 'locations'>;

/** The controls behind `<trelva-person-fields>`, to be spread into a profile's form group. */
export function createPersonControls() {
  return {
    dateOfBirth: new FormControl<Date | null>(null),
    gender: new FormControl<NonNullable<UserProfileDTO['gender']> | null>(null),
    country: formControl(''),
    locations: new FormGroup({
      chipsItem: new FormControl<string[]>([]),
      inputText: new FormControl('', Validators.minLength(SHORTEST_LOCATION)),
    }),
  };
}

/** What the controls hold for a stored profile. */
export function toPersonValue({ dateOfBirth, gender, country, locations }: PersonDetails): PersonValue {
  return {
    dateOfBirth: parseDateOfBirth(dateOfBirth),
    gender: gender ?? null,
    country: country ?? '',
    locations: { chipsItem: locations ?? [], inputText: '' },
  };
}

/** Locations come and go one by one. */
export const MERGED_PERSON_FIELDS = {
  locations: fields<PersonValue['locations']>({ chipsItem: entries() }),
};

/** What is sent for the controls. The server keeps a field that is left out, so a cleared one is null. */
export function toPersonDetails({
  dateOfBirth,
  gender,
  country,
  locations,
}: PersonValue): Required<PersonDetails> {
  return {
    dateOfBirth: formatDateOfBirth(dateOfBirth),
    gender,
    country,
    locations: locations.chipsItem ?? [],
  };
}
