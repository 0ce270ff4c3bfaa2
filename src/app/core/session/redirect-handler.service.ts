import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { isSignInPage } from './is-sign-in-page';
import { keptOf } from './kept-values';
import { showStartLoader } from './start-loader';

interface Destination {
  path: string;
  /** For the next page alone, in memory: it may be a password. */
  state?: Record<string, unknown>;
  /** The wanted page was meant for another company, which it must not leave. */
  isElsewhere?: boolean;
}

/** Opens the page after a sign-in: the one that was asked for, or the one that the sign-in chose. */
@Injectable({ providedIn: 'root' })
export class RedirectHandlerService {
  private readonly router = inject(Router);
  private readonly location = inject(Location);

  /** The address that was asked for before the sign-in. */
  wantedPage(): string | undefined {
    const redirect: unknown = this.router.routerState.snapshot.root.queryParams['redirect'];
    const isPage = isInsideClient(redirect) && !isSignInPage(this.router.parseUrl(redirect));
    return isPage ? redirect : undefined;
  }

  async navigateTo({ path, state, isElsewhere }: Destination): Promise<void> {
    const { queryParams } = this.router.routerState.snapshot.root;
    const wantedPage = this.wantedPage();
    const redirect = isElsewhere ? undefined : wantedPage;
    const isSignInPage = path.startsWith('/login');
    const target = this.router.parseUrl(redirect && !isSignInPage ? redirect : path);
    if (redirect && isSignInPage) {
      // The page after this one still has to find the address.
      target.queryParams = queryParams;
    }
    try {
      await this.router.navigateByUrl(target, {
        info: state,
        state: redirect ? keptOf(this.location.getState()) : undefined,
        replaceUrl: !!wantedPage,
      });
    } finally {
      // Also when the page could not be loaded: what the user is told then must not stay behind the loader.
      showStartLoader(false);
    }
  }
}

/** Anybody can write the address of the sign-in page: it must not lead to another site. */
export function isInsideClient(address: unknown): address is string {
  return typeof address === 'string' && /^\/(?![/\\])/.test(address);
}
