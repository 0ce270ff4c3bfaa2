/*
 * Answers the requests of learners: their modules, courses, contents, events and learning time.
 * Each handler narrows the company's learning state to what the asking person may reach, through
 * modulesOf, hasModule or hasEvent, before it picks a single record, so an id out of reach ends in
 * the same 404 as an unknown one. LearnerView then turns the stored modules and contents into the
 * answer for that person. Learning time goes another way: one handler stores time stamps per user,
 * and the other counts them through minutesOf.
 */
import { learningOperations } from '../../../src/app/api/learning/learning.operations';
import type { LearningModuleDTO } from '../../../src/app/api/model/learning-module-dto';
import { quizLogicOperations } from '../../../src/app/api/quiz-logic/quiz-logic.operations';
import { answer, FileAnswer, plainText, route, type Route } from '../../core/area';
import type { Call } from '../../core/call';
import type { Company } from '../../core/company';
import { refuse } from '../../core/refusal';
import { MINUTE } from '../../core/time';
import { escape } from '../../files/documents';
import { LearnerView, toEvent } from './learner-view';
import type { Content, LearningEvent, Module, Section } from './model';
import { publishedContents } from './progress';
import { hasEvent, hasModule, moduleWith, modulesOf } from './reach';
import { learningOf } from './state';

/**
 * Serves twice: as the shortest distance between two stamps that both count, and as the minutes
 * each stored stamp is worth. Changing it also changes the totals of stamps already stored.
 */
const MINUTES_PER_STAMP = 15;
/** Learning time is asked for without a zone: its days are those of the companies' country, as yyyy-MM-dd. */
const CALENDAR = new Intl.DateTimeFormat('sv-SE', { timeZone: 'Europe/Zurich' });

type Order = (a: LearningModuleDTO, b: LearningModuleDTO) => number;
/**
 * A module without a start date is placed by its creation date. With neither, the empty text sorts
 * before every date.
 */
const startOf = (module: LearningModuleDTO) => module.startDate ?? module.creationDate ?? '';
/**
 * The keys are the accepted values of the `sorting` parameter; a new order needs only an entry
 * here.
 */
const ORDERS: Record<string, Order> = {
  START_DATE_ASC: (a, b) => startOf(a).localeCompare(startOf(b)),
  START_DATE_DESC: (a, b) => startOf(b).localeCompare(startOf(a)),
  // Only a progress of exactly 1 counts as completed. Progress 0.9 and no progress at all compare
  // as equal, and the stable sort leaves such modules in the order they came in.
  NOT_COMPLETED_FIRST: (a, b) => Number(a.progress === 1) - Number(b.progress === 1),
  // Compares the whole progress, not just done or not done: 1 comes before 0.5, and a module
  // without progress counts as 0.
  COMPLETED_FIRST: (a, b) => (b.progress ?? 0) - (a.progress ?? 0),
  TITLE_A_Z: (a, b) => a.title.localeCompare(b.title),
  TITLE_Z_A: (a, b) => b.title.localeCompare(a.title),
};

/** The catalogue, its modules, courses and events as learners read them, and their learning time. */
export const learnerRoutes: Route[] = [
  ...answer(learningOperations, {
    getUserLearningModulesUsingGET: call => {
      // A sorting that is not a key of ORDERS is refused before any module is read.
      const order = ORDERS[call.query.text('sorting')] ?? refuse(400);
      const view = viewOf(call);
      // The sort works on the converted modules, because progress is known only after the view has
      // added it, and it must come before paging so that the pages follow one order.
      return call.query.page(
        ownModules(call)
          .map(module => view.module(module))
          .sort(order),
      );
    },
    getUserLearningModuleUsingGET: call => {
      const [view, module] = [viewOf(call), ownModule(call)];
      return { ...view.module(module), timeline: view.timeline(module, ownEvents(call)) };
    },
    getUserLearningSectionsUsingGET: call => viewOf(call).sections(ownModule(call)),
    getUserLearningModuleContentUsingGET: call => contentPage(call, ownModule(call)),
    getUserLearningSectionContentUsingGET: call =>
      contentPage(
        call,
        ownModule(call).sections.find(({ id }) => id === call.id('sectionId')) ?? refuse(404),
      ),
    getUserPerformanceUsingGET: call => viewOf(call).performance(ownModule(call)),
    getModuleSidebarUsingGET: call => viewOf(call).outline(ownModule(call)),

    getUserLearningCourseUsingGET: call => {
      // A course is shown only through its modules: when the person reaches none of them, the
      // length 0 is falsy and the answer is 404, even if the course exists.
      const course = courseModules(call).length && learningOf(call.company).courses.get(call.id('courseId'));
      const { id, title, provider, description, logo } = course || refuse(404);
      return { id, title, provider, description, logo };
    },
    getUserLearningCourseModulesUsingGET: call => courseModules(call).map(one => viewOf(call).module(one)),

    getAllLearningModuleEventsUsingGET: call => {
      // Any other filter, or none, asks for the events that have not ended.
      const wantsPast = call.query.text('filter') === 'PAST_EVENT';
      const events = ownEvents(call)
        .map(event => toEvent(call.company, event))
        .filter(event => event.ended === wantsPast)
        .sort((a, b) => a.startDate.localeCompare(b.startDate) * (wantsPast ? -1 : 1));
      // Paging comes after the sort, which runs from the latest start for past events and from the
      // earliest for the others. The dates get their new names last, since the sort still reads
      // startDate.
      return call.query.page(events).map(({ id, title, module, startDate, endDate }) => ({
        ...{ id, title, module },
        eventStartDate: startDate,
        eventEndDate: endDate,
      }));
    },
    getModuleEventDetailsUsingGET: call => toEvent(call.company, ownEvent(call)),
    getVideoChatUrlUsingGET: call => {
      const { id, eventConferenceType } = ownEvent(call);
      // The address leads to the classroom route below, so the two paths must change together.
      return eventConferenceType === 'BBB'
        ? plainText(`${call.company.origin}/classroom/${id}`)
        : refuse(400);
    },
  }),
  // Stands for the conference service, which is another program.
  route('GET', '/classroom/:eventId', classroom, true),

  ...answer(quizLogicOperations, {
    trackLearningUsingPOST: ({ company, me, body }) => {
      // A date that is absent or unreadable parses to NaN, which is falsy and therefore refused.
      const time = Date.parse(body<{ zonedDateTime: string }>().zonedDateTime ?? '') || refuse(400);
      const { stamps } = learningOf(company);
      const own = stamps.get(me.userId) ?? [];
      // A reload or a second tab stamps again within the same quarter of an hour.
      const isCounted = own.some(stamp => Math.abs(time - stamp) < MINUTES_PER_STAMP * MINUTE);
      // With a stamp at 10:00, one at 10:10 is dropped and one at 10:15 counts, as the distance
      // must be below 15 minutes. The distance is absolute, so a time before a stored stamp is
      // held to the same rule. When the stamp is dropped or the tracker is off, the request still
      // succeeds.
      if (company.enterprise.learningTimeTrackerEnabled && !isCounted) {
        stamps.set(me.userId, [...own, time]);
      }
    },
    getLearningTimeUsingGET: ({ company, me, query }) => ({
      totalMinutes: minutesOf(
        learningOf(company).stamps.get(me.userId),
        query.text('from'),
        query.text('to'),
      ),
    }),
  }),
];

