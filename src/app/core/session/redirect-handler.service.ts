import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { showStartLoader } from './start-loader';

/** Opens the page after a sign-in: the one that was asked for, or the one that the sign-in chose. */
@Injectable({ providedIn: 'root' })
export class RedirectHandlerService {
  private readonly router = inject(Router);

  /** The address that was asked for before the sign-in. */
  wantedPage(): string | undefined {
    const redirect: unknown = this.router.routerState.snapshot.root.queryParams['redirect'];
    return isInsideClient(redirect) ? redirect : undefined;
  }

  /** `state` is for the next page alone, in memory: it may be a password. */
  async navigateTo({ path, state }: { path: string; state?: Record<string, unknown> }): Promise<void> {
    const { queryParams } = this.router.routerState.snapshot.root;
    const redirect = this.wantedPage();
    const isSignInPage = path.startsWith('/login');
    const target = this.router.parseUrl(redirect && !isSignInPage ? redirect : path);
    if (redirect && isSignInPage) {
      // The page after this one still has to find the address.
      target.queryParams = queryParams;
    }
    try {
      await this.router.navigateByUrl(target, { info: state, replaceUrl: !!redirect });
    } finally {
      // Also when the page could not be loaded: what the user is told then must not stay behind the loader.
      showStartLoader(false);
    }
  }
}

/** Anybody can write the address of the sign-in page: it must not lead to another site. */
function isInsideClient(address: unknown): address is string {
  return typeof address === 'string' && /^\/(?![/\\])/.test(address);
}
