/*
 * Draws one chat message with its time, text, attached media and audio, in a form that depends on
 * whether the viewer sent it. A received message gets an avatar and a name, has its text read as
 * Markdown, and offers thumbs once it has a messageId. What appears follows from the inputs alone:
 * a request for audio leaves as an event, and the bubble changes when the parent passes in a
 * message with another transcriptStatus or with speech. Feedback is handled here, by opening a
 * dialog.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { ChatMessageMediaComponent } from '@app/shared/chat/message-content/chat-message-media.component';
import { ChatMessageTextComponent } from '@app/shared/chat/message-content/chat-message-text.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { AudioPlayerComponent } from '@app/shared/media/audio-player/audio-player.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { RoleplayChatMessage } from '../data/roleplay-store';
import { RoleplayChatbotFeedbackDialogComponent } from '../feedback/roleplay-chatbot-feedback-dialog.component';
import { Sentiment, ThumbsComponent } from './thumbs.component';

/** One bubble of a conversation. */
@Component({
  selector: 'trelva-roleplay-chat-message',
  imports: [
    AsyncPipe,
    AudioPlayerComponent,
    AvatarComponent,
    ChatMessageMediaComponent,
    ChatMessageTextComponent,
    MatButton,
    NgxDatePipe,
    SvgIconComponent,
    ThumbsComponent,
    TranslatePipe,
  ],
  template: `
    @let entry = message();
    @let time = entry.timestamp | ngxDate: 'shortTime24H' | async;
    @if (!isSender()) {
      <trelva-avatar
        aria-hidden="true"
        size="small"
        [isCursorPointer]="false"
        [logoUrl]="entry.user?.avatar?.tiny || entry.user?.avatar?.url"
        [titleText]="entry.user?.screenName"
      />
    }
    <div class="column">
      <p class="details">
        @if (isSender()) {
          {{ time }} <trelva-svg-icon icon="sent--small" />
        } @else {
          {{ entry.user?.screenName }} · {{ time }}
        }
      </p>
      <div class="bubble" [class.error]="entry.messageType === 'ROLEPLAY_ERROR_MESSAGE'">
        @if (entry.message) {
          <trelva-chat-message-text [message]="entry" [isMarkdown]="!isSender()" />
        }
        @if (entry.attachedMedia?.length) {
          <trelva-chat-message-media [medias]="entry.attachedMedia" />
        }
        @if (hasAudio()) {
          @if (entry.speech; as speech) {
            <trelva-audio-player showTime [audioUrl]="speech.url ?? ''" [autoplay]="!!entry.autoplay" />
          } @else {
            @let hasFailed = entry.transcriptStatus === 'FAILED';
            @let isLoading = entry.transcriptStatus === 'LOADING';
            <button matButton [class.busy]="isLoading" (click)="isLoading || generateAudio.emit()">
              <trelva-svg-icon [icon]="hasFailed ? 'restart--small' : 'play--small'" />
              {{ (hasFailed ? 'load_audio_failed_label' : 'play_as_audio') | translate }}
            </button>
          }
        }
      </div>
      @if (!isSender() && entry.messageId) {
        <trelva-thumbs (rated)="openFeedbackDialog($event)" />
      }
    </div>
  `,
  styleUrl: './roleplay-chat-message.component.scss',
  host: { '[class.own]': 'isSender()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoleplayChatMessageComponent {
  private readonly dialogs = inject(DialogService);

  readonly message = input.required<RoleplayChatMessage>();
  readonly isSender = input(false);
  readonly isAudioGenerationEnabled = input(true);
  /**
   * Carries no payload, so the parent has to know which bubble it listens to. The button stays
   * clickable while transcriptStatus is LOADING, and the click handler in the template holds the
   * event back. After FAILED the same button emits again as a retry.
   */
  readonly generateAudio = output();

  /**
   * Decides whether the audio part appears at all. The template then shows the player if there is
   * speech, and otherwise the button that asks for it.
   */
  protected readonly hasAudio = computed(() => {
    const { messageType, speech } = this.message();
    // With generation on, a received CHAT message qualifies even without speech, which is what
    // brings up the button, while a received ROLEPLAY_ERROR_MESSAGE gets no audio part. For one's
    // own messages, or with generation off, speech must already exist, so the button cannot appear
    // there.
    return this.isAudioGenerationEnabled() && !this.isSender() ? messageType === 'CHAT' : !!speech;
  });

  /**
   * Reads the message at the click, so the dialog gets the one shown at that moment. Nothing here
   * waits for the dialog's result.
   */
  openFeedbackDialog(sentiment: Sentiment): void {
    void this.dialogs.open(RoleplayChatbotFeedbackDialogComponent, {
      data: { sentiment, message: this.message() },
    });
  }
}
