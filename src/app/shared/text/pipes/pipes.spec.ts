/*
 * Checks the text pipes, and the file kinds beside them, mostly as tables of input and expected
 * output. The date and duration pipes need the injector, since they follow the translate service,
 * and their streams are collected into arrays; the others are called directly. The HTML cases
 * compare whole strings, so attribute order and escaping count too.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { setUpClient } from '@testing/client';
import { DurationFormatPipe } from './duration-format.pipe';
import { FileSizeFormatPipe } from './file-size-format.pipe';
import { fileTypeOf } from '@app/shared/files/file-type';
import { LimitItemsToPipe } from './limit-items-to.pipe';
import { linkify } from './linkify.pipe';
import { NgxDatePipe } from './ngx-date.pipe';
import { cleanHtml } from './sanitize-html.pipe';

describe('texts that follow the language', () => {
  // Angular carries only en-US by itself; formatDate throws for French until its data is
  // registered.
  beforeAll(() => registerLocaleData(localeFr));
  beforeEach(() => {
    setUpClient({ providers: [NgxDatePipe, DurationFormatPipe] });
  });

  // Gathers what a stream emits at once and later on, so the array keeps growing after it is
  // returned.
  const collect = (stream: { subscribe(next: (text: string) => void): unknown }) => {
    const texts: string[] = [];
    stream.subscribe(text => texts.push(text));
    return texts;
  };

  it('formats a date again when the language changes', () => {
    // No zone is given, so the machine's own applies; 10:00 UTC is 12 August anywhere from UTC-10
    // to UTC+13.
    const texts = collect(TestBed.inject(NgxDatePipe).transform('2024-08-12T10:00:00Z'));
    TestBed.inject(TranslateService).use('fr');
    expect(texts).toEqual(['Aug 12, 2024', '12 août 2024']);
  });

  it.each(['2024-08-12T20:05:00Z', '2024-08-12 20:05:00.1234567'])(
    "reads the server's %s as UTC and shows the reader's own time",
    timestamp => {
      // Tokyo is nine hours ahead: 20:05 UTC is 05:05 on the next day, hence 13 August. A string
      // misread as local time would stay on the 12th.
      vi.stubEnv('TZ', 'Asia/Tokyo');
      expect(collect(TestBed.inject(NgxDatePipe).transform(timestamp))).toEqual(['Aug 13, 2024']);
      vi.unstubAllEnvs();
    },
  );

  // The escape in the second row is the narrow no-break space that the English locale puts before
  // PM; a plain space would not match.
  it.each([
    ['2024-08-12T14:05:00Z', 'shortTime24H', '14:05'],
    ['2024-08-12T14:05:00Z', 'longDateShortTime', 'August 12, 2024 2:05\u202fPM'],
    ['', undefined, ''],
  ])('formats %s as %s', (value, format, expected) => {
    expect(collect(TestBed.inject(NgxDatePipe).transform(value, format, 'GMT'))).toEqual([expected]);
  });

  // Passing undefined keeps the default of showing zeros, so 45 minutes begin with "0 hours". With
  // false, 60 drops its zero minutes, and 0.5 truncates to zero in both units and leaves nothing.
  it.each([
    [135, undefined, '2 hours 15 minutes'],
    [45, undefined, '0 hours 45 minutes'],
    [60, false, '1 hour'],
    [0.5, false, ''],
  ])('writes %d minutes in words', (minutes, showZero, expected) => {
    expect(collect(TestBed.inject(DurationFormatPipe).transform(minutes, showZero))).toEqual([expected]);
  });
});

// The number of digits picks the unit before rounding: 999999 has six, so it stays in KB and
// 999.999 rounds up to 1000. KB are rounded to whole numbers, which makes 1500 "2 KB", while MB
// keep two decimals.
it.each([
  [0, '0 bytes'],
  [999, '999 Bytes'],
  [1000, '1 KB'],
  [1500, '2 KB'],
  [999_999, '1000 KB'],
  [1_000_000, '1 MB'],
  [1_234_567, '1.23 MB'],
])('writes a size of %d', (bytes, expected) => {
  expect(new FileSizeFormatPipe().transform(bytes)).toBe(expected);
});

// The ending counts in either case, and a recognised one wins over the type 'url'.
it.each([
  [{ fileName: 'report.DOCX' }, 'WORD'],
  [{ fileName: 'REPORT.PDF' }, 'PDF'],
  [{ fileMime: 'video/mp4' }, 'VIDEO'],
  [{ fileName: 'clip.mp4', fileMime: 'url' }, 'VIDEO'],
  [{ fileName: 'a link', fileMime: 'url' }, 'URL'],
  [{ fileName: 'seats.CSV' }, 'EXCEL'],
  [{ fileMime: 'text/csv' }, 'EXCEL'],
  [{ fileName: 'notes.txt', fileMime: 'text/plain' }, ''],
])('finds the kind of %o', (file, expected) => {
  expect(fileTypeOf(file)).toBe(expected);
});

// A count of 0 shows no name, only the number of those left out.
it.each([
  [['Ann', 'Bo', 'Cy'], 3, 'Ann, Bo, Cy'],
  [['Ann', 'Bo', 'Cy', 'Di', 'Ed'], 3, 'Ann, Bo, Cy, +2'],
  [['Ann', 'Bo'], 0, '+2'],
  [undefined, 3, ''],
])('shortens %o to %d names', (names, count, expected) => {
  expect(new LimitItemsToPipe().transform(names, count)).toBe(expected);
});

// Expected links carry the default target and rel; the shown text differs from the href where a
// protocol was added.
describe('linkify', () => {
  const link = (href: string, text = href) =>
    `<a href="${href}" target="_blank" rel="noreferrer noopener">${text}</a>`;

  // The full stop after example.com and the quotes around an address stay outside the link. An
  // ampersand is escaped in both href and text, and a file address remains plain text.
  it.each([
    ['see example.com.', `see ${link('https://example.com', 'example.com')}.`],
    ['https://a.example/?x=1&y=2', link('https://a.example/?x=1&amp;y=2')],
    ['"https://a.example"', `&quot;${link('https://a.example')}&quot;`],
    ['<script>alert(1)</script>', '&lt;script&gt;alert(1)&lt;/script&gt;'],
    ['write to ann@example.com', `write to ${link('mailto:ann@example.com', 'ann@example.com')}`],
    ['file:///etc/passwd', 'file:///etc/passwd'],
    ['on localhost', `on ${link('https://localhost', 'localhost')}`],
    [null, ''],
  ])('turns %s into HTML', (text, expected) => {
    expect(linkify(text)).toBe(expected);
  });
});

describe('cleanHtml', () => {
  // Allowed styles are written back one by one, which adds the closing semicolon; if none is left,
  // the style attribute goes too.
  it.each([
    ['<p>Hi <b>you</b></p>', '<p>Hi <b>you</b></p>'],
    ['<img src="x" onerror="alert(1)">', '<img src="x">'],
    ['<audio src="x" controls autoplay></audio>', '<audio src="x" controls=""></audio>'],
    ['<a href="javascript:alert(1)">go</a>', '<a>go</a>'],
    ['<p style="color: red; position: fixed">x</p>', '<p style="color: red;">x</p>'],
    ['<p style="background-color: rgb(1, 2, 3)">x</p>', '<p style="background-color: rgb(1, 2, 3);">x</p>'],
    ['<p style="position: fixed">x</p>', '<p>x</p>'],
    [
      '<a class="cdk-overlay-backdrop" href="/auth/hi" target="_self">x</a>',
      '<a href="/auth/hi" target="_blank" rel="noreferrer noopener">x</a>',
    ],
    ['<b id="Capacitor">x</b><img name="open" src="x">', '<b>x</b><img src="x">'],
    ['<script>alert(1)</script><iframe src="//x"></iframe>', ''],
  ])('cleans %s', (html, expected) => {
    expect(cleanHtml(html)).toBe(expected);
  });
});
