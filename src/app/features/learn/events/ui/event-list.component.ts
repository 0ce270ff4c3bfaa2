/*
 * Loads the events of one filter page by page and shows them as cards, with the list's end below
 * and a message when there are none. The filter input is the query of the paged list, which calls
 * load with a page and that filter. The same filter picks the hidden heading and the caption for
 * the empty case.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EventCardComponent } from './event-card.component';

@Component({
  selector: 'trelva-event-list',
  imports: [EmptyViewComponent, EventCardComponent, OutdatedDirective, PagedListEndComponent, TranslatePipe],
  template: `
    @let isPast = filter() === 'PAST_EVENT';
    <h2 class="visually-hidden">{{ (isPast ? 'past' : 'upcoming') | translate }}</h2>
    <div [trelvaOutdated]="events.isOutdated()">
      @for (event of events.items(); track event.id) {
        <trelva-event-card [event]="event" />
      }
    </div>
    <trelva-paged-list-end [list]="events" />
    @if (events.isEmpty()) {
      <trelva-empty-view
        icon="illus-doc--xlgst.svg"
        [caption]="isPast ? 'no_events_hosted' : 'empty_upcoming_events'"
      />
    }
  `,
  styles: `
    @use '../../ui/learn';

    div {
      @include learn.stack(16px);

      @media #{learn.$large} {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventListComponent {
  private readonly api = inject(LearningApiService);

  /**
   * Has to stand above events, whose initialiser takes this signal. It is passed unread, because
   * reading a required input before it is bound throws.
   */
  readonly filter = input.required<'UPCOMING_EVENT' | 'PAST_EVENT'>();

  protected readonly events = new PagedList({
    query: this.filter,
    // The filter comes as an argument, so load doesn't read the input itself.
    load: (page, filter) => this.api.getAllLearningModuleEventsUsingGET(filter, page, APP_CONSTANTS.pageSize),
    // The same id tracks the cards in the template, so a card keeps its element while its event
    // stays in the list.
    key: event => event.id,
  });
}
