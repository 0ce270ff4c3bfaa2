import { GET } from '../core/operation';

export const videoChatOperations = {
  /** The meeting's address, when it is asked for as "text/plain". */
  joinChatMeetingUsingGET: GET<string>()('/rest/video-chat/chat/join/{channelId}', (channelId: number) => ({
    path: { channelId },
  })),
};
