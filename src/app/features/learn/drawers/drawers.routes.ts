/*
 * Declares the drawers as lazily loaded child routes for the outlet named side. They open beside
 * their host page, at an address such as /9/play/(side:drawer/notebook), and that page must
 * contain an outlet of this name. Each route passes its title to the mobile header as data.
 */
import { Routes } from '@angular/router';
import { mobileHeader } from '@app/shared/layout/mobile-header';

/** What opens beside an HTML content: the children of its play route. */
export const drawerRoutes: Routes = [
  {
    path: 'drawer/notebook',
    outlet: 'side',
    loadComponent: () => import('./pages/notebook-drawer.component').then(m => m.NotebookDrawerComponent),
    data: mobileHeader('notebook'),
  },
  {
    path: 'drawer/search',
    outlet: 'side',
    loadComponent: () =>
      import('./pages/full-search-drawer.component').then(m => m.FullSearchDrawerComponent),
    data: mobileHeader('Search'),
  },
  {
    path: 'drawer/bookmark',
    outlet: 'side',
    loadComponent: () => import('./pages/bookmark-drawer.component').then(m => m.BookmarkDrawerComponent),
    data: mobileHeader('bookmarks'),
  },
];
