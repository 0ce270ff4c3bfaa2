import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/**
 * Each word with a capital in English; the other languages write only the first so. Angular's own pipe
 * would add its table of letters, 8 kB, to the first download.
 */
@Pipe({ name: 'titleCase' })
export class TitleCasePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(text: string | null | undefined): string {
    const capital = (start: string) => start.toUpperCase();
    return (this.translate.getCurrentLang() ?? 'en').startsWith('en')
      ? (text ?? '').toLowerCase().replace(/(^|\s)\S/g, capital)
      : (text ?? '').replace(/^\S/, capital);
  }
}
