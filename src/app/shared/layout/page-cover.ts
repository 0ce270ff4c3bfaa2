import { inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { HistoryEntry } from './history-entry';

/** The entry of a part of the page that covers the rest. "Back" closes a dialog above it first. */
export function pageCover(close: () => void): HistoryEntry {
  const dialogs = inject(MatDialog);
  const router = inject(Router);
  const entry = new HistoryEntry(() => {
    const above = router.currentNavigation() ? undefined : dialogs.openDialogs.at(-1);
    if (above) {
      above.close();
      entry.enter();
    } else {
      close();
    }
  });
  return entry;
}
