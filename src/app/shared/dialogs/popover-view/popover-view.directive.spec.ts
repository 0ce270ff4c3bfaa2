/*
 * Plays the mouse by hand on a small host element and checks whether its card is in the document.
 * The events are dispatched without a wait, so the tests hold the directive to opening and closing
 * at once.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { PopoverViewDirective } from './popover-view.directive';

@Component({
  imports: [PopoverViewDirective],
  template: `<b trelvaPopoverView [popoverTrigger]="card">Ann</b>
    <ng-template #card><div class="popover-container">Ann Lee</div></ng-template>`,
})
class HostComponent {}

async function setUp(matches: boolean) {
  setUpClient({ isLarge: matches });
  const fixture = TestBed.createComponent(HostComponent);
  await fixture.whenStable();
  const host = (fixture.nativeElement as HTMLElement).querySelector('b')!;
  // Looks in the whole document, since the overlay renders the card outside the host, and anew at
  // each call.
  return { host, card: () => document.querySelector('.popover-container') };
}

it('stays while the pointer is on the card', async () => {
  const { host, card } = await setUp(true);
  host.dispatchEvent(new MouseEvent('mouseenter'));
  // With the card as related target, leave() doesn't close but listens for the card's own
  // mouseleave.
  host.dispatchEvent(new MouseEvent('mouseleave', { relatedTarget: card() }));
  expect(card()).not.toBeNull();

  card()!.dispatchEvent(new MouseEvent('mouseleave'));
  expect(card()).toBeNull();

  host.dispatchEvent(new MouseEvent('mouseenter'));
  host.dispatchEvent(new MouseEvent('mouseleave', { relatedTarget: document.body }));
  expect(card()).toBeNull();
});

it('never opens in the small layout', async () => {
  const { host, card } = await setUp(false);
  host.dispatchEvent(new MouseEvent('mouseenter'));
  expect(card()).toBeNull();
});
