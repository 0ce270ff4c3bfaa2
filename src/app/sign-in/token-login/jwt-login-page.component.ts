import { DOCUMENT } from '@angular/common';
import { ApplicationRef, ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { AuthApiService } from '@app/api/auth/auth-api.service';
import { authOperations } from '@app/api/auth/auth.operations';
import { LoginDetails } from '@app/api/model/login-details';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthPageComponent } from '../auth-page/auth-page.component';
import { firstPage } from '../first-page';
import { JwtClaims, findCookieToken, readClaims } from './jwt-token';
import { TokenLoginService } from './token-login.service';

/** Which operation takes the token of which link. */
const LOGIN_TYPES = {
  JWTLogin: 'jwtOAuth2LoginUsingPOST',
  LisomaJWTLogin: 'lisomaJwtOAuth2LoginUsingPOST',
  JWTMagicLinkLogin: 'jwtMagicLinkOAuth2LoginUsingPOST',
} as const;

/** The data of the routes that lead here. */
export interface JwtLoginData {
  /** The parameter with the token, where no cookie brings it. */
  queryParamName: string;
  loginType: keyof typeof LOGIN_TYPES;
  /** Whether the user may sign in with a password instead when the token is refused. */
  isAllowedToLoginOnError: boolean;
}

/** Signs in with a signed token from the server, a partner platform or a learning platform. */
@Component({
  selector: 'trelva-jwt-login-page',
  imports: [AuthPageComponent, TranslatePipe],
  template: `
    <trelva-auth-page [heading]="hasFailed() ? 'lisoma_login_failure_title' : ''">
      <p>{{ 'lisoma_login_failure_text' | translate }}</p>
    </trelva-auth-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JwtLoginPageComponent {
  private readonly tokenLogin = inject(TokenLoginService);
  private readonly authApi = inject(AuthApiService);
  private readonly router = inject(Router);
  private readonly application = inject(ApplicationRef);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly cookies = inject(DOCUMENT).cookie;

  protected readonly hasFailed = signal(false);

  constructor() {
    void this.login(this.route.data as JwtLoginData);
  }

  private async login({ queryParamName, loginType, isAllowedToLoginOnError }: JwtLoginData): Promise<void> {
    const jwt = findCookieToken(this.cookies) ?? this.route.queryParamMap.get(queryParamName);
    const claims = readClaims(jwt);
    if (!jwt || !claims) {
      console.error('The login link holds no readable token.');
      await this.application.whenStable();
      await this.router.navigateByUrl('/login', { replaceUrl: true });
      return;
    }
    try {
      if (!Object.hasOwn(LOGIN_TYPES, loginType)) {
        throw new Error('Unknown login type');
      }
      const operation = LOGIN_TYPES[loginType];
      const details = await this.tokenLogin.signIn(
        claims.company_id,
        authOperations[operation].path,
        () => this.authApi[operation]({ jwt }),
        claims.aud,
      );
      if (details) {
        await this.performRedirection(details, claims);
      }
    } catch (error) {
      console.error(error);
      await this.tokenLogin.explainFailure(isAllowedToLoginOnError);
      this.hasFailed.set(true);
    }
  }

  /** A launch from a learning platform opens its content, whatever else the user owes. */
  private performRedirection(details: LoginDetails, claims: JwtClaims): Promise<void> {
    if (claims.aud === 'LTI') {
      const { moduleId, learningContentId } = claims;
      return this.tokenLogin.open(
        this.router.createUrlTree(['/learn', moduleId, 'content', learningContentId, 'intro']),
      );
    }
    return this.tokenLogin.open(
      firstPage(details),
      details.initialPassword ? { password: claims.pwd } : undefined,
    );
  }
}
