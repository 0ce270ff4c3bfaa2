/*
 * Shows one poll of a channel in a dialog and lets the user vote on it. The dialog works on its
 * own copy of the poll. After a vote, the copy is first updated locally and then replaced by what
 * the server returns, and the opener hears of both versions through its callback. The dialog also
 * closes once an attempt to start a chat from it has ended.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { RouterLink } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChatPoll } from '@app/api/model/chat-poll';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { DocumentComponent } from '@app/shared/files/document/document.component';
import { FileService } from '@app/shared/files/file/file.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { StartChat } from '@app/shared/people/start-chat';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, pairwise, switchMap, tap } from 'rxjs';
import { ChatMessageService } from '../data/chat-message.service';
import { pollResults, withVote } from '../data/poll-results';
import { PollBallotComponent } from './poll-ballot.component';

/**
 * What the opener hands over. The callback may run twice for one vote: with the locally counted
 * result and with the one loaded afterwards.
 */
export interface PollDetailsData {
  pollDetails: ChatPoll;
  channelId: number;
  /** Hears of the poll as it stands after the user's vote. */
  voted: (poll: ChatPoll) => void;
}

/** A poll of the channel's list, to read and to answer. */
@Component({
  selector: 'trelva-chat-side-poll-details-dialog',
  imports: [
    AsyncPipe,
    DialogTitleComponent,
    DocumentComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatIconButton,
    NgxDatePipe,
    PollBallotComponent,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './chat-side-poll-details-dialog.component.html',
  styles: `
    .tag {
      display: flex;
      align-items: center;
      gap: 8px;
      padding: 8px 12px;
      font: var(--mat-sys-label-large);
    }

    .files {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }

    .author {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSidePollDetailsDialogComponent extends BaseDialog<PollDetailsData> {
  private readonly messages = inject(ChatMessageService);
  private readonly chatApi = inject(ChatApiService);
  private readonly notices = inject(SnackBarNotificationService);
  protected readonly files = inject(FileService);

  protected readonly startChat = new StartChat();
  /**
   * Begins as the opener's poll. Later versions come in through show(), which keeps the opener
   * informed.
   */
  protected readonly poll = signal(this.data.pollDetails);
  /**
   * Bridges the time between the click and the first updated poll.
   */
  private readonly sentAnswer = signal<number | undefined>(undefined);
  /**
   * The poll's own answer comes first. The local one counts only while the poll has none, and
   * position 0 is a valid answer in both.
   */
  protected readonly chosen = computed(() => this.poll().responseItem?.answerIndex ?? this.sentAnswer());
  protected readonly results = computed(() =>
    pollResults(this.poll(), this.poll().statistics?.answeredCount),
  );

  constructor() {
    super();
    // Waits for the change from true to false. Going from false to true gives the pair [false,
    // true], which is dropped; the following [true, false] passes and closes the dialog. The
    // initial false alone forms no pair, so opening doesn't close it.
    toObservable(this.startChat.isStarting)
      .pipe(
        pairwise(),
        filter(([wasStarting]) => wasStarting),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.close());
  }

  /**
   * Sends the vote, counts it in the local copy and then loads the poll again, since others may
   * have voted meanwhile.
   */
  protected vote(answerIndex: number): void {
    // A second click comes before the first one shows.
    if (this.chosen() !== undefined) {
      return;
    }
    const { channelId } = this.data;
    const { appId, item } = this.poll();
    // Set before sending, so that chosen() turns away a second click.
    this.sentAnswer.set(answerIndex);
    // The poll's id is sent as the item's id too. The reload starts only after the vote was
    // accepted and shown, so if it fails, the local count remains visible.
    this.messages
      .submitPollAnswer({
        channelId,
        pollId: appId,
        itemId: appId,
        answerIndex,
        isCorrect: answerIndex === item.caPos,
      })
      .pipe(
        tap(counted => this.show(withVote(this.poll(), counted))),
        switchMap(() => this.chatApi.getGameFromChannelUsingGET(channelId, appId)),
      )
      .subscribe({
        // Replaces the local count: [1, 2] with a vote for the first answer shows [2, 2], until
        // the server's [3, 2] arrives.
        next: poll => this.show(poll),
        // Reached when either the vote or the reload fails. Clearing the local answer opens the
        // ballot again only if the poll doesn't contain the vote.
        error: (failure: unknown) => {
          this.sentAnswer.set(undefined);
          this.notices.failure(failure);
        },
      });
  }

  /**
   * Updates the dialog and the opener together, so that the list behind shows the same state as
   * the details.
   */
  private show(poll: ChatPoll): void {
    this.poll.set(poll);
    this.data.voted(poll);
  }
}
