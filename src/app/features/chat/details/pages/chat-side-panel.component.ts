/*
 * Shows the routed pages of the panel and moves the keyboard focus with them: it remembers what
 * had the focus at creation, takes it for each activated page and hands it back on destruction.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  Injector,
} from '@angular/core';
import { RouterOutlet } from '@angular/router';

/** Holds the pages beside a conversation. The keyboard follows into each, and back out at the end. */
@Component({
  selector: 'trelva-chat-side-panel',
  imports: [RouterOutlet],
  template: '<router-outlet (activate)="takeFocus()" />',
  styles: `
    :host {
      display: block;
      height: 100%;
      background: var(--mat-sys-surface);
      outline: none;
    }
  `,
  host: { tabindex: '-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSidePanelComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  constructor() {
    const page = inject(DOCUMENT);
    // Must be read before the first activation moves the focus.
    const opener = page.activeElement as HTMLElement | null;
    inject(DestroyRef).onDestroy(() => {
      // A user who has already gone on to an element outside the panel keeps the focus there.
      if (page.activeElement === page.body || this.element.contains(page.activeElement)) {
        opener?.focus();
      }
    });
  }

  protected takeFocus(): void {
    // The event handler runs outside an injection context, hence the explicit injector.
    afterNextRender(() => this.element.focus({ preventScroll: true }), { injector: this.injector });
  }
}
