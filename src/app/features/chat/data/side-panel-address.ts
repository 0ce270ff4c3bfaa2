import { objectAddress } from '@app/core/util/object-address';

/** A page of the panel beside a conversation. */
export const sidePanelAddress = (channelId: number, page: 'details' | 'medias/files' | 'medias/polls') =>
  `${objectAddress('channel', channelId)}/(side:info/${page})`;
