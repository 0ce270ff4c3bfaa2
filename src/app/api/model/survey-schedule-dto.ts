/**
 * Carries the planned date as text, so a Date object has to be converted first.
 */
export interface SurveyScheduleDTO {
  scheduleDate: string;
}
