import { DELETE, GET, POST, paging } from '../core/operation';
import { StreamDTO } from '../model/stream-dto';
import { StreamPostCommentDTO } from '../model/stream-post-comment-dto';
import { StreamPostDTO } from '../model/stream-post-dto';
import { SubscribedStreamsDTO } from '../model/subscribed-streams-dto';
import { UserProfileDTO } from '../model/user-profile-dto';

type PostLikes = Pick<StreamPostDTO, 'likesCount' | 'userLikeTimestamp'>;
type CommentLikes = Pick<StreamPostCommentDTO, 'id' | 'likesInfo'>;

const stream = (streamId: number) => ({ path: { streamId } });
const streamBody = (
  streamDTO: Pick<StreamDTO, 'title' | 'description' | 'logo' | 'coverImage' | 'categories'>,
) => ({ body: { streamDTO } });
const post = (streamPostId: number) => ({ path: { streamPostId } });
const postBody = (
  streamPostDTO: Pick<
    StreamPostDTO,
    'title' | 'message' | 'commentsDisabled' | 'logo' | 'mediaAttachments' | 'scheduleTime'
  >,
) => ({ body: { streamPostDTO } });
const comment = (streamPostCommentId: number) => ({ path: { streamPostCommentId } });
const commentBody = (streamPostCommentDTO: Pick<StreamPostCommentDTO, 'message'>) => ({
  body: { streamPostCommentDTO },
});

export const streamsOperations = {
  getStreamsUsingGET: GET<StreamDTO[]>()(
    '/rest/streams',
    (
      title?: string,
      creator?: string,
      category?: string,
      order?: 'ASC' | 'DESC',
      sortField?: string,
      filterStreams?: 'NONE' | 'SUBSCRIBED_STREAMS',
      onlyOwnStream?: boolean,
    ) => ({ query: { title, creator, category, order, sortField, filterStreams, onlyOwnStream } }),
    paging,
  ),
  createStreamUsingPOST: POST()('/rest/streams', streamBody),
  getStreamUsingGET: GET<StreamDTO>()('/rest/streams/{streamId}', stream),
  updateStreamUsingPOST: POST()('/rest/streams/{streamId}', stream, streamBody),
  deleteStreamUsingDELETE: DELETE()('/rest/streams/{streamId}', stream),
  subscribeStreamUsingPOST: POST<StreamDTO | null>()('/rest/streams/{streamId}/subscribe', stream),
  unsubscribeStreamUsingPOST: POST<StreamDTO | null>()('/rest/streams/{streamId}/unsubscribe', stream),
  getSubscribedStreamsUsingGET: GET<SubscribedStreamsDTO>()('/rest/streams/subscribed', paging),
  /** The posts of all streams that the signed-in user follows. */
  getSubscribedStreamPostsUsingGET: GET<StreamPostDTO[]>()('/rest/streams/my-activity', paging),
  getScheduledStreamPostsUsingGET: GET<StreamPostDTO[]>()(
    '/rest/streams/posts/scheduled',
    (sortField?: 'TIME', order?: 'ASC' | 'DESC') => ({ query: { sortField, order } }),
    paging,
  ),

  getStreamPostsUsingGET: GET<StreamPostDTO[]>()('/rest/streams/{streamId}/posts', stream, paging),
  createStreamPostUsingPOST: POST()('/rest/streams/{streamId}/posts', stream, postBody),
  getStreamPostUsingGET: GET<StreamPostDTO>()('/rest/streams/{streamId}/posts/{streamPostId}', stream, post),
  updateStreamPostUsingPOST: POST()('/rest/streams/{streamId}/posts/{streamPostId}', stream, post, postBody),
  deleteStreamPostUsingDELETE: DELETE()('/rest/streams/{streamId}/posts/{streamPostId}', stream, post),
  likeStreamPostUsingPOST: POST<PostLikes>()(
    '/rest/streams/{streamId}/posts/{streamPostId}/like',
    stream,
    post,
  ),
  unlikeStreamPostUsingPOST: POST<PostLikes>()(
    '/rest/streams/{streamId}/posts/{streamPostId}/unlike',
    stream,
    post,
  ),
  getStreamPostLikesUsersUsingGET: GET<{ user: UserProfileDTO }[]>()(
    '/rest/streams/{streamId}/posts/{streamPostId}/likes',
    stream,
    post,
    paging,
  ),

  getStreamPostCommentsUsingGET: GET<StreamPostCommentDTO[]>()(
    '/rest/streams/{streamId}/posts/{streamPostId}/comments',
    stream,
    post,
    paging,
  ),
  createStreamPostCommentUsingPOST: POST<StreamPostCommentDTO>()(
    '/rest/streams/{streamId}/posts/{streamPostId}/comments',
    stream,
    post,
    commentBody,
  ),
  updateStreamPostCommentUsingPOST: POST<StreamPostCommentDTO>()(
    '/rest/streams/{streamId}/posts/{streamPostId}/comments/{streamPostCommentId}',
    stream,
    post,
    comment,
    commentBody,
  ),
  deleteStreamPostCommentUsingDELETE: DELETE()(
    '/rest/streams/{streamId}/posts/{streamPostId}/comments/{streamPostCommentId}',
    stream,
    post,
    comment,
  ),
  likeStreamPostCommentUsingPOST: POST<CommentLikes>()(
    '/rest/streams/{streamId}/posts/{streamPostId}/comments/{streamPostCommentId}/like',
    stream,
    post,
    comment,
  ),
  unlikeStreamPostCommentUsingPOST: POST<CommentLikes>()(
    '/rest/streams/{streamId}/posts/{streamPostId}/comments/{streamPostCommentId}/unlike',
    stream,
    post,
    comment,
  ),
  getStreamPostCommentsLikesUsersUsingGET: GET<{ user: UserProfileDTO }[]>()(
    '/rest/streams/{streamId}/posts/{streamPostId}/comments/{streamPostCommentId}/likes',
    stream,
    post,
    comment,
    paging,
  ),
};
