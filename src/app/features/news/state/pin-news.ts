/*
 * Sends a request to pin or unpin a post, copies the pin state the server answers with into the
 * store, and turns the outcome into a notice. Nothing is sent to the store until the caller
 * subscribes. A failed request becomes an error notice, not an error of the stream, so subscribers
 * get a value either way.
 */
import { NewsApiService } from '@app/api/news/news-api.service';
import { NewsDTO } from '@app/api/model/news-dto';
import { Store } from '@ngrx/store';
import { Observable, catchError, map, of, tap } from 'rxjs';
import { TextKey } from '@app/core/language/text-key';
import * as NewsActions from './news.actions';

/** How a pin request ended, as a notice shows it. */
export interface PinResultNotice {
  /** A translation key. */
  message: TextKey;
  type: 'success' | 'error';
}

interface Messages {
  success: TextKey;
  error: TextKey;
}

/** Pins a post to the top of the feed, until `pinningEnd` if there is one. */
export function pinNews(
  newsService: NewsApiService,
  store: Store,
  messageId: number,
  isEnterpriseNews: boolean,
  messages: Messages,
  pinningEnd?: Date,
): Observable<PinResultNotice> {
  // Without an end date the body is undefined, not an object with an empty field.
  const body = pinningEnd && { pinningEnd };
  return newsService.pinNewsUsingPOST(messageId, body).pipe(
    tap(answer => updatePin(store, answer, isEnterpriseNews, answer.messageId)),
    toNotice(messages),
  );
}

export function unpinNews(
  newsService: NewsApiService,
  store: Store,
  messageId: number,
  isEnterpriseNews: boolean,
  messages: Messages,
): Observable<PinResultNotice> {
  // No post id is handed on as the pinned one, so the enterprise action carries
  // `pinnedEnterpriseNewsId` as undefined.
  return newsService.unpinNewsUsingPOST(messageId).pipe(
    tap(answer => updatePin(store, answer, isEnterpriseNews)),
    toNotice(messages),
  );
}

function updatePin(
  store: Store,
  { messageId, pinned, pinnedDate }: NewsDTO,
  isEnterpriseNews: boolean,
  pinnedEnterpriseNewsId?: number,
): void {
  const pin = { messageId, pinned, pinnedDate };
  store.dispatch(
    isEnterpriseNews
      ? NewsActions.updateEnterpriseNewsPinStatus({ ...pin, pinnedEnterpriseNewsId })
      : NewsActions.updateNewsPinStatus(pin),
  );
}

/**
 * Runs after the store update, so an exception thrown while dispatching also ends as the error
 * notice.
 */
const toNotice =
  ({ success, error }: Messages) =>
  (answer$: Observable<NewsDTO>) =>
    answer$.pipe(
      map((): PinResultNotice => ({ message: success, type: 'success' })),
      catchError(() => of<PinResultNotice>({ message: error, type: 'error' })),
    );
