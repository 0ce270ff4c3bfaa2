const TIMESTAMP = /(\d{4})-(\d\d)-(\d\d)[T ](\d\d):(\d\d):(\d\d)(?:\.(\d{0,7}))?/;

/** Reads a date and time as the server writes it, always as UTC. */
export function parseUtcTimestamp(text: string): Date {
  const [, year, month, day, hours, minutes, seconds, fraction = ''] = TIMESTAMP.exec(text) ?? [];
  const milliseconds = fraction.slice(0, 3).padEnd(3, '0');
  return new Date(
    Date.UTC(
      Number(year),
      Number(month) - 1,
      Number(day),
      Number(hours),
      Number(minutes),
      Number(seconds),
      Number(milliseconds),
    ),
  );
}

const WITHOUT_ZONE = /\d\d:\d\d:\d\d(\.\d+)?$/;

/** The server means UTC then, where a browser would take its own time. */
export const lacksZone = (time: string) => WITHOUT_ZONE.test(time);

/** Reads a time of the server's, with or without a zone. */
export const parseServerTime = (time: string) => (lacksZone(time) ? parseUtcTimestamp(time) : new Date(time));
