import { LearningTargetsDTO } from '@app/api/model/learning-targets-dto';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { entries, fields } from '@app/shared/forms/record/merge';
import { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';

export type Entries = Pick<LearningTargetsDTO, 'teams' | 'users'>;

export const NOBODY: Entries = { teams: [], users: [] };

/** The teams and users that a module has from its course: they can only be taken away there. */
export const inheritedIn = ({ teams, users }: Entries = NOBODY): Entries => ({
  teams: teams.filter(({ canEdit }) => !canEdit),
  users: users.filter(({ canEdit }) => !canEdit),
});

const hasTeam = ({ teams }: Entries, id: number) => teams.some(({ team }) => team.teamId === id);
const hasUser = ({ users }: Entries, id: number) => users.some(({ user }) => user.userId === id);

/** A stored audience as the pickers show it. */
export function toAudience(
  targets: LearningTargetsDTO | undefined,
  inherited = NOBODY,
): ShareTargetSelection {
  if (targets?.sharedWithEnterprise) {
    return { target: 'ENTERPRISE', teams: [], users: [] };
  }
  const { teams, users } = targets ?? NOBODY;
  return {
    target: teams.length || users.length ? 'TEAMS' : '',
    teams: teams.map(({ team }) => ({ ...team, isPermanent: hasTeam(inherited, team.teamId) })),
    users: users.map(({ user }) => ({ ...user, isPermanent: hasUser(inherited, user.userId) })),
  };
}

/** What was chosen, followed by the inherited entries as they came. Those that are marked are inherited, too. */
export function toEntries({ teams, users }: ShareTargetSelection, inherited = NOBODY): Entries {
  const ownTeams = teams.filter(({ teamId }) => !hasTeam(inherited, teamId));
  const ownUsers = users.filter(({ userId }) => !hasUser(inherited, userId));
  return {
    teams: [
      ...ownTeams.map(({ isPermanent, ...team }) => ({
        team: team as TeamProfileDTO,
        canEdit: !isPermanent,
      })),
      ...inherited.teams,
    ],
    users: [
      ...ownUsers.map(({ isPermanent, ...user }) => ({
        user: user as UserProfileDTO,
        canEdit: !isPermanent,
      })),
      ...inherited.users,
    ],
  };
}

export function toTargets(audience: ShareTargetSelection, inherited = NOBODY): LearningTargetsDTO {
  return audience.target === 'ENTERPRISE'
    ? { sharedWithEnterprise: true, ...NOBODY }
    : { sharedWithEnterprise: false, ...toEntries(audience, inherited) };
}

/** Whom a course, a module or an event is for. */
export type Audience = Entries & { sharedWithEnterprise?: boolean; sharedWithModule?: boolean };

/** Changes of an audience on top of those of a colleague: teams and users come and go one by one. */
export function mergeAudiences<Targets extends Audience>(
  opened: Targets,
  chosen: Targets,
  stored: Targets,
): Targets {
  const merged = mergeEntries(opened, chosen, stored) as Targets;
  return merged.sharedWithEnterprise || merged.sharedWithModule ? { ...merged, ...NOBODY } : merged;
}

const mergeEntries = fields<Audience>({
  teams: entries(({ team }) => team.teamId),
  users: entries(({ user }) => user.userId),
});
