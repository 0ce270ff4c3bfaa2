/*
 * Builds the two form groups of a Taskbase content and wraps each in an editor step that fills the
 * group from stored content and turns it back into what is sent. In the structure group the
 * enabled control carries the choice between a record and a link, so validation and sending both
 * follow from it.
 */
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TaskbaseContentDTO } from '@app/api/model/taskbase-content-dto';
import { formControl } from '@app/shared/forms/field/form-control';
import { EditedForm } from '@app/shared/forms/record/edited-form';
import { urlSchemeValidator } from '@app/shared/forms/url-scheme-validator';
import { of } from 'rxjs';
import { EditedContent, EditorStep } from '../editor-step';

/** Only one of the two is enabled, and only that one is sent. */
export function createTaskbaseStructureForm() {
  return new FormGroup({
    taskbaseContentDTO: new FormControl<TaskbaseContentDTO | null>(null, Validators.required),
    launchUrl: new FormControl({ value: '', disabled: true }, [Validators.required, urlSchemeValidator]),
  });
}

export function createCustomisationForm() {
  const form = new FormGroup({
    leaderboardEnabled: formControl(true),
    leaderboardSize: new FormControl('5', [Validators.required, Validators.min(1)]),
    isRepetitionAllowed: formControl(true),
    maxRepetitions: new FormControl(''),
  });
  const { leaderboardEnabled, leaderboardSize } = form.controls;
  // An empty size is an error only while the leaderboard is on. Changing validators doesn't run
  // them again, hence the explicit update.
  leaderboardEnabled.valueChanges.subscribe(isOn => {
    leaderboardSize[isOn ? 'addValidators' : 'removeValidators'](Validators.required);
    leaderboardSize.updateValueAndValidity();
  });
  return form;
}

export type TaskbaseStructureForm = ReturnType<typeof createTaskbaseStructureForm>;
export type CustomisationForm = ReturnType<typeof createCustomisationForm>;

export function useShareLink(
  { controls: { launchUrl, taskbaseContentDTO } }: TaskbaseStructureForm,
  isLink: boolean,
): void {
  // Enabling comes first, so that the group never has both controls disabled, which would disable
  // the group itself.
  (isLink ? launchUrl : taskbaseContentDTO).enable();
  (isLink ? taskbaseContentDTO : launchUrl).disable();
}

export function taskbaseStructureStep(form: TaskbaseStructureForm): EditorStep {
  return {
    label: 'content_structure',
    form,
    fill: ({ taskbaseContentDTO: linked, launchUrl = '' }) => {
      // A record without an id counts as none. The link is chosen only if there is an address and
      // no such record; with neither, the record search stays chosen.
      if (form.pristine) {
        form.reset({ taskbaseContentDTO: linked?.id ? linked : null, launchUrl });
        useShareLink(form, !!launchUrl && !linked?.id);
      }
    },
    // Unlike getRawValue, value leaves out a disabled control.
    body: () => of(form.value as EditedContent),
  };
}

export function customisationStep(form: CustomisationForm): EditorStep {
  const edited = new EditedForm(form);
  return {
    label: 'customisation',
    form,
    fill: ({ leaderboardEnabled, leaderboardSize, isRepetitionAllowed, maxRepetitions }) =>
      edited.takeOver({
        ...{ leaderboardEnabled, leaderboardSize: leaderboardSize?.toString() },
        ...{ isRepetitionAllowed, maxRepetitions: maxRepetitions?.toString() },
      }),
    fail: edited.fail,
    body: () => {
      // The fields hold text: "5" goes out as 5. An empty size becomes undefined, which JSON
      // leaves out, while empty repetitions are sent as null.
      const { leaderboardSize, maxRepetitions, ...switches } = form.getRawValue();
      return of({
        ...switches,
        leaderboardSize: leaderboardSize ? Number(leaderboardSize) : undefined,
        maxRepetitions: maxRepetitions ? Number(maxRepetitions) : null,
      });
    },
  };
}
