/*
 * Loads the event that the address names and, under a "duplicate" address, turns it into an
 * unsaved copy.
 */
import { inject } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningModuleEventDetailsDTO } from '@app/api/model/learning-module-event-details-dto';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';

/** A stored event, or a copy of one: that has no id, and may have no dates. */
export type EditedEvent = Partial<LearningModuleEventDetailsDTO> & { title: string };

export const LearningEventDetailsResolver = resolveRecord<EditedEvent>(route => {
  // Injected up here, because the map below runs when the answer arrives, outside the injection
  // context.
  const translate = inject(TranslateService);
  const isCopy = route.url.some(({ path }) => path === 'duplicate');
  return inject(LearningApiService)
    .getLearningModuleEventDetailUsingGET(routeId(route, 'eventId'))
    .pipe(map(event => (isCopy ? copyOf(event, translate.instant('copy_with_bracket')) : event)));
});

function copyOf(event: LearningModuleEventDetailsDTO, mark: string): EditedEvent {
  // A copy gets neither the id nor the audience. The dates of a started event are dropped too, so
  // the user has to choose new ones, and started is set to false to leave those fields open.
  const { id: _1, targets: _2, startDate, endDate, started, title, ...kept } = event;
  return { ...kept, ...(!started && { startDate, endDate }), title: `${title} ${mark}`, started: false };
}
