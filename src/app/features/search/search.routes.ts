/*
 * Mounts the global search page at the feature's root path and provides its effects on the route,
 * so they are registered once that route is activated.
 */
import { Routes } from '@angular/router';
import type { MobileHeaderData } from '@app/core/store';
import { provideEffects } from '@ngrx/effects';
import { GlobalSearchPageComponent } from './pages/global-search-page.component';
import { GlobalSearchEffects } from './global-search.effects';

export const searchRoutes: Routes = [
  {
    path: '',
    component: GlobalSearchPageComponent,
    data: { mobileHeader: { title: 'search', allowToBack: true } satisfies MobileHeaderData },
    providers: [provideEffects(GlobalSearchEffects)],
  },
];
