/*
 * Builds the form for a survey and translates between the three shapes of its data. toSurveyValue
 * turns a stored survey into form values, mergeSurveys is the rule for combining such values, and
 * toSurveyUpdate turns them into the body for the server. For a survey that is being answered,
 * toLiveUpdate puts the stored questions back into that body. A question goes through
 * toQuestionValue and generateQuestion whether it is stored or new, so both start with the same
 * defaults.
 */
import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveyQuestionDTO, SurveyQuestionType } from '@app/api/model/survey-question-dto';
import { SurveyUpdateDTO } from '@app/api/model/survey-update-dto';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { formControl } from '@app/shared/forms/field/form-control';
import { fields, ordered } from '@app/shared/forms/record/merge';
import { requiredText } from '@app/shared/forms/required-text';
import { ShareTargetForm, mergeTargets } from '@app/shared/pickers/share-target/share-target-form';
import { toAudience, toRecipients } from '../../data/audience-field';

export const QUESTION_TYPES: { value: SurveyQuestionType; label: TextKey }[] = [
  { value: 'FREE_TEXT', label: 'FREE_TEXT' },
  { value: 'DATE', label: 'surveyQuestionTypeDate' },
  { value: 'LINEAR_SCALE', label: 'LINEAR_SCALE' },
  { value: 'MULTIPLE_CHOICE', label: 'MULTIPLE_CHOICE' },
  { value: 'SINGLE_CHOICE', label: 'SINGLE_CHOICE' },
];

const DEFAULT_DAYS = 5;
const DEFAULT_ANSWERS_FOR_RESULTS = 8;

export type QuestionForm = ReturnType<typeof generateQuestion>;
export type SurveyForm = ReturnType<typeof createSurveyForm>;
type QuestionValue = ReturnType<typeof toQuestionValue>;
/**
 * Taken from getRawValue, so it includes disabled controls: the days without a limit, the options
 * of a type that hides them, and locked questions.
 */
type SurveyValue = ReturnType<SurveyForm['getRawValue']>;

/**
 * Decides in three places whether options count: when a question is read, while it is edited and
 * when it is sent.
 */
const hasOptions = (type: SurveyQuestionType) => type === 'MULTIPLE_CHOICE' || type === 'SINGLE_CHOICE';

export const createOption = (text?: string) => requiredText(text, APP_CONSTANTS.surveyOptionMaxLength);

/** What the form holds for a stored question, or for a new one. */
function toQuestionValue(stored: Partial<SurveyQuestionDTO> = {}) {
  // These defaults stand in for undefined, not for null. A scale that is missing as a whole runs
  // from 1 to 5 without labels.
  const { question = '', type = 'FREE_TEXT', isRequired = false, choiceData, linearScaleData } = stored;
  const { minValue = 1, maxValue = 5, minValueLabel = '', maxValueLabel = '' } = linearScaleData ?? {};
  // A question without stored options, such as one of type DATE, ends up with a single empty
  // option, so switching it to a choice type starts with one line to fill in.
  const options = hasOptions(type) ? choiceData?.options.map(({ optionText }) => optionText) : [];
  return {
    ...{ question, type, isRequired },
    options: options?.length ? options : [''],
    linearScaleData: { minValue, maxValue, minValueLabel, maxValueLabel },
  };
}

export function generateQuestion(value = toQuestionValue()) {
  const scale = value.linearScaleData;
  const type = formControl(value.type);
  const options = new FormArray(value.options.map(createOption));

  // Options that the type hides are kept for the way back, but don't count.
  const followType = () => options[hasOptions(type.value) ? 'enable' : 'disable']();
  // The control already holds its new value when valueChanges emits, so followType can read it
  // from there.
  type.valueChanges.subscribe(followType);
  // valueChanges is silent about the starting value, so the first state is set by hand. Without
  // this, the empty option of a new FREE_TEXT question would make the form invalid.
  followType();

  return new FormGroup({
    question: requiredText(value.question),
    type,
    isRequired: formControl(value.isRequired),
    options,
    linearScaleData: new FormGroup({
      minValue: formControl(scale.minValue),
      maxValue: formControl(scale.maxValue),
      minValueLabel: formControl(scale.minValueLabel),
      maxValueLabel: formControl(scale.maxValueLabel),
    }),
  });
}

