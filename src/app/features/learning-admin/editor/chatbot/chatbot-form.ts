/*
 * Builds the two form groups of the chatbot editor and wraps each in an editor step that fills it
 * from the stored record, checks it and turns it into a body to send. Both steps write under
 * roleplayChatbotDTO, each with its own fields. They are tied together by the declared parameters:
 * the customisation step checks its prompts against the structure form, so it must be given the
 * very form in which the parameters are edited.
 */
import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { MediaDTO } from '@app/api/model/media-dto';
import { RoleplayChatbotParameterDTO } from '@app/api/model/roleplay-chatbot-parameter';
import {
  AttachmentItem,
  mergeAttachments,
  toStoredAttachment,
} from '@app/shared/files/upload-attachment/attachment-item';
import { createLogoForm, toLogoValue } from '@app/shared/files/upload-logo/upload-logo.component';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { formControl } from '@app/shared/forms/field/form-control';
import { EditedForm } from '@app/shared/forms/record/edited-form';
import { entries, fields } from '@app/shared/forms/record/merge';
import { forkJoin, map, of } from 'rxjs';
import { EditorStep, presentFields } from '../editor-step';

/**
 * The undeclared-placeholder error is set by hand and would otherwise stay on a message until its
 * text changes. Each change of the parameters therefore runs the messages' own validators again,
 * which drops it; the next check sets it anew where a name is still missing.
 */
export function createChatbotStructureForm() {
  const form = new FormGroup({
    botAvatar: createLogoForm(),
    botName: formControl('', Validators.required),
    generalInfoMessage: formControl(''),
    scenarioMessage: formControl(''),
    feedbackMessage: formControl(''),
    parameter: formControl<RoleplayChatbotParameterDTO[]>([]),
    attachedMedia: formControl<AttachmentItem[]>([]),
  });
  // Declaring the missing parameter mends a text as well as changing it does.
  form.controls.parameter.valueChanges.subscribe(() =>
    messagesOf(form).forEach(field => field.updateValueAndValidity()),
  );
  return form;
}

/** Many write "0,5"; the server reads only "0.5". */
const withPoint = (typed: string | null) => (typed ?? '').replace(',', '.');

/**
 * The rules test a throwaway control holding the text with a point, so the user's comma stays in
 * the field. "0,5", ".5" and "1." pass; "1.255" and a lone "." fail the pattern, and "2.01" fits
 * the pattern but exceeds the maximum. Null and empty text pass all three, which makes the
 * temperature optional.
 */
const temperatureRules = [
  Validators.pattern(/^(?=\.?\d)\d*(\.\d{0,2})?$/),
  Validators.min(0),
  Validators.max(2),
].map(
  (rule): ValidatorFn =>
    ({ value }) =>
      rule(new FormControl(withPoint(value))),
);

export function createChatbotCustomisationForm() {
  return new FormGroup({
    behaviourPrompt: formControl(''),
    evaluationPrompt: formControl('', Validators.required),
    evaluationSummaryPrompt: formControl(''),
    temperature: new FormControl('', temperatureRules),
    botVoice: formControl('', Validators.required),
  });
}

export type ChatbotStructureForm = ReturnType<typeof createChatbotStructureForm>;
export type ChatbotCustomisationForm = ReturnType<typeof createChatbotCustomisationForm>;

export const TEXT_ERRORS = {
  required: 'field_required',
  undefinedPlaceholder: 'undefined_placeholder_found',
};

/**
 * Asks for no more than the three text controls, so it can be called on the group while that is
 * still being built.
 */
const messagesOf = ({
  controls,
}: {
  controls: Record<`${'generalInfo' | 'scenario' | 'feedback'}Message`, FormControl<string>>;
}) => [controls.generalInfoMessage, controls.scenarioMessage, controls.feedbackMessage];

/**
 * Names must match exactly, case included: "Hi ${name}, ${topic}" with only "name" declared gives
 * false. A text without placeholders gives true, and so does "${}", since the pattern wants at
 * least one character between the braces.
 */
export function arePlaceholdersDeclared(text: string, names: readonly string[]): boolean {
  return [...text.matchAll(/\$\{([^}]+)\}/g)].every(([, name = '']) => names.includes(name));
}

