import { Injectable, inject } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { LoginDetails } from '@app/api/model/login-details';
import { LoginTokens } from '@app/api/model/login-tokens';
import { SessionLoader } from '@app/core/session/session-loader';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { EventBusService } from '@app/core/events/event-bus.service';
import { Observable, firstValueFrom } from 'rxjs';
import { showStartLoader } from '@app/core/session/start-loader';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';

/** What the pages have in common that sign a user in with the token of a link. */
@Injectable({ providedIn: 'root' })
export class TokenLoginService {
  private readonly session = inject(SessionLoader);
  private readonly endpoint = inject(Endpoint);
  private readonly bus = inject(EventBusService);
  private readonly router = inject(Router);
  private readonly dialogs = inject(DialogService);
  /** The mobile app follows links while somebody is signed in. */
  private hadAccount = false;

  /**
   * Signs the user in at the company's server. `exchange` hands it the token with a request to `path`;
   * only when the server has accepted it does the client turn to this server. Yields nothing when somebody else
   * is signed in and stays, on the page where they were.
   */
  async signIn(
    companyId: string | null | undefined,
    path: string,
    exchange: () => Observable<LoginTokens>,
    sessionType?: string,
  ): Promise<LoginDetails | undefined> {
    if (!companyId) {
      throw new Error('The login link names no company.');
    }
    const previousPage = this.router.currentNavigation()?.previousNavigation?.finalUrl;
    this.endpoint.addOverride(path, companyId);
    const { accessToken, refreshToken } = await firstValueFrom(exchange());
    const authentication = await this.session.load();
    this.hadAccount = !!authentication.getUserAccessToken();
    const details = await authentication.proceedAppLoginForTokenFlow(
      companyId,
      { access_token: accessToken, refresh_token: refreshToken },
      sessionType,
    );
    if (!details) {
      await this.router.navigateByUrl(previousPage ?? '/login', { replaceUrl: true });
      return undefined;
    }
    const language = details.user.properties?.preferredLanguage ?? APP_CONSTANTS.defaultLanguage;
    this.bus.emit({ type: 'LANGUAGE_SET', payload: language });
    return details;
  }

  /** Opens the page after the sign-in; the address with the token leaves the browser's history. */
  async open(address: string | UrlTree, info?: { password?: string }): Promise<void> {
    if (this.hadAccount) {
      // As after every change of accounts: nothing of the one before may stay.
      const queryParams = String(address).startsWith('/login') ? {} : { redirect: String(address) };
      await this.router.navigate(['/auth/refresh'], { queryParams, replaceUrl: true });
      return;
    }
    try {
      await this.router.navigateByUrl(address, { replaceUrl: true, info });
    } finally {
      showStartLoader(false);
    }
  }

  /** Says that the link didn't work, and leads to the sign-in form unless there is none for this user. */
  async explainFailure(isAllowedToLogin: boolean): Promise<void> {
    // The same page without the token, in the address and the history.
    await this.router.navigate([], { replaceUrl: true });
    showStartLoader(false);
    await this.dialogs.open(
      () => import('./jwt-login-failure-dialog.component').then(m => m.JwtLoginFailureDialogComponent),
      { data: { showLoginBtn: isAllowedToLogin }, disableClose: true },
    );
    if (isAllowedToLogin) {
      await this.router.navigateByUrl('/login', { replaceUrl: true });
    }
  }
}
