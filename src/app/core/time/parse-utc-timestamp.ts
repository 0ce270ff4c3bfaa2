const TIMESTAMP = /(\d{4})-(\d{2})-(\d{2})[T ](\d{2}):(\d{2}):(\d{2})(?:\.(\d{0,7}))?/;

/** Reads a date and time of the server, always as UTC; a text without one gives an invalid date. */
export function parseUtcTimestamp(text: string): Date {
  const match = TIMESTAMP.exec(text);
  if (!match) {
    return new Date(NaN);
  }
  const [year = 0, month = 0, day, hours, minutes, seconds] = match.slice(1, 7).map(Number);
  const milliseconds = Number(`${match[7] || '0'}00`.slice(0, 3));
  return new Date(Date.UTC(year, month - 1, day, hours, minutes, seconds, milliseconds));
}
