/*
 * Signs the user in as soon as the page is created. The company and the token from the query go to
 * the shared login service, which exchanges the token and yields the details that decide the first
 * page. Without details the service has already navigated elsewhere, so nothing is opened here. A
 * failure leads to the dialog and then to the sign-in form.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { AuthApiService } from '@app/api/auth/auth-api.service';
import { map } from 'rxjs';
import { AuthPageComponent } from '../auth-page/auth-page.component';
import { firstPage } from '../first-page';
import { TokenLoginService } from './token-login.service';

/** Signs in with the company and the token in the address. */
@Component({
  selector: 'trelva-magic-token-login-route',
  imports: [AuthPageComponent],
  template: '<trelva-auth-page />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MagicTokenLoginRouteComponent {
  private readonly tokenLogin = inject(TokenLoginService);
  private readonly authApi = inject(AuthApiService);
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;

  constructor() {
    void this.login();
  }

  private async login(): Promise<void> {
    // A missing token is sent as an empty text, while a missing company throws before the request
    // is made.
    const magicLoginToken = this.query.get('token') ?? '';
    try {
      const details = await this.tokenLogin.signIn(
        this.query.get('companyId'),
        '/rest/oauth2/login/magic-token-login',
        () =>
          this.authApi.magicTokenOAuth2LoginUsingPOST({ magicLoginToken }).pipe(map(({ tokens }) => tokens)),
      );
      if (details) {
        await this.tokenLogin.open(firstPage(details));
      }
    } catch (error) {
      console.error(error);
      await this.tokenLogin.explainFailure(true);
    }
  }
}
