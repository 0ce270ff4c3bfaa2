/*
 * Keeps the header and the switch between the two event lists in place while the router outlet
 * below them changes from one list to the other. It holds no state: the route decides which list
 * shows.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { LearnerHeaderComponent } from '../../ui/learner-header.component';
import { EventItemMenuComponent } from '../ui/event-item-menu.component';

@Component({
  selector: 'trelva-event-container',
  imports: [EventItemMenuComponent, LearnerHeaderComponent, RouterOutlet, TranslatePipe],
  template: `
    <section class="page">
      <trelva-learner-header [text]="'all_events' | translate" />
      <trelva-event-item-menu />
      <router-outlet />
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventContainerComponent {}
