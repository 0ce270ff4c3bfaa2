/*
 * Lays out the pages for sent and received review requests, each a list with the details of one
 * request as a child route. Both use the same page component and differ in the source that their
 * route data names. A parent without a path of its own registers the store's state and effects for
 * the two, so they share them.
 */
import { Routes } from '@angular/router';
import { whenOpenedAnew } from '@app/core/util/open-anew';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { RECEIVED_LIST, SENT_LIST } from './data/list-sources';
import { ReviewDetailsResolver, ReviewRatingCriteriasResolver } from './data/coaching.resolvers';
import { CoachingPageComponent } from './pages/coaching-page.component';
import { CoachingEffects, coachingReducer } from './state';

/**
 * Spread into the data of both lists, since a route has a single data object and the source must
 * sit beside the header's entries.
 */
const LIST_HEADER = mobileHeader('peer_review', { allowToSearch: true, allowToSeeNotifications: true });
/**
 * Two segments, as in 7/1, so the single segment 'create' can't be taken for a request. By default
 * the router would resolve again just when the parameters change; whenOpenedAnew decides it here.
 */
const DETAILS = {
  path: ':reviewId/:reviewRatingId',
  resolve: { details: ReviewDetailsResolver },
  runGuardsAndResolvers: whenOpenedAnew,
};

/**
 * The redirect needs pathMatch 'full': an empty path is a prefix of every address, so
 * 'received-requests' would be redirected as well.
 */
export const coachingRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'reviews' },
  {
    path: '',
    providers: [provideState('coaching', coachingReducer), provideEffects(CoachingEffects)],
    children: [
      {
        path: 'reviews',
        component: CoachingPageComponent,
        data: { ...LIST_HEADER, source: SENT_LIST },
        children: [
          {
            ...DETAILS,
            data: mobileHeader('request_details'),
            loadComponent: () =>
              import('./pages/review-details.component').then(m => m.ReviewDetailsComponent),
          },
          {
            path: 'create',
            data: mobileHeader('make_a_request'),
            resolve: { reviewRatingCriterias: ReviewRatingCriteriasResolver },
            canDeactivate: [UnsavedChangesGuard],
            loadComponent: () =>
              import('./pages/coaching-new-reviews.component').then(m => m.CoachingNewReviewsComponent),
          },
        ],
      },
      {
        path: 'received-requests',
        component: CoachingPageComponent,
        data: { ...LIST_HEADER, source: RECEIVED_LIST },
        children: [
          {
            ...DETAILS,
            data: mobileHeader('review_details'),
            loadComponent: () =>
              import('./pages/received-request-details.component').then(
                m => m.ReceivedRequestDetailsComponent,
              ),
          },
        ],
      },
    ],
  },
];
