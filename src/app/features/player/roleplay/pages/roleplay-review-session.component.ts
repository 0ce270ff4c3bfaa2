/*
 * Shows a finished conversation again, found by the channel id in the address among the past
 * sessions of the content. The found session decides which history is loaded, and the messages are
 * turned round for reading from top to bottom. A `reset` event on the bus leads to the intro page
 * of the same content. Texts can be copied through the shell's clipboard plugin, with a notice for
 * either outcome.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { Router, RouterLink } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { selectCurrentUserId } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { InfoPanelComponent } from '@app/shared/feedback/info-panel.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { idInAddress } from '@app/shared/layout/route-data';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { routedContent } from '../data/routed-content';
import { RoleplayChatMessageListComponent } from '../ui/roleplay-chat-message-list.component';
import { SessionDurationComponent } from '../ui/session-duration.component';

/** A past conversation with its evaluation. */
@Component({
  selector: 'trelva-roleplay-review-session',
  imports: [
    AsyncPipe,
    BackButtonComponent,
    EmptyViewComponent,
    InfoPanelComponent,
    MatButton,
    NgxDatePipe,
    ReadMoreComponent,
    RecordStateComponent,
    RoleplayChatMessageListComponent,
    RouterLink,
    SessionDurationComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './roleplay-review-session.component.html',
  styles: `
    .facts,
    .note {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px;
    }

    .facts > span {
      margin-inline-end: 12px;
    }

    .note {
      gap: 8px;
      padding: 12px 16px;
    }

    .card,
    trelva-info-panel {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      margin-block-start: 16px;
    }

    .copy {
      justify-self: end;
      margin: -8px -8px 0 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoleplayReviewSessionComponent {
  private readonly chatApi = inject(ChatApiService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly plugins = inject(ShellPluginsService);
  protected readonly history = inject(LearnersRouteHistoryService);

  private readonly channelId = idInAddress('channelId');
  private readonly content = routedContent();
  protected readonly currentUserId = inject(Store).selectSignal(selectCurrentUserId);
  protected readonly isLargeScreen = isLargeScreen();
  protected readonly intro = computed(() => `${this.content().address}/intro`);
  /**
   * Undefined when the content has no list of past sessions or none with this channel id. The
   * comparison is strict, so both ids must have the same type: with 70 in the address, a session
   * of channel 70 is found and one of channel 71 is passed over.
   */
  protected readonly session = computed(() =>
    this.content().details.roleplayChatbotPastSession?.find(
      ({ channelId }) => channelId === this.channelId(),
    ),
  );
  protected readonly messages = new LoadedRecord({
    // Taken from the found session rather than from the address, so an id that is not among the
    // content's past sessions is never used as a query.
    query: () => this.session()?.channelId,
    // Requests one page of the history. The answer has the newest message first and the list draws
    // in the order given, so ids 3, 2, 1 have to become 1, 2, 3. `toReversed` makes a copy and
    // leaves the answer as it is.
    load: channelId =>
      this.chatApi.named
        .channelHistoryUsingGET({ channelId, pageSize: APP_CONSTANTS.chatMessagesHistorySize })
        .pipe(map(newestFirst => newestFirst.toReversed())),
  });

  /**
   * `inject` and `takeUntilDestroyed` without an argument need the injection context of the
   * constructor. The router is therefore fetched before the subscription, not in its callback, and
   * the subscription ends with the component.
   */
  constructor() {
    const router = inject(Router);
    inject(EventBusService)
      .on('reset')
      .pipe(takeUntilDestroyed())
      .subscribe(() => void router.navigateByUrl(this.intro()));
  }

  /**
   * Both handlers go into one `then`, so the failure notice belongs to the clipboard write alone
   * and would not follow an error in the success notice.
   */
  copyText(text: string): void {
    this.plugins
      .getClipboard()
      .write({ string: text })
      .then(
        () => this.notices.success('copy_text_success'),
        () => this.notices.error('copy_text_fail'),
      );
  }
}
