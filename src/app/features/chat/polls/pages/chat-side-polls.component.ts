/*
 * Lists the polls of the channel selected in the store, loads them page by page and opens a dialog
 * for the one that is clicked. Whether a poll carries a response item decides its icon and its
 * status text. The dialog receives a callback that swaps the changed poll into the list, so a row
 * can turn to completed without loading the list again. The scroller computes positions from an
 * item size of 80, so the button height of 80px in the styles must change along with it.
 */
import { ScrollingModule } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChatPoll } from '@app/api/model/chat-poll';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { ResizeCheckViewportDirective } from '@app/shared/layout/resize-check-viewport.directive';
import { VirtualListEndComponent } from '@app/shared/lists/paged-list/virtual-list-end.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectCurrentChannelId } from '../../state';
import { ChatSidePollDetailsDialogComponent } from '../ui/chat-side-poll-details-dialog.component';

/** The polls of the open channel, in its side panel. */
@Component({
  selector: 'trelva-chat-side-polls',
  imports: [
    EmptyViewComponent,
    ResizeCheckViewportDirective,
    ScrollingModule,
    VirtualListEndComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @if (polls.isEmpty()) {
      <trelva-empty-view caption="no_polls_yet" />
    } @else {
      <cdk-virtual-scroll-viewport itemSize="80" trelvaResizeCheckViewport>
        <button
          *cdkVirtualFor="let poll of polls.items(); trackBy: byId"
          type="button"
          (click)="openDetails(poll)"
        >
          <span class="sign"
            ><trelva-svg-icon [icon]="poll.responseItem ? 'voted-full--small' : 'poll--small'"
          /></span>
          <span class="text">
            <span class="question ellipsis">{{ poll.item.question }}</span>
            <span class="details">{{ 'pulse_survey' | translate }}</span>
            <span class="details">
              {{ 'action_status' | translate }}{{ ':' | translate }}
              {{ (poll.responseItem ? 'action_completed' : 'action_unanswered') | translate }}
            </span>
          </span>
        </button>
        <trelva-virtual-list-end [list]="polls" [rows]="polls.items().length" />
      </cdk-virtual-scroll-viewport>
    }
  `,
  styles: `
    :host,
    cdk-virtual-scroll-viewport {
      display: block;
      height: 100%;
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

      &:hover {
        background: var(--mat-sys-surface-variant);
      }
    }

    .sign {
      display: grid;
      flex: none;
      place-items: center;
      width: 40px;
      height: 40px;
      border-radius: var(--mat-sys-corner-extra-small);
      background: var(--mat-sys-primary-container);
      color: var(--mat-sys-primary);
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
    // Follows the store's selection; a null id is passed on as undefined.
    query: () => this.channelId() ?? undefined,
    load: (page, channelId) =>
      this.chatApi.listAppsOnChannelUsingGET(channelId, page, APP_CONSTANTS.pageSize),
    // The same id identifies a poll here, in byId and in the replacement after a vote, so the
    // three have to stay in step.
    key: poll => poll.appId,
  });

  /**
   * Lets the scroller recognise a poll whose object was replaced and keep its row, where comparing
   * objects would take it for a new one.
   */
  protected readonly byId = (_: number, { appId }: ChatPoll) => appId;

  protected openDetails(pollDetails: ChatPoll): void {
    // Puts the changed poll in the place of the one with the same id and leaves order and length
    // alone: with polls 5, 8 and 9, a changed 8 replaces only the middle one. If the id is not in
    // the list, the polls stay as they are.
    const voted = (changed: ChatPoll) =>
      this.polls.edit(polls => polls.map(poll => (poll.appId === changed.appId ? changed : poll)));
    // The channel id is read at the moment of the click, so the dialog keeps that value even if
    // the selection changes while it is open.
    void this.dialogs.open(ChatSidePollDetailsDialogComponent, {
      data: { pollDetails, channelId: this.channelId() ?? 0, voted },
    });
  }
}
