import { COUNTRY_ROWS } from './countries.data';

export interface Country {
  readonly name: string;
  /** What profiles store. */
  readonly alpha2: string;
  readonly countryCode: string;
}

const COUNTRIES: readonly Country[] = COUNTRY_ROWS.map(([alpha2, countryCode, name]) => ({
  name,
  alpha2,
  countryCode,
}));

/** A new list, which the caller may reorder. */
export function getCountries(): Country[] {
  return [...COUNTRIES];
}

export function getCountryName(alpha2: string | null | undefined): string | undefined {
  return COUNTRIES.find(country => country.alpha2 === alpha2)?.name;
}
