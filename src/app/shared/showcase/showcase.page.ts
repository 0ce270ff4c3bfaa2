/*
 * Lays out the showcase: links to the controls on the left, the chosen control in the router
 * outlet and, on request, the same control again in a frame the size of a phone. The names of the
 * controls come from the route's data and serve both as link text and as child paths. The frame
 * loads this very page, which notices that it is embedded and leaves out the links and the phone
 * button. The address in the phone signal decides whether the frame is there at all.
 */
import { ApplicationRef, ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { DomSanitizer } from '@angular/platform-browser';
import { ActivatedRoute, Router, RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { provideForAreas } from '@app/shared/layout/area-providers';

/** The kit's controls, for those who design and build with them. It exists in the development build only. */
@Component({
  selector: 'trelva-showcase-page',
  imports: [MatButton, RouterLink, RouterLinkActive, RouterOutlet],
  template: `
    <div class="showcase">
      @if (!isFrame) {
        <nav aria-label="Controls">
          @for (control of controls; track control) {
            <a [routerLink]="control" routerLinkActive="active" (click)="phone.set(undefined)">{{
              control
            }}</a>
          }
          <button matButton="outlined" (click)="showPhone()">Phone</button>
        </nav>
      }
      <div class="page"><router-outlet /></div>
      @if (phone(); as address) {
        <iframe title="On a phone" [src]="address"></iframe>
      }
    </div>
  `,
  styles: `
    .showcase {
      display: flex;
      align-items: flex-start;
    }

    nav {
      position: sticky;
      top: 0;
      display: flex;
      flex: none;
      flex-direction: column;
      gap: 2px;
      box-sizing: border-box;
      width: 200px;
      max-height: 100vh;
      padding: 32px 12px;
      overflow: auto;
    }

    nav a {
      padding: 8px 12px;
      border-radius: 8px;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-label-large);
    }

    nav a.active {
      background: var(--mat-sys-primary-container);
      color: var(--mat-sys-on-primary-container);
    }

    nav button {
      margin-top: 16px;
    }

    .page {
      flex: 1;
      min-width: 0;
    }

    iframe {
      position: sticky;
      top: 32px;
      flex: none;
      width: 390px;
      height: 844px;
      margin: 32px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 24px;
    }

    @media (max-width: 1193px) {
      nav {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ShowcasePage {
  /**
   * Needed for the current address, which showPhone reads at the moment of the click.
   */
  private readonly router = inject(Router);
  /**
   * Angular accepts no plain string as the address of an iframe, so showPhone needs this to wrap
   * its value.
   */
  private readonly sanitizer = inject(DomSanitizer);

  /**
   * Read once, as the list is fixed when the routes are built. The names are the keys of the route
   * table, so each link, resolved relative to this page, leads to the child route of the same
   * name. The lookup is untyped: the key must stay the same as in the route's data.
   */
  protected readonly controls: string[] = inject(ActivatedRoute).snapshot.data['controls'];
  /**
   * True when the page runs inside a frame, where the own window isn't the topmost one. It
   * prevents endless nesting: without navigation there is no button that could open a phone within
   * the phone.
   */
  protected readonly isFrame = window.self !== window.top;
  /**
   * Holds the wrapped address of the frame, or undefined while no frame is shown. Clicking a link
   * resets it, since the address is a snapshot and the frame would otherwise go on showing the
   * previous control.
   */
  protected readonly phone = signal<unknown>(undefined);

  /**
   * Runs when the page is created, before its template and thus before the outlet creates a
   * control, so that the providers are in place by then. It hands over the application's injector
   * and not the one of this page.
   */
  constructor() {
    // For dialogs, too, which know nothing of this page's own providers.
    provideForAreas(inject(ApplicationRef).injector);
  }

  /**
   * Opens the phone frame for the control on display, or points an open frame to the current
   * address. The frame is a window of its own, 390px wide, so media queries inside it answer to
   * that width and not to the width of the browser.
   */
  protected showPhone(): void {
    // The bypass turns off Angular's check for this value, so what goes in here matters. It is the
    // router's current URL, which starts with a slash and is therefore resolved against the origin
    // of the application. Don't replace it by text from elsewhere.
    this.phone.set(this.sanitizer.bypassSecurityTrustResourceUrl(this.router.url));
  }
}
