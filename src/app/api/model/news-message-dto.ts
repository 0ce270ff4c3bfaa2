import { MediaDTO } from './media-dto';
import { MessageType } from './message-dto';

/** A post as its author sends it. */
export interface NewsMessageDTO {
  messageType: MessageType;
  iconDTO?: MediaDTO;
  title: string;
  /** HTML. */
  message: string;
  tags: string[];
  attachedMediaDTO: MediaDTO[];
  commentsDisabled: boolean;
  markAsReadEnabled: boolean;
  enterpriseIds?: number[];
  teamIds?: number[];
  /** Absent when the post goes out at once. */
  scheduleTimestamp?: string;
}
