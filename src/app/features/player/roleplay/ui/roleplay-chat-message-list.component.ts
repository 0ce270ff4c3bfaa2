/*
 * Draws a conversation from top to bottom in the order it is given, choosing the form of each
 * entry by its message type. Dates, session starts and session ends become plain lines, while
 * turns, information, scenario, evaluation and error messages share one message component. A type
 * without a case draws nothing. A wish to hear a message is passed up with its id, and dropped
 * where the message has no id.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { RoleplayChatMessage } from '../data/roleplay-store';
import { RoleplayChatMessageComponent } from './roleplay-chat-message.component';
import { SessionDurationComponent } from './session-duration.component';

/**
 * Rows are tracked by position, so a message put in front hands each existing row another message
 * instead of moving the row.
 */
@Component({
  selector: 'trelva-roleplay-chat-message-list',
  imports: [AsyncPipe, NgxDatePipe, RoleplayChatMessageComponent, SessionDurationComponent, TranslatePipe],
  template: `
    @for (message of messages(); track $index) {
      @switch (message.messageType) {
        @case ('CHAT_SEPARATOR') {
          <p class="details">{{ message.timestamp | ngxDate: 'longDate' | async }}</p>
        }
        @case ('SYSTEM_READ') {
          <p class="tag brand">{{ 'roleplay_session_starts' | translate }}</p>
        }
        @case ('ROLEPLAY_SESSION_END') {
          <p class="details">
            {{ 'roleplay_session_ended_at' | translate }}
            {{ message.timestamp | ngxDate: 'shortTime24H' | async }} | {{ 'total_duration' | translate
            }}{{ ':' | translate }}
            <trelva-session-duration [seconds]="message.duration ?? 0" />
          </p>
        }
        @case ('CHAT')
        @case ('ROLEPLAY_INFORMATION_MESSAGE')
        @case ('ROLEPLAY_SCENARIO_MESSAGE')
        @case ('ROLEPLAY_EVALUATION_MESSAGE')
        @case ('ROLEPLAY_ERROR_MESSAGE') {
          <trelva-roleplay-chat-message
            [message]="message"
            [isSender]="message.user?.userId === currentUserId()"
            [isAudioGenerationEnabled]="isAudioGenerationEnabled()"
            (generateAudio)="message.messageId && generateAudio.emit(message.messageId)"
          />
        }
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }

    p {
      justify-self: center;
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoleplayChatMessageListComponent {
  /**
   * Not sorted here, so the caller has to pass the oldest first if the conversation is to read
   * downwards.
   */
  readonly messages = input<readonly RoleplayChatMessage[]>([]);
  /**
   * Compared with the user id of each message to tell the viewer's own turns from the others.
   */
  readonly currentUserId = input<number>();
  readonly isAudioGenerationEnabled = input(true);
  /** With the id of the message that the learner wants to hear. */
  readonly generateAudio = output<number>();
}
