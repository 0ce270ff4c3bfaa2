import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';

/** Where the pages about one user lead back to. */
export const USERS_LIST = '/management/users';

/** The user whom the address names. */
export function injectUserId(): Signal<number> {
  return toSignal(inject(ActivatedRoute).params.pipe(map(({ id }) => Number(id))), { requireSync: true });
}
