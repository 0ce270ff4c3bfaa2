/** A survey of the survey add-on, answered on the add-on's own page. */
export interface RavlexSurveyDTO {
  id: number;
  name: string;
  surveyType: string;
  expirationDate?: string;
  link: string;
}
