/*
 * Describes the panel beside a conversation, shown in the router outlet `side`: the channel's
 * details, and its files and polls under `medias`. Only the details wait for the channel's
 * profile, which the resolver fetches by the `channelId` of the route. The code of the child pages
 * is loaded when they are opened.
 */
import { inject } from '@angular/core';
import { RedirectCommand, Route, Router } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { catchError, of, throwError } from 'rxjs';
import { isNoneOfOurs } from '../state';
import { ChatSidePanelComponent } from './pages/chat-side-panel.component';

/** A channel that isn't the user's counts as none open, as it does without the panel. */
const ChatChannelProfileResolver = resolveRecord(route => {
  // Made before the request, because `inject` no longer works when the error arrives. With
  // `replaceUrl` the redirect adds no entry to the browser's history.
  const noneOpen = new RedirectCommand(inject(Router).parseUrl('/messages'), { replaceUrl: true });
  // Only an error that `isNoneOfOurs` accepts becomes the redirect. Any other is thrown on, so
  // that a failing server isn't taken for a missing channel.
  return inject(ChatApiService)
    .channelProfileUsingGET(routeId(route, 'channelId'))
    .pipe(catchError((error: unknown) => (isNoneOfOurs(error) ? of(noneOpen) : throwError(() => error))));
});

/** The panel beside a conversation. */
export const sidePanelRoute: Route = {
  path: 'info',
  outlet: 'side',
  component: ChatSidePanelComponent,
  children: [
    {
      path: 'details',
      data: mobileHeader('chat_details'),
      resolve: { channelProfile: ChatChannelProfileResolver },
      loadComponent: () =>
        import('./pages/chat-side-details.component').then(m => m.ChatSideDetailsComponent),
    },
    {
      path: 'medias',
      loadComponent: () => import('./pages/chat-side-medias.component').then(m => m.ChatSideMediasComponent),
      children: [
        {
          path: 'files',
          data: mobileHeader('files'),
          loadComponent: () =>
            import('./pages/chat-side-files.component').then(m => m.ChatSideFilesComponent),
        },
        {
          path: 'polls',
          data: mobileHeader('chat_side_files_and_polls'),
          loadComponent: () =>
            import('../polls/pages/chat-side-polls.component').then(m => m.ChatSidePollsComponent),
        },
      ],
    },
  ],
};
