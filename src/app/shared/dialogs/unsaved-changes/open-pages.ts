import { inject } from '@angular/core';
import { ActivatedRoute, ChildrenOutletContexts, Router } from '@angular/router';

/** The components that the router shows, from the outermost on. */
export function injectOpenPages(): () => object[] {
  const contexts = inject(ChildrenOutletContexts);
  const router = inject(Router);
  return () => pagesOf(router.routerState.root, contexts);
}

function pagesOf({ children }: ActivatedRoute, contexts: ChildrenOutletContexts): object[] {
  return children.flatMap(route => {
    // A route without a component leaves its outlet to those below it.
    const context = route.component && contexts.getContext(route.outlet);
    const page = context?.outlet?.isActivated ? context.outlet.component : null;
    return [...(page ? [page] : []), ...pagesOf(route, context?.children ?? contexts)];
  });
}
