/*
 * Lays out the pages of the news area, from the feed to a single post, with the editor and the
 * surveys in between. A parent route without a component registers the newsfeed state and its
 * effects, so that the pages below share them. The editor serves both creating and editing; either
 * way the user must be allowed to post, and a guard on unsaved changes stands at the exit.
 * Resolvers fetch the post to edit and the survey to answer before their pages open. Pages are
 * loaded on demand.
 */
import { inject } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import type { SignInAhead } from '@app/core/start/preload-page';
import { selectCanPostNews } from '@app/core/store';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { provideEffects } from '@ngrx/effects';
import { Store, provideState } from '@ngrx/store';
import { EarlyFeed } from './data/early-feed';
import { NewsDetailsResolver, NewsSurveyResolver } from './data/news.resolvers';
import { loadNewsEditor, loadSurveyPage } from './index';
import { NewsCommentsEffects, NewsEffects, newsfeedReducer } from './state';

/** Who may not post finds no form for it. */
const mayPost: CanActivateFn = () =>
  inject(Store).selectSignal(selectCanPostNews)() || inject(Router).parseUrl('/error/unavailable');

/**
 * `rehearse` fetches its code when called, while `ask` takes EarlyFeed from the injector it is
 * given, as no injection context can be assumed there.
 */
const signInAhead: SignInAhead = {
  rehearse: root => import('./ui/rehearse-post').then(m => m.rehearsePost(root)),
  ask: (root, server, token) => root.get(EarlyFeed).ask(server, token),
};

/**
 * The order matters, as the router takes the first match: ':id' fits any single segment and has to
 * stay behind 'create' and 'completed-survey', which it would otherwise swallow.
 */
export const newsRoutes: Routes = [
  {
    path: '',
    providers: [provideState('newsfeed', newsfeedReducer), provideEffects(NewsEffects, NewsCommentsEffects)],
    children: [
      {
        path: '',
        pathMatch: 'full',
        data: {
          ...mobileHeader('news', { allowToSearch: true, allowToSeeNotifications: true }),
          signInAhead,
        },
        loadComponent: () => import('./pages/news-page.component').then(m => m.NewsPageComponent),
      },
      {
        path: 'create',
        data: mobileHeader('create_a_post'),
        canActivate: [mayPost],
        canDeactivate: [UnsavedChangesGuard],
        loadComponent: loadNewsEditor,
      },
      {
        path: 'edit/:id',
        data: mobileHeader('edit_news', { allowToBack: true, allowToDelete: true }),
        resolve: { news: NewsDetailsResolver },
        canActivate: [mayPost],
        canDeactivate: [UnsavedChangesGuard],
        loadComponent: loadNewsEditor,
      },
      {
        path: 'survey/:id',
        data: { ...mobileHeader('Survey'), isForm: true },
        resolve: { survey: NewsSurveyResolver },
        loadComponent: loadSurveyPage,
      },
      {
        path: 'completed-survey',
        data: mobileHeader('page_unavailable'),
        // Reached through the survey resolver's redirect once a survey is submitted. It has no
        // resolver itself, so the redirect ends here.
        loadComponent: () =>
          import('./pages/news-survey-completed-page.component').then(
            m => m.NewsSurveyCompletedPageComponent,
          ),
      },
      {
        path: 'ravlex-survey/:id',
        data: mobileHeader('Survey'),
        loadComponent: () =>
          import('./pages/news-ravlex-survey-page.component').then(m => m.NewsRavlexSurveyPageComponent),
      },
      {
        path: ':id',
        data: mobileHeader('news'),
        loadComponent: () => import('./pages/news-details.component').then(m => m.NewsDetailsComponent),
      },
    ],
  },
];
