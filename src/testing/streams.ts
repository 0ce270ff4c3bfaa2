/*
 * Builds streams, posts and comments for tests, with `fields` spread last so that they beat the
 * defaults. Comment ids must stay single digits, as they become the minute: 3 gives 09:03, but 12
 * would give 09:012.
 */
import { StreamDTO } from '@app/api/model/stream-dto';
import { StreamPostCommentDTO } from '@app/api/model/stream-post-comment-dto';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';

/**
 * One object shared by all that is built here, so changing it in a test changes it everywhere. The
 * cast allows a partial profile.
 */
const bea = { userId: 2, screenName: 'Bea' } as UserProfileDTO;

export const stream = (id: number, fields: Partial<StreamDTO> = {}): StreamDTO => ({
  id,
  title: `Stream ${id}`,
  description: '<p>About</p>',
  author: bea,
  createdAt: '2026-01-05T08:00:00',
  numberOfSubscribers: 3,
  subscribed: true,
  ...fields,
});

/** By Bea, in stream 7, which the user follows. */
export const streamPost = (id: number, fields: Partial<StreamPostDTO> = {}): StreamPostDTO => ({
  id,
  stream: { id: 7, title: 'Stream 7', subscribed: true },
  author: bea,
  title: `Post ${id}`,
  message: '<p>Text</p>',
  mediaAttachments: [],
  timestamp: '2026-01-05T08:00:00',
  likesCount: 0,
  commentsCount: 0,
  commentsDisabled: false,
  ...fields,
});

/** By Bea, on post 42, and the later the higher its id is. */
export const streamComment = (id: number, message: string): StreamPostCommentDTO => ({
  id,
  streamPostId: 42,
  message,
  author: bea,
  createdOn: `2026-01-05T09:0${id}:00`,
  likesInfo: { likesCount: 0 },
});
