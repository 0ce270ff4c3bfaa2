/*
 * Turns the draft's form into signals for the template and passes submissions, files and
 * recordings back to the draft. A change of the `channelId` input ends the typing mark of the old
 * channel, cancels a recording that is still running and brings the focus back to the field. A
 * recording arrives in two steps, first the recorder's event and later the file; `sentIn` ties
 * them together, so the file goes to the channel it was meant for even if another is open by then.
 */
import {
  ChangeDetectionStrategy,
  Component,
  afterRenderEffect,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { selectIsVoiceMessagingEnabled } from '@app/core/store';
import { ChatMessagesInputTextareaComponent } from '@app/shared/chat/chat-messages-input-textarea.component';
import {
  VoiceMessageRecorderComponent,
  VoiceRecordingEvent,
} from '@app/shared/chat/voice-recorder/voice-message-recorder.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { InputFileMediaDirective } from '@app/shared/files/media-input/input-file-media.directive';
import { OnFileChangeDirective } from '@app/shared/files/media-input/on-file-change.directive';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatMessageParentMessageComponent } from '../../conversation/ui/chat-message-parent-message.component';
import { ChatMessage, selectVisibleChannelMessages } from '../../state';
import { MessageDraft } from '../data/message-draft';
import { CHAT_FILE_TYPES } from '../data/message-form';
import { announceTyping, typingUsers } from '../data/typing';
import { AttachmentComponent } from './attachment.component';

/** The strip below a conversation in which the page's `MessageDraft` is written. */
@Component({
  selector: 'trelva-chat-messages-input',
  imports: [
    AttachmentComponent,
    ChatMessageParentMessageComponent,
    ChatMessagesInputTextareaComponent,
    InputFileMediaDirective,
    MatIconButton,
    MatMenu,
    MatMenuItem,
    MatMenuTrigger,
    OnFileChangeDirective,
    SvgIconComponent,
    TranslateMsgfmtDirective,
    TranslatePipe,
    VoiceMessageRecorderComponent,
  ],
  templateUrl: './chat-messages-input.component.html',
  styleUrl: './chat-messages-input.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessagesInputComponent {
  protected readonly draft = inject(MessageDraft);
  private readonly dialogs = inject(DialogService);
  private readonly isLarge = isLargeScreen();
  protected readonly hasRecorder = inject(Store).selectSignal(selectIsVoiceMessagingEnabled);

  readonly channelId = input.required<number>();
  readonly currentUserId = input<number>();

  private readonly field = viewChild.required(ChatMessagesInputTextareaComponent);
  private readonly recorder = viewChild(VoiceMessageRecorderComponent);

  protected readonly acceptFileTypes = CHAT_FILE_TYPES;
  protected readonly controls = this.draft.form.controls;
  protected readonly usersTyping = typingUsers(this.channelId);
  protected readonly isRecording = signal(false);
  /**
   * Reads the raw value, so text and files stay visible to the signals below while the form is
   * disabled.
   */
  private readonly state = controlSignal(
    () => this.draft.form,
    form => ({ ...form.getRawValue(), isDisabled: form.disabled }),
  );
  private readonly messages = inject(Store).selectSignal(selectVisibleChannelMessages);
  /** As it stands now: it may have been deleted since it was chosen. */
  protected readonly reply = computed(() => {
    const chosen = this.state()?.replyMessage;
    const isChosen = (message: ChatMessage): message is ChannelMessageDTO =>
      message.messageId === chosen?.messageId;
    // A message that is not among the visible ones is shown as it was when chosen.
    return chosen && (this.messages().find(isChosen) ?? chosen);
  });
  protected readonly files = computed(() => this.state()?.attachedFiles ?? []);
  protected readonly isDisabled = computed(() => !!this.state()?.isDisabled);
  /**
   * Asks whether anything is there, not whether it will go out: blanks or a file over its limit
   * count too, and `submit` sorts them out.
   */
  protected readonly canSend = computed(() => !!this.state()?.message || this.files().length > 0);
  /** The channel of a recording that is sent, but whose file is still being made. */
  private sentIn?: number;

  constructor() {
    announceTyping(this.controls.message, this.channelId);
    // What was said for one channel is not for the next.
    effect(() => {
      // Read only so that the effect runs on each change of channel. The rest is untracked, or the
      // appearance of a recorder would set it off as well.
      this.channelId();
      // Once `sentIn` is set, the recording has been sent and its file is still due for the old
      // channel, so it must not be cancelled.
      untracked(() => this.sentIn === undefined && this.recorder()?.cancelRecording());
    });
    // Waits for the rendering, so that the field is up to date when it gets the focus. It also
    // runs again when a recording ends or the form is enabled, as both signals are read below.
    afterRenderEffect(() => {
      this.channelId();
      // A dialog may stay above the chat that opens: what is typed there is no message.
      const isInDialog = !!document.activeElement?.closest('.mdc-dialog--open, mat-datepicker-content');
      if (!this.isRecording() && !this.isDisabled() && !isInDialog) {
        // Untracked, or a window that grows to a large screen would pull the focus into the field.
        untracked(() => this.focus());
      }
    });
  }

  /** On a phone the keyboard would cover the conversation. */
  focus(): void {
    if (this.isLarge()) {
      // Also called after sending and attaching, since a click on a button takes the focus out of
      // the field.
      this.field().focus();
    }
  }

  protected submit(): void {
    this.draft.submit();
    this.focus();
  }

  protected attach(files: File[]): void {
    this.draft.attach(files);
    this.focus();
  }

  protected followRecorder(event: VoiceRecordingEvent): void {
    // An event other than `START` ends the recording state, and one other than `SEND` clears
    // `sentIn`, so a cancelled recording leaves no channel behind.
    this.isRecording.set(event === 'START');
    this.sentIn = event === 'SEND' ? this.channelId() : undefined;
  }

  protected sendVoiceFile(file: File): void {
    // If 7 was open at `SEND` and 8 is open now, the file still goes to 7. The draft then leaves
    // the reply chosen in 8 alone.
    this.draft.sendVoiceFile(file, this.sentIn ?? this.channelId());
    // From here on a change of channel cancels a running recording again.
    this.sentIn = undefined;
  }

  protected openPollCreationDialog(): void {
    // The dialog's code is loaded on demand. It is given the number and not the signal, so a later
    // change of channel doesn't alter what it was opened with.
    void this.dialogs.open(
      () =>
        import('../../polls/ui/chat-poll-creation-dialog.component').then(
          m => m.ChatPollCreationDialogComponent,
        ),
      { data: this.channelId() },
    );
  }
}
