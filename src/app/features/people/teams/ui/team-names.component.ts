/*
 * Renders the given teams as a list for assistive technology too: the host carries the list role
 * and each row the listitem role, so the two have to change together. Rows pass on no id, which
 * keeps the names from being links.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { TeamNameComponent } from './team-name.component';

/** The teams that a dialog is about, one a line. */
@Component({
  selector: 'trelva-team-names',
  imports: [TeamNameComponent],
  template: `
    @for (team of teams(); track team.teamId) {
      <trelva-team-name role="listitem" [name]="team.name" [logo]="team.logo" />
    }
  `,
  styles: `
    trelva-team-name {
      padding-block: 8px;

      + trelva-team-name {
        border-block-start: 1px solid var(--mat-sys-surface-variant);
      }
    }
  `,
  host: { role: 'list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamNamesComponent {
  readonly teams = input.required<readonly TeamProfileDTO[]>();
}
