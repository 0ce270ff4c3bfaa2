/*
 * Checks the pipes for dates, sizes, file endings and addresses by calling transform directly,
 * without a template. Each test starts with a fresh client and a fixed clock. The observable pipes
 * are read through their first value, the others by their return value.
 */
import { registerLocaleData } from '@angular/common';
import italian from '@angular/common/locales/it';
import { SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { TranslateService } from '@ngx-translate/core';
import { setUpClient } from '@testing/client';
import { firstValueFrom } from 'rxjs';
import { TrustedResourcePipe, UrlDetectedPipe } from './address.pipes';
import { AdaptiveDatePipe, DateOrTimePipe, LongDateShortTimePipe } from './date.pipes';
import { FileExtPipe, FileSizePipe } from './file.pipes';

describe('The pipes of the older pages', () => {
  // Pipes that call inject in their fields can only be created inside an injection context; the
  // others below are made with a plain new.
  const make = <T>(pipe: new () => T) => TestBed.runInInjectionContext(() => new pipe());

  beforeEach(() => {
    setUpClient();
    // A Sunday morning, on which the expected dates rest: Monday the 9th is 6 days back, Sunday
    // the 8th is 7 and gets its full date. Only Date is faked, so real timers keep running.
    vi.useFakeTimers({ now: new Date('2025-06-15T08:00'), toFake: ['Date'] });
    // Vitest runs a function returned from beforeEach as the clean-up after the test.
    return () => vi.useRealTimers();
  });

  it.each([
    [AdaptiveDatePipe, '2025-06-15T00:10', 'today'],
    [AdaptiveDatePipe, '2025-06-14T23:00', 'yesterday'],
    [AdaptiveDatePipe, '2025-06-09T12:00', 'monday'],
    [AdaptiveDatePipe, '2025-06-08T12:00', 'June 8, 2025'],
    [AdaptiveDatePipe, '2025-09-01T12:00', 'September 1, 2025'],
    [DateOrTimePipe, '2025-06-15T07:05', '7:05 AM'],
    [DateOrTimePipe, '2025-06-14T07:05', '6/14/25'],
    [LongDateShortTimePipe, '2025-06-14T19:05', 'June 14, 2025 7:05 PM'],
    [LongDateShortTimePipe, 'nonsense', ''],
  ])('write the date %$ as it is read', async (pipe, date, text) => {
    const written = await firstValueFrom(
      make<Pick<DateOrTimePipe, 'transform'>>(pipe).transform(new Date(date)),
    );
    // Locale data may put a narrow no-break space before AM or PM, which is made an ordinary one
    // here.
    expect(written.replace(/\s/g, ' ')).toBe(text);
  });

  // The unit is the largest that fits: 1000 is below 1024 and stays in bytes when binary, while
  // 5e18 stops at the last unit and gives 5,000.0 PB.
  it.each([
    [0, false, '0 KB'],
    [-1, false, '-1 Byte'],
    [Infinity, false, '-'],
    [999, false, '999 Bytes'],
    [1000, false, '1 KB'],
    [1000, true, '1,000 Bytes'],
    [-2_000_000, false, '-2.0 MB'],
    [1_572_864, true, '1.5 MiB'],
    [5e18, false, '5,000.0 PB'],
  ])('write %d bytes (binary: %s) as %s', async (bytes, isBinary, text) => {
    expect(await firstValueFrom(make(FileSizePipe).transform(bytes, isBinary))).toBe(text);
  });

  it('follow the language', async () => {
    // Angular's formatNumber throws for a locale without registered data, so this comes before the
    // switch.
    registerLocaleData(italian, 'it');
    await firstValueFrom(TestBed.inject(TranslateService).use('it'));
    expect(await firstValueFrom(make(FileSizePipe).transform(1_500_000))).toBe('1,5 MB');
    expect(await firstValueFrom(make(AdaptiveDatePipe).transform(new Date('2025-06-14T12:00')))).toBe('ieri');
  });

  it('find the ending of a file', () => {
    expect(['Plan.v2.PDF', 'README'].map(name => new FileExtPipe().transform(name))).toEqual(['pdf', '']);
  });

  // Only a scheme at the very start counts, in either case; one further on still gets the prefix.
  it.each([
    [null, ''],
    ['HTTPS://example.org', 'HTTPS://example.org'],
    ['example.org', 'http://example.org'],
    ['javascript:alert(1)//http://', 'http://javascript:alert(1)//http://'],
  ])('make a web address of %s', (value, address) => {
    expect(new UrlDetectedPipe().transform(value)).toBe(address);
  });

  // The second half differs from the page in host or protocol. In the address with the @, what
  // stands before it is user information and other.example is the host; a blob address has the
  // protocol blob: although it contains the page's origin.
  it.each([
    ['assets/templates/help.html', true],
    [`${location.origin}/help.html`, true],
    ['//other.example/help.html', false],
    [`${location.origin}@other.example/`, false],
    [`blob:${location.origin}/1`, false],
    ['javascript:alert(1)', false],
  ])('trust %s: %s', (address, isTrusted) => {
    const resource = make(TrustedResourcePipe).transform(address);
    // Unwraps the pipe's result: for a value marked for this context, sanitize returns the address
    // itself.
    expect(TestBed.inject(DomSanitizer).sanitize(SecurityContext.RESOURCE_URL, resource)).toBe(
      isTrusted ? address : 'about:blank',
    );
  });
});
