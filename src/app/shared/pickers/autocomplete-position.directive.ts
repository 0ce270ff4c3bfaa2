import { DestroyRef, Directive, inject, input } from '@angular/core';
import { MatAutocompleteTrigger } from '@angular/material/autocomplete';

/** Keeps the suggestions beside their field while any container of the page scrolls. */
@Directive({ selector: '[trelvaAutocompletePosition]' })
export class AutocompletePositionDirective {
  readonly autocompleteTrigger = input<MatAutocompleteTrigger>();

  constructor() {
    const follow = () => {
      const trigger = this.autocompleteTrigger();
      if (trigger?.panelOpen) {
        trigger.updatePosition();
      }
    };
    // Scroll events of inner containers don't bubble, but they can be captured.
    window.addEventListener('scroll', follow, { capture: true, passive: true });
    inject(DestroyRef).onDestroy(() => window.removeEventListener('scroll', follow, { capture: true }));
  }
}
