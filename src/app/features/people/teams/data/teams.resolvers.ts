/*
 * Resolvers that load data for routes: the hierarchy of teams, and the profile of the chat channel
 * whose id the route carries as channelId.
 */
import { inject } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { TeamHierarchyService } from '../../team-tree/team-hierarchy.service';

export const TeamHierarchyResolver = resolveRecord(() => inject(TeamHierarchyService).load());

export const TeamChatDetailsResolver = resolveRecord(route =>
  inject(ChatApiService).channelProfileUsingGET(routeId(route, 'channelId')),
);
