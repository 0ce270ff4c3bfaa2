/*
 * Turns the MobileHeaderData of the open page into the buttons of the small-screen bar. Flags in
 * that data pick entries from a fixed table. A pressed button then either puts its event on the
 * bus, for the page to answer, or leaves the page through goBack().
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { Router, RouterLink } from '@angular/router';
import { BusEventType } from '@app/core/events/bus-event';
import { EventBusService } from '@app/core/events/event-bus.service';
import {
  LearnersRouteHistoryService,
  isLearnerAddress,
} from '@app/core/learning/learners-route-history.service';
import { MobileHeaderData } from '@app/core/store';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Extract keeps only names that BusEventType contains. If one of them is renamed there, it drops
 * out of this type and the table below no longer compiles, instead of sending an event nobody
 * knows.
 */
type PageEvent = Extract<BusEventType, 'sort' | 'toggle_drawer' | 'mark_all_as_read' | 'delete' | 'reset'>;

/** The buttons at the end of the bar. The open page answers their events; the one without closes the page. */
const ACTIONS: { flag: keyof MobileHeaderData; icon: IconName; label: string; event?: PageEvent }[] = [
  { flag: 'allowToSort', icon: 'sorting-list--medium', label: 'sort', event: 'sort' },
  { flag: 'allowToToggleDrawer', icon: 'more-menu--medium', label: 'open_menu', event: 'toggle_drawer' },
  {
    flag: 'allowToMarkAsRead',
    icon: 'selected--medium',
    label: 'mark_all_as_read',
    event: 'mark_all_as_read',
  },
  { flag: 'allowToDelete', icon: 'delete--medium', label: 'delete', event: 'delete' },
  { flag: 'allowToClose', icon: 'remove--medium', label: 'close' },
  { flag: 'allowToReset', icon: 'reset--medium', label: 'reset', event: 'reset' },
];

/** The bar above a page on small screens. */
@Component({
  selector: 'trelva-mobile-header',
  imports: [MatIconButton, RouterLink, SvgIconComponent, TranslatePipe],
  templateUrl: './mobile-header.component.html',
  styleUrl: './mobile-header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileHeaderComponent {
  readonly #bus = inject(EventBusService);
  readonly #router = inject(Router);
  readonly #history = inject(LearnersRouteHistoryService);
  readonly #leave = injectGoBack();

  readonly mobileHeaderData = input<MobileHeaderData>();
  readonly showNotificationBadge = input(false);

  /**
   * The order is that of the table, not of the data. Without data each flag reads as undefined, so
   * no button is left; with only allowToSort and allowToClose set, sort comes before close.
   */
  protected readonly actions = computed(() => ACTIONS.filter(({ flag }) => this.mobileHeaderData()?.[flag]));

  /**
   * Takes the event of the pressed entry. Only the close entry has none, so undefined means
   * leaving the page.
   */
  protected run(event: PageEvent | undefined): void {
    if (event) {
      this.#bus.emit({ type: event });
    } else {
      this.goBack();
    }
  }

  /**
   * Learner pages step back through their own recorded history; the other pages use the general
   * way back, which is given '/home'. The address is read at the moment of the click, so the
   * choice fits the page open then.
   */
  goBack(): void {
    if (isLearnerAddress(this.#router.url)) {
      this.#history.goBack();
    } else {
      this.#leave('/home');
    }
  }
}
