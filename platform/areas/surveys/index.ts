/*
 * Runs surveys from draft to report: managers write, schedule, publish, close and export them, and
 * recipients fetch and answer them. A survey goes from DRAFT, perhaps through SCHEDULED, to LIVE
 * and then INACTIVE; deleting just sets a status. Work on an existing survey first passes managed,
 * managedWhile, draft or complete, which build on one another and check permission, existence,
 * status and questions in that order. The stored object is then changed in place. Timers for
 * publishing and closing hold on to that same object, so it must not be replaced in the map.
 */
import type { PendingSurveyDTO } from '../../../src/app/api/model/pending-survey-dto';
import type {
  SurveyAnswer,
  SurveyAnswerSubmitDTO,
} from '../../../src/app/api/model/survey-answer-submit-dto';
import type { SurveyDTO } from '../../../src/app/api/model/survey-dto';
import type { SurveyQuestionDTO } from '../../../src/app/api/model/survey-question-dto';
import type { SurveyScheduleDTO } from '../../../src/app/api/model/survey-schedule-dto';
import type { SurveyUpdateDTO } from '../../../src/app/api/model/survey-update-dto';
import { surveysOperations } from '../../../src/app/api/surveys/surveys.operations';
import { answer, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import { stateOf, timeAgo, type Company, type Person } from '../../core/company';
import { summary, teamSummary } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { DAY } from '../../core/time';
import { tableAnswer, type Cell } from '../../files/spreadsheets';
import { audit, type Deed } from '../audit/trail';
import { notify } from '../notifications';
import { surveySeeds } from './seed';

/**
 * The stored form keeps ids where the DTO has people and teams; toSurvey looks them up when a
 * survey goes out.
 */
interface Survey extends Omit<
  SurveyDTO,
  'author' | 'teams' | 'users' | 'submitted' | 'numberOfUsersWithAnswers'
> {
  authorId: number;
  teamIds: number[];
  userIds: number[];
  /**
   * Keyed by user id, which allows one answer sheet for each person.
   */
  answers: Map<number, SurveyAnswer[]>;
}

const surveysOf = stateOf(
  company =>
    new Map(
      surveySeeds(company).map(({ by, to, hoursAgo, ...survey }, index) => {
        const id = 801 + index;
        const authorId = company.personCalled(by).userId;
        const teamIds = to.map(name => company.teamCalled(name).teamId);
        return [id, newSurvey({ id, authorId, teamIds, creationDate: timeAgo(hoursAgo), ...survey })];
      }),
    ),
);

export const surveys: Area = {
  routes: answer(surveysOperations, {
    getPendingSurveysUsingGET: ({ company, me }) =>
      pending(company, me).map(survey => toSurvey(company, survey, me)),
    getDetailsUsingGET1: call => {
      const survey = found(call);
      // A draft, a closed survey and one for other people give the same 404. Having answered
      // already doesn't shut anybody out.
      const isOpen = survey.status === 'LIVE' && isRecipient(call.company, survey, call.me);
      return isOpen ? toSurvey(call.company, survey, call.me) : refuse(404);
    },
    submitUsingPOST: call => {
      const { company, me } = call;
      const survey = found(call);
      // The rest relies on refuse ending the call; otherwise a second sheet would replace the
      // first.
      if (survey.status !== 'LIVE' || !isRecipient(company, survey, me) || survey.answers.has(me.userId)) {
        refuse(403);
      }
      survey.answers.set(me.userId, call.body<SurveyAnswerSubmitDTO>().answers ?? []);
      // A notification names whoever caused it.
      if (!survey.isAnonymousSurvey) {
        notify(company, [survey.authorId], 'NEW_SURVEY_RESPONSE', me, survey.title, survey.id);
      }
    },

    searchSurveysUsingGET: call => {
      call.needs('manage:surveys');
      const { company, me, query } = call;
      // Deleted surveys stay in the map, so they have to be left out here. The filter also makes a
      // new array, which sorted may reorder.
      const wanted = [...surveysOf(company).values()].filter(({ status }) => status !== 'DELETED');
      return query
        .page(sorted(company, wanted, query.text('order')))
        .map(survey => toSurvey(company, survey, me));
    },
    createSurveyUsingPOST: call => {
      call.needs('manage:surveys');
      const { company, me } = call;
      const survey = newSurvey({ id: company.newId(), authorId: me.userId, ...sent(call) });
      surveysOf(company).set(survey.id, survey);
      audited(call, 'CREATED', survey);
    },
    getSurveyUsingGET: call => toSurvey(call.company, managed(call), call.me),
    previewUsingGET: call => toSurvey(call.company, managed(call), call.me),
    updateSurveyUsingPOST: call => {
      const survey = managedWhile(call, 'DRAFT', 'SCHEDULED', 'LIVE');
      // Questions are numbered by place and answers point at those numbers, so a new list in a
      // live survey could move answers to other questions. For LIVE the last argument below is
      // false, which Object.assign skips.
      const { questions, isAnonymousSurvey, ...changes } = sent(call, survey);
      // Questions that people already see don't change any more.
      Object.assign(survey, changes, survey.status !== 'LIVE' && { questions, isAnonymousSurvey });
      // The duration may have changed, so the closing date is worked out again.
      if (survey.status === 'LIVE') {
        planClosing(call.company, survey);
      }
      audited(call, 'UPDATED', survey);
    },
    duplicateUsingPOST: call => {
      const { company, me } = call;
      // What is taken out here falls back to the defaults of newSurvey: the copy starts as a
      // draft, without answers and without dates of publication and closing.
      const {
        id: _id,
        answers: _answers,
        status: _status,
        goLiveDate: _date,
        closingDate: _end,
        ...copied
      } = managed(call);
      const copy = newSurvey({
        ...copied,
        id: company.newId(),
        authorId: me.userId,
        creationDate: timeAgo(),
      });
      surveysOf(company).set(copy.id, copy);
      audited(call, 'CREATED', copy);
    },
    publishUsingPOST: call => publish(call.company, audited(call, 'PUBLISHED', complete(call))),
    scheduleUsingPOST1: call => {
      const survey = complete(call);
      // The default is evaluated just when the date is missing, and then refuses.
      const { scheduleDate = refuse(400) } = call.body<SurveyScheduleDTO>();
      Object.assign(survey, { status: 'SCHEDULED', goLiveDate: scheduleDate });
      audited(call, 'STATUS_CHANGED', survey);
      call.company.at(scheduleDate, () => {
        // An older timer isn't cancelled, so it checks whether it still applies. If the date was
        // moved, goLiveDate no longer equals its scheduleDate, and after unscheduling the status
        // is DRAFT.
        if (survey.status === 'SCHEDULED' && survey.goLiveDate === scheduleDate) {
          publish(call.company, survey);
        }
      });
    },
    unscheduleUsingPOST: call =>
      void Object.assign(audited(call, 'STATUS_CHANGED', draft(call)), {
        status: 'DRAFT',
        goLiveDate: undefined,
      }),
    closeUsingPOST: call => close(call.company, audited(call, 'CLOSED', managedWhile(call, 'LIVE'))),
    // A live survey has to be closed before it can be deleted.
    deleteUsingPOST: call =>
      void (audited(call, 'DELETED', managedWhile(call, 'DRAFT', 'SCHEDULED', 'INACTIVE')).status =
        'DELETED'),
    generateReportUsingGET1: call => {
      const survey = managed(call);
      // Without a minimum, an anonymous survey passes even with no answers; with a minimum of 5,
      // four sheets are refused and five pass. Managers other than the author are refused too.
      const { isAnonymousSurvey, numberOfAnswersForResults = 0, answers } = survey;
      // Few answers would show who gave them.
      if (
        survey.authorId !== call.me.userId ||
        (isAnonymousSurvey && answers.size < numberOfAnswersForResults)
      ) {
        refuse(403);
      }
      audited(call, 'MANUAL_EXPORT', survey);
      return tableAnswer(`${survey.title}.xlsx`, reportOf(call.company, survey));
    },
  }),
};

/** The surveys that wait in somebody's feed. */
export function pendingSurveys(company: Company, person: Person): PendingSurveyDTO[] {
  return pending(company, person).map(({ id, title, description, questions, closingDate }) => ({
    id,
    title,
    description,
    numberOfQuestions: questions.length,
    closingDate,
  }));
}

/**
 * A survey leaves this list as soon as the person has answered it or it is closed.
 */
function pending(company: Company, person: Person): Survey[] {
  return [...surveysOf(company).values()].filter(
    survey =>
      survey.status === 'LIVE' && isRecipient(company, survey, person) && !survey.answers.has(person.userId),
  );
}

function isRecipient(company: Company, { teamIds, userIds }: Survey, { userId }: Person): boolean {
  return company.reaches(userId, teamIds, userIds);
}

function found({ company, id }: Call): Survey {
  const survey = surveysOf(company).get(id('surveyId'));
  return survey && survey.status !== 'DELETED' ? survey : refuse(404);
}

function managed(call: Call): Survey {
  call.needs('manage:surveys');
  return found(call);
}

/** The caller's list may be older than what a colleague has done since. */
function managedWhile(call: Call, ...statuses: Survey['status'][]): Survey {
  const survey = managed(call);
  return statuses.includes(survey.status) ? survey : refuse(400);
}

/**
 * Scheduled surveys count as drafts here, so they can be published early or given another date.
 */
function draft(call: Call): Survey {
  return managedWhile(call, 'DRAFT', 'SCHEDULED');
}

/** A survey without questions can be saved, but not published. */
function complete(call: Call): Survey {
  const survey = draft(call);
  return survey.questions.length ? survey : refuse(400);
}

/**
 * Returns the survey so that the check, the audit entry and the action fit in one expression. The
 * entry takes the title as it is at that moment.
 */
function audited(call: Call, action: Deed['action'], survey: Survey): Survey {
  audit(call, action, 'SURVEYS', survey.title, { surveyId: survey.id });
  return survey;
}

function newSurvey(fields: Pick<Survey, 'id' | 'authorId' | 'title'> & Partial<Survey>): Survey {
  const { questions = [], ...rest } = fields;
  return {
    status: 'DRAFT',
    creationDate: timeAgo(),
    teamIds: [],
    userIds: [],
    answers: new Map(),
    ...rest,
    questions: numbered(questions),
  };
}

/** Questions and options get their ids here. */
function numbered(questions: SurveyQuestionDTO[]): SurveyQuestionDTO[] {
  // Ids are places counted from 1 and replace what the client sent. Option ids start again in each
  // question, so they mean something only together with the question's id.
  return questions.map((question, index) => ({
    ...question,
    id: index + 1,
    choiceData: question.choiceData && {
      options: question.choiceData.options.map(({ optionText }, place) => ({ id: place + 1, optionText })),
    },
  }));
}

function sent(call: Call, own?: Survey): Partial<Survey> & { title: string } {
  const { title = '', questions = [], ...rest } = call.body<SurveyUpdateDTO>();
  // Finds the teams that are new to the survey: with 1 and 2 stored and 2 and 3 sent, just 3 is
  // looked up. For a new survey that is the whole list.
  const newTeamIds = rest.teamIds?.filter(teamId => !own?.teamIds.includes(teamId));
  newTeamIds?.forEach(teamId => call.company.team(teamId));
  return { ...rest, title: title.trim() || refuse(400), questions: numbered(questions) };
}

function publish(company: Company, survey: Survey): void {
  // goLiveDate has to be set before planClosing, which counts from it.
  Object.assign(survey, { status: 'LIVE', goLiveDate: timeAgo() });
  const author = company.person(survey.authorId);
  const people = company.audience(survey.teamIds, survey.userIds);
  company.live.send(people, { messageType: 'SURVEY_AVAILABLE', id: survey.id, title: survey.title });
  // An author who belongs to the audience gets the live message above, but no notification of
  // their own survey.
  people.delete(author.userId);
  notify(company, people, 'NEW_SURVEY', author, survey.title, survey.id);
  planClosing(company, survey);
}

/** The days count from the publication, also when they are changed after it. */
function planClosing(company: Company, survey: Survey): void {
  // 'P14D' gives 14 and 'P1.5D' gives 1.5. A missing duration or another form such as 'PT12H'
  // gives NaN, and NaN as well as 0 means that the survey has no end.
  const days = Number(/^P([\d.]+)D$/.exec(survey.durationLimit ?? '')?.[1]);
  const end = days
    ? new Date(Date.parse(survey.goLiveDate ?? survey.creationDate!) + days * DAY).toISOString()
    : undefined;
  survey.closingDate = end;
  if (end) {
    // This timer isn't cancelled either: if the end has changed since, closingDate differs and the
    // old timer does nothing.
    company.at(end, () => survey.status === 'LIVE' && survey.closingDate === end && close(company, survey));
  }
}

function close(company: Company, survey: Survey): void {
  survey.status = 'INACTIVE';
  const people = company.audience(survey.teamIds, survey.userIds);
  company.live.send(people, { messageType: 'SURVEY_CLOSED', id: survey.id });
}

function toSurvey(company: Company, survey: Survey, viewer: Person): SurveyDTO {
  // The answers stay behind; the client learns their number and whether the viewer has answered.
  const { authorId, teamIds, userIds, answers, ...shown } = survey;
  return {
    ...shown,
    author: summary(company.person(authorId)),
    teams: company.teamsNamed(teamIds).map(teamSummary),
    users: userIds.flatMap(id => company.people.get(id) ?? []).map(summary),
    submitted: answers.has(viewer.userId),
    numberOfUsersWithAnswers: answers.size,
  };
}

function sorted(company: Company, surveys: Survey[], order: string): Survey[] {
  const nameOf = ({ authorId }: Survey) => company.person(authorId).screenName;
  // DRAFT ranks 0 and INACTIVE 3. A deleted survey would rank -1, but the caller has filtered
  // those out.
  const drafts = ({ status }: Survey) => ['DRAFT', 'SCHEDULED', 'LIVE', 'INACTIVE'].indexOf(status);
  const orders: Record<string, (a: Survey, b: Survey) => number> = {
    CREATION_DATE_ASC: (a, b) => a.creationDate!.localeCompare(b.creationDate!),
    CREATION_DATE_DESC: (a, b) => b.creationDate!.localeCompare(a.creationDate!),
    TITLE_A_TO_Z: (a, b) => a.title.localeCompare(b.title),
    TITLE_Z_TO_A: (a, b) => b.title.localeCompare(a.title),
    AUTHOR_A_TO_Z: (a, b) => nameOf(a).localeCompare(nameOf(b)),
    AUTHOR_Z_TO_A: (a, b) => nameOf(b).localeCompare(nameOf(a)),
    STATUS_DRAFT_FIRST: (a, b) => drafts(a) - drafts(b),
    STATUS_DRAFT_LAST: (a, b) => drafts(b) - drafts(a),
    RESPONSES_LEAST_FIRST: (a, b) => a.answers.size - b.answers.size,
    RESPONSES_MOST_FIRST: (a, b) => b.answers.size - a.answers.size,
  };
  // Sorts the given array itself. An unknown order means newest first.
  return surveys.sort(orders[order] ?? orders['CREATION_DATE_DESC']);
}

/** One row for each answer sheet; anonymous surveys name nobody. */
function reportOf(company: Company, survey: Survey): Cell[][] {
  const textOf = (question: SurveyQuestionDTO, given?: SurveyAnswer) => {
    // A single choice becomes a list of one, so both kinds of choice share the filter below.
    const chosen = given?.selectedOptionIds ?? [given?.selectedOptionId];
    const options = question.choiceData?.options.filter(({ id }) => chosen.includes(id));
    // The first value that isn't null or undefined wins, so a scale of 0 is kept. Options 1 and 3
    // give their two texts joined by a comma.
    return (
      given?.providedText ??
      given?.selectedScale ??
      given?.selectedDate?.slice(0, 10) ??
      options?.map(({ optionText }) => optionText).join(', ') ??
      ''
    );
  };
  // Rows follow the order of submission, cells the order of the questions. A question without an
  // answer gives an empty cell, so the columns still line up.
  const rows = [...survey.answers].map(([userId, answers]) => [
    survey.isAnonymousSurvey ? '' : company.person(userId).screenName,
    ...survey.questions.map(question =>
      textOf(
        question,
        answers.find(one => one.questionId === question.id),
      ),
    ),
  ]);
  // The blank first cell heads the column of names, which is there for anonymous surveys too, but
  // empty.
  return [['', ...survey.questions.map(({ question }) => question)], ...rows];
}
