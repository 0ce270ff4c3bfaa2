/*
 * Subscribes the user to a stream or ends the subscription, as row actions whose keys hold the
 * stream's id. Both answers pass through the same fallback, so callers receive a whole stream,
 * which replaceStream can put in the place of the old one in a list.
 */
import { Injectable, inject } from '@angular/core';
import { StreamDTO } from '@app/api/model/stream-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { Observable, of, switchMap } from 'rxjs';

/** Follows and leaves streams. Both answer the stream as it is afterwards, and nothing when they fail. */
@Injectable({ providedIn: 'root' })
export class StreamSubscriptionService {
  private readonly api = inject(StreamsApiService);
  private readonly rowActions = inject(RowActionService);

  follow({ id }: StreamDTO): Observable<StreamDTO> {
    return this.rowActions.run({
      once: `follow stream ${id}`,
      request: () => this.orLoaded(id, this.api.subscribeStreamUsingPOST(id)),
    });
  }

  /** Asks first. */
  leave({ id }: StreamDTO): Observable<StreamDTO> {
    return this.rowActions.run({
      once: `leave stream ${id}`,
      confirm: {
        title: 'unsubscribe',
        message: 'unsubscribe_confirmation_message',
        primaryButtonText: 'unsubscribe',
      },
      request: () => this.orLoaded(id, this.api.unsubscribeStreamUsingPOST(id)),
    });
  }

  /**
   * When the answer is null, a second request fetches the stream, and switchMap emits that one
   * instead, so the null doesn't reach the callers.
   */
  private orLoaded(id: number, answer: Observable<StreamDTO | null>): Observable<StreamDTO> {
    return answer.pipe(switchMap(stream => (stream ? of(stream) : this.api.getStreamUsingGET(id))));
  }
}

/**
 * Gives a new array of the same length and order. With streams 7 and 8 and a changed 8, stream 7
 * stays the same object; an id that isn't in the list changes nothing.
 */
export const replaceStream = (streams: readonly StreamDTO[], changed: StreamDTO): StreamDTO[] =>
  streams.map(stream => (stream.id === changed.id ? changed : stream));
