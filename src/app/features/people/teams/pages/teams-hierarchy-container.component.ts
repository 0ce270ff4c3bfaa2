/*
 * Shows the team tree that the route has resolved and passes on the team to mark, which comes from
 * the id in the query parameters.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TeamHierarchyNode } from '@app/api/model/team-hierarchy-node';
import { routeData } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { TeamTreeComponent } from '../../team-tree/team-tree.component';

/** The tree of all teams, for those who manage them. The address may name a team to mark. */
@Component({
  selector: 'trelva-teams-hierarchy-container',
  imports: [TeamTreeComponent, TranslatePipe],
  template: `
    <section class="page page-full">
      <header class="page-header">
        <h1 class="title-in-bar">{{ 'team_hierarchy' | translate }}</h1>
      </header>
      <trelva-team-tree [root]="root()" [teamIdInFocus]="teamIdToFocus()" />
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsHierarchyContainerComponent {
  protected readonly root = routeData<TeamHierarchyNode>('teamHierarchy');
  /**
   * Follows the address, so another id moves the mark without a new component. Query parameters
   * are strings: id=7 gives 7, while a missing id gives NaN, which equals no team id.
   */
  protected readonly teamIdToFocus = toSignal(
    inject(ActivatedRoute).queryParams.pipe(map(({ id }) => Number(id))),
  );
}
