/*
 * Describes the requests for chat channels, their members, messages and media, and the polls
 * embedded in them. Most entries are put together from the small functions at the top, each of
 * which places one argument, followed where needed by paging or a body of their own. Entries made
 * with GET_FILE fetch a file, while the other media requests are typed to answer with a MediaDTO
 * record.
 */
import { GET, GET_FILE, POST, paging } from '../core/operation';
import { ChannelMessageDTO } from '../model/channel-message-dto';
import { ChatChannelBatchDeleteDTO } from '../model/chat-channel-batch-delete-dto';
import { ChatChannelDTO } from '../model/chat-channel-dto';
import { ChatChannelProfileDTO } from '../model/chat-channel-profile-dto';
import { ChatPoll } from '../model/chat-poll';
import { EditChatChannelDTO } from '../model/edit-chat-channel-dto';
import { MediaDTO } from '../model/media-dto';
import { NewChatChannelDTO } from '../model/new-chat-channel-dto';
import { PollDTO } from '../model/poll-dto';
import { PollResponseDTO } from '../model/poll-response-dto';

/**
 * The key has to match the placeholder in the path: `channel(7)` gives { channelId: 7 } for
 * "/rest/chat/channel/{channelId}/leave", which makes "/rest/chat/channel/7/leave".
 */
const channel = (channelId: number) => ({ path: { channelId } });
/**
 * Used together with `channel`, as a message is addressed within its channel: 7 and 42 lead to
 * "/rest/chat/channel/7/message/42/delete".
 */
const message = (messageId: number) => ({ path: { messageId } });
/**
 * Stands before `channel` in one entry and after it in others. Both ids are plain numbers, so the
 * compiler doesn't notice when a caller swaps them.
 */
const app = (appId: number) => ({ path: { appId } });
/**
 * The one path argument here that is a string, so mixing it up with a channel or app id fails to
 * compile.
 */
const media = (mediaUUID: string) => ({ path: { mediaUUID } });
/**
 * The list travels inside a record, { members: [3, 5] }, and not as a bare array. Both ways of
 * adding members and the one for removing them share it.
 */
const members = (chatMemberList: { members: number[] }) => ({ body: { chatMemberList } });
/**
 * The same for adding and removing admins, but with the key `administrators`; a record made for
 * `members` doesn't fit here.
 */
const administrators = (administratorList: { administrators: number[] }) => ({ body: { administratorList } });

/**
 * The order of the functions in an entry is the order of its arguments, whatever the path looks
 * like. `getGameFromChannelUsingGET` takes the channel first although its path begins with the
 * app, and `getMediaFromEmbeddedAppUsingGET` takes the app first. In `listManagedChannelsUsingGET`
 * the sort field comes after the paging for the same reason, so moving a function breaks callers
 * that pass a plain list. The upload names `file` under `required` as well as under `form`; both
 * stand for the same argument, and `namesOf` finds one name for it.
 */
