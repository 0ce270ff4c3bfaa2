/*
 * Defines the routes of two areas, scheduled posts and the news archive. Each has a list at its
 * root and, below it, the shared news editor for a single post, which NewsDetailsResolver fetches
 * before the editor opens.
 */
import { Routes } from '@angular/router';
import { NewsDetailsResolver, loadNewsEditor } from '@app/features/news';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { NewsPostArchiveContainerComponent } from './pages/news-post-archive-container.component';
import { ScheduledNewsPageComponent } from './pages/scheduled-news-page.component';

/**
 * Here the editor can change a post, so UnsavedChangesGuard watches the way out.
 */
export const scheduledNewsRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: mobileHeader('scheduled_news'),
    component: ScheduledNewsPageComponent,
  },
  {
    path: 'edit/:id',
    data: {
      ...mobileHeader('edit_news', { allowToBack: true, allowToDelete: true }),
      backTo: '/management/scheduled-news',
    },
    resolve: { news: NewsDetailsResolver },
    canDeactivate: [UnsavedChangesGuard],
    loadComponent: loadNewsEditor,
  },
];

/**
 * Nothing can be lost in the preview, as readOnly is set, so no guard is needed. The address in
 * backTo is absolute and has to follow if the area is mounted elsewhere.
 */
export const newsArchiveRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: mobileHeader('news_post_archive'),
    component: NewsPostArchiveContainerComponent,
  },
  {
    path: 'preview/:id',
    data: {
      ...mobileHeader('news_post_archive'),
      readOnly: true,
      backTo: '/management/news-post-archive',
    },
    resolve: { news: NewsDetailsResolver },
    loadComponent: loadNewsEditor,
  },
];
