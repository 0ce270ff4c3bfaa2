/*
 * Gathers the requests about news, comments, likes and tags into one plain object whose functions
 * hand their arguments to NewsApiService and return what it returns. newsOperations calls
 * inject(), so it has to run in an injection context. The functions it returns keep the service in
 * a closure and can be called at any later time, also detached from the object.
 */
import { inject } from '@angular/core';
import { NewsCommentDTO } from '@app/api/model/news-comment-dto';
import { NewsMessageDTO } from '@app/api/model/news-message-dto';
import { NewsApiService } from '../../api/news-api.service';

/**
 * The calls that take this pair pass parentId first and messageId second. Taking both by name
 * spares callers that order.
 */
export type CommentIds = Pick<NewsCommentDTO, 'parentId' | 'messageId'>;
export type CommentText = Pick<NewsCommentDTO, 'message'>;

export function newsOperations() {
  const news = inject(NewsApiService);
  return {
    initNewsView: (tag?: string) => news.named.listNewsForUserWithWebclientDataUsingGET({ tag }),
    listAllNews: (tag?: string) => news.named.listNewsForUserUsingGET({ tag }),
    // The status is fixed, so a caller chooses just the page and its size.
    listScheduledNews: (page?: number, pageSize?: number) =>
      news.named.listManagedNewsUsingGET({ newsStatus: 'SCHEDULED', page, pageSize }),
    getNews: (messageId: number) => news.getDetailsUsingGET(messageId),
    getTags: (prefix: string) => news.proposeTagsUsingGET(prefix),

    createNews: (post: NewsMessageDTO) => news.createNewsUsingPOST(post),
    editNews: (messageId: number, post: NewsMessageDTO) => news.updateNewsUsingPOST(messageId, post),
    deleteNews: (messageId: number) => news.deleteNewsUsingPOST(messageId),
    publishNews: (messageId: number) => news.publishScheduledNewsUsingPOST(messageId),
    pinNews: (messageId: number) => news.pinNewsUsingPOST(messageId),
    unpinNews: (messageId: number) => news.unpinNewsUsingPOST(messageId),

    markAsRead: (messageId: number) => news.markAsReadUsingPOST(messageId),
    getNewsRead: (messageId: number, page?: number) => news.named.getReadsUsingGET1({ messageId, page }),
    likeNews: (messageId: number) => news.addNewsLikeUsingPOST(messageId),
    unlikeNews: (messageId: number) => news.removeNewsLikeUsingPOST(messageId),
    getNewsLikes: (messageId: number, page?: number) => news.getNewsLikesUsingGET(messageId, page),

    getNewsComments: (messageId: number, page?: number, pageSize?: number) =>
      news.listCommentsUsingGET(messageId, page, pageSize),
    // The comment goes on as the object it is, with whatever further properties it carries at run
    // time.
    addNewsComment: (messageId: number, comment: CommentText) =>
      news.createCommentUsingPOST(messageId, comment),
    // The body is built anew from `message` alone, so a caller may pass a whole comment: the ids
    // go in as arguments, and its other properties are dropped.
    editNewsComment: ({ parentId, messageId, message }: CommentIds & CommentText) =>
      news.updateCommentUsingPOST(parentId, messageId, { message }),
    deleteNewsComment: ({ parentId, messageId }: CommentIds) =>
      news.deleteCommentUsingPOST(parentId, messageId),
    likeNewsComment: ({ parentId, messageId }: CommentIds) =>
      news.addNewsCommentLikeUsingPOST(parentId, messageId),
    unlikeNewsComment: ({ parentId, messageId }: CommentIds) =>
      news.removeNewsCommentLikeUsingPOST(parentId, messageId),
    getNewsCommentLikes: ({ parentId, messageId }: CommentIds, page?: number) =>
      news.getNewsCommentLikesUsingGET(parentId, messageId, page),
  };
}
