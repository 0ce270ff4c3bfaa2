/*
 * Signs a user in, either by itself or with a typed password, and opens the page that follows.
 * When the component is created it shows the loader, starts a timer for the autologin and uses the
 * delay to load ahead. Both ways of signing in meet in enter, which settles the language and
 * navigates; their failures meet in errorMessageHandler, which brings the form back with a
 * message. The autologin leaves behind which company was out of reach, and a language picked on
 * the page is remembered until enter reads it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  inject,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { LoginDetails } from '@app/api/model/login-details';
import { LoginFailure } from '@app/core/session/login-failure';
import type { LoginRequest } from '@app/core/session/ng-authentication.service';
import { RedirectHandlerService } from '@app/core/session/redirect-handler.service';
import { SessionLoader } from '@app/core/session/session-loader';
import { UserNotices } from '@app/core/session/user-notices';
import { clientConfig } from '@app/core/start/client-config';
import { preloadPage } from '@app/core/start/preload-page';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EventBusService } from '@app/core/events/event-bus.service';
import { TextKey } from '@app/core/language/text-key';
import { getSupportedLanguages } from '@app/core/language/languages';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { nextTask } from '@app/core/util/next-task';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AuthPageComponent } from '../auth-page/auth-page.component';
import { firstPage } from '../first-page';
import { focusNext } from '../focus-next';
import { LanguageDropdownComponent } from '../language-dropdown/language-dropdown.component';
import { layOutHidden, showStartLoader } from '@app/core/session/start-loader';
import { LoginFormService } from './login-form.service';
import { LoginComponent } from './login.component';

/**
 * What enter takes, from a restored session as well as from a typed sign-in; loginWithInfo fills
 * in details and password but no sessionType.
 */
interface Entered {
  details: LoginDetails;
  sessionType?: string;
  password?: string;
}

/**
 * A LoginFailure has to fit this shape too, because errorMessageHandler puts one into the same
 * signal.
 */
interface FailureText {
  message: TextKey;
  /** The company that the text names. */
  company?: string;
}

