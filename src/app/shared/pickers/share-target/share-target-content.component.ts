/*
 * Shows and edits a share-target form that belongs to the host. The form's value is read as a
 * signal from which the target, the teams, the users and the visible parts are derived, while
 * changes are written back to the form through the shared functions. Teams can also be picked in a
 * dialog; the surrounding menu closes first, and the result is then reported through an emitter of
 * the host.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  OutputEmitterRef,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatRadioButton, MatRadioGroup } from '@angular/material/radio';
import { MatTabsModule } from '@angular/material/tabs';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SelectMultipleTeamsContainerComponent } from '../select-multiple-teams/select-multiple-teams-container.component';
import { SelectMultipleUsersContainerComponent } from '../select-multiple-users/select-multiple-users-container.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import {
  ShareTargetForm,
  ShareTargetSelection,
  addTeam,
  addUser,
  removeAllEntries,
  removeTeam,
  removeUser,
  settleTarget,
  updateTarget,
} from './share-target-form';
import { ShareTargetTeamsDialogComponent } from './share-target-teams-dialog.component';

/** Edits a share-target form: the whole company, or the teams and users that are picked below. */
@Component({
  selector: 'trelva-share-target-content',
  imports: [
    MatIconButton,
    MatRadioButton,
    MatRadioGroup,
    MatTabsModule,
    NgTemplateOutlet,
    SelectMultipleTeamsContainerComponent,
    SelectMultipleUsersContainerComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './share-target-content.component.html',
  styleUrl: './share-target-content.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareTargetContentComponent {
  private readonly dialogs = inject(DialogService);

  readonly parentForm = input.required<ShareTargetForm>();
  readonly allowSharingWithEnterprise = input(false, { transform: booleanAttribute });
  readonly showUsersTab = input(false, { transform: booleanAttribute });
  readonly allowShowTeamsDialog = input(false, { transform: booleanAttribute });
  readonly onlyMyTeams = input(false, { transform: booleanAttribute });
  /** Either teams or users: going to the other tab empties the choice. */
  readonly onlyOneParty = input(false, { transform: booleanAttribute });
  readonly isMenu = input(false, { transform: booleanAttribute });
  /** The menu that this stands in. */
  readonly shareMenuTrigger = input<{ closeMenu(): void }>();
  /** Of the host: the menu, and this with it, has closed by the time the teams dialog answers. */
  readonly teamsDialogCloseEventEmitter = input<OutputEmitterRef<ShareTargetSelection>>();
  readonly targetTooltip = input('');
  readonly exportUsers = input(false, { transform: booleanAttribute });
  /** The export holds suspended users in place of active ones. */
  readonly areSuspended = input(false, { transform: booleanAttribute });
  readonly filterUserId = input<number | null>();

  /**
   * The raw value, so that disabled controls are included too.
   */
  private readonly selection = controlSignal(this.parentForm, form => form.getRawValue());

  protected readonly isLarge = isLargeScreen();
  protected readonly target = computed(() => this.selection()?.target ?? '');
  protected readonly teams = computed(() => this.selection()?.teams ?? []);
  protected readonly users = computed(() => this.selection()?.users ?? []);
  /**
   * Without the choice of the whole company there is nothing to decide first, so the pickers show
   * whatever the target is.
   */
  protected readonly showPickers = computed(
    () => this.target() === 'TEAMS' || !this.allowSharingWithEnterprise(),
  );
  /** Decided once, by what the form holds at the start. */
  protected readonly tabIndex = linkedSignal(() => {
    // Untracked, or each added or removed entry could move the user to another tab. Two users and
    // no teams open tab 1; teams and users together, or neither, open tab 0. The signal can still
    // be set when the user changes tabs.
    const { teams, users } = untracked(() => this.parentForm().getRawValue());
    return users.length && !teams.length ? 1 : 0;
  });
  protected readonly enterpriseText = computed(() => {
    // These texts are translation keys. Suspended users matter only for an export.
    if (this.exportUsers()) {
      return this.areSuspended() ? 'user_export_all_suspended' : 'user_export_all';
    }
    return 'news_feed_filters_shared_with_enterprise';
  });
  protected readonly teamsText = computed(() => {
    // The users tab comes first: with it shown, the wording for an export isn't used even if that
    // is set.
    if (this.showUsersTab()) {
      return 'share_with_multiple_teams_users';
    }
    if (this.exportUsers()) {
      return this.areSuspended() ? 'user_export_selected_teams_suspended' : 'user_export_selected_teams';
    }
    return 'news_feed_filters_shared_with_teams';
  });
  /**
   * Computed, so that it stays the same object until the setting changes.
   */
  protected readonly searchParams = computed(() => ({ onlyMyTeams: this.onlyMyTeams() }));

  protected readonly addTeam = addTeam;
  protected readonly addUser = addUser;
  protected readonly removeTeam = removeTeam;
  protected readonly removeUser = removeUser;

  protected updateTarget(target: string): void {
    // This calls the imported function of the same name, not the method itself.
    updateTarget(this.parentForm(), target);
    // The whole company completes the choice, so the menu can close. For teams it stays open, as
    // they are still to be picked.
    if (target === 'ENTERPRISE' && this.isMenu()) {
      this.shareMenuTrigger()?.closeMenu();
    }
  }

  protected changeTab(): void {
    // Without this restriction, entries of both tabs are kept side by side.
    if (this.onlyOneParty()) {
      removeAllEntries(this.parentForm());
    }
  }

  protected async showTeamsDialog(): Promise<void> {
    // Form and emitter are fetched before the menu closes, because this component may be gone when
    // the dialog answers. Both belong to the host and can still be used then.
    const form = this.parentForm();
    const emitter = this.teamsDialogCloseEventEmitter();
    this.shareMenuTrigger()?.closeMenu();
    const teams = await this.dialogs.open(ShareTargetTeamsDialogComponent, {
      data: {
        onlyMyTeams: this.onlyMyTeams(),
        teams: form.getRawValue().teams,
        targetTooltip: this.targetTooltip(),
      },
    });
    // No answer leaves the form as it is and reports nothing. An empty list does count as an
    // answer: it passes this check and clears the teams.
    if (teams) {
      // Sets the target only when there are teams: for an empty list the length is 0, and
      // spreading 0 adds no field. The users aren't part of the patch and stay.
      form.patchValue({ teams: [...teams], ...(teams.length && { target: 'TEAMS' }) });
      settleTarget(form);
      // Comes after the settling, so that the host receives the form's final value.
      emitter?.emit(form.getRawValue());
    }
  }
}
