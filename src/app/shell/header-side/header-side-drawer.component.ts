/*
 * Shows a named router outlet as a modal drawer, for as long as `HeaderSide` reports it open. The
 * backdrop and Escape both call `close()`, which navigates; the drawer disappears once the router
 * has cleared the outlet. The focus moves into the drawer when it opens, which Escape relies on,
 * as the key is heard only from within.
 */
import { CdkTrapFocus } from '@angular/cdk/a11y';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderSide } from './header-side';

/** Covers the page with what the outlet "header-side" shows. */
@Component({
  selector: 'trelva-header-side-drawer',
  imports: [CdkTrapFocus, RouterOutlet, TranslatePipe],
  template: `
    @if (drawer.isOpen()) {
      <div class="backdrop" aria-hidden="true" (click)="drawer.close()"></div>
      <div cdkTrapFocus cdkTrapFocusAutoCapture>
        <div
          class="drawer"
          role="dialog"
          aria-modal="true"
          tabindex="-1"
          cdkFocusInitial
          animate.enter="slide-in"
          [attr.aria-label]="'contact_list' | translate"
          (keydown.escape)="drawer.close()"
        >
          <router-outlet name="header-side" />
        </div>
      </div>
    }
  `,
  styleUrl: './header-side-drawer.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderSideDrawerComponent {
  /**
   * Used by the template directly: the state follows from the router, so no copy of it is kept
   * here.
   */
  protected readonly drawer = inject(HeaderSide);
}
