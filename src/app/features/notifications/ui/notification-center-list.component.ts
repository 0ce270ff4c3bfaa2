/*
 * Turns the notifications it is given into rows with an address and passes the clicks on. Marking
 * goes to the store as an action, and the changed read mark comes back through the input. Opening
 * is reported to the parent, while the navigation itself is left to the row. Survey responses on
 * small screens are the exception: they get no address, and a click explains why in a dialog.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { NotificationDTO } from '@app/api/model/notification-dto';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { Store } from '@ngrx/store';
import { NotificationCenterActions } from '../state';
import { NotificationCenterItemComponent } from './notification-center-item.component';
import { notificationTarget } from './notification-target';

/** The notifications in the bell's menu and on their pages; a click marks one as read and leads to its page. */
@Component({
  selector: 'trelva-notification-center-list',
  imports: [NotificationCenterItemComponent],
  template: `
    <ul>
      @for (row of rows(); track row.notificationId) {
        <li>
          <trelva-notification-center-item
            [address]="row.address"
            [body]="row.body"
            [dateTime]="row.timestamp"
            [initials]="row.icon?.initials"
            [isUnread]="!row.read"
            [logoUrl]="row.icon?.icon?.tiny ?? row.icon?.icon?.url"
            [title]="row.title"
            (markAsRead)="markAsRead(row.notificationId)"
            (opened)="open(row)"
          />
        </li>
      }
    </ul>
  `,
  styles: `
    @use 'plain';

    ul {
      @include plain.list;
    }

    li:last-child {
      --divider: transparent;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationCenterListComponent {
  private readonly store = inject(Store);
  private readonly dialogs = inject(DialogService);
  private readonly isLarge = isLargeScreen();

  readonly notificationsList = input.required<readonly NotificationDTO[]>();
  readonly opened = output();

  /**
   * Copies each notification and adds the address, so the objects from the store stay untouched.
   * Where the target is undefined the row is shown without a link.
   */
  protected readonly rows = computed(() =>
    this.notificationsList().map(notification => ({
      ...notification,
      address: this.isOnlyForLarge(notification) ? undefined : notificationTarget(notification),
    })),
  );

  /**
   * Doesn't touch the row itself: it turns read only when the store reports success, so a failed
   * mark leaves it unread.
   */
  protected markAsRead(notificationId: number): void {
    this.store.dispatch(NotificationCenterActions.markNotificationAsRead({ notificationId }));
  }

  /**
   * The row emits `markAsRead` before `opened`, so a survey response is marked too, even where
   * only the dialog appears.
   */
  protected open(notification: NotificationDTO): void {
    this.opened.emit();
    // The same test that withheld the address in `rows`, so the dialog stands in for the missing
    // link.
    if (this.isOnlyForLarge(notification)) {
      // A function instead of the component itself: the dialog's code is imported only when it is
      // called.
      void this.dialogs.open(
        () =>
          import('@app/shared/dialogs/acknowledgement-dialog.component').then(
            m => m.AcknowledgementDialogComponent,
          ),
        { data: { title: 'not_supported', message: 'survey_response_not_supported', buttonText: 'okay' } },
      );
    }
  }

  /** The pages of the management are made for large screens. */
  private isOnlyForLarge({ type }: NotificationDTO): boolean {
    // Both conditions are needed: other types keep their address on small screens, and survey
    // responses keep theirs on large ones.
    return type === NotificationDTO.TypeEnum.SURVEY_RESPONSE && !this.isLarge();
  }
}
