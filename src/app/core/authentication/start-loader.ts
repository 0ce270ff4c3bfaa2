import { NavigationEnd, Router } from '@angular/router';

/** Shows either the host page's start loader or the application. */
export function showStartLoader(isLoading: boolean): void {
  const show = (selector: string, isShown: boolean) => {
    const element = document.querySelector<HTMLElement>(selector);
    element?.style.setProperty('display', isShown ? 'flex' : 'none');
  };
  show('.start-loader', isLoading);
  show('#core', !isLoading);
}

/** Ends the start with the first page; the pages that sign a user in decide for themselves. */
export function endStartWithFirstPage(router: Router): void {
  router.events.subscribe(event => {
    if (event instanceof NavigationEnd) {
      showStartLoader(false);
    }
  });
}
