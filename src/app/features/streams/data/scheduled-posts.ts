import { inject } from '@angular/core';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';

/** The posts that wait for their time, of all streams, the earliest first. Call it where `inject()` works. */
export function loadScheduledPosts() {
  const api = inject(StreamsApiService);
  return new LoadedRecord({ load: () => api.getScheduledStreamPostsUsingGET('TIME', 'ASC') });
}
