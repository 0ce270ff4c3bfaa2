import { Pipe, PipeTransform } from '@angular/core';

/** A rate from 0 to 1 as a whole percentage. Halves go up as the digits read: 0.285 is 29, not 28.499… */
export function toPercent(rate: number): number {
  return Math.round(Number((rate * 100).toPrecision(15)));
}

/** As the page's language writes it: "12.5%", in French "12,5 %". */
export function writePercent(percent: number): string {
  const language = document.documentElement.lang || undefined;
  return (percent / 100).toLocaleString(language, { style: 'percent', maximumFractionDigits: 2 });
}

/** 0.125 is "13%"; a missing rate is empty. */
@Pipe({ name: 'rate' })
export class RatePipe implements PipeTransform {
  transform(rate: number | null | undefined): string {
    return typeof rate === 'number' ? writePercent(toPercent(rate)) : '';
  }
}
