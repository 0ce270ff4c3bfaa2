import { EnumValue, enumOf } from './enum-of';

export interface SurveyQuestionDTO {
  /** Absent in a question that is being sent: the list replaces all earlier questions. */
  id?: number;
  question: string;
  type: SurveyQuestionType;
  isRequired: boolean;
  choiceData?: { options: { id?: number; optionText: string }[] };
  linearScaleData?: {
    minValue: number;
    maxValue: number;
    minValueLabel?: string;
    maxValueLabel?: string;
  };
}

export type SurveyQuestionType = EnumValue<typeof SurveyQuestionDTO.TypeEnum>;

export const SurveyQuestionDTO = {
  TypeEnum: enumOf('MULTIPLE_CHOICE', 'SINGLE_CHOICE', 'LINEAR_SCALE', 'DATE', 'FREE_TEXT'),
};
