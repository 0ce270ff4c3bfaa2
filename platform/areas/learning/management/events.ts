/*
 * Lets planners manage the events of learning modules and choose whom they are for. Access has two
 * steps: planned asks for the right to plan at all, and isMine then narrows organisers to events
 * of their own. A request is read in two halves, the description and the plan, because the plan is
 * fixed once an event has started. The last routes search modules, and the teams and users who
 * learn in one, to fill the pickers.
 */
import { learningOperations } from '../../../../src/app/api/learning/learning.operations';
import type { LearningModuleEventDetailsDTO } from '../../../../src/app/api/model/learning-module-event-details-dto';
import type { LearningModuleEventTargetDTO } from '../../../../src/app/api/model/learning-module-event-target-dto';
import { isWebAddress } from '../../../../src/app/core/util/is-web-address';
import { answer } from '../../../core/area';
import { can, type Call } from '../../../core/call';
import type { Company } from '../../../core/company';
import { card, teamProfile } from '../../../core/profiles';
import { refuse } from '../../../core/refusal';
import { offeredTeams } from '../../reports/audience';
import { toEvent } from '../learner-view';
import { searchedLearning } from '../library/records';
import type { Learning, LearningEvent } from '../model';
import { learnersOf } from '../reach';
import { learningOf } from '../state';
import { listed, suggested } from './lists';
import { madeBy, readAudience, readBasics, toEntries } from './records';

type Details = LearningModuleEventDetailsDTO;

/**
 * Both rights open these routes; isMine tells them apart afterwards.
 */
const PLANNERS = ['manage:learning_events', 'organize:learning_events'];

function planned(call: Call): Learning {
  call.needs(...PLANNERS);
  return learningOf(call.company);
}

/** Who only organises events has a say in those that they made or host. */
const isMine = ({ me }: Call, { creatorId, hostId }: LearningEvent) =>
  can(me, 'manage:learning_events') || [creatorId, hostId].includes(me.userId);

function eventOf(call: Call): LearningEvent {
  const event = planned(call).events.get(call.id('eventId')) ?? refuse(404);
  // An event that exists but belongs to someone else gives 403, an unknown one 404.
  return isMine(call, event) ? event : refuse(403);
}

/**
 * What is stored as everybody is called sharedWithModule outside, and
 * updateLearningEventTargetsUsingPOST maps it back.
 */
const targetsOf = (company: Company, { audience }: LearningEvent) => ({
  sharedWithModule: audience.everybody,
  ...toEntries(company, audience),
});

const toDetails = (company: Company, event: LearningEvent): Details => ({
  ...toEvent(company, event),
  targets: targetsOf(company, event),
});

/** What can be changed at any time. A host that isn't sent is cleared. */
function readDescription(call: Call) {
  const { host, venueName, venueAddress, venueLink } = call.body<Details>();
  // Checked only when sent, since a venue needs no link.
  if (venueLink && !isWebAddress(venueLink)) {
    refuse(400);
  }
  // Without a host the key is still there with an empty value. That is what lets Object.assign
  // clear the old host on an update.
  return {
    ...readBasics(call),
    hostId: host && call.company.person(host.userId).userId,
    venueName,
    venueAddress,
    venueLink,
  };
}

/** What is settled once the event has begun. */
function readPlan(call: Call, stored?: LearningEvent) {
  const {
    module,
    startDate = '',
    endDate = '',
    eventConferenceType = 'NONE',
    conferenceUrl,
  } = call.body<Details>();
  const [start, end] = [Date.parse(startDate), Date.parse(endDate)];
  // Says for each type whether it can be used; a type that isn't listed gives undefined and is
  // refused. An event that already is a BBB one may stay so after the company's option was
  // switched off, but a new one may not be made.
  const isPossible = {
    NONE: true,
    BBB: call.company.enterprise.bigBlueButtonEnabled || stored?.eventConferenceType === 'BBB',
    OTHERS: isWebAddress(conferenceUrl),
  }[eventConferenceType];
  // A missing or unreadable date becomes NaN and fails the comparison, as does an end that equals
  // the start.
  if (!isPossible || !(start < end)) {
    refuse(400);
  }
  // Dates are stored in UTC whatever offset was sent: 10:00+02:00 becomes 08:00Z. A conference
  // address is kept only for OTHERS, so changing the type drops the old one.
  return {
    moduleId: (planned(call).modules.get(module?.id ?? 0) ?? refuse(400)).id,
    startDate: new Date(start).toISOString(),
    endDate: new Date(end).toISOString(),
    eventConferenceType,
    conferenceUrl: eventConferenceType === 'OTHERS' ? conferenceUrl : undefined,
  };
}

