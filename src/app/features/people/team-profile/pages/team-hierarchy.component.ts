/*
 * Shows the tree of all teams with the open one in focus. One record holds the load: the state
 * component above the tree reports on it, and the tree appears once it has a value. The team's id
 * comes from the route and only moves the focus.
 */
import { ChangeDetectionStrategy, Component, ElementRef, afterRenderEffect, inject } from '@angular/core';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TeamHierarchyService } from '../../team-tree/team-hierarchy.service';
import { TeamTreeComponent } from '../../team-tree/team-tree.component';
import { injectOpenTeamId } from '../open-team';

/** Where the open team stands in the company. */
@Component({
  selector: 'trelva-team-hierarchy',
  imports: [RecordStateComponent, TeamTreeComponent],
  template: `
    <trelva-record-state [record]="hierarchy" [class.waiting]="hierarchy.isLoading()" />
    @if (hierarchy.value(); as root) {
      <trelva-team-tree noManagement [root]="root" [teamIdInFocus]="teamIdToFocus()" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    // A load of less than a second shows no spinner.
    .waiting {
      animation: unseen 0s 1s backwards;
    }

    @keyframes unseen {
      from {
        visibility: hidden;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamHierarchyComponent {
  private readonly teams = inject(TeamHierarchyService);

  protected readonly teamIdToFocus = injectOpenTeamId();
  /**
   * The load takes no team id, as the tree is the same for whichever team is open. It is passed as
   * a function so that the record can run it again after a failure.
   */
  protected readonly hierarchy = new LoadedRecord({ load: () => this.teams.load() });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The effect reads this as a signal, so a window that becomes small later scrolls too. It runs
    // after rendering because the tree must be laid out before it can be scrolled to.
    const isLarge = isLargeScreen();
    // On a small screen the middle of the tree, where the team stands, lies below the edge.
    afterRenderEffect(
      () => this.hierarchy.value() && !isLarge() && host.scrollIntoView({ block: 'nearest' }),
    );
  }
}
