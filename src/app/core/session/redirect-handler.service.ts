import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { showStartLoader } from './start-loader';

/** Opens the page after a sign-in: the one that was asked for, or the one that the sign-in chose. */
@Injectable({ providedIn: 'root' })
export class RedirectHandlerService {
  private readonly router = inject(Router);

  /** `state` is for the next page alone, in memory: it may be a password. */
  async navigateTo({ path, state }: { path: string; state?: Record<string, unknown> }): Promise<void> {
    const { queryParams } = this.router.routerState.snapshot.root;
    const redirect: unknown = queryParams['redirect'];
    const hasRedirect = isInsideClient(redirect);
    const isSignInPage = path.startsWith('/login');
    const target = this.router.parseUrl(hasRedirect && !isSignInPage ? redirect : path);
    if (hasRedirect && isSignInPage) {
      // The page after this one still has to find the address.
      target.queryParams = queryParams;
    }
    try {
      await this.router.navigateByUrl(target, { info: state, replaceUrl: hasRedirect });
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
