import { getCountries, getCountryName } from './countries';

describe('countries', () => {
  it('holds each country once, with well-formed codes', () => {
    const countries = getCountries();
    expect(countries).toHaveLength(249);
    for (const field of ['name', 'alpha2', 'countryCode'] as const) {
      expect(new Set(countries.map(country => country[field])).size).toBe(249);
    }
    expect(countries.filter(({ countryCode }) => !/^\d{3}$/.test(countryCode))).toEqual([]);
    expect(countries[0]).toEqual({ name: 'Afghanistan', alpha2: 'AF', countryCode: '004' });
    expect(countries.at(-1)).toEqual({ name: 'Zimbabwe', alpha2: 'ZW', countryCode: '716' });
  });

  it('stays in order whatever a caller does to its list', () => {
    getCountries().reverse();
    const names = getCountries().map(country => country.name);
    expect(names.slice(0, 3)).toEqual(['Afghanistan', 'Åland Islands', 'Albania']);
    expect(names[names.indexOf('Cabo Verde') - 1]).toBe('Canada');
    expect(names[names.indexOf('United States Minor Outlying Islands') - 1]).toBe('United States of America');
  });

  it('names the country of a stored code', () => {
    expect(getCountryName('CH')).toBe('Switzerland');
    expect(getCountryName('CI')).toBe("Côte d'Ivoire");
    expect(getCountryName('')).toBeUndefined();
  });
});
