/*
 * Runs the chat of a roleplay session: it collects a typed or spoken turn, sends it over the
 * websocket and shows the messages of the conversation store. A turn stays in the draft until the
 * socket accepts it; then the conversation remembers it and the draft is cleared. A turn reported
 * lost later is put back into the draft. One effect resets the draft when the channel changes or
 * the conversation closes or reopens, and another keeps the end of the messages in view.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  afterRenderEffect,
  computed,
  effect,
  inject,
  input,
  untracked,
  viewChild,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { selectCurrentUser, selectEnterpriseBaseColour } from '@app/core/store';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { ChatMessagesInputTextareaComponent } from '@app/shared/chat/chat-messages-input-textarea.component';
import { VoiceMessageRecorderComponent } from '@app/shared/chat/voice-recorder/voice-message-recorder.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { AudioPlayerComponent } from '@app/shared/media/audio-player/audio-player.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AutoPlay } from '../data/auto-play';
import { RoleplayStore } from '../data/roleplay-store';
import { Transcript, TurnDraft } from '../data/turn-draft';
import { RoleplayChatbotSttFeedbackDialogComponent } from '../feedback/roleplay-chatbot-stt-feedback-dialog.component';
import { RoleplayChatMessageListComponent } from './roleplay-chat-message-list.component';
import { Sentiment, ThumbsComponent } from './thumbs.component';

/** The conversation of one session. Beginning and ending it is its page's business. */
@Component({
  selector: 'trelva-roleplay-chatbot-container',
  imports: [
    AudioPlayerComponent,
    ChatMessagesInputTextareaComponent,
    MatIconButton,
    MatSlideToggle,
    RoleplayChatMessageListComponent,
    SvgIconComponent,
    ThumbsComponent,
    TranslateMsgfmtDirective,
    TranslatePipe,
    VoiceMessageRecorderComponent,
  ],
  templateUrl: './roleplay-chatbot-container.component.html',
  styleUrl: './roleplay-chatbot-container.component.scss',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoleplayChatbotContainerComponent {
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly store = inject(Store);
  private readonly websocket = inject(WebsocketService);

  readonly rolePlayChatChannelId = input(0);

  private readonly messageArea = viewChild.required<ElementRef<HTMLElement>>('messageArea');
  private readonly textField = viewChild.required(ChatMessagesInputTextareaComponent);
  /**
   * Undefined while the template renders no recorder, hence the optional call in the constructor.
   */
  private readonly recorder = viewChild(VoiceMessageRecorderComponent);
  protected readonly currentUser = this.store.selectSignal(selectCurrentUser);
  protected readonly brandColour = this.store.selectSignal(selectEnterpriseBaseColour);
  /**
   * Must stand above the conversation, whose initialiser reads isOn; fields are initialised from
   * top to bottom.
   */
  protected readonly autoPlay = new AutoPlay();
  protected readonly draft = new TurnDraft();
  /**
   * The channel and the autoplay switch are handed over uncalled, so the store can read their
   * current values later. The callback receives a turn that was lost, and the notice tells the
   * learner why the draft has filled again.
   */
  protected readonly conversation = new RoleplayStore(
    this.rolePlayChatChannelId,
    this.autoPlay.isOn,
    lost => {
      this.draft.putBack(lost);
      this.notices.error('roleplay_turn_returned');
    },
  );
  protected readonly hasText = controlSignal(
    () => this.draft.message,
    ({ value }) => !!value,
  );

  constructor() {
    effect(() => {
      // Read for the dependency alone: a new channel must reset the draft even if isClosed stays
      // the same.
      this.rolePlayChatChannelId();
      const isClosed = this.conversation.isClosed();
      // If the recorder query were tracked, the appearance of a recorder would run the effect
      // again, which would cancel the recording and clear the draft.
      untracked(() => {
        // Or the microphone would stay on behind the closed field.
        this.recorder()?.cancelRecording();
        this.draft.clear();
        this.draft.message[isClosed ? 'disable' : 'enable']();
      });
    });
    // The button that began the session is gone. On a phone the keyboard would cover the scenario.
    const isLarge = isLargeScreen();
    afterNextRender(() => isLarge() && this.textField().focus());
    // Only a change in the number passes through. A new list of the same length gives an equal
    // count and does not pull a learner who has scrolled up back to the end.
    const count = computed(() => this.conversation.messages().length);
    // Runs after rendering, when scrollHeight already includes new content. The bare signal reads
    // inside are there to trigger the scroll; without them it would not follow those changes.
    afterRenderEffect(() => {
      count();
      // The recorder, its failure and its player take room from the messages.
      this.draft.isRecording();
      this.draft.hasFailed();
      this.draft.transcript();
      const area = this.messageArea().nativeElement;
      // The browser caps scrollTop at the largest possible offset, so this lands at the bottom.
      // The call after it then scrolls whatever surrounds the area until the area's lower edge is
      // in view.
      area.scrollTop = area.scrollHeight;
      area.scrollIntoView({ block: 'end' });
    });
  }

  onSubmit(): void {
    const { userId = 0, companyId = '', username = '', screenName, avatar, email } = this.currentUser();
    const turn = {
      messageType: 'CHAT',
      user: { userId, companyId, username, screenName, avatar, email },
      channelId: this.rolePlayChatChannelId(),
      message: this.draft.message.value.trim(),
      speech: this.draft.transcript()?.audio,
      automaticVoiceMode: this.autoPlay.isOn(),
    } as const;
    // Trimming has turned text of mere spaces into an empty string, so without a recording there
    // is nothing to send. Speech alone is enough for a turn.
    if (!turn.message && !turn.speech) {
      return;
    }
    // When the socket does not take the turn, the draft stays as it is and can be sent again. On
    // success the transcript has to be read from the draft before the draft is cleared.
    if (this.websocket.send(turn, companyId, username)) {
      this.conversation.remember({ message: turn.message, transcript: this.draft.transcript() });
      this.draft.clear();
    } else {
      this.notices.error('roleplay_turn_not_sent');
    }
  }

  /**
   * Sends the transcript along with the text now in the field, which the learner may have edited
   * since. The message is written after the spread, so it wins over a transcript property of the
   * same name.
   */
  openSttFeedbackDialog(sentiment: Sentiment, transcript: Transcript): void {
    void this.dialogs.open(RoleplayChatbotSttFeedbackDialogComponent, {
      data: {
        sentiment,
        sttFeedbackData: { ...transcript, message: this.draft.message.value },
        rolePlayChatChannelId: this.rolePlayChatChannelId(),
      },
    });
  }
}
