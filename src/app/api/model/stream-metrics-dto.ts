/*
 * Gathers one stream's counts of subscribers, posts, likes and comments beside its title and
 * picture.
 */
import { MediaDTO } from './media-dto';

export interface StreamMetricsDTO {
  streamId: number;
  streamTitle: string;
  /** Names the picture. */
  title: string;
  logo?: MediaDTO;
  numberOfSubscribers: number;
  numberOfPosts: number;
  numberOfLikes: number;
  numberOfComments: number;
}
