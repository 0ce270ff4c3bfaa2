/*
 * Draws the card on which a chatbot's prompts, temperature and voice are edited. It keeps no
 * values of its own: the parent hands in the form group, and each control of it goes to a shared
 * input component. The rules are attached where the group is built, or applied by the step's
 * check, and this component merely maps the names of their errors to texts.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { settings } from '@app/core/start/settings';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatbotCustomisationForm, TEXT_ERRORS } from './chatbot-form';

/** The prompts that steer the language model, its temperature and its voice. */
@Component({
  selector: 'trelva-chatbot-customisation-form',
  imports: [FormSimpleInputComponent, FormSimpleTextAreaComponent, SvgIconComponent, TranslatePipe],
  template: `
    @let fields = form().controls;
    <div class="card fields">
      <h2>{{ 'chatbot_configuration' | translate }}</h2>
      <trelva-form-simple-text-area
        isResizable
        labelText="behaviour"
        placeholder="behaviour_placeholder"
        tooltip="behaviour_tooltip"
        [errorTexts]="errors"
        [inputField]="fields.behaviourPrompt"
      />
      <trelva-form-simple-text-area
        isResizable
        labelText="evaluation_prompt"
        placeholder="evaluation_prompt_placeholder"
        showAsterisk
        tooltip="evaluation_prompt_tooltip"
        [errorTexts]="errors"
        [inputField]="fields.evaluationPrompt"
      />
      <trelva-form-simple-text-area
        isResizable
        labelText="evaluation_summary_prompt"
        placeholder="evaluation_summary_prompt_placeholder"
        tooltip="evaluation_summary_prompt_tooltip"
        [errorTexts]="errors"
        [inputField]="fields.evaluationSummaryPrompt"
      />
      <trelva-form-simple-input
        labelText="temperature_value"
        placeholder="temperature_value_placeholder"
        tooltipMessage="temperature_value_tooltip"
        [errorTexts]="temperatureErrors"
        [inputField]="fields.temperature"
      />
      <trelva-form-simple-input
        labelText="chatbot_voice"
        placeholder="chatbot_voice_placeholder"
        showAsterisk
        tooltipMessage="chatbot_voice_tooltip"
        [errorTexts]="errors"
        [inputField]="fields.botVoice"
      />
      @if (voicesPage) {
        <p>
          <a rel="noopener noreferrer" target="_blank" [href]="voicesPage"
            >{{ 'chatbot_voice_options' | translate }} <trelva-svg-icon icon="external-link--small"
          /></a>
        </p>
      }
    </div>
  `,
  styleUrl: '../step.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatbotCustomisationFormComponent {
  /**
   * Has to be a group shaped like that of createChatbotCustomisationForm, since the template reads
   * its controls by name. As a required input it can't be read before the parent has bound it, so
   * not in a field initialiser or the constructor.
   */
  readonly form = input.required<ChatbotCustomisationForm>();

  /**
   * Without a configured page the template leaves out the whole link.
   */
  protected readonly voicesPage = settings.chatbotVoicesPage;
  /**
   * Serves the prompts and the voice. The voice can be reported as missing; a prompt can also be
   * marked for an undeclared placeholder, which happens when the step is checked and not while
   * typing.
   */
  protected readonly errors = TEXT_ERRORS;
  /**
   * Both bounds share one text, so "3" and "-1" can name the allowed range alike. Something like
   * "0.555" or "abc" breaks the pattern. There is no text for an empty field because an empty
   * temperature is valid.
   */
  protected readonly temperatureErrors = {
    min: 'temperature_value_min_max_error',
    max: 'temperature_value_min_max_error',
    pattern: 'temperature_value_decimals_error',
  };
}
