import { NavigationEnd, Router } from '@angular/router';
import { isSignInPage } from './is-sign-in-page';

/** Shows either the host page's start loader or the application. */
export function showStartLoader(isLoading: boolean): void {
  const show = (selector: string, isShown: boolean) => {
    const element = document.querySelector<HTMLElement>(selector);
    element?.style.setProperty('display', isShown ? 'flex' : 'none');
  };
  show('.start-loader', isLoading);
  show('#core', !isLoading);
}

/** Measures the hidden application's fonts and texts: on slow devices it then shows noticeably sooner. */
export function layOutHidden(): void {
  const application = document.querySelector<HTMLElement>('#core');
  if (application?.style.display === 'none') {
    application.style.display = 'flex';
    application.getBoundingClientRect();
    application.style.display = 'none';
  }
}

/** Ends the start with the first page. Those of the sign-in work before they show anything, and end it themselves. */
export function endStartWithFirstPage(router: Router): void {
  router.events.subscribe(event => {
    if (event instanceof NavigationEnd && !isSignInPage(router.parseUrl(event.urlAfterRedirects))) {
      showStartLoader(false);
    }
  });
}
