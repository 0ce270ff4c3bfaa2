/*
 * Shows one emergency alert and carries out what a reader or its author does with it: confirm it
 * as read, resolve it, or look at who has read it. The alert comes in as an input and is never
 * changed here; a successful request dispatches an action, and the new state has to come back
 * through the input. Each of the two requests has its own flag that blocks a second one while the
 * first is running. Failures of both end in the same notice.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { EmergencyAlertsApiService } from '@app/api/emergency-alerts/emergency-alerts-api.service';
import { EmergencyAlertDTO } from '@app/api/model/emergency-alert-dto';
import { SharedTarget } from '@app/api/model/shared-target';
import type { PendingAlert } from '@app/core/store';
import { CardActionsInfoComponent } from '@app/shared/posts/card-actions/card-actions-info.component';
import { CardHeaderComponent } from '@app/shared/posts/card-header/card-header.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { PostTimePipe } from '@app/shared/text/pipes/post-time.pipe';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { NewsPermissions } from '../../data/news-permissions';
import { NewsActions } from '../../state';
import { NewsOptionsMenuComponent } from '../options-menu/news-options-menu.component';
import { NewsPostCardHeaderBarComponent } from '../post-card-header-bar/news-post-card-header-bar.component';
import type { NewsReadDialogData } from '../read-dialog/news-read-dialog.component';

/** An emergency alert, in the feed or before the user until they have read it. */
@Component({
  selector: 'trelva-news-alert-post',
  imports: [
    AsyncPipe,
    CardActionsInfoComponent,
    CardHeaderComponent,
    MatButton,
    NewsOptionsMenuComponent,
    NewsPostCardHeaderBarComponent,
    NgxDatePipe,
    PostTimePipe,
    ReadMoreComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './news-alert-post.component.html',
  styleUrls: ['../feed-card.scss', './news-alert-post.component.scss'],
  host: { class: 'card', '[class.pending]': 'isPending()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsAlertPostComponent {
  private readonly api = inject(EmergencyAlertsApiService);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly store = inject(Store);

  readonly alert = input.required<EmergencyAlertDTO | PendingAlert>();
  readonly isAuthor = input(false);
  readonly userNewsPermissions = input<NewsPermissions>();
  readonly isGuestUser = input(false);
  /** The card waits in a dialog for the confirmation. */
  readonly isPending = input(false, { transform: booleanAttribute });
  readonly showPopover = input(true);

  /** The confirmation was sent, for the alert of this id. */
  readonly closeDialog = output<number>();

  /**
   * Teams take precedence over the enterprise. One team gives `{ team }`, two or more give `{
   * teams }` with all of them in order, and none gives the enterprise, with id 0 and an empty name
   * if the alert has none.
   */
  protected readonly target = computed((): SharedTarget => {
    const { enterprise, teams = [] } = this.alert();
    const [team, ...others] = teams.map(({ id, name }) => ({ teamId: id, name }));
    if (!team) {
      return { enterprise: { enterpriseId: enterprise?.id ?? 0, name: enterprise?.name ?? '' } };
    }
    return others.length ? { teams: [team, ...others] } : { team };
  });
  /**
   * Being the author is not enough, and neither is the permission: both are needed. Without
   * permissions the result is false.
   */
  protected readonly isManageAllowed = computed(() => {
    const permissions = this.userNewsPermissions();
    return this.isAuthor() && !!(permissions?.allowedToManageAlerts || permissions?.isAdmin);
  });
  /**
   * Missing counts are taken as 0. With 12 recipients of whom 5 have read the alert, `unreadCount`
   * is 7.
   */
  protected readonly counts = computed(() => {
    const { readCount = 0, recipientCount = 0 } = this.alert();
    return { readCount, recipientCount, unreadCount: recipientCount - readCount };
  });

  /**
   * A plain field is enough, as it only guards `resolveAlert`; being private, it can't be read by
   * the template.
   */
  private isResolving = false;
  protected readonly isConfirming = signal(false);

  /**
   * The dialog's code is imported only when it is opened, which keeps it out of the bundle of the
   * feed.
   */
  openReadDialog(data: NewsReadDialogData): void {
    void this.dialogs.open(
      () => import('../read-dialog/news-read-dialog.component').then(m => m.NewsReadDialogComponent),
      { data },
    );
  }

  resolveAlert(alertId: number): void {
    if (this.isResolving) {
      return;
    }
    // Has to be set before subscribing: if the request ended synchronously, `finalize` would clear
    // the flag first and it would then stay set. As `finalize` also runs after an error, a failed
    // attempt can be repeated.
    this.isResolving = true;
    this.api
      .resolveAlertUsingPOST(alertId)
      .pipe(finalize(() => (this.isResolving = false)))
      .subscribe({
        next: () => this.store.dispatch(NewsActions.alertResolved({ alertId })),
        error: this.showError,
      });
  }

  /**
   * A pending card emits `closeDialog` after its request, while a card in the feed only updates
   * the store. Calls made during a running request are ignored.
   */
  markAlertAsRead(alertId: number, readCount: number, isPending: boolean): void {
    if (this.isConfirming()) {
      return;
    }
    this.isConfirming.set(true);
    this.api
      .markReadUsingPOST(alertId)
      .pipe(
        finalize(() => {
          // Runs on success and on failure alike, so a pending card asks to be closed even when
          // the request failed. On success the store has been updated by then, because `next`
          // comes before `finalize`.
          this.isConfirming.set(false);
          if (isPending) {
            this.closeDialog.emit(alertId);
          }
        }),
      )
      .subscribe({
        // The new count is worked out from the one the caller passed, not from the answer: 5
        // becomes 6.
        next: () =>
          this.store.dispatch(NewsActions.updateAlertReadStatus({ id: alertId, readCount: readCount + 1 })),
        error: this.showError,
      });
  }

  /**
   * An arrow function, because it is passed on as a bare callback and would otherwise lose `this`.
   */
  private readonly showError = (error: unknown) => {
    this.notices.failure(error);
  };
}
