import { CdkDragDrop, moveItemInArray } from '@angular/cdk/drag-drop';

export type Drop = Pick<CdkDragDrop<unknown>, 'previousIndex' | 'currentIndex'>;

/** The items after a drop; nothing when the row was left where it was. */
export function reordered<Item>(
  items: readonly Item[],
  { previousIndex, currentIndex }: Drop,
): Item[] | undefined {
  const moved = [...items];
  moveItemInArray(moved, previousIndex, currentIndex);
  return previousIndex === currentIndex ? undefined : moved;
}
