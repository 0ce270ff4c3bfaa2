/*
 * Checks that a stored audience keeps its meaning on the way to the pickers and back, and that
 * inherited entries are marked as permanent.
 */
import { LearningTargetsDTO } from '@app/api/model/learning-targets-dto';
import { inheritedIn, toAudience, toTargets } from './audience';

/**
 * An entry with canEdit false is what inheritedIn picks out as inherited.
 */
const team = (teamId: number, canEdit = true) => ({ team: { teamId, name: `Team ${teamId}` }, canEdit });
const user = (userId: number, canEdit = true) => ({
  user: { userId, screenName: `User ${userId}` },
  canEdit,
});
const targets = (teams: object[], users: object[] = [], sharedWithEnterprise = false) =>
  ({ sharedWithEnterprise, teams, users }) as LearningTargetsDTO;

describe('an audience that is opened and saved', () => {
  // Sharing with the company drops the teams. Inherited entries move behind the own ones, so teams
  // 1 and 2 come back as 2 and 1.
  it.each([
    ['none', undefined, '', targets([])],
    ['the company', targets([team(1, false)], [], true), 'ENTERPRISE', targets([], [], true)],
    ['only users', targets([], [user(4)]), 'TEAMS', targets([], [user(4)])],
    [
      'inherited entries',
      targets([team(1, false), team(2)], [user(1), user(2, false)]),
      'TEAMS',
      targets([team(2), team(1, false)], [user(1), user(2, false)]),
    ],
  ])('keeps its meaning: %s', (_, stored, target, sent) => {
    // Both directions need the same inherited entries: the first marks them, the second appends
    // them unchanged.
    const audience = toAudience(stored, inheritedIn(stored));
    expect(audience.target).toBe(target);
    expect(toTargets(audience, inheritedIn(stored))).toEqual(sent);
  });

  it('lets only its own entries be removed', () => {
    const stored = targets([team(1, false), team(2)]);
    expect(toAudience(stored, inheritedIn(stored)).teams.map(one => one.isPermanent)).toEqual([true, false]);
  });
});
