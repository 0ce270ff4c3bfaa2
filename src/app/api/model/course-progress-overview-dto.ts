/**
 * Sums up one course for an overview, with its enrolment and completion.
 */
export interface CourseProgressOverviewDTO {
  courseId: number;
  courseCode?: string;
  courseTitle: string;
  numberOfModules: number;
  enrolledUsers: number;
  /** From 0 to 1. */
  completionRate: number;
}