/** Marks each text that names a parameter which the chatbot doesn't have. */
function parameterMessagesValidator(fields: FormControl<string>[], structure: ChatbotStructureForm): void {
  const names = structure.controls.parameter.value.map(({ name }) => name);
  for (const field of fields.filter(({ value }) => !arePlaceholdersDeclared(value, names))) {
    field.markAsDirty();
    // This replaces all errors of the field, yet hides no "required" one, since a text with a
    // placeholder can't be empty. It lasts until the field's validators next run.
    field.setErrors({ undefinedPlaceholder: true });
  }
}

/** Who the chatbot is and what it says by itself. One without a picture gets `defaultAvatar`. */
export function chatbotStructureStep(form: ChatbotStructureForm, defaultAvatar?: MediaDTO): EditorStep {
  const edited = new EditedForm(
    form,
    fields({ parameter: entries(({ name }) => name), attachedMedia: mergeAttachments }),
  );
  return {
    label: 'content_structure',
    form,
    // The order of the spreads decides: the form's present values serve as the base for a nameless
    // bot, the record's fields go over them, and avatar and attachments are set in any case. The
    // defaults apply to undefined, so a record without a chatbot yields the default avatar and no
    // attachments.
    fill: ({ roleplayChatbotDTO: { botAvatar = defaultAvatar, attachedMedia = [], ...bot } = {} }) =>
      edited.takeOver({
        // A new chatbot, which has no name yet, keeps its usual text. Later a missing one was emptied.
        ...(!bot.botName && edited.value()),
        ...presentFields(bot),
        botAvatar: toLogoValue(botAvatar),
        attachedMedia: attachedMedia.map(toStoredAttachment),
      }),
    fail: edited.fail,
    check: () => parameterMessagesValidator(messagesOf(form), form),
    body: (_, media) => {
      const { botAvatar, attachedMedia, ...texts } = form.getRawValue();
      const upload = uploadMediaIfNeeded(media);
      // The results come in the order of the sources, so the avatar must stay first for the split
      // below to hold. As it is always in the list, forkJoin has something to wait for even
      // without attachments. One failed upload fails the whole body.
      return forkJoin([
        upload(botAvatar.mediaUUID, botAvatar.imageFile),
        ...attachedMedia.map(item => upload(item.mediaUUID, item as File)),
      ]).pipe(
        map(([avatar, ...files]) => ({
          roleplayChatbotDTO: { ...texts, botAvatar: avatar, attachedMedia: files.filter(file => !!file) },
        })),
      );
    },
  };
}

/** How the language model behaves, judges and sounds. */
export function chatbotCustomisationStep(
  form: ChatbotCustomisationForm,
  structure: ChatbotStructureForm,
): EditorStep {
  const { behaviourPrompt, evaluationPrompt, evaluationSummaryPrompt, temperature, botVoice } = form.controls;
  const edited = new EditedForm(form);
  return {
    label: 'customisation',
    form,
    // The form holds the temperature as text. A stored 0 becomes "0", while a missing one becomes
    // an empty field.
    fill: ({ roleplayChatbotDTO: bot = {} }) =>
      edited.takeOver({
        ...{ behaviourPrompt: bot.behaviourPrompt, evaluationPrompt: bot.evaluationPrompt },
        ...{ evaluationSummaryPrompt: bot.evaluationSummaryPrompt, botVoice: bot.botVoice },
        temperature: String(bot.temperature ?? ''),
      }),
    fail: edited.fail,
    // Uses the parameters as they stand in the other form at this moment, so one that was just
    // added there counts before it is saved.
    check: () =>
      parameterMessagesValidator([behaviourPrompt, evaluationPrompt, evaluationSummaryPrompt], structure),
    // An untouched temperature goes out as stored rather than by way of its text. An edited "0,7"
    // becomes "0.7", an emptied field becomes null, and "0" survives because it is a non-empty
    // string. The overrides must follow the raw values to take effect.
    body: stored =>
      of({
        roleplayChatbotDTO: {
          ...form.getRawValue(),
          temperature: temperature.dirty
            ? withPoint(temperature.value) || null
            : (stored.roleplayChatbotDTO?.temperature ?? null),
          botVoice: botVoice.value.toLowerCase(),
        },
      }),
  };
}
