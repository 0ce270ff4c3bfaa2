/*
 * Decides what the frame shows around the routed page, from the store, the router and the shell's
 * ready state, all read as signals. The constructor does the work of the start: it sets the title,
 * begins to announce the enterprise's colour and starts the offline watch.
 */
import { CdkScrollable } from '@angular/cdk/scrolling';
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { Router, RouterOutlet } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { clientConfig } from '@app/core/config/client-config';
import { EventBusService } from '@app/core/events/event-bus.service';
import { ShellStateService } from '@app/core/events/shell-state.service';
import {
  selectCurrentUserId,
  selectEnterpriseBaseColour,
  selectInitialPassword,
  selectShowTermsOfUse,
} from '@app/core/store';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { HeaderSide } from './header-side/header-side';
import { HeaderSideDrawerComponent } from './header-side/header-side-drawer.component';
import { HeaderComponent } from './header/header.component';
import { MainMenuComponent } from './main-menu/main-menu.component';
import { KeepScrollDirective } from './keep-scroll.directive';
import { watchOffline } from './watch-offline';

/** Pages that lead into or out of a signed-in state stand alone. */
const SIGN_IN_ROUTES = ['login', 'auth', 'jwt-login', 'lisoma-login'];

/** The frame around every page: the page itself scrolls, what stands around it stays. */
@Component({
  selector: 'trelva-root',
  imports: [
    CdkScrollable,
    HeaderComponent,
    HeaderSideDrawerComponent,
    KeepScrollDirective,
    MainMenuComponent,
    NgTemplateOutlet,
    RouterOutlet,
    TranslatePipe,
  ],
  templateUrl: './root.component.html',
  styleUrl: './root.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RootComponent {
  readonly #router = inject(Router);
  readonly #store = inject(Store);
  readonly #events = inject(EventBusService);
  readonly #userId = this.#store.selectSignal(selectCurrentUserId);
  readonly #isReady = inject(ShellStateService).isReady;

  protected readonly drawer = inject(HeaderSide);
  protected readonly isLarge = isLargeScreen();
  /**
   * An id of 0 would count as signed out, like a missing one.
   */
  protected readonly isSignedIn = computed(() => !!this.#userId());
  protected readonly showDashboardComponents = computed(() => {
    // This is a signal too, so the answer is worked out anew after each successful navigation;
    // before the first one there is no address and the result is false. The final URL is the one
    // after redirects.
    const address = this.#router.lastSuccessfulNavigation()?.finalUrl;
    // "/home/7?tab=2" gives "home", and "/login" gives "login", which the list excludes. The bare
    // "/" has no primary segment, so it gives undefined and hides the components as well.
    const area = address?.root.children['primary']?.segments[0]?.path;
    return this.#isReady() && !!area && !SIGN_IN_ROUTES.includes(area);
  });

  constructor() {
    const { pageTitle } = inject(clientConfig);
    // A missing or empty title leaves the document's own title in place.
    if (pageTitle) {
      inject(Title).setTitle(pageTitle);
    }
    // Called from the constructor because effect() needs an injection context.
    this.#announceEnterpriseColour();
    watchOffline();
  }

  /** The company's colour shows once nothing stands between the user and the client. */
  #announceEnterpriseColour(): void {
    const baseColour = this.#store.selectSignal(selectEnterpriseBaseColour);
    const hasInitialPassword = this.#store.selectSignal(selectInitialPassword);
    const hasOpenTerms = this.#store.selectSignal(selectShowTermsOfUse);
    // Runs again when a signal that it read last time changes. While the colour is undefined the
    // other two are not read, but the colour's arrival starts a new run that reads them.
    effect(() => {
      const baseColor = baseColour();
      if (baseColor !== undefined && !hasInitialPassword() && !hasOpenTerms()) {
        this.#events.emit({ type: 'set-theme-color', payload: { baseColor } });
      }
    });
  }
}
