import { Pipe, PipeTransform } from '@angular/core';

/** Each word with a capital. Angular's own pipe would add its table of letters, 8 kB, to the first download. */
@Pipe({ name: 'titleCase' })
export class TitleCasePipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    return (text ?? '').toLowerCase().replace(/(^|\s)\S/g, start => start.toUpperCase());
  }
}
