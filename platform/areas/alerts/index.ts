/*
 * Answers the emergency alert calls of the API and pushes changes to the people concerned. Each
 * company has its own list of alerts, filled from the seeds by `alertsOf`, and the handlers change
 * that list directly. An alert is stored once, without regard to who reads it; `toAlert` turns it
 * into the view of one reader, for answers and live frames alike. Creating or ending an alert
 * stores the change first, then sends frames and writes the audit trail.
 */
import { emergencyAlertsOperations } from '../../../src/app/api/emergency-alerts/emergency-alerts.operations';
import type { EmergencyAlertDTO } from '../../../src/app/api/model/emergency-alert-dto';
import type { EmergencyAlertManagementDTO } from '../../../src/app/api/model/emergency-alert-management-dto';
import { answer, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import { stateOf, timeAgo, type Company, type Person } from '../../core/company';
import type { Frame } from '../../core/live';
import { card, summary, teamSummary } from '../../core/profiles';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { audit } from '../audit/trail';
import { notify } from '../notifications';
import { alertSeeds } from './seed';

interface Alert {
  id: number;
  message: string;
  authorId: number;
  sentTime: string;
  teamIds: number[];
  /**
   * Ids of those who confirmed the alert. Being a set, it counts a repeated confirmation once.
   */
  readers: Set<number>;
  /**
   * Deleting only sets this to DELETED; the alert stays in the list, and the queries filter it
   * out.
   */
  status: EmergencyAlertDTO['status'];
}

/**
 * Turns the names in the seeds into ids. The first seed gets id 701, the second 702.
 */
const alertsOf = stateOf(company =>
  alertSeeds(company).map(({ by, to, message, hoursAgo, status = 'SENT' }, index): Alert => {
    const teamIds = to.map(name => company.teamCalled(name).teamId);
    // With an audience of five, places 1 and 3 are kept, so two have confirmed.
    const readers = [...company.audience(teamIds)];
    return {
      id: 701 + index,
      message,
      authorId: company.personCalled(by).userId,
      sentTime: timeAgo(hoursAgo),
      teamIds,
      // Half of them have confirmed it, never the team's first member.
      readers: new Set(readers.filter((_, place) => place % 2 === 1)),
      status,
    };
  }),
);

export const alerts: Area = {
  routes: answer(emergencyAlertsOperations, {
    createEmergencyAlertUsingPOST: call => {
      call.needs('manage:alerts');
      const { company, me } = call;
      const { message = '', teams = [] } = call.body<EmergencyAlertManagementDTO>();
      // The whole object is built before it is stored, so a message of blanks ends in a 400 and
      // leaves nothing behind.
      const alert: Alert = {
        id: company.newId(),
        message: message.trim() || refuse(400),
        authorId: me.userId,
        sentTime: timeAgo(),
        teamIds: teams.map(({ id }) => company.team(id).teamId),
        readers: new Set(),
        status: 'SENT',
      };
      alertsOf(company).unshift(alert);
      send(company, alert);
      audit(call, 'CREATED', 'ALERTS', alert.message, { alertId: alert.id, teamIds: alert.teamIds });
      // The author gets the live frame from `send` but no notification about their own alert.
      const others = [...company.audience(alert.teamIds)].filter(userId => userId !== me.userId);
      notify(company, others, 'NEW_ALERT', me, alert.message, alert.id);
    },
    resolveAlertUsingPOST: call => end(call, 'RESOLVED'),
    deleteAlertUsingPOST: call => end(call, 'DELETED'),
    markReadUsingPOST: call => {
      const alert = found(call);
      // The author and people outside the teams cannot confirm an alert.
      if (!isRecipient(call.company, alert, call.me)) {
        refuse(403);
      }
      alert.readers.add(call.me.userId);
    },

    getAlertUsingGET: call => toAlert(call.company, found(call), call.me),
    getTranslatedAlertUsingGET: call => toAlert(call.company, found(call), call.me),
    getPendingAlertsUsingGET: ({ company, me }) =>
      pendingAlerts(company, me).filter(one => one.canMarkAsRead),
    getUnresolvedAlertsUsingGET: ({ company, me }) => pendingAlerts(company, me),
    getReadsUsingGET: call => {
      const { company, query } = call;
      const { teamIds, readers, authorId } = found(call);
      // Any filter but UNREAD lists those who confirmed. With author 1, audience 1, 2 and 3, and
      // reader 2, UNREAD gives 3 and everything else gives 2.
      const people = [...company.audience(teamIds)].filter(
        userId => userId !== authorId && readers.has(userId) === (query.text('filter') !== 'UNREAD'),
      );
      return { users: query.page(people).map(userId => summary(company.person(userId))) };
    },
    listAlertsUsingGET: call => {
      call.needs('manage:alerts');
      const { company, me, query } = call;
      const [status, order] = [query.text('status'), query.text('sortColumn')];
      const wanted = alertsOf(company).filter(
        alert =>
          alert.status !== 'DELETED' &&
          (!status || alert.status === status) &&
          matches(query.text('filterString'), alert.message),
      );
      // `filter` has made a new array, so sorting it leaves the stored order alone. Times are
      // compared as text, which needs a format that sorts by time.
      wanted.sort((a, b) =>
        order.startsWith('MESSAGE')
          ? a.message.localeCompare(b.message)
          : a.sentTime.localeCompare(b.sentTime),
      );
      // The sort above is ascending, and only these two orders want that. Everything else is
      // turned round, so a call without a sort column gets the newest first.
      if (order !== 'SENT_TIME_OLDEST_FIRST' && order !== 'MESSAGE_A_TO_Z') {
        wanted.reverse();
      }
      return query.page(wanted).map(alert => toAlert(company, alert, me));
    },
    listCategoriesUsingGET: () => [],
    listLocationsUsingGET: ({ company, query }) => {
      const places = new Set([...company.people.values()].flatMap(({ locations = [] }) => locations));
      const found = [...places].filter(place => matches(query.text('filter'), place)).sort();
      return query.page(found).map(name => ({ name }));
    },
  }),
  // Builds frames for what a person still has to confirm. Unlike `pendingAlerts`, it leaves out
  // alerts the person wrote or has already confirmed.
  greet: (company, person) =>
    alertsOf(company)
      .filter(alert => alert.status === 'SENT' && isRecipient(company, alert, person))
      .filter(alert => !alert.readers.has(person.userId))
      .map(alert => frame(company, alert, person)),
};

/** The alerts that stand in somebody's feed. */
export function pendingAlerts(company: Company, person: Person): EmergencyAlertDTO[] {
  // Authors see their own open alerts here too, but with `canMarkAsRead` false, which is how
  // `getPendingAlertsUsingGET` drops them.
  return alertsOf(company)
    .filter(({ status }) => status === 'SENT')
    .filter(alert => alert.authorId === person.userId || isRecipient(company, alert, person))
    .map(alert => toAlert(company, alert, person));
}

/**
 * An author is no recipient, even as a member of an addressed team.
 */
function isRecipient(company: Company, alert: Alert, person: Person): boolean {
  return alert.authorId !== person.userId && company.reaches(person.userId, alert.teamIds);
}

function found({ company, id }: Call): Alert {
  return alertsOf(company).find(alert => alert.id === id('alertId')) ?? refuse(404);
}

function end(call: Call, status: 'RESOLVED' | 'DELETED'): void {
  call.needs('manage:alerts');
  const alert = found(call);
  // A deleted alert cannot be ended again and gives a 404, whereas a resolved one can still be
  // deleted.
  alert.status = alert.status === 'DELETED' ? refuse(404) : status;
  audit(call, status, 'ALERTS', alert.message, { alertId: alert.id });
  // Whatever ended it, nobody has to confirm it any more.
  send(call.company, { ...alert, status: 'RESOLVED' });
}

function send(company: Company, alert: Alert): void {
  // Adding the author to the set reaches them once, whether or not they belong to the audience.
  // Each reader gets a frame of their own, since the read marks differ.
  for (const userId of company.audience(alert.teamIds).add(alert.authorId)) {
    company.live.send(userId, frame(company, alert, company.person(userId)));
  }
}

function frame(company: Company, alert: Alert, reader: Person): Frame {
  return { messageType: 'EMERGENCY_ALERT', ...toAlert(company, alert, reader) };
}

function toAlert(company: Company, alert: Alert, reader: Person): EmergencyAlertDTO {
  const { id, message, sentTime, teamIds, readers, status } = alert;
  const recipients = company.audience(teamIds);
  // Removes the author from the set in place, so `audience` has to return a set that nobody else
  // holds.
  recipients.delete(alert.authorId);
  const markedAsRead = readers.has(reader.userId);
  const { enterpriseId, name } = company.enterprise;
  // Only readers who are recipients count: with author 1, readers 1 and 3, and recipients 2, 3 and
  // 4, `readCount` is 1 of 3.
  return {
    id,
    message,
    sentTime,
    status,
    author: card(company.person(alert.authorId)),
    enterprise: { id: enterpriseId, name },
    teams: company.teamsNamed(teamIds).map(teamSummary),
    readCount: [...readers].filter(userId => recipients.has(userId)).length,
    recipientCount: recipients.size,
    markedAsRead,
    canMarkAsRead: !markedAsRead && isRecipient(company, alert, reader),
  };
}
