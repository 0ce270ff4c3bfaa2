/*
 * Gives each survey question a form control that suits its type, and later reads that control back
 * into the answer to send. Both directions switch on the question type, which is stored next to
 * the control so that the compiler knows which kind of control goes with it. For multiple choice
 * the two functions share a rule: box and option are matched by position.
 */
import { FormArray, FormControl, ValidatorFn, Validators } from '@angular/forms';
import { SurveyAnswer } from '@app/api/model/survey-answer-submit-dto';
import { SurveyQuestionDTO, SurveyQuestionType } from '@app/api/model/survey-question-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { formControl } from '@app/shared/forms/field/form-control';
import { toUtcPreservingLocalTime } from '@app/shared/pickers/planned-time/planned-time';

/**
 * `type` repeats the question's own type because it tells the members of the union apart: checking
 * it narrows `control` as well.
 */
interface Field<Type extends SurveyQuestionType, Control> {
  type: Type;
  question: SurveyQuestionDTO;
  control: Control;
}

/** A question with the control of its answer. */
export type SurveyField =
  /** The id of the option chosen. */
  | Field<'SINGLE_CHOICE', FormControl<number | null>>
  /** Whether each option is ticked, in their order. */
  | Field<'MULTIPLE_CHOICE', FormArray<FormControl<boolean>>>
  | Field<'LINEAR_SCALE', FormControl<number>>
  | Field<'DATE', FormControl<Date | null>>
  | Field<'FREE_TEXT', FormControl<string>>;

/**
 * Validators.required wouldn't do here, since a list of unticked boxes is still a filled array.
 * [false, false] gives an error, [false, true] passes.
 */
const atLeastOne: ValidatorFn = ({ value }) =>
  (value as boolean[]).includes(true) ? null : { required: true };

export function createSurveyField(question: SurveyQuestionDTO): SurveyField {
  const { type } = question;
  const required = question.isRequired ? [Validators.required] : [];
  switch (type) {
    case 'SINGLE_CHOICE':
      return { type, question, control: new FormControl<number | null>(null, required) };
    case 'MULTIPLE_CHOICE': {
      const options = question.choiceData?.options ?? [];
      // One box for each option at the same index; toSurveyAnswer relies on that order to find the
      // ids again.
      const boxes = options.map(() => formControl(false));
      return { type, question, control: new FormArray(boxes, question.isRequired ? atLeastOne : null) };
    }
    // A scale has a value from the start, its minimum or else 0, so `isRequired` adds no
    // validator.
    case 'LINEAR_SCALE':
      return {
        type,
        question,
        control: formControl(question.linearScaleData?.minValue ?? 0),
      };
    case 'DATE':
      return { type, question, control: new FormControl<Date | null>(null, required) };
    case 'FREE_TEXT':
      return {
        type,
        question,
        control: formControl('', ...required, Validators.maxLength(APP_CONSTANTS.characterLimit)),
      };
  }
}

/** The answer as it is sent. What was left blank is absent. */
export function toSurveyAnswer({ type, question, control }: SurveyField): SurveyAnswer {
  const questionId = question.id ?? 0;
  switch (type) {
    case 'SINGLE_CHOICE':
      // Only null becomes undefined, so an option with the id 0 would still be sent.
      return { questionId, selectedOptionId: control.value ?? undefined };
    case 'MULTIPLE_CHOICE': {
      // With option ids 4, 5, 6 and boxes true, false, true the answer holds 4 and 6. With nothing
      // ticked the list is undefined rather than empty.
      const ticked = question.choiceData?.options.filter((_, index) => control.value[index]) ?? [];
      return { questionId, selectedOptionIds: ticked.length ? ticked.map(({ id = 0 }) => id) : undefined };
    }
    case 'LINEAR_SCALE':
      return { questionId, selectedScale: control.value };
    case 'DATE':
      // The day counts, wherever the user is.
      return {
        questionId,
        selectedDate: control.value ? toUtcPreservingLocalTime(control.value).toISOString() : undefined,
      };
    case 'FREE_TEXT':
      return { questionId, providedText: control.value };
  }
}
