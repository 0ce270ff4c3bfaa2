import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { from } from 'rxjs';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { AudienceSearchService, Source } from './audience-search.service';
import { ShareTargetFilter } from './share-target-filter';

interface GoneAudienceOptions {
  source: () => Source;
  /** Whom the report is about. */
  chosen: () => ShareTargetFilter[];
  /** Gives up that choice. */
  drop: () => void;
}

/**
 * Makes what a report calls when the server refuses it: a team or person that was deleted since it was chosen would
 * make it refuse every further request. Call it where `inject()` works.
 */
export function goneAudience({ source, chosen, drop }: GoneAudienceOptions): () => void {
  const search = inject(AudienceSearchService);
  const notices = inject(SnackBarNotificationService);
  const destroyRef = inject(DestroyRef);
  return () => {
    for (const { type, id, name } of chosen()) {
      if (type === 'ALL' || id === null) {
        continue;
      }
      const isChosen = () => chosen().some(audience => audience.type === type && audience.id === id);
      from(search.optionsOf(...source())(type, name, 0))
        .pipe(takeUntilDestroyed(destroyRef))
        .subscribe({
          next: options => {
            if (isChosen() && !options.some(option => option.id === id)) {
              drop();
              notices.warning('report_audience_gone', { name });
            }
          },
          // What was refused says so itself.
          error: () => undefined,
        });
    }
  };
}
