/*
 * Holds items in a signal and compares them by the number that idOf gives, not by object.
 */
import { signal } from '@angular/core';

/** What is chosen in a picker, each item once. */
export class Chosen<Item> {
  readonly items;

  constructor(
    items: readonly Item[],
    private readonly idOf: (item: Item) => number,
  ) {
    this.items = signal(items);
  }

  /**
   * For a known id the same array comes back, so the signal notifies nobody.
   */
  add(added: Item): void {
    this.items.update(items =>
      items.some(item => this.idOf(item) === this.idOf(added)) ? items : [...items, added],
    );
  }

  remove(removed: Item): void {
    this.items.update(items => items.filter(item => this.idOf(item) !== this.idOf(removed)));
  }
}
