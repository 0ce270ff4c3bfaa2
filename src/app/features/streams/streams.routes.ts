/*
 * Lays out the addresses of the streams area, with the header data, resolvers and guards of its
 * pages. State and effects are provided on the outermost route, so they exist before a page below
 * it is created. The tabs and the pages reached from them are children of
 * StreamsContainerComponent, while the editor and the scheduled posts stand beside it and are
 * shown without it. The code of the pages inside and beside the container is loaded when they are
 * first needed.
 */
import { Route, Routes } from '@angular/router';
import { whenOpenedAnew } from '@app/core/util/open-anew';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { StreamPostResolver, StreamResolver } from './data/streams.resolvers';
import { StreamsContainerComponent } from './pages/streams-container.component';
import { StreamPostCommentsEffects, StreamPostsEffects, streamsReducer } from './state';

/**
 * Adds search and notifications to the header; the deeper pages call mobileHeader without them.
 */
const topLevel = (title: string) =>
  mobileHeader(title, { allowToSearch: true, allowToSeeNotifications: true });
/**
 * Serves the route 'all' as well as that of a single category, in both tabs.
 */
const loadStreams = () =>
  import('./pages/streams-discover-content.component').then(m => m.StreamsDiscoverContentComponent);
/**
 * Creating and editing share this form, but only the edit route resolves a post for it.
 */
const loadEditor = () => import('./pages/stream-post-form.component').then(m => m.StreamPostFormComponent);

/**
 * Used below the activity page and below both category tabs, so a stream's page keeps the address
 * of the list it was opened from, such as discover/category/parent/details/7.
 */
const details = (path: string): Route => ({
  path,
  data: mobileHeader('stream_details'),
  resolve: { streamsDetails: StreamResolver },
  runGuardsAndResolvers: whenOpenedAnew,
  loadComponent: () => import('./pages/streams-details.component').then(m => m.StreamsDetailsComponent),
});

/** A tab that walks the tree of categories. In its addresses "parent" stands for the top of the tree. */
const categoryTab = (tab: 'discover' | 'subscribed', title: string, morePages: Routes = []): Routes => [
  { path: `${tab}/category`, pathMatch: 'full', redirectTo: `${tab}/category/parent` },
  {
    path: `${tab}/category/:parentId`,
    data: { ...topLevel('streams'), isSubscribedTab: tab === 'subscribed' },
    children: [
      {
        path: '',
        pathMatch: 'full',
        // The empty path needs the full match, or it would take every longer address too. Of its
        // siblings, 'all' has to stand before ':categoryId', which would otherwise take the word
        // for an id.
        loadComponent: () =>
          import('./pages/streams-category-list.component').then(m => m.StreamsCategoryListComponent),
      },
      { path: 'all', data: topLevel(title), loadComponent: loadStreams },
      { path: ':categoryId', data: mobileHeader(title), loadComponent: loadStreams },
      details('details/:id'),
      ...morePages,
    ],
  },
];

/**
 * The router takes the first route that fits, so the order counts. The bare address goes to
 * 'activity'. The second empty path has no full match and thus lets its children be tried; if none
 * fits, the router goes on to the editor and the scheduled posts.
 */
export const streamsRoutes: Routes = [
  {
    path: '',
    providers: [
      provideState('streams', streamsReducer),
      provideEffects(StreamPostsEffects, StreamPostCommentsEffects),
    ],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'activity' },
      {
        path: '',
        component: StreamsContainerComponent,
        data: topLevel('streams'),
        children: [
          {
            path: 'activity',
            data: topLevel('streams'),
            loadComponent: () =>
              import('./pages/streams-activity.component').then(m => m.StreamsActivityComponent),
          },
          details('activity/details/:id'),
          ...categoryTab('discover', 'discover_streams'),
          ...categoryTab('subscribed', 'streams', [
            {
              path: 'details/:streamId/posts/:postId',
              data: mobileHeader('stream_details'),
              resolve: { post: StreamPostResolver },
              runGuardsAndResolvers: whenOpenedAnew,
              // Only the subscribed tab has this page, for example at
              // subscribed/category/parent/details/7/posts/42. The route details/:id stands
              // earlier, but it has no children for the rest of that address, so the router passes
              // it by.
              loadComponent: () =>
                import('./pages/streams-post-details.component').then(m => m.StreamsPostDetailsComponent),
            },
          ]),
          {
            path: 'manage',
            data: topLevel('streams'),
            loadComponent: () =>
              import('./pages/streams-manage-container.component').then(
                m => m.StreamsManageContainerComponent,
              ),
          },
        ],
      },
      {
        path: ':streamId/posts/create',
        data: mobileHeader('create_a_post'),
        canDeactivate: [UnsavedChangesGuard],
        loadComponent: loadEditor,
      },
      {
        path: ':streamId/posts/:postId/edit',
        data: mobileHeader('edit_post', { allowToBack: true, allowToDelete: true }),
        resolve: { post: StreamPostResolver },
        canDeactivate: [UnsavedChangesGuard],
        loadComponent: loadEditor,
      },
      {
        path: 'scheduled',
        data: mobileHeader('scheduled_posts_title', { allowToClose: true }),
        loadComponent: () =>
          import('./pages/stream-scheduled-posts-page.component').then(
            m => m.StreamScheduledPostsPageComponent,
          ),
      },
    ],
  },
];
