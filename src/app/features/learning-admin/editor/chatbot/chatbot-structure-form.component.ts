/*
 * Draws the form for what the chatbot shows of itself: avatar, name, three messages, attachments
 * and parameters. The messages come from a constant list, and a method finds the control that
 * belongs to each. All parts edit controls of the one group handed in by the parent, so there is
 * nothing to collect or emit. That shared group is also how a change in the parameter table
 * reaches the messages, whose placeholders depend on it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { UploadLogoComponent } from '@app/shared/files/upload-logo/upload-logo.component';
import { FieldHelpComponent } from '@app/shared/forms/field/field-help.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { NumberListComponent } from '@app/shared/lists/number-list.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatbotStructureForm, TEXT_ERRORS } from './chatbot-form';
import { ChatbotScenarioComponent } from './chatbot-scenario.component';

/**
 * The order here is the order on the page. Each field must name a text control of the structure
 * form, and "as const" keeps these names as literal types, so that a misspelt one fails to compile
 * where the control is looked up. The template also compares the field with "scenarioMessage" to
 * place the attachments under that message, so renaming it has to be done there too.
 */
const MESSAGES = [
  {
    field: 'generalInfoMessage',
    label: 'general_information',
    help: 'general_information_tooltip',
    hint: 'general_information_placeholder',
  },
  { field: 'scenarioMessage', label: 'scenario', help: 'scenario_tooltip', hint: 'scenario_placeholder' },
  { field: 'feedbackMessage', label: 'feedback', help: 'feedback_tooltip', hint: 'feedback_placeholder' },
] as const;

/** What a learner meets in the conversation: the bot, its three messages and the scenario's options. */
@Component({
  selector: 'trelva-chatbot-structure-form',
  imports: [
    ChatbotScenarioComponent,
    FieldHelpComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    NumberListComponent,
    SvgIconComponent,
    TranslatePipe,
    UploadAttachmentComponent,
    UploadLogoComponent,
  ],
  template: `
    @let fields = form().controls;
    <div class="card fields">
      <p class="hint-box beside">
        <trelva-svg-icon icon="info--small" /> {{ 'chatbot_content_structure_info' | translate }}
      </p>
      <div role="group" [attr.aria-label]="'ai_bot_avatar' | translate">
        <span class="field-label">{{ 'ai_bot_avatar' | translate }}</span>
        <trelva-upload-logo
          buttonText="add_game_logo"
          recommendationText="recommended_jpeg_format"
          size="large"
          [logoForm]="fields.botAvatar"
        />
      </div>
      <trelva-form-simple-input
        labelText="ai_bot_name"
        placeholder="ai_bot_name_placeholder"
        showAsterisk
        [errorTexts]="errors"
        [inputField]="fields.botName"
      />
      <trelva-number-list [items]="messages">
        <ng-template #content let-message>
          <div class="fields">
            <trelva-form-simple-text-area
              isResizable
              [errorTexts]="errors"
              [inputField]="controlOf(message)"
              [labelText]="message.label"
              [placeholder]="message.hint"
              [tooltip]="message.help"
            />
            @if (message.field === 'scenarioMessage') {
              <div role="group" [attr.aria-label]="'Media' | translate">
                <span class="field-label"
                  >{{ 'Media' | translate }}
                  <trelva-field-help [text]="'scenario_attachment_tooltip' | translate"
                /></span>
                <trelva-upload-attachment
                  acceptFileTypes=".doc, .docx, .xls, .xlsx, .ppt, .pptx, .pdf, .webm, .jpg, .png, .jpeg, .webp, .gif, .mp4, .mov"
                  allowClipboardPaste
                  allowDragAndDrop
                  allowMultipleFiles
                  hasMaxUploadSize
                  [attachedFiles]="fields.attachedMedia"
                />
              </div>
            }
          </div>
        </ng-template>
      </trelva-number-list>
    </div>
    <trelva-chatbot-scenario class="card" [form]="fields.parameter" />
  `,
  styleUrl: '../step.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatbotStructureFormComponent {
  /**
   * Needs the group from createChatbotStructureForm and not merely one with the same controls:
   * that function also sets up the renewed check of the messages when the parameters change.
   */
  readonly form = input.required<ChatbotStructureForm>();

  protected readonly messages = MESSAGES;
  /**
   * Used for the name and the messages alike. The name can be reported as missing; the messages
   * may stay empty and are marked just for placeholders that no parameter declares.
   */
  protected readonly errors = TEXT_ERRORS;

  /**
   * The template's message variable comes from an ng-template and carries no type of its own, so
   * this gives the lookup a checked one. For the second entry it returns the scenarioMessage
   * control. The form is read at each call, so a group that the parent swaps in is followed.
   */
  protected controlOf({ field }: (typeof MESSAGES)[number]): FormControl<string> {
    return this.form().controls[field];
  }
}
