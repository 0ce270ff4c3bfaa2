/*
 * Gathers the chat operations of the older layer as plain functions over the chat and search
 * services. Each one mainly rearranges its arguments into the order or the record that the service
 * expects, and hands back the service's promise. No state is kept between calls.
 */
import { inject } from '@angular/core';
import { EditChatChannelDTO } from '@app/api/model/edit-chat-channel-dto';
import { MediaDTO } from '@app/api/model/media-dto';
import { PollDTO } from '@app/api/model/poll-dto';
import { SearchApiService } from '@app/api/search/search-api.service';
import { firstValueFrom } from 'rxjs';
import { ChatApiService } from '@app/core/rest/chat-api.service';
import { Upload, underItsName } from '@app/core/rest/game-rest';

export type HistoryDirection = 'both' | 'previous' | 'after';

/**
 * Has to run in an injection context because of the two inject calls; Rest calls it while it is
 * being constructed. The returned functions close over the services and don't use this, so they
 * can be copied freely.
 */
export function chatOperations() {
  const chat = inject(ChatApiService);
  const search = inject(SearchApiService);
  return {
    // The arguments change places: listChannels(0, 'TEAM') asks for channelType=TEAM&page=0.
    listChannels: (page?: number, channelType?: string) => chat.listChannels2UsingGET(channelType, page),
    // The search service returns an observable, which sends nothing until it is subscribed to.
    // firstValueFrom does that and makes it a promise like the others.
    searchChannels: (text?: string, page?: number) =>
      firstValueFrom(search.named.searchChannelsUsingGET({ searchString: text, page })),
    getChannel: (channelId: number) => chat.getChannelUsingGET(channelId),
    channelDetails: (channelId: number) => chat.channelProfileUsingGET(channelId),

    createChannel: (title: string, users: number[], logoDTO?: MediaDTO) =>
      chat.createNewChannelUsingPOST({ title, users, logoDTO }),
    // Uses the same request as createChannel, but fills teams instead of users.
    createTeamChannel: (title: string, teams: number[], logoDTO?: MediaDTO) =>
      chat.createNewChannelUsingPOST({ title, teams, logoDTO }),
    editChannel: (channelId: number, changes: EditChatChannelDTO) =>
      chat.editChannelUsingPOST(channelId, changes),
    // Sends the logo alone, so the title and other fields aren't part of the change.
    updateChannelLogo: (channelId: number, logoDTO: MediaDTO) =>
      chat.editChannelUsingPOST(channelId, { logoDTO }),
    leaveChannel: (channelId: number) => chat.channelLeaveUsingPOST(channelId),
    deleteChannel: (channelId: number) => chat.deleteChannelUsingPOST(channelId),
    muteChannel: (channelId: number) => chat.muteChannelUsingPOST(channelId),
    unmuteChannel: (channelId: number) => chat.unmuteChannelUsingPOST(channelId),
    promoteToAdminChannel: (channelId: number, userId: number) =>
      chat.addChannelAdminsUsingPOST(channelId, { administrators: [userId] }),
    // The server takes a list, so the one user is wrapped: removing user 8 sends members: [8].
    removeMemberFromChat: (channelId: number, userId: number) =>
      chat.removeParticipantsUsingPOST(channelId, { members: [userId] }),

    history: (channelId: number, page?: number, pageSize?: number) =>
      chat.channelHistoryUsingGET(channelId, page, pageSize),
    channelDetailsWithHistory: (channelId: number, page?: number, pageSize?: number) =>
      chat.detailsWithHistoryUsingGET(channelId, page, pageSize),
    // The direction selects which side of the given message is wanted, or both.
    historyOfMessage: (channelId: number, messageId: number, direction: HistoryDirection) =>
      chat.messageContextUsingGET(channelId, messageId, direction),

    uploadChannelMedia: (channelId: number, file: Upload) =>
      chat.uploadMediaToChannelUsingPOST(channelId, underItsName(file)),
    listMedias: (channelId: number, page?: number) =>
      chat.named.listMediaOnChannelUsingGET({ channelId, page }),
    listApps: (channelId: number, page?: number, pageSize?: number) =>
      chat.listAppsOnChannelUsingGET(channelId, page, pageSize),
    createEmbeddedApp: (channelId: number, poll: PollDTO) =>
      chat.createEmbeddedGameFromChannelUsingPOST(channelId, poll),
  };
}
