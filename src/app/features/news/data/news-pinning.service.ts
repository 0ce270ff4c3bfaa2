import { Injectable, inject } from '@angular/core';
import { NewsApiService } from '@app/api/news/news-api.service';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Store } from '@ngrx/store';
import { addDays, endOfDay } from 'date-fns';
import { firstValueFrom } from 'rxjs';
import { PinResultNotice, pinNews, unpinNews } from '../state/pin-news';

export interface NewsPinRequest {
  /** Only the end of the pin changes. */
  isEditTimeRestriction: boolean;
  messageId: number;
  /** The company's post that is pinned now. */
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

  async pin(request: NewsPinRequest): Promise<void> {
    const { messageId, isEnterpriseNews = false, isEditTimeRestriction, pinnedEnterpriseNewsId } = request;
    if (!isEnterpriseNews || isEditTimeRestriction) {
      await this.pinUntil(request);
      return;
    }
    if (pinnedEnterpriseNewsId !== undefined) {
      const isSure = await this.dialogs.open(
        () =>
          import('@app/shared/dialogs/confirmation-dialog.component').then(
            m => m.ConfirmationDialogComponent,
          ),
        { data: REPLACE_QUESTION },
      );
      if (!isSure) {
        return;
      }
      const notice = await firstValueFrom(
        unpinNews(this.api, this.store, pinnedEnterpriseNewsId, true, UNPIN),
      );
      if (notice.type === 'error') {
        this.show(notice);
        return;
      }
    }
    this.show(await firstValueFrom(pinNews(this.api, this.store, messageId, true, PIN)));
  }

  async unpin(messageId: number, isEnterpriseNews: boolean): Promise<void> {
    this.show(await firstValueFrom(unpinNews(this.api, this.store, messageId, isEnterpriseNews, UNPIN)));
  }

  /** The post stays pinned, without an end. */
  async removeTimeRestriction(messageId: number): Promise<void> {
    this.show(await firstValueFrom(pinNews(this.api, this.store, messageId, false, REMOVE_END)));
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
