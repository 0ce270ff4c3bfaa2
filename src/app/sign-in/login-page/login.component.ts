/*
 * Collects what a user types to sign in and hands it to the parent, which does the signing in. The
 * fields start from the configured company and are then prefilled from the remembered user, again
 * on each 'check-remember-me' event, whose payload may name the account in question. A failed
 * sign-in comes back through LoginFormService, which makes the form drop its password. Links to
 * other identity providers and the dialog for a forgotten password work apart from that path.
 */
import { DOCUMENT } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  EnvironmentInjector,
  Injector,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  PrefillUserInfoService,
  PrefilledUserInfo,
} from '@app/core/session/accounts/prefill-user-info.service';
import type { LoginRequest } from '@app/core/session/ng-authentication.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { isInMobileShell } from '@app/core/mobile/platform';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { settings } from '@app/core/start/settings';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { startWith, switchMap, tap } from 'rxjs';
import { ErrorBannerComponent } from '../error-banner/error-banner.component';
import { focusNext } from '../focus-next';
import { LoginFields } from './login-fields';
import { LoginFormComponent } from './login-form.component';
import { LoginFormService } from './login-form.service';

/** The sign-in box: the form, the other ways to sign in, and what went wrong. */
@Component({
  selector: 'trelva-login',
  imports: [ErrorBannerComponent, LoginFormComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './login.component.html',
  styleUrl: './login.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginComponent implements OnInit {
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly bus = inject(EventBusService);
  private readonly prefillUserInfo = inject(PrefillUserInfoService);
  private readonly plugins = inject(ShellPluginsService);
  private readonly host = inject(DOCUMENT).location.host;

  /** Already translated. */
  readonly errorMessage = input<string>();
  readonly isPasswordReset = input(false);
  /** The company that the configuration fills in. */
  readonly companyId = input<string>();
  readonly supportEmail = input<string>();
  readonly samlLoginLink = input<string>();
  readonly samlLoginIDPName = input<string>();
  readonly openIdLink = input<string>();
  readonly openIdIDPName = input<string>();

  readonly login = output<LoginRequest>();
  readonly resetErrorMessage = output();

  protected readonly form = new LoginFields();
  protected readonly submitted = signal(false);
  /**
   * True only while the company field reads exactly 'beta', a beta host is configured and the page
   * isn't on that host already; without the last check the beta host would point to itself.
   */
  protected readonly redirectToBeta = computed(
    () => this.form.companyId() === 'beta' && !!settings.betaHost && this.host !== settings.betaHost,
  );
  /**
   * An entry without a link is dropped, and one without a name gets the protocol's. With only
   * openIdLink set and no name, the result is a single entry called 'OpenID Connect'.
   */
  protected readonly ssoLinks = computed(() =>
    [
      { link: this.samlLoginLink(), name: this.samlLoginIDPName() || 'SAML' },
      { link: this.openIdLink(), name: this.openIdIDPName() || 'OpenID Connect' },
    ].filter((sso): sso is { link: string; name: string } => !!sso.link),
  );

  constructor() {
    // takeUntilDestroyed without an argument needs an injection context, which the constructor
    // has; ngOnInit has none and passes destroyRef.
    inject(LoginFormService)
      .reset$.pipe(takeUntilDestroyed())
      .subscribe(() => this.reset());
  }

  /**
   * Inputs have no bound values in the constructor yet, so the configured company can be read from
   * here on.
   */
  ngOnInit(): void {
    this.form.companyId.set(this.companyId() ?? '');
    // startWith makes the first read happen at once, without a chosen account. switchMap drops a
    // read still under way when a new event comes, so an older answer can't overwrite the newer
    // prefill.
    this.bus
      .on('check-remember-me')
      .pipe(
        startWith(undefined),
        switchMap(event =>
          this.prefillUserInfo
            .getPrefilledUserInfo()
            .pipe(tap(text => this.prefill(parseRemembered(text), event?.payload))),
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  protected onSubmit(event: Event): void {
    // Otherwise the browser would submit the form itself and load the page anew.
    event.preventDefault();
    this.submitted.set(true);
    if (this.form.isComplete()) {
      const { companyId, username, password, rememberUser } = this.form;
      // Company and username lose blanks at their ends, so ' ann ' is sent as 'ann'. The password
      // goes out as typed, since blanks may belong to it.
      this.login.emit({
        companyId: companyId().trim(),
        username: username().trim(),
        password: password(),
        rememberUser: rememberUser(),
      });
    } else {
      // Nothing is emitted for an incomplete form; the focus goes to what is still to be filled
      // in.
      focusNext(this.element.querySelector('form'));
    }
  }

  protected async onForgotPassword(): Promise<void> {
    // Read before the imports are awaited, so the dialog gets what the fields held at the click.
    const data = { companyId: this.form.companyId(), username: this.form.username() };
    // Loaded on demand and side by side, which keeps the dialog code out of the sign-in page's own
    // load.
    const [{ DialogService }, { ForgotPasswordDialogComponent }, { provideForAreas }] = await Promise.all([
      import('@app/shared/dialogs/dialog/dialog.service'),
      import('../forgot-password/forgot-password-dialog.component'),
      import('@app/shared/layout/area-providers'),
    ]);
    // Tells how the fields of dialogs look.
    provideForAreas(this.injector.get(EnvironmentInjector));
    await this.injector.get(DialogService).open(ForgotPasswordDialogComponent, { data });
  }

  /** In a browser the link does its work; the mobile app signs in inside a browser window of its own. */
  protected ssoLogin(event: Event, link: string): void {
    if (isInMobileShell()) {
      // Without this the link would also navigate the app's own web view away from the client.
      event.preventDefault();
      event.stopPropagation();
      void this.plugins.getInAppBrowser().openWebView({ url: link, title: '', toolbarType: 'navigation' });
    }
  }

  /** After a failed sign-in the password is typed anew. */
  private reset(): void {
    // Company and username stay, and the form counts as not submitted again.
    this.form.password.set('');
    this.submitted.set(false);
  }

  /** Whom it has shown at first may be somebody else than who is asked for the password now. */
  private prefill(remembered?: PrefilledUserInfo, chosen?: PrefilledUserInfo): void {
    // The remembered record wins over the chosen account. With neither, the fields are cleared
    // only if the remember box is ticked; if it isn't, whatever has been typed stays.
    const shown = remembered ?? chosen;
    if (shown || this.form.rememberUser()) {
      this.form.companyId.set(shown?.companyId ?? this.companyId() ?? '');
      // The email goes first, and the username is used only when the record has no email.
      this.form.username.set(shown?.email ?? shown?.username ?? '');
      // Ticked only for a stored record: an account that was merely chosen fills the fields but
      // leaves the box empty.
      this.form.rememberUser.set(!!remembered);
    }
  }
}

/** A record that can't be read counts as none. */
function parseRemembered(text: string | null): PrefilledUserInfo | undefined {
  try {
    // Both null and the text 'null' end up as undefined; malformed JSON throws and is caught
    // below.
    return (text && (JSON.parse(text) as PrefilledUserInfo)) || undefined;
  } catch {
    return undefined;
  }
}
