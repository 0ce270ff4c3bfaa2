/*
 * Gives each of the two child routes a component of its own around the same list, with the filter
 * fixed in the template. The list thus needs to know nothing about routes.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { EventListComponent } from '../ui/event-list.component';

@Component({
  selector: 'trelva-event-upcoming-page-container',
  imports: [EventListComponent],
  template: '<trelva-event-list filter="UPCOMING_EVENT" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventUpcomingPageContainerComponent {}

@Component({
  selector: 'trelva-event-past-page-container',
  imports: [EventListComponent],
  template: '<trelva-event-list filter="PAST_EVENT" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventPastPageContainerComponent {}
