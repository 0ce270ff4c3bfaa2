import { Injectable } from '@angular/core';

/** The measured heights of the rows of each list, for when the reader comes back to it. */
@Injectable({ providedIn: 'root' })
export class RowHeights {
  private readonly lists = new Map<string, { width: number; heights: Map<unknown, number> }>();

  /** Another width makes other heights. */
  of(list: string, width: number): Map<unknown, number> {
    const known = this.lists.get(list);
    const current = known?.width === width ? known : { width, heights: new Map<unknown, number>() };
    this.lists.set(list, current);
    return current.heights;
  }
}
