/*
 * Lists the people who have confirmed a post or an alert on one tab and those who haven't on the
 * other, page by page. The dialog's data decides between the two kinds once, at creation, and with
 * that the status names, the title and the API. `readStatus` holds the chosen tab and is the query
 * of the paged list, which calls `load` with a page and a status; `load` brings both kinds of
 * answer into one shape for the user list.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatButtonToggle, MatButtonToggleGroup } from '@angular/material/button-toggle';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { EmergencyAlertsApiService } from '@app/api/emergency-alerts/emergency-alerts-api.service';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { NewsUserListComponent, NewsUserListItem } from '@app/shared/people/news-user-list.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Observable, map } from 'rxjs';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';

/**
 * Both counts go into the title only; the list itself is fetched by `messageId`.
 */
export interface NewsReadDialogData {
  /** The id of the post or the alert. */
  messageId: number;
  type: 'NEWS_READ' | 'ALERT_READ';
  readCount: number;
  recipientCount: number;
  /** Translation keys of what an empty tab says. */
  confirmMessage: string;
  notConfirmMessage: string;
}

/**
 * These strings are both the toggle values and the status sent to the API, so they must stay the
 * ones that the endpoint for each kind accepts.
 */
const NEWS_TABS = { confirmed: 'CONFIRMED', pending: 'PENDING' };
const ALERT_TABS = { confirmed: 'READ', pending: 'UNREAD' };

/** Who confirmed that they read a post or an alert, and who has yet to. */
@Component({
  selector: 'trelva-news-read-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatButtonToggle,
    MatButtonToggleGroup,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    NewsUserListComponent,
    OutdatedDirective,
    PagedListEndComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="title" />
    <mat-dialog-content>
      <mat-button-toggle-group
        hideSingleSelectionIndicator
        [aria-label]="title"
        [value]="readStatus()"
        (change)="readStatus.set($event.value)"
      >
        <mat-button-toggle [value]="tabs.confirmed">
          {{ 'mark_as_read_confirmed' | translate }}
        </mat-button-toggle>
        <mat-button-toggle [value]="tabs.pending">
          {{ 'mark_as_read_pending' | translate }}
        </mat-button-toggle>
      </mat-button-toggle-group>
      @if (readers.isEmpty()) {
        <p>
          {{ (readStatus() === tabs.confirmed ? data.confirmMessage : data.notConfirmMessage) | translate }}
        </p>
      }
      <trelva-news-user-list [trelvaOutdated]="readers.isOutdated()" [userList]="readers.items()" />
      <trelva-paged-list-end [list]="readers" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'close' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: `
    mat-button-toggle-group {
      flex: none;
      align-self: flex-start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsReadDialogComponent extends BaseDialog<NewsReadDialogData> {
  private readonly newsApi = inject(NewsApiService);
  private readonly alertsApi = inject(EmergencyAlertsApiService);
  /**
   * The fields below build on each other and are initialised in this order: `tabs` needs this
   * flag, `readStatus` needs `tabs`, and `readers` needs `readStatus`.
   */
  private readonly isNews = this.data.type === 'NEWS_READ';

  protected readonly tabs = this.isNews ? NEWS_TABS : ALERT_TABS;
  protected readonly readStatus = signal(this.tabs.confirmed);
  /**
   * Translated once, so the counts are those from the moment of opening and don't follow the list.
   */
  protected readonly title: string = inject(TranslateService).instant(
    this.isNews ? 'news_read_count_title' : 'alert_read_count_title',
    { readCount: this.data.readCount, totalCount: this.data.recipientCount },
  );
  /**
   * `query` is the signal itself, not its value, so that the list can follow a change of tab.
   */
  protected readonly readers = new PagedList({
    query: this.readStatus,
    load: (page, readStatus) => this.load(page, readStatus),
    key: user => user.userId,
  });

  /**
   * News answers with reads that each wrap a user, alerts with one object whose `users` have other
   * field names. An alert user with `id` 5 becomes one with `userId` 5, and `name` becomes
   * `screenName`, so that the list's key and the user list work for both.
   */
  private load(page: number, readStatus: string): Observable<NewsUserListItem[]> {
    const { messageId } = this.data;
    return this.isNews
      ? this.newsApi
          .getReadsUsingGET1(messageId, readStatus, page, APP_CONSTANTS.pageSize)
          .pipe(map(reads => reads.map(({ user }) => user)))
      : this.alertsApi
          .getReadsUsingGET(messageId, readStatus, page, APP_CONSTANTS.pageSize)
          .pipe(
            map(({ users }) =>
              users.map(({ id, name, avatar, title }) => ({ userId: id, screenName: name, avatar, title })),
            ),
          );
  }
}
