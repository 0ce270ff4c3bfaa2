import { Injectable } from '@angular/core';

/** By which the reader knows their place in a list: this row begins so far below the top of the window. */
export interface RowPlace {
  key: unknown;
  top: number;
}

/** The measured heights of the rows of each list, for when the reader comes back to it. */
@Injectable({ providedIn: 'root' })
export class RowHeights {
  /** Tells where the reader is in the list that is open. */
  findPlace?: () => RowPlace | undefined;
  /** Where they were: the list scrolls there once it has that row, whose neighbours may be closed again. */
  returnsTo?: RowPlace & { scrollBy: (distance: number) => void };

  private readonly lists = new Map<string, { width: number; heights: Map<unknown, number> }>();

  /** Another width makes other heights. */
  of(list: string, width: number): Map<unknown, number> {
    const known = this.lists.get(list);
    const current = known?.width === width ? known : { width, heights: new Map<unknown, number>() };
    this.lists.set(list, current);
    return current.heights;
  }
}
