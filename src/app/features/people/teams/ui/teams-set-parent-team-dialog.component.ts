/*
 * Offers a search field for a parent team and closes with the choice. The form control holds the
 * choice, starting from the present parent if there is one, and a signal derived from it lets the
 * template enable the main button. The opener supplies the texts and applies the result, as
 * nothing is saved here. The result wraps the team in an object, so { parentTeam: null } means
 * that the parent was removed, while cancelling gives no result at all.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { TextKey } from '@app/core/language/text-key';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { SingleChoiceComponent } from '@app/shared/pickers/single-choice/single-choice.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ParentTeam, searchParentsOf } from '../data/parent-candidates';
import { TeamNamesComponent } from './team-names.component';

export interface SetParentTeamDialogData {
  title: TextKey;
  /** May hold markup. */
  description?: TextKey;
  primaryButtonText: TextKey;
  /** Those whose parent changes. */
  teams: readonly TeamProfileDTO[];
  /**
   * Left out, the teams aren't listed under the field.
   */
  showSelectedTeams?: boolean;
  /** With a parent to begin with, the field may also be emptied. */
  selectedParentTeam?: ParentTeam;
}

/** Asks for the team that others are to stand under. */
@Component({
  selector: 'trelva-teams-set-parent-team-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogModule,
    SingleChoiceComponent,
    TeamNamesComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content>
      @if (data.description; as description) {
        <p [innerHTML]="description | translate"></p>
      }
      <trelva-single-choice
        labelText="parent_team"
        placeholder="search_and_select_a_team"
        [control]="parentTeam"
        [search]="search"
      />
      @if (data.showSelectedTeams) {
        <trelva-team-names [teams]="data.teams" />
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close()">{{ 'cancel' | translate }}</button>
      <button
        matButton="filled"
        [disabled]="!chosen() && !data.selectedParentTeam"
        (click)="close({ parentTeam: parentTeam.value })"
      >
        {{ data.primaryButtonText | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsSetParentTeamDialogComponent extends BaseDialog<
  SetParentTeamDialogData,
  { parentTeam: ParentTeam | null }
> {
  static override readonly config: DialogConfig = { size: 'medium' };

  /**
   * Null stands for no parent, both at the start and after the field is emptied.
   */
  protected readonly parentTeam = new FormControl(this.data.selectedParentTeam ?? null);
  /**
   * Read by the main button. Without a first parent and without a choice it is disabled; with a
   * first parent it stays enabled even when the field is emptied, so that null can be submitted.
   */
  protected readonly chosen = controlSignal(
    () => this.parentTeam,
    ({ value }) => value,
  );
  /**
   * Built once from the id of the first team; an empty list passes undefined.
   */
  protected readonly search = searchParentsOf(this.data.teams[0]?.teamId);
}
