/*
 * Shows the bell with its red dot and opens the menu as a dialog below it. A click sets `isOpen`,
 * fetches the menu's code and hands it to the dialog service; the flag falls again when that is
 * over, whether it went well or not. On the notification pages the button is highlighted and
 * disabled instead. Destroying the component ends an open dialog through `destroyed`.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { Router } from '@angular/router';
import { selectRouterUrl } from '@app/core/store';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { HeaderTooltipComponent } from '@app/shell/header/header-tooltip.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { ReplaySubject } from 'rxjs';
import { selectShowBellRedDot } from '../state';

/** The bell in the header of large screens; what opens from it is loaded then. */
@Component({
  selector: 'trelva-notification-center-dropdown',
  imports: [HeaderTooltipComponent, MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <trelva-header-tooltip [text]="'notifications' | translate">
      <button
        matIconButton
        type="button"
        aria-haspopup="dialog"
        [class.active]="isOpen() || isOnPages()"
        [disabled]="isOnPages()"
        [attr.aria-expanded]="isOpen()"
        [attr.aria-label]="
          ('notifications' | translate) + (showBellRedDot() ? ', ' + ('unread' | translate) : '')
        "
        (click)="open()"
      >
        <span class="icon">
          <trelva-svg-icon icon="bell-empty--medium" />
          @if (showBellRedDot()) {
            <span class="unread-dot"></span>
          }
        </span>
      </button>
    </trelva-header-tooltip>
  `,
  styles: `
    :host {
      display: flex;
    }

    .icon {
      position: relative;
      display: flex;
    }

    .active {
      background: var(--mat-sys-primary-container);
      --mat-icon-button-icon-color: var(--mat-sys-primary);
      --mat-icon-button-disabled-icon-color: var(--mat-sys-primary);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationCenterDropdownComponent {
  private readonly dialogs = inject(DialogService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  /**
   * `isOnPages` tests this address: `/notification`, `/notification/1` and `/notification?page=2`
   * match, while `/notifications` doesn't, because a word character follows.
   */
  private readonly address = this.store.selectSignal(selectRouterUrl);
  /**
   * Replays its value to late subscribers. If the bell is destroyed while the menu's code is still
   * on its way, `until` is subscribed to only afterwards, and a plain Subject would have lost the
   * signal by then.
   */
  private readonly destroyed = new ReplaySubject<void>(1);

  protected readonly showBellRedDot = this.store.selectSignal(selectShowBellRedDot);
  protected readonly isOpen = signal(false);
  /** There the list stands on the page itself. */
  protected readonly isOnPages = computed(() => /^\/notification(?!\w)/.test(this.address() ?? ''));

  constructor() {
    inject(DestroyRef).onDestroy(() => this.destroyed.next());
  }

  protected async open(): Promise<void> {
    if (this.isOpen()) {
      return; // The menu is still being loaded.
    }
    // Set before the first await, so that a second click during the import finds it set and
    // returns.
    this.isOpen.set(true);
    // Covers both the import and the opening, so a rejection of either leads to the page.
    try {
      const { NotificationCenterMenuComponent } = await import('./notification-center-menu.component');
      await this.dialogs.open(NotificationCenterMenuComponent, {
        ariaLabel: this.translate.instant('notifications') as string,
        panelClass: 'dialog-menu',
        backdropClass: 'cdk-overlay-transparent-backdrop',
        position: { top: '60px', right: '16px' },
        width: '450px',
        maxHeight: 'calc(100dvh - 76px)',
        until: this.destroyed,
      });
    } catch {
      // The menu could not be loaded. Its page can, or else the client offers to load itself anew.
      void this.router.navigateByUrl('/notification');
    }
    // Reached after a failure too, as the catch swallows the error; otherwise the bell would
    // ignore every later click.
    this.isOpen.set(false);
  }
}
