import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, ChildrenOutletContexts, Router } from '@angular/router';
import { isOwnerHere } from '@app/core/session/is-owner-here';
import { fromEvent } from 'rxjs';
import type { PageWithForm } from './unsaved-changes.guard';

/** A page that knows what a reload loses. Without this, it is what leaving loses: the changes of its form. */
export interface PageToReload {
  losesByReload(): boolean;
}

/** The browser asks before it reloads or closes a page, as the client does before the page is left. */
export function holdReloads(): void {
  const contexts = inject(ChildrenOutletContexts);
  const router = inject(Router);
  const isHere = isOwnerHere();
  fromEvent(window, 'beforeunload')
    .pipe(takeUntilDestroyed())
    .subscribe(unload => {
      const pages = pagesOf(router.routerState.root, contexts);
      // Nobody can stay on a page of an account that is gone.
      if (isHere() && pages.some(hasSomethingToLose)) {
        unload.preventDefault();
      }
    });
}

const hasSomethingToLose = (page: Partial<PageToReload & PageWithForm>) =>
  page.losesByReload?.() ?? page.isFormDirty?.();

function pagesOf({ children }: ActivatedRoute, contexts: ChildrenOutletContexts): object[] {
  return children.flatMap(route => {
    // A route without a component leaves its outlet to those below it.
    const context = route.component && contexts.getContext(route.outlet);
    const page = context?.outlet?.isActivated ? context.outlet.component : null;
    return [...(page ? [page] : []), ...pagesOf(route, context?.children ?? contexts)];
  });
}
