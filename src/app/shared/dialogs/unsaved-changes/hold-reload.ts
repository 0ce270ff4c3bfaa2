import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { isOwnerHere } from '@app/core/session/is-owner-here';
import { fromEvent } from 'rxjs';
import { injectOpenPages } from './open-pages';
import type { PageWithForm } from './unsaved-changes.guard';

/** A page that knows what a reload loses. Without this, it is what leaving loses: the changes of its form. */
export interface PageToReload {
  losesByReload(): boolean;
}

/** The browser asks before it reloads or closes a page, as the client does before the page is left. */
export function holdReloads(): void {
  const openPages = injectOpenPages();
  holdReloadsWhile(() => openPages().some(hasSomethingToLose));
}

/** For what goes on whichever page is open. Call it where `inject()` works. */
export function holdReloadsWhile(isSomethingLost: () => boolean): void {
  const router = inject(Router);
  const isHere = isOwnerHere();
  fromEvent(window, 'beforeunload')
    .pipe(takeUntilDestroyed())
    .subscribe(unload => {
      // Nobody can stay on a page of an account that is gone, nor on the one that loads the client anew.
      if (isHere() && !router.url.startsWith('/auth/refresh') && isSomethingLost()) {
        unload.preventDefault();
      }
    });
}

const hasSomethingToLose = (page: Partial<PageToReload & PageWithForm>) =>
  page.losesByReload?.() ?? page.isFormDirty?.();
