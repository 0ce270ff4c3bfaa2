/*
 * Lists the posts with the status SCHEDULED, narrowed by author name, and gives each row a menu to
 * reschedule, publish or delete it. An entry describes its step as a row action and hands it to
 * the shared run method, which reloads the list when a value comes back. Rescheduling and
 * publishing first read the post from the server and look at its scheduleTimestamp, because the
 * row may be out of date. Deleting goes by the id alone.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsFilterDTO } from '@app/api/model/news-filter-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { isGone } from '@app/core/util/error-code';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { RowAction, RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { formControl } from '@app/shared/forms/field/form-control';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { askSchedule } from '@app/shared/posts/news-schedule-post-dialog/ask-schedule';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, Observable, of, switchMap } from 'rxjs';
import { sortOrder } from '../../data/sort-order';
import { rescheduled } from '../rescheduled';

/** The posts that wait for their time. */
@Component({
  selector: 'trelva-scheduled-news-page',
  imports: [
    AsyncPipe,
    MatIconButton,
    MatSortHeader,
    MatTableModule,
    MenuButtonComponent,
    NgxDatePipe,
    RouterLink,
    SearchBoxComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './scheduled-news-page.component.html',
  styleUrl: '../../text-table.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScheduledNewsPageComponent {
  private readonly newsApi = inject(NewsApiService);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);
  private readonly notices = inject(SnackBarNotificationService);

  protected readonly columns = ['title', 'scheduleTimestamp', 'author', 'actions'];
  /**
   * This one field is the table's whole filter: its text reaches load as query and leaves for the
   * server as authorName.
   */
  protected readonly authorField = formControl('');
  protected readonly posts = new TablePage({
    sort: { active: 'scheduleTimestamp', direction: 'asc' },
    filters: this.authorField,
    // The status is fixed here and not part of the filter, so a post leaves this list as soon as
    // the server no longer counts it as scheduled and the list is loaded again.
    load: ({ page, sort, query: authorName }) =>
      this.newsApi.named.listManagedNewsUsingGET({
        sortField: sort.active as NewsFilterDTO['sortField'],
        order: sortOrder(sort),
        newsStatus: 'SCHEDULED',
        authorName,
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    key: post => post.messageId,
  });

  /**
   * The entries keep hold of the row they were built for, so the dialogs start from its values as
   * they were when the list was loaded.
   */
  protected menuOf(post: NewsDTO): MenuEntries {
    return [
      { text: 'reschedule', icon: 'schedule--small', run: () => this.openRescheduleDialog(post) },
      { text: 'publish_news', icon: 'publish--small', run: () => this.openPublishNowDialog(post) },
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.openDeleteDialog(post) },
    ];
  }

  private openRescheduleDialog(post: NewsDTO): void {
    this.run({
      once: `schedule post ${post.messageId}`,
      // The dialog is given the time from the row. The time chosen there is what request receives.
      ask: () => askSchedule(this.dialogs, 'post', post.scheduleTimestamp),
      request: time => this.reschedule(post.messageId, time),
      success: 'scheduled_post_updated_successfully',
      // A post that no longer exists gets a message of its own, since trying again can't help.
      error: failure => (isGone(failure) ? 'post_gone' : 'post_schedule_error_alert'),
    });
  }

  /** The list may be older than a colleague's last edit. */
  private reschedule(messageId: number, time: Date): Observable<unknown> {
    // The post just read, not the row, is what goes back with the new time. The whole post is
    // sent, so using the row would overwrite a title or text that was changed after the list was
    // loaded.
    return this.newsApi.getDetailsUsingGET(messageId).pipe(
      switchMap(post => {
        // Having a scheduleTimestamp is the sign that the post still waits. The test has to come
        // before the update, which would give a published post a time again.
        if (post.scheduleTimestamp) {
          return this.newsApi.updateNewsUsingPOST(messageId, rescheduled(post, time));
        }
        // Published meanwhile: a new time would take it away from its readers.
        this.notices.error('cant_edit_after_post_published');
        // No update was made, so this branch reloads by itself to replace the stale row.
        this.posts.reload();
        // EMPTY ends without a value, so this outcome yields nothing that could pass for a
        // finished update.
        return EMPTY;
      }),
    );
  }

  /**
   * Publishes only while the post still has a scheduleTimestamp. Otherwise of(null) emits one
   * value in place of the server's answer, so a post that is out already counts as published,
   * unlike in reschedule, where the same finding ends in an error notice.
   */
  private openPublishNowDialog({ messageId }: NewsDTO): void {
    this.run({
      once: `publish post ${messageId}`,
      confirm: { title: 'publish_news', message: 'publish_post_message', primaryButtonText: 'publish' },
      // One that is out already, because of a lost answer or a colleague, would come to its readers anew.
      request: () =>
        this.newsApi
          .getDetailsUsingGET(messageId)
          .pipe(
            switchMap(({ scheduleTimestamp }) =>
              scheduleTimestamp ? this.newsApi.publishScheduledNewsUsingPOST(messageId) : of(null),
            ),
          ),
      success: 'post_created_successfully',
      error: failure => (isGone(failure) ? 'post_gone' : 'post_published_error_alert'),
    });
  }

  private openDeleteDialog({ messageId }: NewsDTO): void {
    this.run({
      once: `delete post ${messageId}`,
      confirmDeletion: { title: 'delete_post', message: 'delete_scheduled_post_warning_message' },
      // Nothing is read beforehand: unlike the other two steps, this one needs no part of the post
      // but its id.
      request: () => this.newsApi.deleteNewsUsingPOST(messageId),
      success: 'scheduled_post_deleted_successfully',
    });
  }

  /**
   * Choice ties the two halves of an action together: what ask yields is what request takes, a
   * Date when rescheduling. The subscription is made here, so the menu entries have nothing to
   * wait for or to clean up.
   */
  private run<Choice>(action: RowAction<unknown, Choice>): void {
    this.rowActions.run(action).subscribe(() => this.posts.reload());
  }
}
