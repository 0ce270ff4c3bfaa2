import { SurveyQuestionDTO } from './survey-question-dto';

/** A survey as its editor sends it. Without teams and users it goes to the whole company. */
export interface SurveyUpdateDTO {
  title: string;
  description: string;
  /** Left out once the survey is live. */
  isAnonymousSurvey?: boolean;
  numberOfAnswersForResults: number;
  /** Whole days as an ISO 8601 duration, like P5D. */
  durationLimit: string | null;
  questions: SurveyQuestionDTO[];
  teamIds: number[];
  userIds: number[];
}
