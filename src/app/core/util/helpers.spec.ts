import { buildUrl, composeFunctions, isMessageForChannelAndUser, stripUserTeams } from './helpers';

describe('the helpers of the core', () => {
  it('leaves out the teams of a profile and keeps the original', () => {
    const profile = { userId: 7, teams: [1], teamIds: [1] };
    expect(stripUserTeams(profile)).toEqual({ userId: 7 });
    expect(profile.teams).toEqual([1]);
  });

  it('takes a message only for its channel and account', () => {
    const ann = { userId: 7, companyId: 'acme' };
    expect(isMessageForChannelAndUser(3, 3, ann, { ...ann })).toBe(true);
    expect(isMessageForChannelAndUser(3, 4, ann, ann)).toBe(false);
    expect(isMessageForChannelAndUser(3, 3, ann, { ...ann, companyId: 'birch' })).toBe(false);
  });

  it.each([
    ['/reports/x?lang=de', { page: 0, sort: 'a(b)', team: null }, '/reports/x?lang=de&page=0&sort=a%28b%29'],
    ['/reports/x', { on: false, q: "é*'!" }, '/reports/x?on=false&q=%C3%A9%2A%27%21'],
    ['/reports/x', { team: undefined }, '/reports/x'],
  ])('appends parameters to %s', (address, parameters, url) => {
    expect(buildUrl(address, parameters)).toBe(url);
  });

  it('applies functions in order', () => {
    expect(
      composeFunctions<string>(
        text => `${text}b`,
        text => `${text}c`,
      )('a'),
    ).toBe('abc');
    expect(composeFunctions<string>()('a')).toBe('a');
  });
});
