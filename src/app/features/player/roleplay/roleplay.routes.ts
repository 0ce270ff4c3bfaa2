/*
 * Maps the pages below a content's address to components that load when first visited. Each route
 * resolves its data before the page opens, under keys such as `details` and `parameters` by which
 * it can be read there.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RoleplayChatbotApiService } from '@app/api/roleplay-chatbot/roleplay-chatbot-api.service';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { map } from 'rxjs';
import { PlayDetailsResolver, QuizDetailsResolver } from '../data/content.resolvers';
import { RoleplayLeaveGuard } from './data/roleplay-leave.guard';

const details = QuizDetailsResolver;
/**
 * Resolves to the bare list within the answer, which the conversation page reads as `parameters`.
 * `inject` works here because resolvers run in an injection context.
 */
const parameters = resolveRecord(route =>
  inject(RoleplayChatbotApiService)
    .getUserParametersUsingGET(routeId(route, 'contentId'))
    .pipe(map(answer => answer.roleplayChatbotParameters)),
);

/** The pages of a roleplay, below the address of its content. */
export const roleplayRoutes: Routes = [
  {
    path: 'intro',
    loadComponent: () => import('./pages/roleplay-intro.component').then(m => m.RoleplayIntroComponent),
    resolve: { details },
  },
  {
    path: 'roleplay',
    // Resolves play details, unlike its neighbours, and is the one route with a guard on leaving,
    // as a session may be running then.
    loadComponent: () => import('./pages/roleplay-chatbot.component').then(m => m.RoleplayChatbotComponent),
    resolve: { details: PlayDetailsResolver, parameters },
    canDeactivate: [RoleplayLeaveGuard],
  },
  {
    path: 'review-session/:channelId',
    loadComponent: () =>
      import('./pages/roleplay-review-session.component').then(m => m.RoleplayReviewSessionComponent),
    resolve: { details },
    data: mobileHeader('review_past_session', { allowToBack: true, allowToReset: true }),
  },
];
