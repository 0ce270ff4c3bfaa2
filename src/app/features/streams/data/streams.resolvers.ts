import { inject } from '@angular/core';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { resolveOrUnavailable, resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';

export const StreamResolver = resolveRecord(route =>
  inject(StreamsApiService).getStreamUsingGET(routeId(route)),
);

export const StreamPostResolver = resolveOrUnavailable(route =>
  inject(StreamsApiService).getStreamPostUsingGET(routeId(route, 'streamId'), routeId(route, 'postId')),
);
