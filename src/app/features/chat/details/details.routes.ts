import { inject } from '@angular/core';
import { Route } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { ChatSidePanelComponent } from './pages/chat-side-panel.component';

const ChatChannelProfileResolver = resolveRecord(route =>
  inject(ChatApiService).channelProfileUsingGET(routeId(route, 'channelId')),
);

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
