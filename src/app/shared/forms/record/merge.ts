import { isRejected } from '@app/core/util/error-code';
import { isSame } from '@app/core/util/is-same';

/**
 * Puts what the user has changed since the record was opened on top of what the server has now: the user's changes
 * win, all else is the server's.
 */
export type Merge<Value> = (opened: Value, edited: Value, stored: Value) => Value;

/**
 * The same over several tries, with all that was sent in between: without an answer it may have arrived, so what was
 * taken back since is a change, too.
 */
export const mergeTries = <Value>(
  merge: Merge<Value>,
  [opened, edited, ...later]: readonly [Value, ...Value[]],
  stored: Value,
): Value =>
  edited === undefined ? stored : mergeTries(merge, [edited, ...later], merge(opened, edited, stored));

/**
 * Passes a failure on. What the server has refused didn't arrive: the try is forgotten. Of what it broke down over, a
 * part may have.
 */
export const forgetRefused =
  (forget: () => void) =>
  (failure: unknown): never => {
    if (isRejected(failure)) {
      forget();
    }
    throw failure;
  };

/** For what means something only as a whole, such as a picture. */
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
 * For an ordered list: the user's order, then what a colleague has added. One that they have taken out stays out, unless
 * the user has changed it; what they have put in its place stands there. Two with the same key stay two.
 */
export function ordered<Entry>(keyOf: (entry: Entry) => string, merge: Merge<Entry> = whole) {
  const byKey = (list: List<Entry>) => {
    const all = new Map<string, Entry>();
    for (const entry of list ?? []) {
      let key = keyOf(entry).trim();
      while (all.has(key)) {
        key += '\n';
      }
      all.set(key, entry);
    }
    return all;
  };
  return (opened: List<Entry>, edited: List<Entry>, stored: List<Entry>): Entry[] => {
    if (isSame(opened, edited)) {
      return [...(stored ?? [])];
    }
    const [before, after, now] = [byKey(opened), byKey(edited), byKey(stored)];
    const isOld = (key: string, entry: Entry) => isSame(before.get(key), entry);
    const added = new Map([...now].filter(([key, entry]) => !after.has(key) && !isOld(key, entry)));
    const [places, placesNow] = [[...before.keys()], [...now.keys()]];
    const merged = [...after].flatMap(([key, entry]) => {
      const theirs = now.get(key);
      if (theirs !== undefined) {
        return [merge(before.get(key) ?? theirs, entry, theirs)];
      }
      if (!isOld(key, entry)) {
        return [entry];
      }
      const successor = placesNow[places.indexOf(key)] ?? '';
      const inItsPlace = added.get(successor);
      return added.delete(successor) ? [inItsPlace as Entry] : [];
    });
    return [...merged, ...added.values()];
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
