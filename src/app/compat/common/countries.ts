import { getCountries } from '@app/shared/pickers/countries/countries';

/** The countries, with the field names of the older pages. */
export const LEGACY_COUNTRIES = getCountries().map(
  ({ name, alpha2, countryCode }) => ({ name, alpha_2: alpha2, country_code: countryCode }) as const,
);
