import { LotListPublicDTO } from './lot-list-public-dto';
import { ResponseItem } from './response-lot-list-dto';
import { UserProfileDTO } from './user-profile-dto';

/** The next level to play. */
export interface PlayableLot {
  lot: LotListPublicDTO & {
    /** Where a roleplay chatbot's conversation takes place. */
    rolePlayChatChannelId?: number;
  };
  opponentResponseLot: { responseLotId: number; responseItemList: ResponseItem[] };
  opponent?: UserProfileDTO;
}
