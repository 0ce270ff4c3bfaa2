import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { Observable, map } from 'rxjs';

/** For the tabs of a team's profile: the id of the team that is open. */
export function injectOpenTeamId(): Signal<number> {
  const route = inject(ActivatedRoute);
  return toSignal((route.parent ?? route).params.pipe(map(({ teamId }) => parseInt(teamId, 10))), {
    requireSync: true,
  });
}

/** A list that belongs to the open team, and begins empty with the next one. */
export function listOfOpenTeam<Item>(
  load: (teamId: number, page: number, pageSize: number) => Observable<Item[]>,
  key: (item: Item) => number,
): PagedList<Item, number> {
  return new PagedList({
    query: injectOpenTeamId(),
    startsEmpty: true,
    load: (page, teamId) => load(teamId, page, APP_CONSTANTS.pageSize),
    key,
  });
}
