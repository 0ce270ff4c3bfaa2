/*
 * Builds the form groups for one type of content and lines them up as steps that the service can
 * fill, check and send without knowing the type. Details and bonus share the first step; chatbots
 * and Taskbase contents add two more. The page binds to the groups, while saving goes through the
 * steps, and both work on the same controls.
 */
import { FormArray, FormGroup } from '@angular/forms';
import { MediaDTO } from '@app/api/model/media-dto';
import {
  DetailsForm,
  createBonusForm,
  createDetailsForm,
  detailsToSend,
  mergeDetails,
  toDetailsValue,
} from '@app/shared/content-details/content-details';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { EditedForm } from '@app/shared/forms/record/edited-form';
import { PlannedTimeForm } from '@app/shared/pickers/planned-time/planned-time';
import { map } from 'rxjs';
import { StepEditorType } from '../library/content-link';
import {
  chatbotCustomisationStep,
  chatbotStructureStep,
  createChatbotCustomisationForm,
  createChatbotStructureForm,
} from './chatbot/chatbot-form';
import { EditorStep } from './editor-step';
import {
  createCustomisationForm,
  createTaskbaseStructureForm,
  customisationStep,
  taskbaseStructureStep,
} from './taskbase/taskbase-form';

/** The groups of the editor, and the steps in which a content of this type goes through them. */
export function buildContentForm(type: StepEditorType, companyLogo?: MediaDTO) {
  const detail = createDetailsForm();
  const bonus = createBonusForm(detail.controls.isBonusContent);
  const chatbot =
    type === 'ROLEPLAY_CHATBOT'
      ? { structure: createChatbotStructureForm(), customisation: createChatbotCustomisationForm() }
      : undefined;
  const taskbase =
    type === 'TASKBASE'
      ? { structure: createTaskbaseStructureForm(), customisation: createCustomisationForm() }
      : undefined;

  // The tuple type promises at least one step, on which the service relies when it falls back to
  // the first.
  const steps: [EditorStep, ...EditorStep[]] = [detailsStep(detail, bonus)];
  if (chatbot) {
    steps.push(
      chatbotStructureStep(chatbot.structure, companyLogo),
      chatbotCustomisationStep(chatbot.customisation, chatbot.structure),
    );
  } else if (taskbase) {
    steps.push(taskbaseStructureStep(taskbase.structure), customisationStep(taskbase.customisation));
  }
  // `all` holds the very groups of the steps, so its dirty state covers the whole editor.
  return { detail, bonus, chatbot, taskbase, steps, all: new FormArray(steps.map(({ form }) => form)) };
}

function detailsStep(detail: DetailsForm, bonus: PlannedTimeForm): EditorStep {
  const form = new FormGroup({ detail, bonus });
  // Receives every fill and failure of this step, which lets it merge typed values with newly
  // stored ones.
  const edited = new EditedForm(form, mergeDetails);
  return {
    label: 'details',
    form,
    fill: content => edited.takeOver(toDetailsValue(content)),
    fail: edited.fail,
    // The end may have passed while the page stood open.
    check: () => bonus.updateValueAndValidity(),
    // Called twice in one save, with the content as known and then as read again, so it takes what
    // it merges from `stored`.
    body: (stored, media) => {
      const { mediaUUID, imageFile } = detail.controls.logo.getRawValue();
      const details = { ...detailsToSend(detail, bonus, stored), contentType: stored.contentType };
      return uploadMediaIfNeeded(media)(mediaUUID, imageFile).pipe(map(logo => ({ ...details, logo })));
    },
  };
}
