import { MediaDTO } from './media-dto';
import { StreamCategoryDTO } from './stream-category-dto';
import { UserProfileDTO } from './user-profile-dto';

export interface StreamDTO {
  id: number;
  title: string;
  /** HTML. */
  description: string;
  logo?: MediaDTO;
  coverImage?: MediaDTO;
  categories?: StreamCategoryDTO[];
  author: UserProfileDTO;
  createdAt: string;
  numberOfSubscribers: number;
  /** The signed-in user follows it. */
  subscribed: boolean;
  /** How many posts are planned. */
  scheduledStreamPosts?: number;
}
