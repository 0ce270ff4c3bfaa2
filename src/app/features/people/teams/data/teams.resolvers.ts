import { inject } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { TeamHierarchyService } from '../../team-tree/team-hierarchy.service';

export const TeamHierarchyResolver = resolveRecord(() => inject(TeamHierarchyService).load());

export const TeamChatDetailsResolver = resolveRecord(({ params }) =>
  inject(ChatApiService).channelProfileUsingGET(parseInt(params['channelId'], 10)),
);
