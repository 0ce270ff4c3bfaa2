/**
 * Sums up one course's progress as a rate and module counts.
 */
export interface CourseProgressDetailsDTO {
  courseTitle: string;
  /** From 0 to 1. */
  courseCompletionRate: number;
  modulesShared: number;
  completedModules: number;
}
