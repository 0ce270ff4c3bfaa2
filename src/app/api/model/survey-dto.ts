import { EnumValue, enumOf } from './enum-of';
import { SurveyQuestionDTO } from './survey-question-dto';
import { TeamSummaryDTO } from './team-summary-dto';
import { UserSummaryDTO } from './user-summary-dto';

/** A survey as its respondents, its editors and the list of surveys read it. */
export interface SurveyDTO {
  id: number;
  title: string;
  description?: string;
  status: SurveyStatus;
  creationDate?: string;
  /** The planned publication. */
  goLiveDate?: string;
  closingDate?: string;
  author: UserSummaryDTO;
  questions: SurveyQuestionDTO[];
  /** The signed-in user has answered it. */
  submitted?: boolean;
  numberOfUsersWithAnswers?: number;
  isAnonymousSurvey?: boolean;
  /** How many users must answer before an anonymous survey shows results. */
  numberOfAnswersForResults?: number;
  /** Whole days as an ISO 8601 duration, like P5D. */
  durationLimit?: string | null;
  teams?: TeamSummaryDTO[];
  users?: UserSummaryDTO[];
}

export type SurveyStatus = EnumValue<typeof SurveyDTO.StatusEnum>;

export const SurveyDTO = {
  StatusEnum: enumOf('DRAFT', 'SCHEDULED', 'LIVE', 'INACTIVE', 'DELETED'),
};
