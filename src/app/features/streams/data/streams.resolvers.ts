/*
 * Fetches the streams, posts and categories that routes need, by the ids in their addresses. The
 * API services are injected inside the callbacks, so these have to run in an injection context.
 */
import { inject } from '@angular/core';
import { StreamCategoriesApiService } from '@app/api/stream-categories/stream-categories-api.service';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { resolveOrUnavailable, resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';

export const StreamResolver = resolveRecord(route =>
  inject(StreamsApiService).getStreamUsingGET(routeId(route)),
);

/**
 * A post is found by two ids, so both parameters are named. The spec of the posts expects a post
 * that answers 404 to end at the page for unavailable things.
 */
export const StreamPostResolver = resolveOrUnavailable(route =>
  inject(StreamsApiService).getStreamPostUsingGET(routeId(route, 'streamId'), routeId(route, 'postId')),
);

export const StreamCategoryResolver = resolveRecord(route =>
  inject(StreamCategoriesApiService).getStreamCategoryUsingGET(routeId(route)),
);

export const StreamCategoryHierarchyResolver = resolveRecord(() =>
  inject(StreamCategoriesApiService).getStreamCategoriesHierarchyUsingGET(),
);
