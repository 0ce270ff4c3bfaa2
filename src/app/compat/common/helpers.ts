import { isSameUser } from '@app/core/session/user/is-same-user';

type User = Parameters<typeof isSameUser>[0];

/** Applies the functions one after another, each to the result of the one before. */
export function composeFunctions<Value>(...functions: ((value: Value) => Value)[]): (value: Value) => Value {
  return value => functions.reduce((result, apply) => apply(result), value);
}

export function isMessageForChannelAndUser(
  channelId: number,
  expectedChannelId: number,
  receivedForUser: User,
  currentUser: User,
): boolean {
  return channelId === expectedChannelId && isSameUser(receivedForUser)(currentUser);
}

/** How a password reaches its user: as chosen, else by the first address that is known. */
export function resolveDeliveryMethod(email?: string, phone?: string, method?: string): string {
  return method || (email && 'EMAIL') || (phone && 'SMS') || 'NONE';
}

/** The ids that are ticked in a map of check boxes, in rising order. */
export function truthyKeysToIds(selection: Readonly<Record<string, boolean | undefined>>): number[] {
  return Object.keys(selection)
    .filter(id => selection[id])
    .map(id => parseInt(id, 10));
}

/** The value when the condition holds; leaves out optional request parameters. */
export function valueIf<Value>(condition: boolean, value: Value): Value | undefined {
  return condition ? value : undefined;
}
