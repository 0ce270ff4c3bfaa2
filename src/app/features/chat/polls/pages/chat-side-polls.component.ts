import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChatPoll } from '@app/api/model/chat-poll';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectCurrentChannelId } from '../../state';
import { ChatSidePollDetailsDialogComponent } from '../ui/chat-side-poll-details-dialog.component';

/** The polls of the open channel, in its side panel. */
@Component({
  selector: 'trelva-chat-side-polls',
  imports: [EmptyViewComponent, PagedListEndComponent, SvgIconComponent, TranslatePipe],
  template: `
    @for (poll of polls.items(); track poll.appId) {
      <button type="button" (click)="openDetails(poll)">
        <trelva-svg-icon size="medium" [icon]="poll.responseItem ? 'voted-full--small' : 'poll--small'" />
        <span class="text">
          <span class="question ellipsis">{{ poll.item.question }}</span>
          <span class="details">{{ 'pulse_survey' | translate }}</span>
          <span class="details">
            {{ 'action_status' | translate }}:
            {{ (poll.responseItem ? 'action_completed' : 'action_unanswered') | translate }}
          </span>
        </span>
      </button>
    }
    @if (polls.isEmpty()) {
      <trelva-empty-view caption="no_polls_yet" />
    }
    <trelva-paged-list-end [list]="polls" />
  `,
  styles: `
    :host {
      display: block;
      min-height: 0;
      overflow-y: auto;
    }

    button {
      display: flex;
      align-items: center;
      gap: 16px;
      width: 100%;
      height: 80px;
      padding: 0 var(--gutter);
      border: 0;
      outline-offset: -2px;
      background: none;
      color: inherit;
      text-align: start;
      cursor: pointer;
      // Rows out of sight cost nothing.
      content-visibility: auto;

      &:hover {
        background: var(--mat-sys-surface-variant);
      }
    }

    .text {
      display: grid;
      min-width: 0;
    }

    .question {
      font: var(--mat-sys-title-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSidePollsComponent {
  private readonly chatApi = inject(ChatApiService);
  private readonly dialogs = inject(DialogService);
  private readonly channelId = inject(Store).selectSignal(selectCurrentChannelId);

  protected readonly polls = new PagedList({
    query: () => this.channelId() ?? undefined,
    load: (page, channelId) =>
      this.chatApi.listAppsOnChannelUsingGET(channelId, page, APP_CONSTANTS.pageSize),
    key: poll => poll.appId,
  });

  protected openDetails(pollDetails: ChatPoll): void {
    const voted = (changed: ChatPoll) =>
      this.polls.edit(polls => polls.map(poll => (poll.appId === changed.appId ? changed : poll)));
    void this.dialogs.open(ChatSidePollDetailsDialogComponent, {
      data: { pollDetails, channelId: this.channelId() ?? 0, voted },
    });
  }
}
