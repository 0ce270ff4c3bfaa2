import { isDate } from 'date-fns';

/** What names a stored thing; whatever else its record holds is only there to show it. */
const REFERENCES = ['mediaUUID', 'teamId', 'userId', 'categoryId'];
/** What the server settles by itself: a company without comments has none on any post. */
const SETTLED_BY_SERVER = ['commentsDisabled', 'canEdit'];

type Fields = Record<string, unknown>;

/** Whether two values say the same: empty is as good as absent, and the spaces around a text don't count. */
export function isSame(a: unknown, b: unknown, isStored = false): boolean {
  const [one, other] = [plain(a), plain(b)];
  if (one === other) {
    return true;
  }
  const [fields, others] = [one ?? {}, other ?? {}];
  if (!hasFields(fields) || !hasFields(others)) {
    return false;
  }
  if (isStored && Array.isArray(fields) && Array.isArray(others)) {
    const isIn = (list: unknown[], one: unknown) => list.some(other => isSame(one, other, isStored));
    const own = others.filter(entry => !isInherited(entry) || isIn(fields, entry));
    return fields.length === own.length && fields.every(entry => isIn(own, entry));
  }
  const references = isStored ? [...REFERENCES, 'id'] : REFERENCES;
  const reference = references.find(name => fields[name] && others[name]);
  return (reference ? [reference] : Object.keys({ ...fields, ...others }))
    .filter(name => !isStored || !SETTLED_BY_SERVER.includes(name))
    .every(name => isSame(fields[name], others[name], isStored));
}

/**
 * The same for a record that was just sent: what has an id in it was there before, and is only linked. The server may
 * tell lists in an order of its own, and settles some things by itself.
 */
export const isStoredAs = (sent: unknown, stored: unknown): boolean => isSame(sent, stored, true);

function plain(value: unknown): unknown {
  if (isDate(value)) {
    return value.getTime();
  }
  return typeof value === 'string' ? value.trim() || undefined : (value ?? undefined);
}

/** A team or user that a module has from its course, whether or not it was sent as well. */
const isInherited = (entry: unknown) => (entry as Fields | null)?.['canEdit'] === false;

/** A file's content can't be compared: it is only the same as itself. */
const hasFields = (value: unknown): value is Fields => typeof value === 'object' && !(value instanceof Blob);
