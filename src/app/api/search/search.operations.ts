import { GET, paging } from '../core/operation';
import { ChatChannelDTO } from '../model/chat-channel-dto';
import { GlobalSearchResult } from '../model/global-search-result';

export const searchOperations = {
  searchUsingGET: GET<GlobalSearchResult>()(
    '/rest/search',
    (searchString: string) => ({ required: { searchString }, query: { searchString } }),
    paging,
  ),
  searchChannelsUsingGET: GET<ChatChannelDTO[]>()(
    '/rest/search/channels',
    (searchString?: string, channelType?: 'ALL' | 'SINGLE_AND_GROUP' | 'TEAM') => ({
      query: { searchString, channelType },
    }),
    paging,
  ),
};
