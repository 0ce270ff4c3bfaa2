import { inject } from '@angular/core';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { resolveOrUnavailable, resolveRecord } from '@app/shared/layout/resolve-record';

export const StreamResolver = resolveRecord(({ params }) =>
  inject(StreamsApiService).getStreamUsingGET(Number(params['id'])),
);

export const StreamPostResolver = resolveOrUnavailable(({ params }) =>
  inject(StreamsApiService).getStreamPostUsingGET(Number(params['streamId']), Number(params['postId'])),
);
