import { Directive, ElementRef, inject, input } from '@angular/core';
import { MatAutocompleteTrigger } from '@angular/material/autocomplete';

/** Until the suggestions answer what is typed, Enter chooses none of them. */
@Directive({ selector: '[trelvaAnsweredText]' })
export class AnsweredTextDirective {
  /** The text that was last searched for; nothing while its answer is on the way. */
  readonly answeredText = input.required<string | undefined>({ alias: 'trelvaAnsweredText' });

  constructor() {
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    const trigger = inject(MatAutocompleteTrigger);
    const holdBack = (event: KeyboardEvent) => {
      const isChoosing = event.key === 'Enter' && trigger.panelOpen && trigger.activeOption;
      if (isChoosing && field.value !== this.answeredText()) {
        event.preventDefault();
        event.stopImmediatePropagation();
      }
    };
    // Before the list of suggestions hears of the key.
    field.addEventListener('keydown', holdBack, { capture: true });
  }
}
