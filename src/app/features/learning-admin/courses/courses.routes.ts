/*
 * Serves a course list at the empty path and one form component for both creating and editing.
 */
import { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { ManagementCourseDetailResolver } from '../learning-admin.resolvers';

/**
 * Spread into both form routes, so creating and editing share the component and the check before
 * leaving. The edit route alone resolves a course first.
 */
const form = {
  canDeactivate: [UnsavedChangesGuard],
  loadComponent: () => import('./course-create-form.component').then(m => m.CourseCreateFormComponent),
};

export const coursesRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: mobileHeader('courses'),
    loadComponent: () => import('./courses-page.component').then(m => m.CoursesPageComponent),
  },
  { path: 'create', data: mobileHeader('create_course'), ...form },
  {
    path: 'edit/:courseId',
    data: mobileHeader('edit_course'),
    resolve: { course: ManagementCourseDetailResolver },
    ...form,
  },
];
