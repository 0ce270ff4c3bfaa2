/*
 * Shows an emergency alert as a card and lets the user confirm having read it. What the card
 * displays is derived from the `alert` input and the user's rights: the audience, the counts and
 * whether the alert may be managed. Confirming goes through `NewsAlertService`, with
 * `isConfirming` marking the time until the request ends. A card waiting in a dialog then reports
 * the alert's id, so that its owner can close the dialog.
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
import { EmergencyAlertDTO } from '@app/api/model/emergency-alert-dto';
import { SharedTarget } from '@app/api/model/shared-target';
import type { PendingAlert } from '@app/core/store';
import { CardActionsInfoComponent } from '@app/shared/posts/card-actions/card-actions-info.component';
import { CardHeaderComponent } from '@app/shared/posts/card-header/card-header.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { PostTimePipe } from '@app/shared/text/pipes/post-time.pipe';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { NewsAlertService } from '../data/news-alert.service';
import { NewsPostService } from '../data/news-post.service';
import { NewsPermissions } from '../data/news-permissions';
import { NewsOptionsMenuComponent } from './news-options-menu.component';
import { NewsPostCardHeaderBarComponent } from './news-post-card-header-bar.component';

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
  styleUrls: ['../../../shared/posts/feed-card.scss', './news-alert-post.component.scss'],
  host: { class: 'card', '[class.pending]': 'isPending()' },
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsAlertPostComponent {
  protected readonly alerts = inject(NewsAlertService);
  private readonly posts = inject(NewsPostService);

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
   * Brings the alert's audience into the shape of `SharedTarget`. No teams means the whole
   * enterprise, one team gives `team`, and two or more give `teams`.
   */
  protected readonly target = computed((): SharedTarget => {
    const { enterprise, teams = [] } = this.alert();
    // The alert names a team's key `id`, the target `teamId`. Taking the first one apart tells the
    // three cases from each other.
    const [team, ...others] = teams.map(({ id, name }) => ({ teamId: id, name }));
    if (!team) {
      // An alert without an enterprise still gets a complete target, with 0 and '' in place of its
      // id and name.
      return { enterprise: { enterpriseId: enterprise?.id ?? 0, name: enterprise?.name ?? '' } };
    }
    return others.length ? { teams: [team, ...others] } : { team };
  });
  /**
   * Being the author isn't enough, and neither is the right alone: an administrator can't manage
   * another author's alert here. Permissions that aren't given count as none.
   */
  protected readonly isManageAllowed = computed(() => {
    const permissions = this.userNewsPermissions();
    return this.isAuthor() && !!(permissions?.allowedToManageAlerts || permissions?.isAdmin);
  });
  /**
   * Missing counts are taken as 0. With 6 readers out of 13 recipients, 7 haven't read it.
   */
  protected readonly counts = computed(() => {
    const { readCount = 0, recipientCount = 0 } = this.alert();
    return { readCount, recipientCount, unreadCount: recipientCount - readCount };
  });

  /**
   * True from the click until the request completes.
   */
  protected readonly isConfirming = signal(false);

  /**
   * Readers of alerts and of posts share one service; the type 'ALERT_READ' says that `messageId`
   * is the id of an alert here.
   */
  protected showReaders(): void {
    const { readCount, recipientCount } = this.counts();
    this.posts.showReaders({
      messageId: this.alert().id,
      type: 'ALERT_READ',
      readCount,
      recipientCount,
      confirmMessage: 'emergency_alert_read_confirmed_no_data',
      notConfirmMessage: 'emergency_alert_read_not_confirmed_no_data',
    });
  }

  protected markAsRead(): void {
    // A second click while the first is under way would send the confirmation again.
    if (this.isConfirming()) {
      return;
    }
    // Kept from before the request, so that the id reported afterwards is the confirmed one even
    // if the input has changed by then.
    const { id } = this.alert();
    this.isConfirming.set(true);
    // A failure completes it too: the dialog lets go of the user either way.
    this.alerts.markAsRead(id, this.counts().readCount).subscribe({
      // This is the only place where `isConfirming` goes back to false, so the stream has to
      // complete for the card to accept another click.
      complete: () => {
        this.isConfirming.set(false);
        // In the feed there is no dialog to close, so nothing is reported.
        if (this.isPending()) {
          this.closeDialog.emit(id);
        }
      },
    });
  }
}
