/*
 * Chooses a sentence by the type of the event, and renders no text for a type without a case. The
 * name falls back to an empty string when the event has no user. For a recording, the message
 * field holds the address of the link rather than text to show, and the time is formatted as en-US
 * whatever the language. For a roleplay session the duration is divided by 60: 90 gives 1.5 and
 * goes through the duration pipe, while 45 gives 0.75 and reads as less than a minute, as does a
 * missing duration.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MessageDTO } from '@app/api/model/message-dto';
import { DurationFormatPipe } from '@app/shared/text/pipes/duration-format.pipe';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/** What happened to the channel, between its messages. */
@Component({
  selector: 'trelva-chat-message-system',
  imports: [AsyncPipe, DurationFormatPipe, NgxDatePipe, TranslatePipe],
  template: `
    @let event = message();
    @let username = event.user?.screenName ?? '';
    @switch (event.messageType) {
      @case ('SYSTEM_LEAVE') {
        {{ username }} {{ 'user_leave_channel' | translate }}
      }
      @case ('SYSTEM_JOIN') {
        {{ username }} {{ 'user_join_channel' | translate }}
      }
      @case ('SYSTEM_CREATE') {
        {{ username }} {{ 'user_create_channel' | translate }}<br />
        {{ 'this_chat_is_private' | translate }}
      }
      @case ('SYSTEM_NEW_CHANNEL_OWNER') {
        {{ 'new_channel_owner' | translate: { username } }}
      }
      @case ('SYSTEM_NEW_CHANNEL_ADMIN') {
        {{ 'new_channel_admin' | translate: { username } }}
      }
      @case ('SYSTEM_VIDEO_RECORDING_URL') {
        @let time = event.timestamp | ngxDate: 'shortTime' : undefined : 'en-US' | async;
        {{ 'chat_video_conference_record_ready' | translate: { time } }}
        <a target="_blank" rel="noreferrer" [href]="event.message">{{ 'watch_now' | translate }}</a>
      }
      @case ('ROLEPLAY_SESSION_END') {
        @let minutes = (event.duration ?? 0) / 60;
        {{ 'roleplay_session_ended_at' | translate }} {{ event.timestamp | ngxDate: 'HH:mm' | async }} |
        {{ 'total_duration' | translate }}{{ ':' | translate }}
        {{ minutes >= 1 ? (minutes | durationFormat: false | async) : ('less_than_a_minute' | translate) }}
      }
    }
  `,
  styles: 'a { text-decoration: underline; }',
  host: { class: 'tag' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageSystemComponent {
  /**
   * The id is left out of the type because nothing here uses it, so an event without one can be
   * shown too.
   */
  readonly message = input.required<Omit<MessageDTO, 'messageId'>>();
}
