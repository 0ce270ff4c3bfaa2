import { inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { HistoryEntry } from './history-entry';

/** The entry of a part of the page that covers the rest. "Back" closes a dialog above it first, if it may. */
export function pageCover(close: (isPageLeft: boolean) => void): HistoryEntry {
  const dialogs = inject(MatDialog);
  const entry = new HistoryEntry(isPageLeft => {
    const above = isPageLeft ? undefined : dialogs.openDialogs.at(-1);
    if (above) {
      if (!above.disableClose) {
        above.close();
      }
      entry.stay();
    } else {
      close(isPageLeft);
    }
  });
  return entry;
}
