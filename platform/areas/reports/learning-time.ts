/*
 * Lists the learning minutes of people in a period, as a sorted page or as a spreadsheet. Both
 * handlers first settle whom to report on through reportedPeople and then let rowsOf build one row
 * per person. The page filters those rows by text, while the export takes explicit lists of teams
 * and users.
 */
import type { UserLearningTimeDTO } from '../../../src/app/api/model/user-learning-time-dto';
import { quizManagementOperations } from '../../../src/app/api/quiz-management/quiz-management.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { tableAnswer } from '../../files/spreadsheets';
import { minutesOf } from '../learning/learner';
import { learningOf } from '../learning/state';
import { reportedPeople } from './audience';
import { sortedPage } from './sorting';

export const learningTimeRoutes = answer(quizManagementOperations, {
  getManagementLearningTimeTrackerUsingGET: call => {
    const found = rowsOf(call, reportedPeople(call)).filter(row =>
      matches(call.query.text('filter'), row.screenName, row.firstName, row.lastName, row.email),
    );
    return sortedPage(call.query, found, {
      lastname: row => row.lastName,
      firstname: row => row.firstName,
      screenname: row => row.screenName,
      email: row => row.email,
      total_minutes: row => row.totalMinutes,
    });
  },
  exportLearningTimeUsingGET: call => {
    const idsOf = (key: string) => call.query.joined(key).map(Number);
    // Each id is resolved by its own call, so the audience rules of reportedPeople apply to every
    // team and user named.
    const audiences = [
      ...idsOf('teamIds').map(teamId => reportedPeople(call, teamId)),
      ...idsOf('userIds').map(userId => reportedPeople(call, undefined, userId)),
    ];
    // Refuses a request that names no ids. Ids that lead to no people pass, and give a sheet with
    // just its header.
    if (!audiences.length) {
      refuse(400);
    }
    // The set counts people once: teams of {1, 2} and {2, 3} give three rows.
    const rows = rowsOf(call, new Set(audiences.flatMap(people => [...people])));
    return tableAnswer('learning_time.xlsx', [
      ['First name', 'Last name', 'Screen name', 'E-mail', 'Minutes'],
      ...rows.map(row => [row.firstName, row.lastName, row.screenName, row.email, row.totalMinutes]),
    ]);
  },
});

/**
 * Each person gets a row, even one who has no stamps.
 */
function rowsOf({ company, query }: Call, people: Set<number>): UserLearningTimeDTO[] {
  const { stamps } = learningOf(company);
  return [...people].map(userId => {
    const { screenName, firstName, lastName, email, avatar } = company.person(userId);
    const totalMinutes = minutesOf(stamps.get(userId), query.text('from'), query.text('to'));
    return { screenName, firstName, lastName, email, avatar, totalMinutes };
  });
}
