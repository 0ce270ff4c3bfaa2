/*
 * Frames a drawer with a heading, a slot for an action and a close button, and looks after focus
 * and history while it is open. On a small screen the constructor moves the focus into the drawer
 * and enters a page cover, whose callback leaves through the history service. On destruction the
 * focus goes back to the element that had it before, or else to the content frame. The close
 * button and revealContent share goBack.
 */
import {
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  input,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { isInMobileShell } from '@app/core/mobile/platform';
import { findContentFrame } from '@app/features/player';
import { pageCover } from '@app/shared/layout/page-cover';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The frame of a drawer beside a content. On small screens the bar above the page stands for its header. */
@Component({
  selector: 'trelva-drawer',
  imports: [MatIconButton, MatTooltip, SvgIconComponent, TranslatePipe],
  hostDirectives: [KeepFocusDirective],
  template: `
    @if (isLarge()) {
      <header>
        <h2 class="ellipsis">{{ heading() | translate }}</h2>
        <ng-content select="[drawerAction]" />
        <button
          matIconButton
          type="button"
          [attr.aria-label]="'close' | translate"
          [matTooltip]="'close' | translate"
          (click)="goBack()"
        >
          <trelva-svg-icon icon="close--medium" />
        </button>
      </header>
    }
    <ng-content />
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      outline: none;
    }

    header {
      display: flex;
      align-items: center;
      gap: 4px;
      min-height: 44px;
      padding: 24px 14px 4px 24px;
    }

    h2 {
      flex: 1;
    }
  `,
  host: { role: 'region', tabindex: '-1', '[attr.aria-label]': 'translate.instant(heading())' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DrawerComponent {
  private readonly history = inject(LearnersRouteHistoryService);
  /**
   * Used by the host binding for the label of the region, where a pipe can't be used.
   */
  protected readonly translate = inject(TranslateService);

  readonly heading = input.required<TextKey>();

  /**
   * A signal: the header follows it while the drawer is open, but the constructor reads it just
   * once, so a later resize neither moves the focus nor enters a cover.
   */
  protected readonly isLarge = isLargeScreen();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const application = inject(ApplicationRef);
    // Has to be read before the focus moves to the host below, or the drawer would remember itself
    // as its opener.
    const opener = document.activeElement as HTMLElement | null;
    if (!this.isLarge()) {
      // There it covers the content, and the button that opened it.
      afterNextRender(() => host.focus());
      // When the page is already left, the callback answers true at once and the history isn't
      // touched; otherwise the result of leave decides.
      pageCover(isPageLeft => isPageLeft || this.history.leave({ bypassQuizGuard: true })).enter();
    }
    // The focus falls to the body when the element that had it is removed. If it is anywhere else,
    // the user has moved on and it stays there. An opener that has itself been removed can't take
    // it, so the content frame does, if there is one. The callback needs the injector of the
    // application because that of the drawer is being destroyed, and it is not registered once the
    // application itself is gone.
    const returnFocus = () => {
      if (document.activeElement === document.body) {
        (opener?.isConnected ? opener : findContentFrame())?.focus();
      }
    };
    // The page below can take the focus back only once it has been drawn again.
    inject(DestroyRef).onDestroy(
      () => application.destroyed || afterNextRender(returnFocus, { injector: application.injector }),
    );
  }

  /** After a jump in the content, which the drawer covers in the app. */
  revealContent(): void {
    // Outside the mobile shell the drawer stays open after a jump.
    if (isInMobileShell()) {
      this.goBack();
    }
  }

  protected goBack(): void {
    this.history.goBack({ bypassQuizGuard: true });
  }
}
