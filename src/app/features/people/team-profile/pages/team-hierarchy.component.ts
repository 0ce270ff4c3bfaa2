import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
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
  protected readonly hierarchy = new LoadedRecord({ load: () => this.teams.load() });
}
