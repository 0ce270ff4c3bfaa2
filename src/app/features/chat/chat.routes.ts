/*
 * Maps the chat's addresses to the channel list with a conversation inside it, and to the poll
 * reports. The state is provided on the outermost route, so the guard, the conversations and the
 * reports share it. An id must be all digits: `12` opens a conversation, while `abc` falls through
 * to the last route and ends at the list.
 */
import { Route, Routes, UrlSegment } from '@angular/router';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { ChatMessagesContainerComponent } from './conversation/pages/chat-messages-container.component';
import { ChatChannelsGuard } from './chat-channels.guard';
import { sidePanelRoute } from './details/details.routes';
import { ChatContainerComponent } from './chat-container.component';
import { provideChatState } from './state';

export const chatRoutes: Routes = [
  {
    path: '',
    providers: [provideChatState()],
    children: [
      {
        path: '',
        component: ChatContainerComponent,
        canActivate: [ChatChannelsGuard],
        data: mobileHeader('chat', { allowToSearch: true, allowToSeeNotifications: true }),
        children: [
          {
            path: ':channelId',
            canMatch: [(_: Route, [id]: UrlSegment[]) => /^\d+$/.test(id?.path ?? '')],
            component: ChatMessagesContainerComponent,
            children: [sidePanelRoute],
          },
        ],
      },
      {
        path: 'poll/:id',
        // Beside the guarded route, not below it, so a report opens without waiting for the
        // channels.
        loadChildren: () => import('./polls/polls.routes').then(m => m.POLL_REPORT_ROUTES),
      },
      // No channel has such an address.
      { path: ':channelId', pathMatch: 'full', redirectTo: '' },
    ],
  },
];
