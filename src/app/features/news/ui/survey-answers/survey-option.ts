/*
 * Gives a name to one option of a question's choices.
 */
import { SurveyQuestionDTO } from '@app/api/model/survey-question-dto';

export type SurveyOption = NonNullable<SurveyQuestionDTO['choiceData']>['options'][number];
