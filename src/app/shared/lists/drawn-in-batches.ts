import { Signal, afterRenderEffect, computed, signal } from '@angular/core';

/** A long list as it is drawn: so many more items with each frame. Call it where `inject()` works. */
export function drawnInBatches<Item>(
  items: () => readonly Item[],
  perFrame: number,
  inFirstFrame = perFrame,
): Signal<readonly Item[]> {
  const drawnCount = signal(0);
  const drawn = computed(() => items().slice(0, drawnCount() ? drawnCount() + perFrame : inFirstFrame));
  afterRenderEffect(onCleanup => {
    const { length } = drawn();
    // The task after the frame that shows these.
    let task: ReturnType<typeof setTimeout> | undefined;
    const frame = requestAnimationFrame(() => (task = setTimeout(() => drawnCount.set(length))));
    onCleanup(() => {
      cancelAnimationFrame(frame);
      clearTimeout(task);
    });
  });
  return drawn;
}
