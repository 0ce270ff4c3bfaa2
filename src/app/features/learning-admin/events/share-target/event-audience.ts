/*
 * Translates an event's audience between the stored shape and the selection of the dialog, in both
 * directions.
 */
import { LearningModuleEventTargetDTO } from '@app/api/model/learning-module-event-target-dto';
import { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';
import { NOBODY, toEntries } from '../../audience/audience';

/** Its `target` is "EVERYONE" who has the module, "TEAMS_OR_USERS" among them, or empty. */
export type ModuleShareTargetSelection = ShareTargetSelection;

export function toEventAudience(targets?: LearningModuleEventTargetDTO): ModuleShareTargetSelection {
  const { teams, users } = targets ?? NOBODY;
  const hasEntries = teams.length > 0 || users.length > 0;
  // The module's flag goes before the entries: with it set the target is "EVERYONE", even if two
  // teams are stored.
  return {
    target: targets?.sharedWithModule ? 'EVERYONE' : hasEntries ? 'TEAMS_OR_USERS' : '',
    teams: teams.map(({ team }) => team),
    users: users.map(({ user }) => user),
  };
}

/**
 * Teams picked before a switch to "EVERYONE" are dropped here, as entries are sent for
 * "TEAMS_OR_USERS" alone.
 */
export function toEventTargets(audience: ModuleShareTargetSelection): LearningModuleEventTargetDTO {
  return {
    sharedWithModule: audience.target === 'EVERYONE',
    ...(audience.target === 'TEAMS_OR_USERS' ? toEntries(audience) : NOBODY),
  };
}
