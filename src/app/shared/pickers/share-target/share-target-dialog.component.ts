/*
 * Lets a user pick an audience in a modal dialog: the whole company, or teams and users. The
 * opener's data configures the content component, which edits a form that belongs to this dialog.
 * A selection that is handed in fills that form once, on creation, and the confirm button turns
 * the form's state into the result passed to `close`. Because the editing happens on the dialog's
 * own form, cancelling leaves the opener's selection as it was.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormBuilder } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectEnterpriseId } from '@app/core/store';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { SelectableTeam } from '../select-multiple-teams/select-multiple-teams.component';
import { SelectableUser } from '../select-multiple-users/select-multiple-users.component';
import { ShareTargetContentComponent } from './share-target-content.component';
import { ShareTargetSelection, buildShareTargetForm, isWithoutEntries } from './share-target-form';

/**
 * The two required flags have to be stated by the opener. The template turns optional flags that
 * are left out into false, and a missing tooltip into an empty text.
 */
export interface ShareTargetDialogData {
  sharingWithEnterprise: boolean;
  showUsersTab: boolean;
  onlyMyTeams?: boolean;
  onlyOneParty?: boolean;
  /**
   * Left out, the form starts with no target and two empty lists.
   */
  selectedTarget?: ShareTargetSelection;
  /** A user who is never offered. */
  filterUserId?: number | null;
  /** Translation key: why some entries can't be removed. */
  targetTooltip?: string;
  /** Chooses whose data is exported; then somebody must be chosen. */
  exportUsers?: boolean;
  /** The export holds suspended users in place of active ones. */
  areSuspended?: boolean;
}

/** The whole company by its id, or teams and users; both lists are empty when nobody was chosen. */
export type ShareTargetDialogResult =
  | { enterpriseId: number; teams?: undefined; users?: undefined }
  | { enterpriseId?: undefined; teams: SelectableTeam[]; users: SelectableUser[] };

/** Asks for an audience. Closes with a `ShareTargetDialogResult`, or empty when it is cancelled. */
@Component({
  selector: 'trelva-share-target-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    ShareTargetContentComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="data.exportUsers ? 'export_as_excel' : 'shared_target_dialog_title'" />
    <mat-dialog-content>
      <trelva-share-target-content
        [parentForm]="form"
        [allowSharingWithEnterprise]="data.sharingWithEnterprise"
        [showUsersTab]="data.showUsersTab"
        [onlyMyTeams]="!!data.onlyMyTeams"
        [onlyOneParty]="!!data.onlyOneParty"
        [filterUserId]="data.filterUserId"
        [targetTooltip]="data.targetTooltip ?? ''"
        [areSuspended]="!!data.areSuspended"
        [exportUsers]="!!data.exportUsers"
      />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close="">{{ 'cancel' | translate }}</button>
      <button matButton="filled" [disabled]="data.exportUsers && isNobodyChosen()" (click)="onSubmit()">
        {{ (data.exportUsers ? 'export' : 'apply') | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareTargetDialogComponent extends BaseDialog<ShareTargetDialogData, ShareTargetDialogResult> {
  static override readonly config: DialogConfig = { size: 'medium' };

  /**
   * Read at the moment of submitting, so an id that reaches the store while the dialog is open
   * still counts.
   */
  private readonly enterpriseId = inject(Store).selectSignal(selectEnterpriseId);

  protected readonly form = buildShareTargetForm(inject(FormBuilder));
  private readonly selection = controlSignal(
    () => this.form,
    form => form.getRawValue(),
  );
  /**
   * True for an empty target and for "TEAMS" with two empty lists; "ENTERPRISE" counts as a choice
   * although its lists may be empty. It blocks the button for an export alone: a share can be
   * applied with nobody chosen.
   */
  protected readonly isNobodyChosen = computed(() => {
    const selection = this.selection();
    return !selection?.target || isWithoutEntries(selection);
  });

  constructor() {
    super();
    if (this.data.selectedTarget) {
      const { teams, users, target } = this.data.selectedTarget;
      // `setValue` throws on missing or additional keys, so exactly the three fields of the form
      // are picked out of the selection.
      this.form.setValue({ teams, users, target });
    }
  }

  protected onSubmit(): void {
    const { target, teams, users } = this.form.getRawValue();
    const enterpriseId = this.enterpriseId();
    // The company is reported by its id alone. With id 5 the result is { enterpriseId: 5 }, even
    // when permanent teams are still in the form's lists.
    if (target === 'ENTERPRISE' && enterpriseId !== undefined) {
      this.close({ enterpriseId });
      return;
    }
    // `isPermanent` matters only while editing and is taken off copies of the entries: { teamId:
    // 1, name, isPermanent: true } leaves as { teamId: 1, name }. Without a target both lists go
    // out empty, whatever the form still holds.
    this.close({
      teams: target ? teams.map(({ isPermanent: _, ...team }) => team) : [],
      users: target ? users.map(({ isPermanent: _, ...user }) => user) : [],
    });
  }
}
