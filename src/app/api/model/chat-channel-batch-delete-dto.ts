/**
 * Names the chat channels that one batch request deletes, by id.
 */
export interface ChatChannelBatchDeleteDTO {
  channelIds: number[];
}
