/*
 * Hosts a card that it knows merely as a component type, so that the shell need not import the
 * area the card comes from. The service that opens the dialog passes in the card and the alert,
 * `ngOnInit` creates the card with its bindings, and the card's `closeDialog` leads back to the
 * store and closes the dialog.
 */
import {
  ChangeDetectionStrategy,
  Component,
  OnInit,
  Signal,
  Type,
  ViewContainerRef,
  inject,
  inputBinding,
  outputBinding,
  viewChild,
} from '@angular/core';
import { EmergencyAlertActions, PendingAlert } from '@app/core/store';
import { Store } from '@ngrx/store';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';

export interface PendingAlertDialogData {
  /** Changes while the dialog is open, when the alert is sent again with another text. */
  alert: Signal<PendingAlert>;
  isAuthor: boolean;
  isGuestUser: boolean;
  card: Type<unknown>;
}

/** Holds an alert before the user until it has been read. */
@Component({
  selector: 'trelva-news-pending-alert-dialog',
  template: '<ng-container #place />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPendingAlertDialogComponent extends BaseDialog<PendingAlertDialogData> implements OnInit {
  static override readonly config: DialogConfig = { disableClose: true, closeOnNavigation: false };

  private readonly store = inject(Store);
  /**
   * A required query throws when it is read before the view exists, so the card is created in
   * `ngOnInit` and not in the constructor.
   */
  private readonly place = viewChild.required('place', { read: ViewContainerRef });

  ngOnInit(): void {
    const { alert, isAuthor, isGuestUser, card } = this.data;
    // The signal `alert` is itself the binding, so a new text reaches the card while it is open.
    // The other values are fixed for the life of the dialog.
    this.place().createComponent(card, {
      bindings: [
        inputBinding('alert', alert),
        inputBinding('isAuthor', () => isAuthor),
        inputBinding('isGuestUser', () => isGuestUser),
        inputBinding('isPending', () => true),
        inputBinding('showPopover', () => false),
        outputBinding<number>('closeDialog', id => this.markPendingAlertAsRead(id)),
      ],
    });
  }

  markPendingAlertAsRead(id: number): void {
    // Marking the alert as read is what lets the next one move up; closing alone would leave it
    // pending in the store.
    this.store.dispatch(EmergencyAlertActions.markPendingAlertAsRead({ id }));
    this.close();
  }
}
