import { Directive, ElementRef, booleanAttribute, inject, input } from '@angular/core';
import { isLargeScreen } from './breakpoints';

/** How long a finger has to rest, in milliseconds, and how far it may slip meanwhile, in pixels. */
const PRESS_TIME = 400;
const SLIP = 9;

/**
 * Opens an item's menu under the finger that presses and holds the item, in the small layout only. A narrow
 * window may have a mouse and a keyboard too: a right click opens it, and so do Enter and the menu key on an
 * item that takes the focus. On selected text a right click is for the browser's menu, which copies it.
 * The item is positioned and holds an empty, absolutely positioned element where the menu opens:
 *
 *     <div trelvaLongPress [menuTrigger]="trigger" [triggerOrigin]="origin">
 *       …
 *       <span #origin #trigger="matMenuTrigger" class="press-origin" [matMenuTriggerFor]="menu"></span>
 *     </div>
 */
@Directive({
  selector: '[trelvaLongPress]',
  host: {
    '(pointerdown)': 'start($event)',
    '(contextmenu)': 'openWithoutFinger($event)',
    '(keydown.enter)': 'openWithoutFinger($event)',
  },
})
export class LongPressDirective {
  readonly menuTrigger = input.required<{ openMenu: (origin: HTMLElement) => void }>();
  readonly triggerOrigin = input.required<HTMLElement>();
  readonly isPressable = input(true, { transform: booleanAttribute });

  private readonly item = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly isLarge = isLargeScreen();
  private timer?: ReturnType<typeof setTimeout>;
  private origin?: PointerEvent;
  private isPressed = false;
  private wasSelected = false;
  private isFollowing = false;

  protected start(event: PointerEvent): void {
    this.cancel();
    this.isPressed = false;
    // Asked before the browser acts: some select the word under a right click.
    this.wasSelected = event.pointerType === 'mouse' && isSelected(event.target as Node);
    if (event.pointerType === 'mouse' || !event.isPrimary || !this.isPressable() || this.isLarge()) {
      return;
    }
    this.followFingers();
    this.origin = event;
    this.timer = setTimeout(() => this.press(event), PRESS_TIME);
  }

  /** Links, buttons and fields keep what they do by themselves. */
  protected openWithoutFinger(event: Event): void {
    const { pointerType, clientX, clientY } = event as PointerEvent;
    const target = event.target as Element;
    const isOnControl = target.closest('a, button, input');
    const isForCopying = event.type === 'contextmenu' && this.wasSelected && isSelected(target);
    if (pointerType === 'touch' || isOnControl || isForCopying || !this.isPressable() || this.isLarge()) {
      return;
    }
    event.preventDefault();
    if (pointerType === 'mouse') {
      this.openAt(clientX, clientY);
    } else {
      this.menuTrigger().openMenu(this.item);
    }
  }

  /** From the first touch on: of the many items of a list, few are ever touched. */
  private followFingers(): void {
    if (!this.isFollowing) {
      this.isFollowing = true;
      this.item.addEventListener('pointermove', event => this.move(event));
      this.item.addEventListener('pointerup', () => this.cancel());
      this.item.addEventListener('pointercancel', () => this.cancel());
      this.item.addEventListener('contextmenu', event => this.keepOwnMenu(event));
      this.item.addEventListener('touchend', event => this.keepOpen(event));
      this.item.addEventListener('click', event => this.keepPressed(event));
    }
  }

  private move({ clientX, clientY }: PointerEvent): void {
    if (this.origin && Math.hypot(clientX - this.origin.clientX, clientY - this.origin.clientY) > SLIP) {
      this.cancel();
    }
  }

  private cancel(): void {
    clearTimeout(this.timer);
    this.origin = undefined;
  }

  /** The browser's own menu for links and pictures would cover this one. */
  private keepOwnMenu(event: Event): void {
    if (this.origin || this.isPressed) {
      event.preventDefault();
    }
  }

  /** A browser that takes the press for a tap would click what is under the finger now, and close the menu. */
  private keepOpen(event: Event): void {
    if (this.isPressed && event.cancelable) {
      event.preventDefault();
    }
  }

  /** Lifting the finger must not follow the link that was pressed. */
  private keepPressed(event: Event): void {
    if (this.isPressed) {
      this.isPressed = false;
      event.preventDefault();
      event.stopPropagation();
    }
  }

  private press({ clientX, clientY }: PointerEvent): void {
    this.isPressed = true;
    this.openAt(clientX, clientY);
  }

  private openAt(x: number, y: number): void {
    const { top, left } = this.item.getBoundingClientRect();
    const { style } = this.triggerOrigin();
    style.top = `${y - top}px`;
    style.left = `${x - left}px`;
    this.menuTrigger().openMenu(this.triggerOrigin());
  }
}

function isSelected(node: Node): boolean {
  const selection = getSelection();
  return !!selection && !selection.isCollapsed && selection.getRangeAt(0).intersectsNode(node);
}
