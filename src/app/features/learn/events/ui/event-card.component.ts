/*
 * Shows one event of a list with its title, module and time. The title and the button lead to the
 * same event page through one shared address, while the module name leads to the overview of its
 * module. The card loads nothing itself.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { LearningModuleEventListItem } from '@app/api/model/learning-module-event-list-item';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EventTimeComponent } from './event-time.component';

/**
 * The address is an array with a leading slash, so the router joins it from the root whatever page
 * the card is on: id 4 gives /learn/events/4. Change it in the one declaration, and both links
 * follow.
 */
@Component({
  selector: 'trelva-event-card',
  imports: [EventTimeComponent, MatButton, RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    @let shown = event();
    @let address = ['/learn/events', shown.id];
    <h3 class="ellipsis">
      <a class="main-link" [routerLink]="address">{{ shown.title }}</a>
    </h3>
    <a class="module ellipsis" [routerLink]="['/learn/modules', shown.module.id, 'overview']">{{
      shown.module.title
    }}</a>
    <div class="end">
      <p class="details">
        <trelva-svg-icon icon="date--small" />
        <trelva-event-time [start]="shown.eventStartDate" [end]="shown.eventEndDate" />
      </p>
      <a matButton="outlined" [routerLink]="address">{{ 'see_event' | translate }}</a>
    </div>
  `,
  styles: `
    @use '../../ui/learn';

    :host {
      @include learn.stack(0);
    }

    .module {
      justify-self: start;
      max-width: 100%;
    }

    .end {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      margin-block-start: 8px;

      > a {
        flex: none;
      }
    }

    p {
      @include learn.fact;
    }
  `,
  host: { class: 'card linked-card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventCardComponent {
  /**
   * Start and end are handed on as they are, since the time component accepts undefined for both.
   */
  readonly event = input.required<LearningModuleEventListItem>();
}
