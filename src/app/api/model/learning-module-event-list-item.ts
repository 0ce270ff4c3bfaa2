/** A live event in a learner's lists. */
export interface LearningModuleEventListItem {
  id: number;
  title: string;
  module: { id: number; title: string };
  eventStartDate: string;
  eventEndDate: string;
}
