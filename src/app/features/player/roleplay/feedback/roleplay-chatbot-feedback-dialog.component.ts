/*
 * Lets the learner judge one chatbot message by ticking ready-made responses, writing a text, or
 * both. The sentiment picks the responses and the question, and the message is quoted above them.
 * The controls feed the validity signal that the frame receives, and on submit the frame calls
 * send, which turns ticks and text into one feedback message.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AbstractControl, FormArray, FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { DeviceInfo } from '@app/api/model/device-info';
import { RoleplayChatbotApiService } from '@app/api/roleplay-chatbot/roleplay-chatbot-api.service';
import { TextKey } from '@app/core/language/text-key';
import { ChatMessageTextComponent } from '@app/shared/chat/message-content/chat-message-text.component';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { RoleplayChatMessage } from '../data/roleplay-store';
import { Sentiment } from '../ui/thumbs.component';
import { FeedbackFrameComponent } from './feedback-frame.component';

/**
 * The text keys serve twice: the template translates them for the checkboxes, and send translates
 * them for the message. A changed key therefore alters what is shown and what is sent.
 */
const RESPONSES: Record<Sentiment, [title: TextKey, description: TextKey][]> = {
  POSITIVE: [
    ['accurate', 'accurate_desc'],
    ['instructional', 'instructional_desc'],
    ['motivational', 'motivational_desc'],
  ],
  NEGATIVE: [
    ['inaccurate', 'inaccurate_desc'],
    ['slow', 'slow_desc'],
    ['repetitive', 'repetitive_desc'],
  ],
};

/** What a learner thinks of one of the chatbot's messages. */
@Component({
  selector: 'trelva-roleplay-chatbot-feedback-dialog',
  imports: [
    AsyncPipe,
    AvatarComponent,
    ChatMessageTextComponent,
    FeedbackFrameComponent,
    FormSimpleTextAreaComponent,
    MatCheckbox,
    NgxDatePipe,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @let message = data.message;
    <trelva-roleplay-feedback-frame
      [sentiment]="data.sentiment"
      [isValid]="!!isValid()"
      [send]="send"
      (closed)="close()"
    >
      <div class="quote">
        <trelva-avatar
          showText
          size="medium"
          [isCursorPointer]="false"
          [logoUrl]="message.user?.avatar?.tiny || message.user?.avatar?.url"
          [secondaryText]="message.timestamp | ngxDate: 'shortTime24H' | async"
          [titleText]="message.user?.screenName"
        />
        <div class="clipped"><trelva-chat-message-text isMarkdown [message]="message" /></div>
        @if (message.attachedMedia?.length; as count) {
          <p class="row details">
            <trelva-svg-icon icon="attachment--small" />{{ 'media_files_count' | translate: { count } }}
          </p>
        }
      </div>
      <h3>
        {{
          (data.sentiment === 'POSITIVE' ? 'positive_feedback_ques' : 'negative_feedback_ques') | translate
        }}
      </h3>
      @for (response of responses; track $index) {
        <mat-checkbox [formControl]="response.isTicked">
          <strong>{{ response.title | translate }}</strong>{{ ':' | translate }}
          {{ response.description | translate }}
        </mat-checkbox>
      }
      <trelva-form-simple-text-area
        labelText="feedback"
        placeholder="write_your_feedback_here"
        rows="4"
        [inputField]="text"
      />
    </trelva-roleplay-feedback-frame>
  `,
  styleUrl: './feedback-dialog.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoleplayChatbotFeedbackDialogComponent extends BaseDialog<{
  sentiment: Sentiment;
  /**
   * Quoted in the dialog, and its id tells the server which message the feedback is about.
   */
  message: RoleplayChatMessage;
}> {
  static override readonly config: DialogConfig = { size: 'medium' };

  private readonly api = inject(RoleplayChatbotApiService);
  private readonly translate = inject(TranslateService);

  /**
   * The controls are made anew for each dialog, so ticks don't carry over from one message to the
   * next.
   */
  protected readonly responses = RESPONSES[this.data.sentiment].map(([title, description]) => ({
    title,
    description,
    isTicked: new FormControl(false),
  }));
  protected readonly text = new FormControl('');
  /**
   * Joins the text and the checkboxes so that one signal can follow changes in any of them. Their
   * values are read from the single controls, not from this array.
   */
  private readonly form = new FormArray<AbstractControl>([
    this.text,
    ...this.responses.map(({ isTicked }) => isTicked),
  ]);
  /**
   * One tick or a text with more than spaces is enough. Three spaces and no tick are trimmed to an
   * empty string and leave the form invalid.
   */
  protected readonly isValid = controlSignal(
    () => this.form,
    () => !!this.ticked().length || !!this.text.value?.trim(),
  );

  /**
   * An arrow function, because the frame calls it detached from this object and a method would
   * lose its this.
   */
  protected readonly send = (diagnosticInformation: DeviceInfo) => {
    // The responses are written out in the language in use at the moment of sending, as title,
    // colon and description.
    const canned = this.ticked().map(
      ({ title, description }) => `${this.translate.instant(title)}: ${this.translate.instant(description)}`,
    );
    // Empty parts are dropped before joining. With slow ticked and Too long typed, the message is
    // the translated slow line, an empty line and then Too long; without a typed text it is the
    // slow line alone. A message without an id is sent as 0.
    return this.api.createFeedbackUsingPOST(this.data.message.messageId ?? 0, {
      sentiment: this.data.sentiment,
      feedbackMessage: [...canned, this.text.value].filter(Boolean).join('\n\n'),
      diagnosticInformation,
    });
  };

  /**
   * Reads the controls afresh on each call and keeps the order of the list, whatever order the
   * boxes were ticked in.
   */
  private ticked() {
    return this.responses.filter(({ isTicked }) => isTicked.value);
  }
}
