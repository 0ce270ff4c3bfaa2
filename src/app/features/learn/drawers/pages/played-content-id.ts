import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';

/** The id of the content that plays beside a drawer. */
export function playedContentId(): Signal<number> {
  const route = inject(ActivatedRoute);
  const { params } = route.parent ?? route;
  return toSignal(params.pipe(map(({ contentId }) => Number(contentId))), { requireSync: true });
}
