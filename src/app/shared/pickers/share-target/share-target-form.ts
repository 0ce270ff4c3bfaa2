/*
 * Holds the form for an audience and the rules by which it changes, as plain functions that the
 * dialog, the link and the menu field share. Target and lists have to agree: adding an entry sets
 * the target along with it, and changing the target clears the lists. While somebody is editing,
 * "TEAMS" may stand without entries, until `settleTarget` empties it. Lists are replaced by new
 * arrays instead of being changed in place, so an array that came from a caller stays intact.
 */
import { FormBuilder, FormControl, FormGroup, Validators } from '@angular/forms';
import { entries, fields } from '@app/shared/forms/record/merge';
import type { SelectableTeam } from '../select-multiple-teams/select-multiple-teams.component';
import type { SelectableUser } from '../select-multiple-users/select-multiple-users.component';
import type { ShareTargetDialogResult } from './share-target-dialog.component';

/** Whom something is addressed to. */
export interface ShareTargetSelection {
  teams: readonly SelectableTeam[];
  users: readonly SelectableUser[];
  /** "ENTERPRISE": everybody. "TEAMS": the teams and users listed. Empty: nobody chosen yet. */
  target: string;
}

/**
 * Derived from the selection, so a field added there doesn't compile until `buildShareTargetForm`
 * has a control for it.
 */
export type ShareTargetForm = FormGroup<{
  [Field in keyof ShareTargetSelection]: FormControl<ShareTargetSelection[Field]>;
}>;

/**
 * The controls are non-nullable: a reset brings back the empty lists and the empty target, not
 * null. The validator rejects an empty target but accepts "TEAMS" without entries.
 */
export function buildShareTargetForm(builder: FormBuilder): ShareTargetForm {
  return builder.nonNullable.group({
    teams: builder.nonNullable.control<readonly SelectableTeam[]>([]),
    users: builder.nonNullable.control<readonly SelectableUser[]>([]),
    target: builder.nonNullable.control('', Validators.required),
  });
}

/**
 * `users` may be missing, so that a value with teams alone can be merged too; `mergeTargets` then
 * takes an empty list.
 */
type Target = Pick<ShareTargetSelection, 'teams' | 'target'> & Partial<Pick<ShareTargetSelection, 'users'>>;

/** Teams and users come and go one by one; only the company stands for all. */
export function mergeTargets<Value extends Target>(opened: Value, edited: Value, stored: Value) {
  const { teams, users = [], target } = mergeEntries(opened, edited, stored);
  // Except for the company, the target follows from the merged lists. If one team is left the
  // result is "TEAMS", and if the last entry went it is empty, whatever target the merge came up
  // with.
  const isForSome = teams.length > 0 || users.length > 0;
  return target === 'ENTERPRISE'
    ? { target, teams: [], users: [] }
    : { target: isForSome ? 'TEAMS' : '', teams, users };
}

const mergeEntries = fields<Target>({
  teams: entries(({ teamId }) => teamId),
  users: entries(({ userId }) => userId),
});

/** Another target begins anew. Only the entries that this user can't take away stay. */
export function updateTarget(form: ShareTargetForm, target: string): void {
  // Choosing the present target again must not clear the lists.
  if (form.getRawValue().target !== target) {
    // With team 1 permanent and team 2 not, a change to "ENTERPRISE" leaves team 1 in the list
    // beneath it, and it is there again on the way back to "TEAMS".
    form.setValue({ ...permanentEntries(form), target });
  }
}

/**
 * The target stays, so this can leave "TEAMS" without entries.
 */
export function removeAllEntries(form: ShareTargetForm): void {
  form.patchValue(permanentEntries(form));
}

export function addTeam(form: ShareTargetForm, team: SelectableTeam, target = 'TEAMS'): void {
  const { teams } = form.getRawValue();
  // A team that is already listed changes nothing, not even the target.
  if (!teams.some(({ teamId }) => teamId === team.teamId)) {
    form.patchValue({ teams: [...teams, team], target });
  }
}

export function addUser(form: ShareTargetForm, user: SelectableUser, target = 'TEAMS'): void {
  const { users } = form.getRawValue();
  if (!users.some(({ userId }) => userId === user.userId)) {
    form.patchValue({ users: [...users, user], target });
  }
}

/**
 * Takes the bare control, so the target can't follow when the last team goes. `isPermanent` isn't
 * checked here.
 */
export function removeTeam(teams: FormControl<readonly SelectableTeam[]>, { teamId }: SelectableTeam): void {
  teams.setValue(teams.value.filter(team => team.teamId !== teamId));
}

export function removeUser(users: FormControl<readonly SelectableUser[]>, { userId }: SelectableUser): void {
  users.setValue(users.value.filter(user => user.userId !== userId));
}

/** "TEAMS" without any is no choice; editors settle that when they close. */
export function settleTarget(form: ShareTargetForm): void {
  if (isWithoutEntries(form.getRawValue())) {
    form.patchValue({ target: '' });
  }
}

/**
 * An empty target gives false, so callers that ask whether anybody is chosen must test the target
 * as well.
 */
export function isWithoutEntries({ target, teams, users }: ShareTargetSelection): boolean {
  return target === 'TEAMS' && !teams.length && !users.length;
}

export function getTargetNames({ teams, users }: ShareTargetSelection): string[] {
  return [...teams.map(({ name }) => name), ...users.map(({ screenName }) => screenName)];
}

export function toSelection({
  enterpriseId,
  teams = [],
  users = [],
}: ShareTargetDialogResult): ShareTargetSelection {
  // Compared with undefined so that an id of 0 would still mean the company.
  if (enterpriseId !== undefined) {
    return { teams: [], users: [], target: 'ENTERPRISE' };
  }
  // "TEAMS" also stands for users alone.
  return { teams, users, target: teams.length || users.length ? 'TEAMS' : '' };
}

function permanentEntries(form: ShareTargetForm): Pick<ShareTargetSelection, 'teams' | 'users'> {
  const { teams, users } = form.getRawValue();
  return {
    teams: teams.filter(({ isPermanent }) => isPermanent),
    users: users.filter(({ isPermanent }) => isPermanent),
  };
}
