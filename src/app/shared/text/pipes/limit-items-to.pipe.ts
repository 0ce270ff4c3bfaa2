import { Pipe, PipeTransform } from '@angular/core';

/** The first names of a list and the number of the others: "Ann, Bo, Cy, +2". */
@Pipe({ name: 'limitItemsTo' })
export class LimitItemsToPipe implements PipeTransform {
  transform(items: readonly string[] | null | undefined, count = 3): string {
    if (count < 0) {
      throw new Error(`InvalidPipeArgument: '${count}' for pipe LimitItemsToPipe`);
    }
    if (!items?.length) {
      return '';
    }
    const others = items.length - count;
    return [...items.slice(0, count), ...(others > 0 ? [`+${others}`] : [])].join(', ');
  }
}
