/*
 * Keeps popular streams apart from subscribed ones; the type lets a stream stand in both lists.
 */
import { StreamDTO } from './stream-dto';

export interface SubscribedStreamsDTO {
  popularStreams: StreamDTO[];
  subscribedStreams: StreamDTO[];
}
