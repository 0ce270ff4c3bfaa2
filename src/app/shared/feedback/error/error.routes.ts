/*
 * Maps 'unavailable' to the error page and gives its mobile header a title and a way back.
 */
import { Routes } from '@angular/router';
import { MobileHeaderData } from '@app/core/store';
import { ErrorUnavailablePageComponent } from './error-unavailable-page.component';

export const errorRoutes: Routes = [
  {
    path: 'unavailable',
    component: ErrorUnavailablePageComponent,
    data: { mobileHeader: { title: 'page_unavailable', allowToBack: true } satisfies MobileHeaderData },
  },
];
