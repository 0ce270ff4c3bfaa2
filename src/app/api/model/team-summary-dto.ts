import { MediaDTO } from './media-dto';

/** A team as audiences and team chats name it. */
export interface TeamSummaryDTO {
  id: number;
  name: string;
  logo?: MediaDTO;
}
