/** A section of a module; learners see their progress, managers the counts. */
export interface LearningSectionDTO {
  id: number;
  title: string;
  sequence: number;
  /** Both days or neither, as yyyy-MM-dd. */
  startDate?: string;
  endDate?: string;
  completed?: boolean;
  behindSchedule?: boolean;
  publishedCount?: number;
  scheduledCount?: number;
  unpublishedCount?: number;
  draftedCount?: number;
}
