/*
 * Feeds the menu from the store and passes its messages on to the server. The entries are computed
 * from the user, the company and the unread flags, so a change to one of these recomputes the
 * list. The way back runs through markRead(), which sends over the websocket; the dots change only
 * when the store's flags do.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MessageType } from '@app/api/model/message-dto';
import {
  selectCurrentAccountUnreadFlags,
  selectCurrentEnterprise,
  selectCurrentUser,
  selectHasBackgroundAccountUnread,
  selectIsGuestUser,
} from '@app/core/store';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FeedbackButtonComponent } from '../feedback/feedback-button.component';
import { CompanyLogoComponent } from '../header/company-logo.component';
import { menuEntries } from './menu-entries';
import { MenuListComponent } from './menu-list.component';
import { PoweredByComponent } from './powered-by.component';

/** The way between the areas: a column at the left of large screens, a bar at the bottom of small ones. */
@Component({
  selector: 'trelva-main-menu',
  imports: [
    CompanyLogoComponent,
    FeedbackButtonComponent,
    MenuListComponent,
    PoweredByComponent,
    TranslatePipe,
  ],
  templateUrl: './main-menu.component.html',
  styleUrl: './main-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainMenuComponent {
  readonly #store = inject(Store);
  readonly #websocket = inject(WebsocketService);

  readonly #user = this.#store.selectSignal(selectCurrentUser);
  readonly #isGuestUser = this.#store.selectSignal(selectIsGuestUser);
  readonly #unread = this.#store.selectSignal(selectCurrentAccountUnreadFlags);
  readonly #hasBackgroundAccountUnread = this.#store.selectSignal(selectHasBackgroundAccountUnread);
  protected readonly enterprise = this.#store.selectSignal(selectCurrentEnterprise);
  protected readonly isLarge = isLargeScreen();

  /**
   * Drops the entries meant for the other layout: a large screen loses those marked 'bar', such as
   * /account, and a small one those marked 'column'. Entries without a mark pass in both cases.
   */
  protected readonly entries = computed(() => {
    const { permissions, companyId } = this.#user();
    return menuEntries({
      permissions,
      companyId,
      enterprise: this.enterprise(),
      isGuestUser: this.#isGuestUser(),
      unread: this.#unread(),
      hasBackgroundAccountUnread: this.#hasBackgroundAccountUnread(),
    }).filter(({ only }) => only !== (this.isLarge() ? 'bar' : 'column'));
  });

  /**
   * Feedback needs a known company, so it stays hidden while the user has no companyId. The one
   * excluded company is matched by its whole id.
   */
  protected readonly isFeedbackAllowed = computed(() => {
    const { companyId } = this.#user();
    return !!companyId && companyId !== 'kavrin';
  });

  /**
   * Sends nothing unless company, username and user id are all present, since they address and
   * sign the message. Nothing is queued for later in that case.
   */
  protected markRead(messageType: MessageType): void {
    const { companyId, username, userId, enterpriseId, screenName } = this.#user();
    if (companyId && username && userId) {
      // Picks the three fields by hand, so that the rest of the user in the store, such as the
      // permissions, doesn't travel with each message.
      const user = { userId, enterpriseId, screenName };
      this.#websocket.send({ messageType, user }, companyId, username);
    }
  }
}
