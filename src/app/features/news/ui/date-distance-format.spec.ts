/*
 * Checks the texts against a fixed present, in English and, through the same subscription, in
 * German.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { setUpClient } from '@testing/client';
import { DateDistanceFormatPipe } from './date-distance-format.pipe';

describe('the distance of a date', () => {
  const NOW = new Date('2026-01-05T08:00:00Z');

  beforeEach(() => {
    // Only `Date` is faked; timers stay real.
    vi.useFakeTimers({ toFake: ['Date'], now: NOW });
    setUpClient({ providers: [DateDistanceFormatPipe] });
  });
  afterEach(() => vi.useRealTimers());

  // The second date has no time zone and must be read as UTC to be 3 hours before `NOW`.
  it.each([
    ['2026-01-07T08:00:00Z', 'in 2 days', 'in 2 Tagen'],
    ['2026-01-05T05:00:00', '3 hours ago', 'vor 3 Stunden'],
    ['2026-01-05T08:00:20Z', 'in 1 minute', 'in 1 Minute'],
  ])('writes %s as "%s", and in another language as "%s"', (date, english, german) => {
    const texts: string[] = [];
    TestBed.inject(DateDistanceFormatPipe)
      .transform(date)
      .subscribe(text => texts.push(text));
    // Switched after subscribing, so the second text must come without another `transform`.
    TestBed.inject(TranslateService).use('de-CH');
    expect(texts).toEqual([english, german]);
  });
});
