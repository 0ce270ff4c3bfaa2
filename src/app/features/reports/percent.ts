import { Pipe, PipeTransform } from '@angular/core';

/** A rate from 0 to 1 as a whole percentage. Halves go up as the digits read: 0.285 is 29, not 28.499… */
export function toPercent(rate: number): number {
  return Math.round(Number((rate * 100).toPrecision(15)));
}

/** 0.125 is "13%"; a missing rate is empty. */
@Pipe({ name: 'rate' })
export class RatePipe implements PipeTransform {
  transform(rate: number | null | undefined): string {
    return typeof rate === 'number' ? `${toPercent(rate)}%` : '';
  }
}
