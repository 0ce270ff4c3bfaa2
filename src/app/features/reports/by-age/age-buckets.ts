import { TextKey } from '@app/core/language/text-key';

const DAY = 86_400_000;

/** A slice of the pie, and its row in the legend. */
export interface AgeBucket {
  labelPrefix?: string;
  label: TextKey;
  /** The age of its older bound. */
  days?: number;
  color: string;
}

export const AGE_BUCKETS: readonly AgeBucket[] = [
  { labelPrefix: '<', label: '24 h', days: 1, color: '#90EE90' },
  { label: '24 h - 7 days', days: 7, color: '#ADD8E6' },
  { label: '7 - 30 days', days: 30, color: '#D9D99E' },
  { label: '30 days - 3 months', days: 90, color: '#FFC0CB' },
  { labelPrefix: '>', label: '3 months', color: '#D3D3D3' },
];

export interface Period {
  start?: Date;
  end?: Date;
}

/**
 * The buckets' periods, each ending where the one before it starts. A day has 24 hours, also when clocks change.
 * The newest lies open for a day: people go on, and the device's clock may be slow.
 */
export function periodsAt(now: number): Period[] {
  const starts = AGE_BUCKETS.map(({ days }) => (days ? new Date(now - days * DAY) : undefined));
  return starts.map((start, index) => ({ start, end: starts[index - 1] ?? new Date(now + DAY) }));
}

/** The four moments between the periods, in the seconds that the server counts by. */
export function boundsOf(periods: Period[]): number[] {
  return periods.flatMap(({ start }) => (start ? Math.round(start.getTime() / 1000) : []));
}

export function nameOf({ labelPrefix = '', label }: AgeBucket, translate: (key: TextKey) => string): string {
  return `${labelPrefix} ${translate(label)}`.trim();
}
