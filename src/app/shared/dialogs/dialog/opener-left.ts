import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NEVER, Observable, endWith } from 'rxjs';

/** For the `until` of a dialog whose answer means nothing without what opened it. Call it where `inject()` works. */
export const openerLeft = (): Observable<unknown> => NEVER.pipe(takeUntilDestroyed(), endWith(undefined));
