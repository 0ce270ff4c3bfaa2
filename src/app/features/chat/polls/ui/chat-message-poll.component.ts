/*
 * Shows a poll inside a chat message and sends the user's vote. The poll is an input and is never
 * changed here: a vote is remembered locally until a newer poll arrives that contains the answer.
 * What is chosen and whether votes are visible are both computed from these two sources. The
 * author also gets the number of answers, a link to the report and, on large screens, a download.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { EmbeddedAppsApiService } from '@app/api/embedded-apps/embedded-apps-api.service';
import { ChatPoll } from '@app/api/model/chat-poll';
import { ChatMessageMediaComponent } from '@app/shared/chat/message-content/chat-message-media.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { saveFile } from '@app/shared/files/file/save-file';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { PlainLinkDirective } from '@app/shared/layout/plain-link.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatMessageService } from '../data/chat-message.service';
import { pollResults } from '../data/poll-results';
import { PollBallotComponent } from './poll-ballot.component';

/** A poll in a conversation. Its votes change when the server announces them. */
@Component({
  selector: 'trelva-chat-message-poll',
  imports: [
    ChatMessageMediaComponent,
    PollBallotComponent,
    PlainLinkDirective,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <div>
      <p class="details">
        @if (isCurrentUser()) {
          {{ 'action_me_posted' | translate }}
        } @else {
          {{ user()?.screenName }} {{ 'action_participant_posted' | translate }}
        }
      </p>
      <p class="question">{{ question() }}</p>
    </div>
    @if (poll().attachedMedia?.length) {
      <trelva-chat-message-media [medias]="poll().attachedMedia" />
    }
    <trelva-poll-ballot
      [attr.aria-label]="question()"
      [chosen]="chosen()"
      [results]="results()"
      [showResults]="showResults()"
      (choose)="vote($event)"
    />
    @if (isCurrentUser()) {
      @if (poll().statistics; as statistics) {
        <p class="details">
          {{
            'total_answer_received'
              | translate
                : { answeredCount: statistics.answeredCount, totalCount: statistics.totalAnswerCount }
          }}
        </p>
      }
      <div class="links">
        <a [trelvaPlainLink]="'/messages/poll/' + poll().appId">
          <trelva-svg-icon icon="media--medium" size="small" />{{ 'view_poll_report' | translate }}
        </a>
        @if (isLarge()) {
          <button type="button" class="link" (click)="download()">
            <trelva-svg-icon icon="download--small" />{{ 'download_poll_as_excel' | translate }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 8px;
      padding-block-end: 4px;
      overflow-wrap: anywhere;
    }

    .question {
      font: var(--mat-sys-title-medium);
    }

    .links {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 16px;
      font: var(--mat-sys-label-large);

      > * {
        display: flex;
        align-items: center;
        gap: 6px;
        min-height: 24px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessagePollComponent {
  private readonly messages = inject(ChatMessageService);
  private readonly embeddedAppsApi = inject(EmbeddedAppsApiService);
  private readonly notices = inject(SnackBarNotificationService);
  protected readonly isLarge = isLargeScreen();

  readonly channelId = input.required<number>();
  readonly poll = input.required<ChatPoll>();
  /** Its author. */
  readonly user = input<{ screenName?: string }>();
  /**
   * Whether the user is the author, who may see the votes without having voted and gets the links
   * below the ballot.
   */
  readonly isCurrentUser = input(false, { transform: booleanAttribute });

  /**
   * The position of a vote that was sent but is not yet part of the poll. Undefined means there is
   * none.
   */
  private readonly sentAnswer = signal<number | undefined>(undefined);
  /**
   * The answer within the poll takes precedence over the local one. Position 0 is a valid answer,
   * so only a missing value may fall through, which ?? ensures.
   */
  protected readonly chosen = computed(() => this.poll().responseItem?.answerIndex ?? this.sentAnswer());
  protected readonly question = computed(() => this.poll().item?.question);
  protected readonly results = computed(() => pollResults(this.poll()));
  /**
   * Members see votes once the poll itself holds their answer. A vote that was merely sent is not
   * enough, because the statistics may not include it yet. The author sees them from the first
   * vote on: an answeredCount of 0 hides them, 1 shows them.
   */
  protected readonly showResults = computed(() => {
    const { responseItem, statistics } = this.poll();
    return !!statistics && (!!responseItem || (this.isCurrentUser() && statistics.answeredCount > 0));
  });

  /**
   * Marks the answer at once, then sends it. Success keeps the mark, failure removes it so that
   * the user can vote again.
   */
  protected vote(answerIndex: number): void {
    // A second click comes before the first one shows.
    if (this.chosen() !== undefined) {
      return;
    }
    const { appId, item } = this.poll();
    // Must be set before the request starts, as it makes chosen() defined and thereby stops the
    // next click.
    this.sentAnswer.set(answerIndex);
    // Correctness is decided by position: with caPos 1, answer 1 is sent as correct and answer 0
    // as wrong.
    this.messages
      .submitPollAnswer({
        channelId: this.channelId(),
        pollId: appId,
        answerIndex,
        isCorrect: answerIndex === item.caPos,
      })
      .subscribe({
        // The position reported back replaces the clicked one, in case the two differ.
        next: counted => this.sentAnswer.set(counted),
        error: (failure: unknown) => {
          // Has to come before the check below. With the local answer cleared, chosen() can only
          // be defined through the poll itself, which means the vote arrived after all and needs
          // no notice.
          this.sentAnswer.set(undefined);
          // The socket may have told of the vote when no request came through.
          if (this.chosen() === undefined) {
            this.notices.failure(failure);
          }
        },
      });
  }

  /**
   * Fetches the report for this poll and saves it under a fixed file name. A failure only shows a
   * notice.
   */
  protected download(): void {
    this.embeddedAppsApi.generatePollReportUsingGET(this.poll().appId).subscribe({
      next: report => saveFile(report, 'poll_report.xlsx'),
      error: (failure: unknown) => this.notices.failure(failure),
    });
  }
}
