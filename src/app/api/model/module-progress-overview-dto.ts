/**
 * Sums up one module: how many users are enrolled and what share is completed.
 */
export interface ModuleProgressOverviewDTO {
  moduleId: number;
  moduleCode?: string;
  moduleTitle: string;
  courseTitle?: string;
  enrolledUsers: number;
  /** From 0 to 1. */
  completionRate: number;
}