/** Signs the last account in again or asks for a password, and opens the page that comes next. */
@Component({
  selector: 'trelva-login-page',
  imports: [AuthPageComponent, LanguageDropdownComponent, LoginComponent, TranslatePipe],
  templateUrl: './login-page.component.html',
  // Whoever types is about to sign in: what this needs is loaded meanwhile.
  host: { '(input)': 'loadSession()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPageComponent {
  private readonly session = inject(SessionLoader);
  private readonly redirectHandler = inject(RedirectHandlerService);
  private readonly bus = inject(EventBusService);
  private readonly loginForm = inject(LoginFormService);
  private readonly notices = inject(UserNotices);
  private readonly plugins = inject(ShellPluginsService);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly config = inject(clientConfig);
  protected readonly languages = getSupportedLanguages();
  /** Another page may have switched the language before. */
  protected readonly preferredLanguage = signal<string>(
    inject(TranslateService).getCurrentLang() || APP_CONSTANTS.defaultLanguage,
  );
  protected readonly failure = signal<FailureText | undefined>(undefined);
  /**
   * The query parameters are there on subscribing, so requireSync holds and the signal has no
   * undefined start. The check is for text, not for a boolean: passwordReset=true and
   * passwordReset=false both give true.
   */
  protected readonly isPasswordReset = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(map(query => !!query.get('passwordReset'))),
    { requireSync: true },
  );
  /**
   * Tells a language picked here from the one the page merely started with; updateUserLanguages
   * treats the two differently.
   */
  private preferredLanguageSet = false;
  /** The company of the account that was meant, when its server is down. */
  private outOfReach?: string;
  /**
   * The handle is kept because a typed sign-in and the end of the page both have to cancel the
   * autologin.
   */
  private readonly autologinTimer = setTimeout(() => void this.autologin(), APP_CONSTANTS.autologinDelayMs);

  constructor() {
    this.showLoadingScreen(true);
    inject(DestroyRef).onDestroy(() => clearTimeout(this.autologinTimer));
    void this.useTheWait();
  }

  protected async loginWithInfo(request: LoginRequest): Promise<void> {
    // A timer still pending would start a second sign-in beside this one.
    clearTimeout(this.autologinTimer);
    this.showLoadingScreen(true);
    try {
      // Typing may have begun this load already. Awaiting it inside the try makes a failed load
      // end like a failed sign-in, with a message on the form.
      const authentication = await this.session.load();
      const details = await authentication.loginWithPassword(request);
      // Not awaited, so the catch below answers for loading and signing in, not for opening the
      // next page.
      void this.enter({ details, password: request.password });
    } catch (failure) {
      // LoginComponent empties the password on a reset and keeps company and username, so the
      // password is what has to be typed again.
      this.loginForm.triggerReset();
      // The focus goes to the first field that shows as empty.
      await nextTask();
      await this.errorMessageHandler(failure as LoginFailure);
    }
  }

  protected loadSession(): void {
    // Runs on each input event, ahead of need. A failure is dropped here because loginWithInfo
    // loads again and reports it.
    this.session.load().catch(() => undefined);
  }

  /**
   * Besides switching the language at once, this marks it as the user's choice, which then
   * outranks the stored one at sign-in.
   */
  protected newLanguageSelected(code: string): void {
    this.preferredLanguage.set(code);
    this.preferredLanguageSet = true;
    this.bus.emit({ type: 'LANGUAGE_SET', payload: code });
  }

  /** The delay before the autologin is spent on what shows after it. */
  private async useTheWait(): Promise<void> {
    // With accounts known, the autologin will probably leave this page, so the session and the
    // wanted page are loaded; without any, the form is what comes next.
    if (await this.session.hasAccounts()) {
      this.loadSession();
      // What fails here fails again, and is told, when the page opens.
      await preloadPage(this.injector, this.redirectHandler.wantedPage() ?? '/home')
        .then(page => this.session.leadTo(page))
        .catch(() => undefined);
    } else {
      // Counted from the answer of hasAccounts, so it comes before the autologin only if that
      // answer took less than the other half of the delay.
      setTimeout(layOutHidden, APP_CONSTANTS.autologinDelayMs / 2);
    }
  }

  /**
   * Three ways out: 'entered' leaves the page, 'needs the password' prefills the form for the
   * chosen account and shows it, and any other outcome just shows the form.
   */
  private async autologin(): Promise<void> {
    try {
      const restored = await this.session.restore();
      const { outcome, outOfReach } = restored;
      // Has to be set before enter, which reads it for isElsewhere.
      this.outOfReach = outOfReach;
      if (outcome === 'entered') {
        // Awaited so that the notice about the other company comes after the navigation, and so
        // that a failure in it reaches the catch below.
        await this.enter(restored);
        if (outOfReach) {
          this.notices.showOtherCompany(outOfReach, restored.details.enterprise.name);
        }
        return;
      }
      if (outcome === 'needs the password') {
        // Only now is it known whose password the form asks for.
        this.bus.emit({ type: 'check-remember-me', payload: restored.chosen });
        // Gives the prefilled values time to reach the inputs before showLoadingScreen looks for
        // the field to focus.
        await nextTask();
      }
      // Setting undefined also clears a message from before.
      this.failure.set(outOfReach ? { message: 'company_out_of_reach', company: outOfReach } : undefined);
      this.showLoadingScreen(false);
    } catch (failure) {
      // Without a payload there is no chosen account, so LoginComponent goes by the remembered one
      // alone.
      this.bus.emit({ type: 'check-remember-me' });
      await this.errorMessageHandler(failure as LoginFailure);
    }
  }

  private async enter({ details, sessionType, password }: Entered): Promise<void> {
    this.updateUserLanguages(details.user);
    await this.redirectHandler.navigateTo({
      path: firstPage(details, sessionType),
      state: details.initialPassword ? { password } : undefined,
      isElsewhere: !!this.outOfReach,
    });
  }

  /** A language picked on this page becomes the user's own; otherwise the user's own is used. */
  private updateUserLanguages({ userId, properties }: LoginDetails['user']): void {
    const stored = properties?.preferredLanguage;
    // With 'de' stored and 'en' on the page, an unpicked 'en' yields to 'de' and nothing is saved;
    // a picked 'en' wins and is saved. With nothing stored, the page's language is saved even if
    // nobody picked it.
    const language = this.preferredLanguageSet || !stored ? this.preferredLanguage() : stored;
    if (language !== stored) {
      // When this fails, the language holds on this screen all the same.
      import('./save-language')
        .then(({ saveLanguage }) => saveLanguage(this.injector, userId, language))
        .catch((error: unknown) => console.warn(error));
    }
    this.bus.emit({ type: 'LANGUAGE_SET', payload: language });
  }

  private async errorMessageHandler(failure: LoginFailure): Promise<void> {
    // A status means that a server answered, so the network is asked about only without one. If
    // the device turns out to be connected, the failure is shown as it came.
    const isOffline = !failure.status && !(await this.isConnected());
    this.showLoadingScreen(false);
    this.failure.set(isOffline ? { message: 'offline_warning' } : failure);
  }

  /** Only asked when no server has answered. */
  private async isConnected(): Promise<boolean> {
    try {
      return (await this.plugins.getNetwork().getStatus()).connected;
    } catch {
      // When the plugin can't tell, the browser's own, rougher answer has to do.
      return navigator.onLine;
    }
  }

  /**
   * Hiding the loader also moves the focus into the form, so callers change the form's contents
   * first.
   */
  private showLoadingScreen(loading: boolean): void {
    showStartLoader(loading);
    if (!loading) {
      focusNext(this.element.querySelector('form'));
    }
  }
}
