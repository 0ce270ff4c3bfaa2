import { APP_CONSTANTS } from '@app/core/util/constants';
import { Observable, of, switchMap } from 'rxjs';
import { timeOf } from './comments-state';
import { PostComment, readComment } from './post-comment';

/**
 * Loads this page of comments, the newest of which stand first, or one that follows: what others have written
 * meanwhile has pushed the earlier comments on. Once the first of all is known, the newer ones come that are missing.
 * Nothing when all are known.
 */
export function loadMissingComments<Comment extends PostComment>(
  load: (page: number) => Observable<Comment[]>,
  page: number,
  known: readonly PostComment[],
): Observable<Comment[]> {
  const [earliest] = known;
  if (!earliest) {
    return load(page);
  }
  const knownIds = new Set(known.map(comment => readComment(comment).commentId));
  const isMissing = (comment: Comment) => !knownIds.has(readComment(comment).commentId);
  const isEarlier = (comment: Comment) => isMissing(comment) && timeOf(comment) <= timeOf(earliest);

  const search = (start: number, isWanted: (comment: Comment) => boolean): Observable<Comment[]> =>
    load(start).pipe(
      switchMap(comments => {
        if (comments.some(isWanted)) {
          return of(comments);
        }
        return comments.length < APP_CONSTANTS.commentPageSize ? of([]) : search(start + 1, isWanted);
      }),
    );
  return search(page, isEarlier).pipe(
    switchMap(comments => (comments.length ? of(comments) : search(0, isMissing))),
  );
}
