/*
 * Gathers what the header template shows: signals selected from the store, the screen size and a
 * component type for the bell. The bell's code isn't imported here but arrives through an injected
 * loader, and the account menu is likewise imported only when it is opened. The class changes
 * nothing in the store; it only reads from it.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Type, inject, signal } from '@angular/core';
import {
  selectCurrentEnterprise,
  selectCurrentUserInfo,
  selectHasCurrentAccountUnread,
  selectIsOutOfOffice,
  selectMobileHeaderData,
} from '@app/core/store';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { LinkifyPipe } from '@app/shared/text/pipes/linkify.pipe';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { ContactsToggleComponent } from './contacts-toggle.component';
import { GlobalSearchLinkComponent } from './global-search-link.component';
import { MobileHeaderComponent } from './mobile-header.component';
import { LOAD_NOTIFICATION_BELL } from './notification-bell';

/** The bar above every signed-in page; on small screens each route says what stands in it. */
@Component({
  selector: 'trelva-header',
  imports: [
    AvatarComponent,
    ContactsToggleComponent,
    GlobalSearchLinkComponent,
    LinkifyPipe,
    MobileHeaderComponent,
    NgComponentOutlet,
    TranslatePipe,
  ],
  templateUrl: './header.component.html',
  styleUrl: './header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderComponent {
  readonly #dialogs = inject(DialogService);
  readonly #store = inject(Store);
  readonly #translate = inject(TranslateService);

  protected readonly isLarge = isLargeScreen();
  protected readonly enterprise = this.#store.selectSignal(selectCurrentEnterprise);
  protected readonly user = this.#store.selectSignal(selectCurrentUserInfo);
  protected readonly isOutOfOffice = this.#store.selectSignal(selectIsOutOfOffice);
  protected readonly hasUnread = this.#store.selectSignal(selectHasCurrentAccountUnread);
  protected readonly mobileHeaderData = this.#store.selectSignal(selectMobileHeaderData);
  /** The slice comes with the notifications area. */
  protected readonly hasBellDot = this.#store.selectSignal(
    ({ notificationCenter }: { notificationCenter?: { showBellRedDot: boolean } }) =>
      !!notificationCenter?.showBellRedDot,
  );
  /**
   * Undefined until the loader has delivered the component, and for good where no loader is
   * provided, so the template must cope with both.
   */
  protected readonly bell = signal<Type<unknown> | undefined>(undefined);

  constructor() {
    // Without a provider inject() gives null, and the ?. then skips the whole chain, .then()
    // included. The call has to stay in the constructor or a field, because inject() works only in
    // an injection context.
    void inject(LOAD_NOTIFICATION_BELL, { optional: true })?.().then(bell => this.bell.set(bell));
  }

  /**
   * The label is translated at the moment of opening, so it uses the language and screen name of
   * that time. The top offset of 60px and 16px left free below make the 76px in maxHeight: a
   * window 700px high leaves the menu at most 624px.
   */
  protected openAccountMenu(): void {
    void this.#dialogs.open(
      () => import('../account-switcher/account-menu.component').then(m => m.AccountMenuComponent),
      {
        ariaLabel: this.#translate.instant('account_menu', { name: this.user().screenName }) as string,
        panelClass: 'dialog-menu',
        backdropClass: 'cdk-overlay-transparent-backdrop',
        position: { top: '60px', right: '16px' },
        maxHeight: 'calc(100dvh - 76px)',
      },
    );
  }
}
