import { isSame } from '@app/core/util/is-same';

/**
 * Puts what the user has changed since the record was opened on top of what the server has now: the user's changes
 * win, all else is the server's.
 */
export type Merge<Value> = (opened: Value, edited: Value, stored: Value) => Value;

/** For what means something only as a whole, such as an ordered list. */
export const whole = <Value>(opened: Value, edited: Value, stored: Value): Value =>
  isSame(opened, edited) ? stored : edited;

type List<Entry> = readonly Entry[] | null | undefined;

/**
 * For a set: each entry is added, changed and taken out by itself. One that a colleague has taken out stays out, unless
 * the user has changed it.
 */
export function entries<Entry>(
  keyOf: (entry: Entry) => unknown = entry => entry,
  merge: Merge<Entry> = whole,
) {
  const byKey = (list: List<Entry>) => new Map(list?.map(entry => [keyOf(entry), entry]));
  return (opened: List<Entry>, edited: List<Entry>, stored: List<Entry>): Entry[] => {
    const [before, after, now] = [byKey(opened), byKey(edited), byKey(stored)];
    const isKept = (entry: Entry) => after.has(keyOf(entry)) || !before.has(keyOf(entry));
    const isNew = (entry: Entry) => {
      const old = before.get(keyOf(entry));
      return !now.has(keyOf(entry)) && !(old && isSame(old, entry));
    };
    const merged = (entry: Entry) => {
      const changed = after.get(keyOf(entry));
      return changed ? merge(before.get(keyOf(entry)) ?? entry, changed, entry) : entry;
    };
    return [...(stored ?? []).filter(isKept).map(merged), ...(edited ?? []).filter(isNew)];
  };
}

/**
 * For a record: each field by its rule, and whole where it has none. Those that are named together mean something only
 * together: who changes one of them keeps them all.
 */
export function fields<Value extends object>(
  rules: { readonly [Field in keyof NoInfer<Value>]?: Merge<Value[Field]> } = {},
  ...together: readonly (keyof Value)[][]
): Merge<Value> {
  return (opened, edited, stored) => {
    const merged = { ...stored };
    for (const name of Object.keys(edited) as (keyof Value)[]) {
      const group = together.find(names => names.includes(name)) ?? [name];
      const merge = rules[name] ?? (group.every(one => isSame(opened[one], edited[one])) ? theirs : ours);
      merged[name] = merge(opened[name], edited[name], stored[name]);
    }
    return merged;
  };
}

const ours = <Value>(_: Value, edited: Value): Value => edited;
const theirs = <Value>(_: Value, __: Value, stored: Value): Value => stored;
