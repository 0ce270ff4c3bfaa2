/*
 * Maps the learning progress pages to their addresses: the overview at the root, and one detail
 * page each for a module and a course, with the id in the path.
 */
import { Routes } from '@angular/router';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { CourseLevelReportingPageComponent } from './course/course-level-reporting-page.component';
import { ModuleLevelReportingPageComponent } from './module/module-level-reporting-page.component';
import { LearningProgressPageComponent } from './overview/learning-progress-page.component';

/**
 * Both detail routes share this object; the overview has none.
 */
const data = mobileHeader('learning_progress');

export const learningProgressRoutes: Routes = [
  { path: '', component: LearningProgressPageComponent },
  { path: 'module/:moduleId', component: ModuleLevelReportingPageComponent, data },
  { path: 'course/:courseId', component: CourseLevelReportingPageComponent, data },
];
