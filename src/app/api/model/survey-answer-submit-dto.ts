export interface SurveyAnswerSubmitDTO {
  answers: SurveyAnswer[];
}

/** The answer to one question, in the field of that question's type. */
export interface SurveyAnswer {
  questionId: number;
  providedText?: string;
  selectedDate?: string;
  selectedOptionId?: number;
  selectedOptionIds?: number[];
  selectedScale?: number;
}
