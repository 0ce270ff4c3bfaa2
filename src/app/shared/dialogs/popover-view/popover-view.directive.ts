import { ConnectedPosition, Overlay, OverlayRef } from '@angular/cdk/overlay';
import { TemplatePortal } from '@angular/cdk/portal';
import {
  DestroyRef,
  Directive,
  ElementRef,
  TemplateRef,
  ViewContainerRef,
  inject,
  input,
} from '@angular/core';
import { isLargeScreen } from '@app/shared/layout/breakpoints';

export type PopoverPosition = 'BOTTOM' | 'LEFT';

const PLACES: Record<PopoverPosition, ConnectedPosition> = {
  BOTTOM: { originX: 'start', originY: 'bottom', overlayX: 'start', overlayY: 'top' },
  LEFT: { originX: 'start', originY: 'top', overlayX: 'end', overlayY: 'top' },
};

/**
 * A card that shows while the pointer is on its host or on the card itself, in the large layout only.
 * The card's root element carries the class "popover-container".
 */
@Directive({
  selector: '[trelvaPopoverView]',
  host: { '(mouseenter)': 'open()', '(mouseleave)': 'leave($event)' },
})
export class PopoverViewDirective {
  readonly popoverTrigger = input.required<TemplateRef<unknown>>();
  readonly position = input<PopoverPosition>('BOTTOM');
  readonly showPopover = input(true);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly views = inject(ViewContainerRef);
  private readonly overlays = inject(Overlay);
  private readonly isLarge = isLargeScreen();
  private overlay?: OverlayRef;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.overlay?.dispose());
  }

  protected open(): void {
    if (!this.showPopover() || !this.isLarge() || this.overlay?.hasAttached()) {
      return;
    }
    // Made on the first visit: a long list has a card at every row, and few are ever looked at.
    this.overlay ??= this.overlays.create({
      positionStrategy: this.overlays
        .position()
        .flexibleConnectedTo(this.host)
        .withPositions([PLACES[this.position()]])
        .withPush(),
      scrollStrategy: this.overlays.scrollStrategies.close(),
    });
    this.overlay.attach(new TemplatePortal(this.popoverTrigger(), this.views));
  }

  protected leave(event: MouseEvent): void {
    const card = (event.relatedTarget as Element | null)?.closest?.('.popover-container');
    if (card && this.overlay?.overlayElement.contains(card)) {
      card.addEventListener('mouseleave', () => this.close(), { once: true });
    } else {
      this.close();
    }
  }

  private close(): void {
    this.overlay?.detach();
  }
}
