import { Directive, ElementRef, afterRenderEffect, inject, input, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formatMessage } from './format-message';

/**
 * A text with plural or select forms. The element's own text is its key.
 *
 *     <span trelvaTranslateMsgfmt [translateParams]="{ commentsCount: 3 }">comments_count</span>
 */
@Directive({ selector: '[trelvaTranslateMsgfmt]' })
export class TranslateMsgfmtDirective {
  readonly translateParams = input<Record<string, unknown>>({});

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const translate = inject(TranslateService);
    const key = signal('');
    const text = translate.translate(key);
    afterRenderEffect(() => {
      if (!key()) {
        key.set(element.textContent.trim());
      }
      element.textContent = formatMessage(String(text()), translate.currentLang(), this.translateParams());
    });
  }
}
