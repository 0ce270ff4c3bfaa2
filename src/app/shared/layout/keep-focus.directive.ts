import { DOCUMENT, DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/** What a screen has marked as a place to rest on: Enter does nothing there. */
const PLACES = '[tabindex="-1"]';
const CONTROLS = `:is(a[href], button, input, textarea, select, [tabindex]):not(:disabled)`;
/** A link for the pointer alone, beside one for everybody. */
const HIDDEN = '[aria-hidden="true"]';

/**
 * Keeps the keyboard's place when the control that has the focus disappears, as a deleted row does:
 * the nearest thing that stays takes it, by preference one with `tabindex="-1"`.
 */
@Directive({ selector: '[trelvaKeepFocus]', host: { '(focusin)': 'remember($event)' } })
export class KeepFocusDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);
  private readonly changes = new MutationObserver(() => this.restore());
  /** From the focused element up to the host, each with its neighbours at the time. */
  private path: { element: Element; next: Element | null; previous: Element | null }[] = [];

  constructor() {
    inject(DestroyRef).onDestroy(() => this.changes.disconnect());
  }

  protected remember({ target }: Event): void {
    this.path = [];
    for (let element = target as Element | null; element && this.host.contains(element);) {
      this.path.push({ element, next: element.nextElementSibling, previous: element.previousElementSibling });
      element = element.parentElement;
    }
    this.changes.observe(this.host, { childList: true, subtree: true });
  }

  private restore(): void {
    const { activeElement, body } = this.document;
    const focused = this.path[0]?.element;
    if (focused === activeElement) {
      return;
    }
    this.changes.disconnect();
    if (!focused?.isConnected && activeElement === body) {
      for (const candidate of this.nearest()) {
        // One that the screen's size hides refuses.
        candidate.focus({ preventScroll: true });
        if (this.document.activeElement === candidate) {
          return;
        }
      }
    }
  }

  private nearest(): HTMLElement[] {
    return this.path.flatMap(({ element, next, previous }) =>
      element.isConnected ? focusableIn(element) : [...focusableIn(next), ...focusableIn(previous, true)],
    );
  }
}

function focusableIn(part: Element | null, fromItsEnd = false): HTMLElement[] {
  if (!part?.isConnected) {
    return [];
  }
  return [PLACES, CONTROLS].flatMap(selector => {
    const inside = [part, ...part.querySelectorAll(selector)].filter(
      one => one.matches(selector) && !one.matches(HIDDEN),
    );
    return (fromItsEnd ? inside.reverse() : inside) as HTMLElement[];
  });
}
