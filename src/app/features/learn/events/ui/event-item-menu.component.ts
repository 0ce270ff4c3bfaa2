/*
 * Switches between upcoming and past events. The active tab is read from the tabs object and a
 * choice is handed back to it, so the toggle group keeps no selection of its own in this class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButtonToggle, MatButtonToggleGroup } from '@angular/material/button-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { LearnerTabs } from '../../data/learner-tabs';

/**
 * The toggle values equal the paths of the child routes under events; rename them together.
 */
@Component({
  selector: 'trelva-event-item-menu',
  imports: [MatButtonToggle, MatButtonToggleGroup, TranslatePipe],
  template: `
    <mat-button-toggle-group
      hideSingleSelectionIndicator
      [attr.aria-label]="'events' | translate"
      [value]="tabs.active()"
      (change)="tabs.open($event.value)"
    >
      <mat-button-toggle value="upcoming">{{ 'upcoming' | translate }}</mat-button-toggle>
      <mat-button-toggle value="past">{{ 'past' | translate }}</mat-button-toggle>
    </mat-button-toggle-group>
  `,
  styles: `
    :host {
      display: flex;
      margin-block-end: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventItemMenuComponent {
  protected readonly tabs = new LearnerTabs();
}
