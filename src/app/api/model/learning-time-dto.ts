/**
 * Gives learning time in minutes, whereas LearningContentUserDetailsDTO counts in seconds.
 */
export interface LearningTimeDTO {
  totalMinutes: number;
}
