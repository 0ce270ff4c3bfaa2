import { LearningTargetsDTO } from '@app/api/model/learning-targets-dto';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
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

/** What was chosen, followed by the inherited entries as they came. */
export function toEntries({ teams, users }: ShareTargetSelection, inherited = NOBODY): Entries {
  const ownTeams = teams.filter(({ teamId }) => !hasTeam(inherited, teamId));
  const ownUsers = users.filter(({ userId }) => !hasUser(inherited, userId));
  return {
    teams: [
      ...ownTeams.map(({ isPermanent: _, ...team }) => ({ team: team as TeamProfileDTO, canEdit: true })),
      ...inherited.teams,
    ],
    users: [
      ...ownUsers.map(({ isPermanent: _, ...user }) => ({ user: user as UserProfileDTO, canEdit: true })),
      ...inherited.users,
    ],
  };
}

export function toTargets(audience: ShareTargetSelection, inherited = NOBODY): LearningTargetsDTO {
  return audience.target === 'ENTERPRISE'
    ? { sharedWithEnterprise: true, ...NOBODY }
    : { sharedWithEnterprise: false, ...toEntries(audience, inherited) };
}
