/** A survey that waits for the signed-in user's answers. */
export interface PendingSurveyDTO {
  id: number;
  title: string;
  /** Markdown. */
  description?: string;
  numberOfQuestions: number;
  closingDate?: string;
}
