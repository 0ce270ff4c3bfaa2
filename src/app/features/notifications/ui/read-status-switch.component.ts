/*
 * Offers a pair of toggles for showing all notifications or the unread ones. The parent passes the
 * status in and receives the chosen value through statusChange; the class keeps no copy, so the
 * parent has to store the choice.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatButtonToggle, MatButtonToggleGroup } from '@angular/material/button-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterReadStatus } from '../state';

/** All notifications, or only the unread ones. */
@Component({
  selector: 'trelva-read-status-switch',
  imports: [MatButtonToggle, MatButtonToggleGroup, TranslatePipe],
  template: `
    <mat-button-toggle-group
      hideSingleSelectionIndicator
      [aria-label]="'notifications' | translate"
      [value]="status()"
      (change)="statusChange.emit($event.value)"
    >
      <mat-button-toggle value="ALL">{{ 'notifications_all' | translate }}</mat-button-toggle>
      <mat-button-toggle value="UNREAD">{{ 'notifications_unread' | translate }}</mat-button-toggle>
    </mat-button-toggle-group>
  `,
  styles: ':host { display: flex; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReadStatusSwitchComponent {
  readonly status = input.required<FilterReadStatus>();

  /**
   * The toggle group's event value is untyped, so the values in the template must be spelled as
   * FilterReadStatus has them.
   */
  readonly statusChange = output<FilterReadStatus>();
}
