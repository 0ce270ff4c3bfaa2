/*
 * Leads the empty path to the list of contents, and one further segment, such as `/7`, to the
 * report on that content with its mobile header.
 */
import { Routes } from '@angular/router';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { ContentPerformanceDetailsPageComponent } from './pages/content-performance-details-page.component';
import { ContentPerformancePageComponent } from './pages/content-performance-page.component';

export const contentPerformanceRoutes: Routes = [
  { path: '', component: ContentPerformancePageComponent },
  {
    path: ':contentId',
    component: ContentPerformanceDetailsPageComponent,
    data: mobileHeader('content_performance'),
  },
];