/** Holds as many questions as the value that it is given. */
class QuestionForms extends FormArray<QuestionForm> {
  override reset(questions: QuestionValue[] = []): void {
    // The lock is noted before the questions are replaced: new ones come enabled, and an array
    // with an enabled control is enabled itself. Without putting it back, a reset would unlock the
    // questions.
    const isLocked = this.disabled;
    this.clear({ emitEvent: false });
    questions.forEach(question => this.push(generateQuestion(question), { emitEvent: false }));
    // The parent keeps its own dirty state, as only the questions are renewed here.
    this.markAsPristine({ onlySelf: true });
    if (isLocked) {
      this.disable({ emitEvent: false });
    }
    // The steps above are silent, so listeners hear of the new list once and not for every
    // question.
    this.updateValueAndValidity();
  }

  /**
   * FormArray's own version throws when it is given more questions than it has controls.
   * Rebuilding lets three questions go into a form that holds one.
   */
  override setValue(questions: QuestionValue[]): void {
    this.reset(questions);
  }
}

/**
 * The audience's form is put in as it is, not copied, so whoever passed it in keeps working on the
 * same controls.
 */
export function createSurveyForm(audience: ShareTargetForm) {
  const form = new FormGroup({
    title: requiredText('', APP_CONSTANTS.surveyTitleMaxLength),
    description: formControl(''),
    isAnonymousSurvey: formControl(false),
    numberOfAnswersForResults: formControl(DEFAULT_ANSWERS_FOR_RESULTS),
    limitedDuration: formControl(false),
    days: new FormControl<number | null>(DEFAULT_DAYS, [Validators.required, Validators.min(1)]),
    audience,
    questions: new QuestionForms([]),
  });
  const { limitedDuration, days } = form.controls;
  // Without a limit, days is disabled and its required and minimum checks don't count. Its number
  // stays, so switching the limit on again brings it back.
  const followLimit = () => days[limitedDuration.value ? 'enable' : 'disable']();
  limitedDuration.valueChanges.subscribe(followLimit);
  followLimit();
  return form;
}

/** People have begun to answer these questions, on this promise. */
export function lockQuestions({ controls }: SurveyForm): void {
  // Disabling keeps the values, and getRawValue still returns them. The title, description and
  // audience stay open to changes.
  controls.isAnonymousSurvey.disable();
  controls.questions.disable({ emitEvent: false });
}

export function toSurveyValue(survey: SurveyDTO): Partial<SurveyValue> {
  const { title, description, isAnonymousSurvey, numberOfAnswersForResults, durationLimit, questions } =
    survey;
  // The limit is expected in the form that toSurveyUpdate writes: P5D without its first and last
  // character is 5. Without a limit, days is left out altogether and not set to null.
  return {
    ...{ title, description, isAnonymousSurvey, numberOfAnswersForResults },
    limitedDuration: !!durationLimit,
    ...(durationLimit && { days: Number(durationLimit.slice(1, -1)) }),
    audience: toAudience(survey),
    questions: questions.map(toQuestionValue),
  };
}

/** A question has no id: it is known by what it asks. */
const mergeQuestions = ordered<QuestionValue>(
  ({ question }) => question,
  fields({ options: ordered(option => option) }),
);

/** The limit and its days mean something only together. */
export const mergeSurveys = fields<SurveyValue>({ audience: mergeTargets, questions: mergeQuestions }, [
  'limitedDuration',
  'days',
]);

/**
 * Five days become P5D, and no limit becomes null, whatever days still holds. The audience shrinks
 * to the ids of its teams and users.
 */
export function toSurveyUpdate(value: SurveyValue): SurveyUpdateDTO {
  const { title, description, isAnonymousSurvey, numberOfAnswersForResults, limitedDuration, days } = value;
  const { teams, users } = toRecipients(value.audience);
  return {
    ...{ title, description, isAnonymousSurvey, numberOfAnswersForResults },
    durationLimit: limitedDuration ? `P${days}D` : null,
    questions: value.questions.map(toQuestion),
    teamIds: teams.map(({ teamId }) => teamId),
    userIds: users.map(({ userId }) => userId),
  };
}

/** What of an update a survey still takes that people are answering. */
export const toLiveUpdate = (update: SurveyUpdateDTO, stored: SurveyDTO): SurveyUpdateDTO => ({
  ...update,
  isAnonymousSurvey: !!stored.isAnonymousSurvey,
  questions: stored.questions.map(question => toQuestion(toQuestionValue(question))),
});

/**
 * Moves the options into choiceData and sends none for a type without choices, so those kept for
 * the way back stay in the form. toLiveUpdate sends stored questions through here too, which gives
 * them the same shape as edited ones and makes the two comparable.
 */
function toQuestion({ options, ...question }: QuestionValue): SurveyQuestionDTO {
  return {
    ...question,
    choiceData: { options: hasOptions(question.type) ? options.map(optionText => ({ optionText })) : [] },
  };
}
