import { Injectable, inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { NewsApiService } from '@app/api/news/news-api.service';
import { PendingWork } from '@app/core/events/pending-work';
import { selectEnterpriseId } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Store } from '@ngrx/store';
import { addDays, endOfDay } from 'date-fns';
import {
  Observable,
  catchError,
  filter,
  firstValueFrom,
  lastValueFrom,
  map,
  of,
  switchMap,
  takeUntil,
} from 'rxjs';
import { PinResultNotice, pinNews, unpinNews } from '../state/pin-news';

export interface NewsPinRequest {
  /** Only the end of the pin changes. */
  isEditTimeRestriction: boolean;
  messageId: number;
  /** The company's post that is pinned now, as far as the page knows. */
  pinnedEnterpriseNewsId?: number;
  isEnterpriseNews?: boolean;
  /** When the pin ends now. */
  pinnedDate?: string;
}

const REPLACE_QUESTION = {
  title: 'Pin to Top',
  message: 'pin_news_replace_warning',
  primaryButtonText: 'OK',
  secondaryButtonText: 'close',
} as const;
const PIN = { success: 'pin_news_success_alert', error: 'pin_news_failed_alert' } as const;
const UNPIN = { success: 'unpin_news_success', error: 'unpin_news_failed_alert' } as const;
const ADD_END = { success: 'pinned_news_time_add_success', error: 'pinned_news_time_add_error' } as const;
const EDIT_END = { success: 'pinned_news_time_edit_success', error: 'pinned_news_time_edit_error' } as const;
const REMOVE_END = {
  success: 'pinned_news_time_remove_success',
  error: 'pinned_news_time_remove_error',
} as const;

/**
 * Pins posts to the top of the feed: one for the whole company, which may stay without an end, and any
 * number for teams, each until a day.
 */
@Injectable({ providedIn: 'root' })
export class NewsPinningService {
  private readonly api = inject(NewsApiService);
  private readonly store = inject(Store);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly router = inject(Router);
  private readonly rowActions = inject(RowActionService);
  private readonly work = inject(PendingWork);
  private readonly enterpriseId = this.store.selectSignal(selectEnterpriseId);

  async pin(request: NewsPinRequest): Promise<void> {
    const { isEnterpriseNews = false, isEditTimeRestriction } = request;
    if (!isEnterpriseNews || isEditTimeRestriction) {
      await this.pinUntil(request);
      return;
    }
    const notice$ = this.rowActions.run({
      once: 'pin a post for all',
      ask: () => this.mayReplace(request),
      request: () => this.pinForAll(request),
    });
    const notice = await lastValueFrom(notice$, { defaultValue: undefined });
    if (notice) {
      this.show(notice);
    }
  }

  async unpin(messageId: number, isEnterpriseNews: boolean): Promise<void> {
    this.show(await firstValueFrom(unpinNews(this.api, this.store, messageId, isEnterpriseNews, UNPIN)));
  }

  /** The post stays pinned, without an end. */
  async removeTimeRestriction(messageId: number): Promise<void> {
    this.show(await firstValueFrom(pinNews(this.api, this.store, messageId, false, REMOVE_END)));
  }

  /** Whoever has gone to another page before it is known whether to ask is left alone. */
  private mayReplace(request: NewsPinRequest): Observable<boolean | undefined> {
    const leaving$ = this.router.events.pipe(filter(event => event instanceof NavigationStart));
    return this.findPinned(request).pipe(
      takeUntil(leaving$),
      switchMap(
        async pinnedId =>
          pinnedId === undefined ||
          (await this.dialogs.open(
            () =>
              import('@app/shared/dialogs/confirmation-dialog.component').then(
                m => m.ConfirmationDialogComponent,
              ),
            { data: REPLACE_QUESTION },
          )),
      ),
    );
  }

  /** While the question was open, somebody else may have pinned another, or unpinned this one: it is pinned anyway. */
  private pinForAll(request: NewsPinRequest): Observable<PinResultNotice> {
    return this.findPinned(request).pipe(
      switchMap(pinnedId =>
        pinnedId === undefined ? of(undefined) : unpinNews(this.api, this.store, pinnedId, true, UNPIN),
      ),
      switchMap(() => pinNews(this.api, this.store, request.messageId, true, PIN)),
    );
  }

  /**
   * The page knows only what the feed held when it was loaded: none where a post was opened by its address. Where the
   * server names none or doesn't tell, that has to do.
   */
  private findPinned({ messageId, pinnedEnterpriseNewsId }: NewsPinRequest): Observable<number | undefined> {
    const { pageSize } = APP_CONSTANTS;
    const pinned = this.api.named.listNewsForUserUsingGET({
      pinnedStatus: 'PINNED',
      enterpriseId: this.enterpriseId(),
      page: 0,
      pageSize,
    });
    return this.work.track('action', pinned).pipe(
      map(
        posts =>
          posts.find(post => post.target.enterprise && post.messageId !== messageId)?.messageId ??
          pinnedEnterpriseNewsId,
      ),
      catchError(() => of(pinnedEnterpriseNewsId)),
    );
  }

  private async pinUntil({
    messageId,
    isEnterpriseNews = false,
    isEditTimeRestriction,
    pinnedDate,
  }: NewsPinRequest): Promise<void> {
    const day = await this.dialogs.open(
      () =>
        import('../ui/news-pin-time-restriction-dialog.component').then(
          m => m.NewsPinTimeRestrictionDialogComponent,
        ),
      { data: pinnedDate ? parseUtcTimestamp(pinnedDate) : addDays(new Date(), 2) },
    );
    if (day) {
      const messages = isEditTimeRestriction && pinnedDate ? EDIT_END : ADD_END;
      this.show(
        await firstValueFrom(
          pinNews(this.api, this.store, messageId, isEnterpriseNews, messages, endOfDay(day)),
        ),
      );
    }
  }

  private show({ message, type }: PinResultNotice): void {
    this.notices.addSnackBarNotification({ message }, type);
  }
}
