/*
 * Shows one notification and reports what the user does with it, but changes no state itself. A
 * click on the row emits `markAsRead` and then `opened`, whereas the menu entry emits only the
 * first, so nothing is opened by it. The parent decides what both lead to. The address given as
 * text is turned into a router target for the template.
 */
import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { openAnew } from '@app/core/util/open-anew';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/** One row of the list: who or what it is about, what happened, and when. */
@Component({
  selector: 'trelva-notification-center-item',
  imports: [
    AsyncPipe,
    AvatarComponent,
    MenuButtonComponent,
    NgTemplateOutlet,
    NgxDatePipe,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './notification-center-item.component.html',
  styleUrl: './notification-center-item.component.scss',
  host: { '[class.unread]': 'isUnread()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationCenterItemComponent {
  private readonly router = inject(Router);

  readonly logoUrl = input<string>();
  readonly initials = input<string>();
  readonly title = input.required<string>();
  readonly body = input<string>();
  readonly dateTime = input<string>();
  readonly isUnread = input(false, { transform: booleanAttribute });
  /** Where a click leads; some rows lead nowhere. */
  readonly address = input<string>();

  readonly markAsRead = output();
  readonly opened = output();

  /**
   * Required, so reading it before the view exists throws; here that happens only on a click in
   * the menu.
   */
  private readonly main = viewChild.required<ElementRef<HTMLElement>>('main');

  /**
   * Without an address, or with an empty one, the result is falsy and there is no target.
   */
  protected readonly target = computed(() => {
    const address = this.address();
    return address && this.router.parseUrl(address);
  });
  /**
   * A missing or empty time gives undefined and is never parsed.
   */
  protected readonly time = computed(() => {
    const dateTime = this.dateTime();
    return dateTime ? parseUtcTimestamp(dateTime) : undefined;
  });

  /**
   * Built once for each row. The arrow keeps `this` bound to the row when the menu calls `run`.
   */
  protected readonly entries: MenuEntries = [
    { text: 'mark_as_read', icon: 'notif-mark-as-read--small', run: () => this.markFromMenu() },
  ];

  /**
   * Emits `markAsRead` for rows that are read already as well; this method makes no difference
   * between them.
   */
  protected open(): void {
    this.markAsRead.emit();
    this.opened.emit();
    // Both sides are compared in the router's own serialized form, so a different spelling of the
    // same address doesn't matter. For any other target nothing is done here and the link
    // navigates.
    const target = this.target();
    // The link itself leads nowhere from there.
    if (target && this.router.serializeUrl(target) === this.router.url) {
      void openAnew(this.router, target);
    }
  }

  private markFromMenu(): void {
    this.markAsRead.emit();
    // The button that has the focus disappears.
    this.main().nativeElement.focus();
  }
}
