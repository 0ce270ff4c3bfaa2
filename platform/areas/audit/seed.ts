/*
 * Makes up a plausible audit log for a company from its seeded people and teams. Each of the first
 * twelve teams yields five deeds around one newcomer, taken from the end of the list of people,
 * and pastDeeds then spreads all deeds evenly over time.
 */
import type { Company, Person } from '../../core/company';
import type { Deed } from './trail';

const about = ({ screenName, userId, username }: Person) => ({
  name: screenName,
  details: { userId, username },
});

/** What the last weeks have left in the log, the oldest first. */
export function pastDeeds({ seed: { people, teams, enterprise } }: Company): Deed[] {
  const [admin, manager] = people;
  const deeds = teams.slice(0, 12).flatMap((team, index): Deed[] => {
    const [newcomer, colleague] = [people.at(-1 - index)!, people[20 + index]!];
    return [
      { actor: admin, action: 'CREATED', objectType: 'USER', ...about(newcomer) },
      {
        actor: manager,
        action: 'USERS_ADDED',
        objectType: 'TEAM',
        name: team.name,
        context: newcomer.screenName,
      },
      { action: 'COMPLETED', objectType: 'WELCOME_EMAIL', ...about(newcomer) },
      { actor: newcomer, action: 'LOGIN_SUCCESS', objectType: 'OAUTH2', ...about(newcomer) },
      index % 4
        ? { actor: admin, action: 'UPDATED', objectType: 'USER', ...about(colleague) }
        : { actor: admin, action: 'UPDATED', objectType: 'ENTERPRISE', name: enterprise.name ?? '' },
    ];
  });
  // The age falls with the index, so the oldest comes first: 60 deeds run from 822 hours ago down
  // to 13.7.
  return deeds.map((deed, index) => ({ ...deed, hoursAgo: (deeds.length - index) * 13.7 }));
}
