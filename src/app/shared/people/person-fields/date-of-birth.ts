import { format, isValid, parse } from 'date-fns';

/** How a date of birth travels between client and server. */
const PATTERN = 'dd-MM-yyyy';

/** Nothing for a text that is absent or names no day. */
export function parseDateOfBirth(text: string | null | undefined): Date | null {
  const date = text ? parse(text, PATTERN, new Date()) : null;
  return date && isValid(date) ? date : null;
}

export function formatDateOfBirth(date: Date | null): string | null {
  return date && format(date, PATTERN);
}
