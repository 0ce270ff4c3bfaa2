import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveyQuestionDTO, SurveyQuestionType } from '@app/api/model/survey-question-dto';
import { SurveyUpdateDTO } from '@app/api/model/survey-update-dto';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { formControl } from '@app/shared/forms/field/form-control';
import { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';
import { requiredText } from '@app/shared/forms/required-text';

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

const hasOptions = (type: SurveyQuestionType) => type === 'MULTIPLE_CHOICE' || type === 'SINGLE_CHOICE';

export const createOption = (text?: string) => requiredText(text, APP_CONSTANTS.surveyOptionMaxLength);

export function generateQuestion(stored?: SurveyQuestionDTO) {
  const {
    minValue = 1,
    maxValue = 5,
    minValueLabel = '',
    maxValueLabel = '',
  } = stored?.linearScaleData ?? {};
  const type = formControl<SurveyQuestionType>(stored?.type ?? 'FREE_TEXT');
  const texts = hasOptions(type.value) ? (stored?.choiceData?.options ?? []) : [];
  const options = new FormArray(
    texts.length ? texts.map(({ optionText }) => createOption(optionText)) : [createOption()],
  );

  // Options that the type hides are kept for the way back, but don't count.
  const followType = () => options[hasOptions(type.value) ? 'enable' : 'disable']();
  type.valueChanges.subscribe(followType);
  followType();

  return new FormGroup({
    question: requiredText(stored?.question),
    type,
    isRequired: formControl(stored?.isRequired ?? false),
    options,
    linearScaleData: new FormGroup({
      minValue: formControl(minValue),
      maxValue: formControl(maxValue),
      minValueLabel: formControl(minValueLabel),
      maxValueLabel: formControl(maxValueLabel),
    }),
  });
}

export function toQuestion(form: QuestionForm): SurveyQuestionDTO {
  const { options, ...question } = form.getRawValue();
  return {
    ...question,
    choiceData: { options: hasOptions(question.type) ? options.map(optionText => ({ optionText })) : [] },
  };
}

export function createSurveyForm(survey?: SurveyDTO) {
  const limit = survey?.durationLimit;
  const form = new FormGroup({
    title: requiredText(survey?.title, APP_CONSTANTS.surveyTitleMaxLength),
    description: formControl(survey?.description ?? ''),
    isAnonymousSurvey: formControl(survey?.isAnonymousSurvey ?? false),
    numberOfAnswersForResults: formControl(survey?.numberOfAnswersForResults ?? DEFAULT_ANSWERS_FOR_RESULTS),
    limitedDuration: formControl(!!limit),
    days: new FormControl<number | null>(limit ? Number(limit.slice(1, -1)) : DEFAULT_DAYS, [
      Validators.required,
      Validators.min(1),
    ]),
    questions: new FormArray(survey?.questions.map(question => generateQuestion(question)) ?? []),
  });
  const { limitedDuration, days, isAnonymousSurvey, questions } = form.controls;

  const followLimit = () => days[limitedDuration.value ? 'enable' : 'disable']();
  limitedDuration.valueChanges.subscribe(followLimit);
  followLimit();

  // People have begun to answer these questions, on this promise.
  if (survey?.status === 'LIVE') {
    isAnonymousSurvey.disable();
    questions.disable({ emitEvent: false });
  }
  return form;
}

export function toSurveyUpdate(
  form: SurveyForm,
  { teams, users }: Pick<ShareTargetSelection, 'teams' | 'users'>,
): SurveyUpdateDTO {
  const { title, description, numberOfAnswersForResults, limitedDuration, days } = form.getRawValue();
  return {
    title,
    description,
    isAnonymousSurvey: form.value.isAnonymousSurvey,
    numberOfAnswersForResults,
    durationLimit: limitedDuration ? `P${days}D` : null,
    questions: form.controls.questions.controls.map(toQuestion),
    teamIds: teams.map(({ teamId }) => teamId),
    userIds: users.map(({ userId }) => userId),
  };
}
