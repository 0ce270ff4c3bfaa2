import { Directive, input } from '@angular/core';

/**
 * What an earlier request has brought, while the latest is on its way or has failed: it stays in sight, but
 * can't be taken for the answer. It steps back when that takes long.
 *
 *     @if (list.hasFailed()) {
 *       <trelva-loading-failed isAboveContent (retry)="list.loadMore()" />
 *     }
 *     <ul [trelvaOutdated]="list.hasFailed()">…</ul>
 */
@Directive({
  selector: '[trelvaOutdated]',
  host: { '[class.outdated]': 'isOutdated()', '[attr.inert]': "isOutdated() ? '' : null" },
})
export class OutdatedDirective {
  readonly isOutdated = input.required<boolean>({ alias: 'trelvaOutdated' });
}
