import { Pipe, PipeTransform } from '@angular/core';
import { Observable, map } from 'rxjs';
import { languageChanges } from './language-changes';

/** Making one takes long, and a list needs the same in every row. */
const formats: Record<string, Intl.NumberFormat> = {};

const unitFormat = (language: string, unit: string) =>
  (formats[`${language} ${unit}`] ??= new Intl.NumberFormat(language, {
    style: 'unit',
    unit,
    unitDisplay: 'long',
    useGrouping: false,
  }));

/** Minutes in words of the reader's language: 135 is "2 hours 15 minutes". */
@Pipe({ name: 'durationFormat' })
export class DurationFormatPipe implements PipeTransform {
  private readonly language$ = languageChanges();

  transform(minutes: number, showZero = true): Observable<string> {
    const parts = [
      { unit: 'hour', count: Math.trunc(minutes / 60) },
      { unit: 'minute', count: Math.trunc(minutes % 60) },
    ].filter(part => showZero || part.count !== 0);
    return this.language$.pipe(
      map(language => parts.map(({ unit, count }) => unitFormat(language, unit).format(count)).join(' ')),
    );
  }
}
