import { MediaDTO } from './media-dto';

/** A chat with users, the signed-in one among them, or with whole teams. */
export interface NewChatChannelDTO {
  title?: string;
  logoDTO?: MediaDTO;
  users?: number[];
  teams?: number[];
}
