import { signal } from '@angular/core';

/** What the user has chosen in a picker, in that order and none twice. */
export class Picked<Item> {
  readonly items = signal<readonly Item[]>([]);

  constructor(
    private readonly idOf: (item: Item) => number,
    initial: readonly Item[] = [],
  ) {
    this.items.set(initial);
  }

  ids(): number[] {
    return this.items().map(this.idOf);
  }

  add(item: Item): void {
    if (!this.ids().includes(this.idOf(item))) {
      this.items.update(items => [...items, item]);
    }
  }

  remove(item: Item): void {
    this.items.update(items => items.filter(one => this.idOf(one) !== this.idOf(item)));
  }
}
