/*
 * Offers three fixed tabs through the link switch. Two of them take their address from the
 * category tab constants, so a change there carries over to the menu.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { LinkSwitchComponent, SwitchLink } from '@app/shared/layout/link-switch.component';
import { TranslatePipe } from '@ngx-translate/core';
import { DISCOVER_TAB, SUBSCRIBED_TAB } from '../data/category-tab';

/** The tabs of the area. Managers' way to the page "manage" is not on show: they work in the management. */
@Component({
  selector: 'trelva-streams-item-menu',
  imports: [LinkSwitchComponent, RouterLink, TranslatePipe],
  template: `
    <trelva-link-switch [links]="tabs" />
    @if (isUserAllowedToManageStreams()) {
      <a hidden routerLink="/streams/manage">{{ 'Manage' | translate }}</a>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsItemMenuComponent {
  /**
   * While false, the manage link is not in the DOM at all; when true it is rendered but stays
   * hidden. It decides on the link alone, not on the route.
   */
  readonly isUserAllowedToManageStreams = input(false);

  protected readonly tabs: SwitchLink[] = [
    { text: 'activity', link: '/streams/activity' },
    { text: 'discover', link: DISCOVER_TAB.address },
    { text: 'subscribed', link: SUBSCRIBED_TAB.address },
  ];
}
