import { GET, GET_FILE, POST, paging } from '../core/operation';
import { SurveyAnswerSubmitDTO } from '../model/survey-answer-submit-dto';
import { SurveyDTO } from '../model/survey-dto';
import { SurveyScheduleDTO } from '../model/survey-schedule-dto';
import { SurveyUpdateDTO } from '../model/survey-update-dto';

const survey = (surveyId: number) => ({ path: { surveyId } });
const surveyBody = (surveyUpdateDTO: SurveyUpdateDTO) => ({ body: { surveyUpdateDTO } });

export const surveysOperations = {
  closeUsingPOST: POST()('/rest/surveys/manage/{surveyId}/close', survey),
  createSurveyUsingPOST: POST()('/rest/surveys/manage/create', surveyBody),
  deleteUsingPOST: POST()('/rest/surveys/manage/{surveyId}/delete', survey),
  duplicateUsingPOST: POST()('/rest/surveys/manage/{surveyId}/duplicate', survey),
  generateReportUsingGET1: GET_FILE('/rest/surveys/manage/{surveyId}/report', survey),
  getDetailsUsingGET1: GET<SurveyDTO>()('/rest/surveys/{surveyId}', survey),
  getPendingSurveysUsingGET: GET<SurveyDTO[]>()('/rest/surveys'),
  getSurveyUsingGET: GET<SurveyDTO>()('/rest/surveys/manage/{surveyId}', survey),
  previewUsingGET: GET<SurveyDTO>()('/rest/surveys/manage/{surveyId}/preview', survey),
  publishUsingPOST: POST()('/rest/surveys/manage/{surveyId}/publish', survey),
  scheduleUsingPOST1: POST()(
    '/rest/surveys/manage/{surveyId}/schedule',
    survey,
    (surveyScheduleDTO: SurveyScheduleDTO) => ({ body: { surveyScheduleDTO } }),
  ),
  searchSurveysUsingGET: GET<SurveyDTO[]>()(
    '/rest/surveys/manage/search',
    (order?: string) => ({ query: { order } }),
    paging,
  ),
  submitUsingPOST: POST()(
    '/rest/surveys/{surveyId}/submit',
    survey,
    (surveyAnswerSubmitDTO: SurveyAnswerSubmitDTO) => ({ body: { surveyAnswerSubmitDTO } }),
  ),
  unscheduleUsingPOST: POST()('/rest/surveys/manage/{surveyId}/unschedule', survey),
  updateSurveyUsingPOST: POST()('/rest/surveys/manage/{surveyId}/update', survey, surveyBody),
};
