type Id = number | string;

/** Where things live in the client, for links and `router.navigate`. All that leads to a thing asks here. */
export const addressOf = {
  newsPost: (postId: Id) => ['/home', postId],
  streamPost: (streamId: Id, postId: Id) => [
    '/streams/subscribed/category/parent/details',
    streamId,
    'posts',
    postId,
  ],
  /** A content opens in one of its modules; what stands in none is open to nobody. */
  content: (moduleId: Id | null | undefined, contentId: Id) =>
    moduleId ? ['/learn', moduleId, 'content', contentId] : ['/error/unavailable'],
  channel: (channelId: Id) => ['/messages', channelId],
  profile: (userId: Id) => ['/profile', userId],
};
