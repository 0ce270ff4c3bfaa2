/*
 * Checks the message filter, the chaining of functions and the choice of a delivery method with
 * plain values, without rendering anything.
 */
import { composeFunctions, isMessageForChannelAndUser, resolveDeliveryMethod } from './helpers';

describe('The helpers of the older pages', () => {
  it('takes a message only for its channel and account', () => {
    const ann = { userId: 7, companyId: 'acme' };
    // A copy of the account matches too, so accounts are compared by content and not by identity.
    expect(isMessageForChannelAndUser(3, 3, ann, { ...ann })).toBe(true);
    expect(isMessageForChannelAndUser(3, 4, ann, ann)).toBe(false);
    expect(isMessageForChannelAndUser(3, 3, ann, { ...ann, companyId: 'birch' })).toBe(false);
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

  // An empty mail address counts as unknown, and an explicit choice beats any address.
  it.each([
    ['a@b.example', '079', undefined, 'EMAIL'],
    ['', '079', undefined, 'SMS'],
    [undefined, undefined, undefined, 'NONE'],
    ['a@b.example', '079', 'SMS', 'SMS'],
  ])('reach a user with mail %s, phone %s and choice %s by %s', (email, phone, method, expected) => {
    expect(resolveDeliveryMethod(email, phone, method)).toBe(expected);
  });
});
