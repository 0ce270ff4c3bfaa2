/*
 * Draws the frame and starts what runs for as long as the client does. Its fields are mostly
 * signals for the template, drawn from the session, the router and the shell state. The
 * constructor sets the title and the theme, then starts the watches and the gallery links. The
 * code for the mobile shell is loaded only when the client runs in one.
 */
import { ChangeDetectionStrategy, Component, Injector, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Title } from '@angular/platform-browser';
import { PRIMARY_OUTLET, Router, RouterOutlet } from '@angular/router';
import { isSignInPage } from '@app/core/session/is-sign-in-page';
import { SessionLoader } from '@app/core/session/session-loader';
import { TokenStore } from '@app/core/session/token-store';
import { clientConfig } from '@app/core/start/client-config';
import { PendingWork } from '@app/core/events/pending-work';
import { ShellStateService } from '@app/core/events/shell-state.service';
import { isInMobileShell } from '@app/core/mobile/platform';
import { ThemeService } from '@app/core/theme/theme.service';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { openGalleryLinks } from '@app/shared/media/media-gallery/open-gallery-links';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderSide } from './header-side/header-side';
import { HeaderSideDrawerComponent } from './header-side/header-side-drawer.component';
import { HeaderComponent } from './header/header.component';
import { KeepScrollDirective } from './keep-scroll.directive';
import { MainMenuComponent } from './main-menu/main-menu.component';
import { watchOffline } from './watch-offline';
import { watchVersion } from './watch-version';

/** The frame around every page: the page itself scrolls, what stands around it stays. */
@Component({
  selector: 'trelva-root',
  imports: [
    HeaderComponent,
    HeaderSideDrawerComponent,
    KeepScrollDirective,
    MainMenuComponent,
    RouterOutlet,
    TranslatePipe,
  ],
  templateUrl: './root.component.html',
  styleUrl: './root.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RootComponent {
  readonly #router = inject(Router);
  readonly #tokens = inject(TokenStore);
  readonly #isReady = inject(ShellStateService).isReady;

  protected readonly drawer = inject(HeaderSide);
  protected readonly isLarge = isLargeScreen();
  protected readonly isSigningIn = inject(SessionLoader).isWanted;
  protected readonly isWaiting = toSignal(inject(PendingWork).isNoticeable);
  protected readonly isSignedIn = computed(() => !!this.#tokens.current);
  /**
   * Three things must hold: the shell is ready, the last successful navigation led to a page in
   * the primary outlet, and that page isn't one for signing in. Before the first navigation there
   * is no address, so the answer is false; the same goes for the bare "/", whose tree has no
   * primary child.
   */
  protected readonly showDashboardComponents = computed(() => {
    const page = this.#router.lastSuccessfulNavigation()?.finalUrl;
    return this.#isReady() && !!page?.root.children[PRIMARY_OUTLET] && !isSignInPage(page);
  });

  /**
   * The watches are started here because inject() works while a constructor runs; called from a
   * later callback, they would have no injection context.
   */
  constructor() {
    const { pageTitle } = inject(clientConfig);
    if (pageTitle) {
      inject(Title).setTitle(pageTitle);
    }
    inject(ThemeService).init();
    watchOffline();
    openGalleryLinks();
    watchVersion();
    if (isInMobileShell()) {
      // Fetched before the import: once the promise resolves, inject() would throw.
      const injector = inject(Injector);
      void import('./mobile-shell').then(({ startInMobileShell }) => startInMobileShell(injector));
    }
  }
}
