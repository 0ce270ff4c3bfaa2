import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { showStartLoader } from './start-loader';

/** Opens the page after a sign-in: the one that was asked for, or the one that the sign-in chose. */
@Injectable({ providedIn: 'root' })
export class RedirectHandlerService {
  private readonly router = inject(Router);

  async navigateTo({ path, state }: { path: string; state?: Record<string, unknown> }): Promise<void> {
    const { queryParams } = this.router.routerState.snapshot.root;
    const redirect: unknown = queryParams['redirect'];
    const isWanted = isInsideClient(redirect) && !path.startsWith('/login');
    const target = this.router.parseUrl(isWanted ? redirect : path);
    if (redirect !== undefined && !isWanted && !Object.keys(target.queryParams).length) {
      // The page after this one still has to find the address.
      target.queryParams = queryParams;
    }
    await this.router.navigateByUrl(target, { state, replaceUrl: redirect !== undefined });
    showStartLoader(false);
  }
}

/** Anybody can write the address of the sign-in page: it must not lead to another site. */
function isInsideClient(address: unknown): address is string {
  return typeof address === 'string' && /^\/(?![/\\])/.test(address);
}
