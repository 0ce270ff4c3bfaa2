/*
 * Turns a question item into a typed form and turns the form back into the fields to be saved. On
 * the way in, the answers are brought into the order of the dialog and padded with empty ones; on
 * the way out, the empty ones are dropped and the right answers are counted anew. A single-choice
 * question relies on its right answer standing first in both directions.
 */
import {
  AbstractControl,
  FormArray,
  FormControl,
  FormGroup,
  ValidationErrors,
  ValidatorFn,
  Validators,
} from '@angular/forms';
import { NewItem } from '@app/core/rest/game-rest';
import { wholeNumber } from '../whole-number';

interface Answer {
  text: string;
  isCorrect: boolean;
}

const field = <Value>(value: Value, validator?: ValidatorFn | null) =>
  new FormControl(value, { nonNullable: true, validators: validator });

/** The answers as the dialog lists them. Where only one is right, that one comes first. */
function answersOf({ itemType, options = [], caPos = 0, corrects = [] }: NewItem): Answer[] {
  const answers = options.map((text, place) => ({ text, isCorrect: !!corrects[place] }));
  // The splice takes the right answer out before the rest is spread: with A, B, C, D and `caPos` 2
  // the result is C, A, B, D.
  return itemType === 'ITEM_4OPT_MC' ? answers : [...answers.splice(caPos, 1), ...answers];
}

function someAnswerIsRight({ value }: AbstractControl<Answer[]>): ValidationErrors | null {
  // A tick beside an empty text doesn't count, as that answer is dropped on saving.
  return value.some(({ text, isCorrect }) => text && isCorrect) ? null : { noneCorrect: true };
}

export function createQuestionForm(item: NewItem, offeredAnswers: number) {
  const isMultiple = item.itemType === 'ITEM_4OPT_MC';
  const stored = answersOf(item);
  // A question keeps all its answers, also in a company that offers fewer by now.
  const answers = Array.from(
    { length: Math.max(offeredAnswers, stored.length) },
    (_, place) =>
      new FormGroup({
        text: field(stored[place]?.text ?? '', place < (isMultiple ? 1 : 2) ? Validators.required : null),
        isCorrect: field(stored[place]?.isCorrect ?? false),
      }),
  );
  return new FormGroup({
    question: field(item.question ?? '', Validators.required),
    answers: new FormArray(answers, isMultiple ? someAnswerIsRight : null),
    points: field(String(item.points ?? ''), wholeNumber({ min: 1, max: 100 })),
    duration: field(String(item.duration ?? ''), wholeNumber({ min: 3, max: 3600 })),
    bonus: new FormControl(
      { value: String(item.bonus ?? 0), disabled: !item.bonus },
      wholeNumber({ min: 0, max: 100 }),
    ),
    explanationAfterSubmit: field(item.explanationAfterSubmit ?? ''),
  });
}

export type QuestionForm = ReturnType<typeof createQuestionForm>;

/** What the form says of the item, without its empty answers. */
export function sanitizeItem(form: QuestionForm, isMultiple: boolean): Partial<NewItem> {
  // The raw value also holds `bonus` while its control is disabled; `value` would leave it out.
  const { question, points, duration, bonus, explanationAfterSubmit, answers } = form.getRawValue();
  const given = answers.filter(({ text }) => text);
  // Taken after the filter, so that places match the saved options: A, an empty one and a ticked C
  // give `[false, true]` and `caPoses` `[1]`.
  const corrects = given.map(({ isCorrect }) => isCorrect);
  return {
    question,
    options: given.map(({ text }) => text),
    ...(isMultiple
      ? { corrects, caPoses: corrects.flatMap((is, place) => (is ? place : [])) }
      : { caPos: 0 }),
    points: Number(points),
    duration: Number(duration),
    bonus: form.controls.bonus.enabled ? Number(bonus) : 0,
    explanationAfterSubmit,
  };
}
