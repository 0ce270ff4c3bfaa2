/**
 * Tells how far one module of a course is completed.
 */
export interface CourseModuleProgressDTO {
  moduleId: number;
  moduleCode?: string;
  moduleTitle: string;
  /** From 0 to 1. */
  completionRate: number;
}
