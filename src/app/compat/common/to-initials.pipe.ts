/*
 * Turns text into upper-case initials for templates; null and undefined both count as empty text.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { getInitials } from '@app/core/util/initials';

@Pipe({ name: 'toInitials' })
export class ToInitialsPipe implements PipeTransform {
  transform(text: string | null | undefined = ''): string {
    return getInitials(text ?? '').toUpperCase();
  }
}
