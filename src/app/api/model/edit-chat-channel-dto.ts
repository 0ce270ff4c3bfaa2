import { MediaDTO } from './media-dto';

export interface EditChatChannelDTO {
  title?: string;
  logoDTO?: MediaDTO;
  /** Only for a team chat. */
  teamIds?: number[];
}
