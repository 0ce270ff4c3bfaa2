/*
 * Shows a learner their recording with the text made from it, and gathers a judgement with an
 * optional remark. The data handed to the dialog feeds both the template and the request. The
 * frame receives `send` as an input and supplies the device information when it calls it, while
 * this class adds what it knows of the transcript, the channel and the remark. The frame's closed
 * event closes the dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { FeedbackApiService } from '@app/api/feedback/feedback-api.service';
import { DeviceInfo } from '@app/api/model/device-info';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { AudioPlayerComponent } from '@app/shared/media/audio-player/audio-player.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { Transcript } from '../data/turn-draft';
import { Sentiment } from '../ui/thumbs.component';
import { FeedbackFrameComponent } from './feedback-frame.component';

interface SttFeedbackDialogData {
  sentiment: Sentiment;
  /** With the text as the learner has it now. */
  sttFeedbackData: Transcript & { message: string };
  rolePlayChatChannelId: number;
}

/** What a learner thinks of the text that was made of their recording. */
@Component({
  selector: 'trelva-roleplay-chatbot-stt-feedback-dialog',
  imports: [
    AudioPlayerComponent,
    FeedbackFrameComponent,
    FormSimpleTextAreaComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @let isPositive = data.sentiment === 'POSITIVE';
    <trelva-roleplay-feedback-frame [sentiment]="data.sentiment" [send]="send" (closed)="close()">
      <div class="quote">
        <trelva-audio-player showTime [audioUrl]="spoken.audio.url ?? ''" />
        <h3>{{ 'speech_transcript' | translate }}</h3>
        <p>{{ spoken.transcription }}</p>
        @if (isEdited) {
          <h3>{{ 'edited_text' | translate }}</h3>
          <p>{{ spoken.message || '-' }}</p>
        }
      </div>
      <p class="row">
        {{ 'stt_feedback_text' | translate }}
        <strong class="row"
          ><trelva-svg-icon
            [icon]="isPositive ? 'positive-feedback-full--small' : 'negative-feedback-full--small'"
          />
          {{ (isPositive ? 'it_was_accurate' : 'it_was_bad') | translate }}</strong
        >
      </p>
      <trelva-form-simple-text-area
        labelText="tell_us_more_optional"
        placeholder="stt_feedback_placeholder"
        rows="4"
        [inputField]="text"
      />
    </trelva-roleplay-feedback-frame>
  `,
  styleUrl: './feedback-dialog.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoleplayChatbotSttFeedbackDialogComponent extends BaseDialog<SttFeedbackDialogData> {
  static override readonly config: DialogConfig = { size: 'medium' };

  private readonly api = inject(FeedbackApiService);

  protected readonly spoken = this.data.sttFeedbackData;
  /**
   * Worked out once, when the dialog is created, by exact comparison, so a changed space or
   * capital counts. With "Helo" transcribed and "Hello" as the message it is true: the template
   * shows both texts and the request carries "Hello". A message that was emptied counts as edited
   * too and is shown as a dash.
   */
  protected readonly isEdited = this.spoken.message !== this.spoken.transcription;
  protected readonly text = new FormControl('');

  /**
   * An arrow function in a field keeps `this` bound to the dialog when the frame calls it. The
   * remark is read at that moment, so it has what was typed last. For an unedited text the spread
   * of `false` adds nothing, and the request has no `modifiedTranscription` key.
   */
  protected readonly send = (diagnosticInformation: DeviceInfo) =>
    this.api.createSTTFeedbackUsingPOST(this.spoken.transcriptionId, {
      sentiment: this.data.sentiment,
      ...(this.isEdited && { modifiedTranscription: this.spoken.message }),
      feedbackMessage: this.text.value ?? '',
      channelId: this.data.rolePlayChatChannelId,
      diagnosticInformation,
    });
}