export const chatOperations = {
  addChannelAdminsUsingPOST: POST<ChatChannelProfileDTO>()(
    '/rest/chat/channel/{channelId}/add_admins',
    channel,
    administrators,
  ),
  addParticipants2UsingPOST: POST<ChatChannelProfileDTO>()(
    '/rest/chat/channel/{channelId}/members/add',
    channel,
    members,
  ),
  addParticipantsUsingPOST: POST<ChatChannelProfileDTO>()(
    '/rest/chat/channel/{channelId}/add_members',
    channel,
    members,
  ),
  batchDeleteChannelsUsingPOST: POST()(
    '/rest/chat/channel/batch/delete',
    (chatChannelBatchDeleteDTO: ChatChannelBatchDeleteDTO) => ({ body: { chatChannelBatchDeleteDTO } }),
  ),
  channelHistoryUsingGET: GET<ChannelMessageDTO[]>()(
    '/rest/chat/channel/{channelId}/history',
    channel,
    paging,
  ),
  channelLeaveUsingPOST: POST()('/rest/chat/channel/{channelId}/leave', channel),
  channelProfileUsingGET: GET<ChatChannelProfileDTO>()('/rest/chat/channel/{channelId}/details', channel),
  createEmbeddedGameFromChannelUsingPOST: POST<ChatPoll>()(
    '/rest/apps/embedded/create/{channelId}/channel',
    channel,
    (pollDTO: PollDTO) => ({ body: { pollDTO } }),
  ),
  createNewChannelUsingPOST: POST<ChatChannelDTO>()(
    '/rest/chat/channel/create',
    (newChatChannelDTO: NewChatChannelDTO) => ({ body: { newChatChannelDTO } }),
  ),
  deleteChannelUsingPOST: POST()('/rest/chat/channel/{channelId}/delete', channel),
  deleteMessageUsingPOST: POST()(
    '/rest/chat/channel/{channelId}/message/{messageId}/delete',
    channel,
    message,
  ),
  detailsWithHistoryUsingGET: GET<{ details: ChatChannelProfileDTO; history: ChannelMessageDTO[] }>()(
    '/rest/chat/channel/{channelId}/details_with_history',
    channel,
    paging,
  ),
  editChannelUsingPOST: POST<ChatChannelDTO>()(
    '/rest/chat/channel/{channelId}/edit',
    channel,
    (editChatChannelDTO: EditChatChannelDTO) => ({ body: { editChatChannelDTO } }),
  ),
  generatePollReportUsingGET: GET_FILE('/rest/apps/embedded/{pollId}/report', (pollId: number) => ({
    path: { pollId },
  })),
  getChannelMessageAudioUsingGET: GET<MediaDTO>()(
    '/rest/chat/channel/{channelId}/message/{messageId}/audio',
    channel,
    message,
  ),
  getChannelUsingGET: GET<ChatChannelDTO>()('/rest/chat/channel/{channelId}/get', channel),
  getGameFromChannelUsingGET: GET<ChatPoll>()(
    '/rest/apps/embedded/{appId}/details/{channelId}/channel',
    channel,
    app,
  ),
  getMediaFromChannelUsingGET: GET_FILE(
    '/rest/chat/channel/{channelId}/mediaUUID/{mediaUUID}',
    channel,
    media,
  ),
  getMediaFromEmbeddedAppUsingGET: GET<MediaDTO>()(
    '/rest/apps/embedded/{appId}/channel/{channelId}/mediaUUID/{mediaUUID}',
    app,
    channel,
    media,
  ),
  getThumbnailFromChannelUsingGET: GET<MediaDTO>()(
    '/rest/chat/channel/{channelId}/media/thumbnail/{mediaUUID}',
    channel,
    media,
  ),
  listAppsOnChannelUsingGET: GET<ChatPoll[]>()('/rest/chat/channel/{channelId}/apps/list', channel, paging),
  listChannels2UsingGET: GET<ChatChannelDTO[]>()(
    '/rest/chat/channels2',
    (channelType?: string) => ({ query: { channelType } }),
    paging,
  ),
  listChannelsUsingGET: GET<ChatChannelDTO[]>()('/rest/chat/channels', paging),
  listManagedChannelsUsingGET: GET<ChatChannelDTO[]>()(
    '/rest/chat/channels/managed/list',
    (type?: string, filter?: string, userRole?: string, order?: string) => ({
      query: { type, filter, userRole, order },
    }),
    paging,
    (sortField?: string) => ({ query: { sortField } }),
  ),
  listMediaOnChannelUsingGET: GET<MediaDTO[]>()(
    '/rest/chat/channel/{channelId}/media/list',
    channel,
    (type?: string) => ({ query: { type } }),
    paging,
  ),
  /** The messages around one; the earlier ones newest first. */
  messageContextUsingGET: GET<ChannelMessageDTO[]>()(
    '/rest/chat/channel/{channelId}/history/{messageId}',
    channel,
    message,
    (direction?: 'both' | 'previous' | 'after') => ({ query: { direction } }),
    paging,
  ),
  muteChannelUsingPOST: POST()('/rest/chat/channel/{channelId}/mute', channel),
  removeChannelAdminsUsingPOST: POST<ChatChannelProfileDTO>()(
    '/rest/chat/channel/{channelId}/remove_admins',
    channel,
    administrators,
  ),
  removeParticipantsUsingPOST: POST<ChatChannelProfileDTO>()(
    '/rest/chat/channel/{channelId}/members/remove',
    channel,
    members,
  ),
  respondEmbeddedGameFromChannelUsingPOST: POST()(
    '/rest/apps/embedded/{appId}/respond/{channelId}/channel',
    channel,
    app,
    (pollResponseDTO: PollResponseDTO) => ({ body: { pollResponseDTO } }),
  ),
  unmuteChannelUsingPOST: POST()('/rest/chat/channel/{channelId}/unmute', channel),
  uploadMediaToChannelUsingPOST: POST<MediaDTO>()(
    '/rest/chat/channel/{channelId}/media/upload',
    channel,
    (file: Blob) => ({ required: { file }, form: { file } }),
  ),
};
