/**
 * Absolute base paths, which links extend with segments such as 'edit'.
 */
export const COURSES = '/management/learners/courses';
export const MODULES = '/management/learners/modules';
export const EVENTS = '/management/learners/events';
