import { EmergencyAlertDTO } from './emergency-alert-dto';
import { NewsDTO } from './news-dto';
import { PendingSurveyDTO } from './pending-survey-dto';
import { RavlexSurveyDTO } from './ravlex-survey-dto';

/** The feed's first page with all that stands beside the posts. */
export interface NewsWebclientDataDTO {
  news: NewsDTO[];
  emergencyAlerts?: EmergencyAlertDTO[];
  pendingSurveys?: PendingSurveyDTO[];
  ravlexSurveys?: RavlexSurveyDTO[];
  scheduledNewsCount?: number;
}
