export interface LearningTimeTrackerDTO {
  /** The local time with its offset, like 2024-05-03T14:05:09+02:00. */
  zonedDateTime: string;
}
