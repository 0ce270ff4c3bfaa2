/*
 * Checks that stripping a profile returns a copy, and how parameters are appended to an address.
 */
import { buildUrl, stripUserTeams } from './helpers';

describe('the helpers of the core', () => {
  it('leaves out the teams of a profile and keeps the original', () => {
    const profile = { userId: 7, teams: [1], teamIds: [1] };
    expect(stripUserTeams(profile)).toEqual({ userId: 7 });
    expect(profile.teams).toEqual([1]);
  });

  // Null and undefined drop out, but 0 and false stay. Brackets and quotes are escaped too, which
  // `encodeURIComponent` alone would not do.
  it.each([
    ['/reports/x?lang=de', { page: 0, sort: 'a(b)', team: null }, '/reports/x?lang=de&page=0&sort=a%28b%29'],
    ['/reports/x', { on: false, q: "é*'!" }, '/reports/x?on=false&q=%C3%A9%2A%27%21'],
    ['/reports/x', { team: undefined }, '/reports/x'],
  ])('appends parameters to %s', (address, parameters, url) => {
    expect(buildUrl(address, parameters)).toBe(url);
  });
});