function learnersIn(call: Call): Set<number> {
  const learning = planned(call);
  return learnersOf(call.company, learning, learning.modules.get(call.id('moduleId')) ?? refuse(404));
}

export const eventRoutes = answer(learningOperations, {
  getLearningModuleEventsListUsingGET: call => {
    // Organisers see only the events that they made or host, the same rule as for opening one.
    const rows = [...planned(call).events.values()]
      .filter(event => isMine(call, event))
      .map(event => toDetails(call.company, event));
    const columns = {
      EVENT_TITLE: (row: Details) => row.title,
      MODULE_TITLE: (row: Details) => row.module.title,
      EVENT_HOST: (row: Details) => row.host?.screenName,
      DATE_TIME: (row: Details) => row.startDate,
    };
    // The start can be sorted by but has no filter.
    const { EVENT_TITLE: eventTitle, MODULE_TITLE: moduleTitle, EVENT_HOST: host } = columns;
    return listed(call.query, rows, { eventTitle, moduleTitle, host }, columns);
  },
  getLearningModuleEventDetailUsingGET: call => toDetails(call.company, eventOf(call)),
  createLearningModuleEventUsingPOST: call => {
    const { events } = planned(call);
    // A new event is for everybody in its module until its targets are changed.
    const audience = { everybody: true, teamIds: [], userIds: [] };
    const event = { ...readDescription(call), ...readPlan(call), ...madeBy(call), audience };
    events.set(event.id, event);
  },
  updateLearningModuleEventUsingPUT: call => {
    const event = eventOf(call);
    // Both halves are read before anything is assigned, so a refused plan leaves the description
    // unchanged too. Once the event has started, the plan in the request is ignored without an
    // error, and it isn't checked either.
    Object.assign(
      event,
      readDescription(call),
      toEvent(call.company, event).started ? {} : readPlan(call, event),
    );
  },
  // Going through eventOf keeps organisers from deleting the events of others.
  deleteLearningModuleEventUsingDELETE: call => void planned(call).events.delete(eventOf(call).id),
  getManagementLearningEventTargetsUsingGET: call => targetsOf(call.company, eventOf(call)),
  updateLearningEventTargetsUsingPOST: call => {
    const [event, targets] = [eventOf(call), call.body<LearningModuleEventTargetDTO>()];
    event.audience = readAudience(call.company, targets.sharedWithModule, targets);
  },

  searchManagementLearningModulesUsingGET: call =>
    suggested(call.query, searchedLearning(call, ...PLANNERS).modules.values(), ({ code }) => code).map(
      ({ id, code, title }) => ({
        id,
        code,
        title,
      }),
    ),
  searchManagementLearningModulesTeamsUsingGET: call => {
    const { company, query } = call;
    const learners = learnersIn(call);
    // A team is offered as soon as one of its people learns in the module. With learners 3 and 5,
    // a team of 5 and 9 stays and a team of 9 alone goes.
    const teams = offeredTeams(call, query.flag('onlyReports'))
      .filter(({ teamId }) => [...company.audience([teamId])].some(userId => learners.has(userId)))
      .map(team => teamProfile(company, team));
    return listed(query, teams, { filter: team => team.name }, { NAME: team => team.name });
  },
  searchManagementLearningModulesUsersUsingGET: call => {
    // Unlike the teams, these are not narrowed by offeredTeams: every learner of the module is
    // listed.
    const users = [...learnersIn(call)].map(userId => card(call.company.person(userId)));
    return listed(call.query, users, { filter: user => user.screenName }, { NAME: user => user.screenName });
  },
});