/** The learning time between two days (yyyy-MM-dd, both included; empty for no limit). */
export function minutesOf(stamps: number[] = [], from = '', to = ''): number {
  // Days in the form yyyy-MM-dd sort as text in calendar order, so no parsing is needed. A stamp
  // of 31 January 23:30 UTC is already 1 February in Zurich and counts for February.
  const isWithin = (stamp: number) =>
    (!from || CALENDAR.format(stamp) >= from) && (!to || CALENDAR.format(stamp) <= to);
  // Three stamps within the limits give 45 minutes. A user without stamps gets 0 through the
  // default list.
  return stamps.filter(isWithin).length * MINUTES_PER_STAMP;
}

/** A content that is published in a module of the person who asks. */
export function ownContent({ company, me }: Call, contentId: number): Content {
  // The content is looked up only once a module of this person that holds it has been found.
  const learning = learningOf(company);
  return (
    (moduleWith(company, learning, contentId, me.userId) && learning.contents.get(contentId)) ?? refuse(404)
  );
}

/** Each content that a person can open, once, with one of its modules. */
export function searchableContents(company: Company, userId: number) {
  const learning = learningOf(company);
  // A content in several modules yields one hit per module here; its description loses its HTML
  // tags so that it reads as plain text.
  const hits = modulesOf(company, learning, userId).flatMap(module =>
    publishedContents(learning, module).map(({ appId: id, title, description }) => ({
      ...{ id, title, moduleId: module.id, moduleName: module.title },
      description: description.replace(/<[^>]*>/g, ''),
    })),
  );
  // The map keeps one hit per content id. A later hit replaces the value but keeps the first one's
  // place, so a content in two modules is listed once, with the name of the second.
  return [...new Map(hits.map(hit => [hit.id, hit])).values()];
}

const viewOf = ({ company, me }: Call) => new LearnerView(company, me.userId);

const ownModules = ({ company, me }: Call) => modulesOf(company, learningOf(company), me.userId);

const courseModules = (call: Call) => ownModules(call).filter(one => one.courseId === call.id('courseId'));

/**
 * Looks the id up among all modules of the company, then checks the person's access to that one,
 * which spares building the full list of reachable modules.
 */
function ownModule({ company, me, id }: Call): Module {
  const learning = learningOf(company);
  const module = learning.modules.get(id('moduleId'));
  return module && hasModule(company, learning, module, me.userId) ? module : refuse(404);
}

function ownEvents({ company, me }: Call): LearningEvent[] {
  const learning = learningOf(company);
  return [...learning.events.values()].filter(event => hasEvent(company, learning, event, me.userId));
}

/**
 * Searches only the events the person may attend, so another event's id gives 404.
 */
const ownEvent = (call: Call) => ownEvents(call).find(({ id }) => id === call.id('eventId')) ?? refuse(404);

/**
 * Works for a module and for a section alike, since publishedContents takes either. Only the
 * contents of the requested page are converted.
 */
function contentPage(call: Call, holder: Module | Section) {
  const view = viewOf(call);
  return call.query.page(publishedContents(learningOf(call.company), holder)).map(one => view.content(one));
}

function classroom({ company, id }: Call): FileAnswer {
  // The title is escaped once here because it goes into the HTML twice, in the head and as the
  // heading.
  const title = escape((learningOf(company).events.get(id('eventId')) ?? refuse(404)).title);
  const page = `<!doctype html><title>${title}</title><h1>${title}</h1><p>The conference would take place here.</p>`;
  return new FileAnswer(Buffer.from(page), 'text/html; charset=utf-8');
}
