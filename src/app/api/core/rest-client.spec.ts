/*
 * Checks the clients that restClient makes from the operation tables, by looking at the requests
 * that reach a fake server. Some tests take one example for each way an argument can travel and
 * compare the whole request; others run through every table listed here, so that a slip in a
 * single entry shows up. Before each test the client is set up anew; create then makes an API
 * client, and sent makes one call and hands back its request.
 */
import { HttpClient, HttpHeaders, HttpParams, HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { auditTrailOperations } from '../audit-trail/audit-trail.operations';
import { authOperations } from '../auth/auth.operations';
import { chatOperations } from '../chat/chat.operations';
import { contactsOperations } from '../contacts/contacts.operations';
import { emergencyAlertsOperations } from '../emergency-alerts/emergency-alerts.operations';
import { enterprisesOperations } from '../enterprises/enterprises.operations';
import { feedbackOperations } from '../feedback/feedback.operations';
import { learningContentAnnotationsOperations } from '../learning-content-annotations/learning-content-annotations.operations';
import { learningOperations } from '../learning/learning.operations';
import { mediaOperations } from '../media/media.operations';
import { newsOperations } from '../news/news.operations';
import { notificationCenterOperations } from '../notification-center/notification-center.operations';
import { pushNotificationOperations } from '../push-notification/push-notification.operations';
import { quizLogicOperations } from '../quiz-logic/quiz-logic.operations';
import { quizManagementOperations } from '../quiz-management/quiz-management.operations';
import { ravlexManagementOperations } from '../ravlex-management/ravlex-management.operations';
import { reportingOperations } from '../reporting/reporting.operations';
import { reviewRatingCriteriaOperations } from '../review-rating-criteria/review-rating-criteria.operations';
import { reviewsOperations } from '../reviews/reviews.operations';
import { roleplayChatbotOperations } from '../roleplay-chatbot/roleplay-chatbot.operations';
import { searchOperations } from '../search/search.operations';
import { streamCategoriesOperations } from '../stream-categories/stream-categories.operations';
import { streamsOperations } from '../streams/streams.operations';
import { surveysOperations } from '../surveys/surveys.operations';
import { taskbaseOperations } from '../taskbase/taskbase.operations';
import { teamSharedContentOperations } from '../team-shared-content/team-shared-content.operations';
import { teamsOperations } from '../teams/teams.operations';
import { tovikChatLicensingOperations } from '../tovik-chat-licensing/tovik-chat-licensing.operations';
import { usersOperations } from '../users/users.operations';
import { utilsOperations } from '../utils/utils.operations';
import { videoChatOperations } from '../video-chat/video-chat.operations';
import { OperationTable } from './operation';
import { addToHttpParams } from './parameters';
import { restClient } from './rest-client';

/**
 * The two tests that loop over whole tables see only what stands in this list, so a new table has
 * to be added here. Its common type forgets the names of the operations, hence the cast where they
 * are called by name.
 */
const tables: OperationTable[] = [
  auditTrailOperations,
  authOperations,
  chatOperations,
  contactsOperations,
  emergencyAlertsOperations,
  enterprisesOperations,
  feedbackOperations,
  learningContentAnnotationsOperations,
  learningOperations,
  mediaOperations,
  newsOperations,
  notificationCenterOperations,
  pushNotificationOperations,
  quizLogicOperations,
  quizManagementOperations,
  ravlexManagementOperations,
  reportingOperations,
  reviewRatingCriteriaOperations,
  reviewsOperations,
  roleplayChatbotOperations,
  searchOperations,
  streamCategoriesOperations,
  streamsOperations,
  surveysOperations,
  taskbaseOperations,
  teamSharedContentOperations,
  teamsOperations,
  tovikChatLicensingOperations,
  usersOperations,
  utilsOperations,
  videoChatOperations,
];

describe('REST client', () => {
  let server: FakeServer;
  // Because an HttpClient is passed, the constructor takes basePath from here and leaves the
  // injector's BASE_PATH and Configuration aside.
  const create = <Table extends OperationTable>(table: Table, basePath = '') =>
    new (restClient(table))(TestBed.inject(HttpClient), basePath);
  const sent = (call: Observable<unknown>): HttpRequest<unknown> => {
    // Nothing is sent until somebody subscribes. Unsubscribing at once is enough, since only the
    // request matters and the fake server has noted it by then.
    call.subscribe().unsubscribe();
    expect(server.requests).toHaveLength(1);
    // Taking the request out empties the list again, so that the next call in the same test is
    // also counted as one.
    return server.requests.pop()!;
  };

  beforeEach(() => {
    ({ server } = setUpClient());
  });

  // The query follows the order of the operation, not that of the named arguments: page is written
  // first but sent last. The value false is sent, as only null and undefined are left out. The
  // last two calls are there for the type checker; without a subscription they send nothing.
  it('takes arguments by their names, with their types', () => {
    const { named } = create(teamsOperations);
    const request = sent(named.getPossibleParentsUsingGET({ page: 2, onlyMyTeams: false, teamId: 7 }));
    expect(request.urlWithParams).toBe('/rest/teams/7/possibleParents?onlyMyTeams=false&page=2');

    // @ts-expect-error -- a required one is missing
    expect(() => named.getPossibleParentsUsingGET({ page: 2 })).toThrow('Required parameter teamId');
    // @ts-expect-error -- no such name
    named.getPossibleParentsUsingGET({ teamId: 7, onlyMine: true });
    // @ts-expect-error -- another type
    named.getPossibleParentsUsingGET({ teamId: 7, page: 'two' });
  });

  // Each argument is its own position, so the request shows which name got which argument. Merging
  // path, query, body and the rest into one record lets equal names overwrite each other: if
  // arguments 0 and 2 were both called id, 0 would vanish and the positions left would be 1 and 2
  // instead of 0, 1 and 2.
  it('has a name of its own for every argument of every operation', () => {
    for (const [name, { request, arity }] of tables.flatMap(table => Object.entries(table))) {
      const positions = Array.from({ length: arity }, (_, index) => index);
      const byName: Record<string, number> = Object.assign({}, ...Object.values(request(...positions)));
      // Sorted as numbers, because the default order would put 10 before 2. The name as second
      // argument tells which operation failed.
      expect(
        Object.values(byName).sort((a, b) => a - b),
        name,
      ).toEqual(positions);
    }
  });

  // A File is a Blob, so buildBody puts it into the form as it is instead of turning it into text.
  const file = new File(['a'], 'anything.zip');
  // Neither text nor JSON, so asking for it makes the client read the answer as a blob.
  const SPREADSHEET = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

  /** A shape, its example, the request line, and what differs from a plain question for JSON. */
  it.each<[string, () => Observable<unknown>, string, Partial<Record<string, unknown>>?]>([
    [
      'path',
      () => create(chatOperations).getGameFromChannelUsingGET(5, 9),
      'GET /rest/apps/embedded/9/details/5/channel',
    ],
    ['encoded path', () => create(mediaOperations).getUsingGET('x/y z'), 'GET /rest/media/x%2Fy%20z'],
    [
      'query with empty values',
      () => create(learningOperations).getManagementLearningCourseListUsingGET('A+1', '', '', '', 'CODE'),
      'GET /rest/learning/management/course?courseId=A%2B1&title=&creator=&creationDate=&sortField=CODE',
    ],
    [
      'lists',
      () => create(learningOperations).flattenLearningContentsUsingGET(4, [1, 2], []),
      'GET /rest/learning/management/modules/4/summary?sectionIds=1&sectionIds=2',
    ],
    [
      'date and time',
      () =>
        create(reportingOperations).getQuizPlaysByDateUsingGET(
          new Date('2024-03-05T14:07:09Z'),
          '2024-03-06T00:00:00Z',
          undefined,
          0,
        ),
      'GET /rest/reports/quizzes/quizplays?since=2024-03-05T14%3A07%3A09.000Z&to=2024-03-06T00%3A00%3A00Z&userId=0',
    ],
    [
      'query in another order than the arguments',
      () => create(reportingOperations).exportQuizHourOfDayAnswersCountUsingGET('Europe/Zurich', 'XLSX', 7),
      'GET /rest/reports/quizzes/hourofdayanswerscount/export?quizId=7&timeZone=Europe%2FZurich&format=XLSX',
      { responseType: 'blob' },
    ],
    [
      'record',
      () => create(learningOperations).linkQuizzesToSectionUsingPOST(4, 9, [12]),
      'POST /rest/learning/management/modules/4/sections/9/contents',
      { contentType: 'application/json', body: [12] },
    ],
    [
      'record and query',
      () => create(newsOperations).pushUserNewsUsingPOST({ tag: 'a' }, 1, 20),
      'POST /rest/news/get?page=1&pageSize=20',
      { contentType: 'application/json', body: { tag: 'a' } },
    ],
    [
      'record left out',
      () => create(newsOperations).pinNewsUsingPOST(3),
      'POST /rest/news/messages/3/pin',
      { contentType: 'application/json' },
    ],
    [
      'no body',
      () => create(chatOperations).deleteMessageUsingPOST(7, 42),
      'POST /rest/chat/channel/7/message/42/delete',
    ],
    [
      'form with a file, and a header',
      () => create(learningOperations).uploadLearningCourseUsingPOST(file, 'Europe/Zurich'),
      'POST /rest/learning/management/course/upload',
      { body: [['zipFile', file]], timeZone: 'Europe/Zurich' },
    ],
    [
      'URL-encoded form',
      () => create(authOperations).oauth2LogoutSessionUsingPOST('a b'),
      'POST /rest/oauth2/logout-session',
      { body: 'empty=a%20b' },
    ],
    [
      'file as the answer',
      () => create(surveysOperations).generateReportUsingGET1(6),
      'GET /rest/surveys/manage/6/report',
      { responseType: 'blob' },
    ],
    [
      'text on demand',
      () =>
        create(learningOperations).getVideoChatUrlUsingGET(3, 'body', false, {
          httpHeaderAccept: 'text/plain',
        }),
      'GET /rest/learning/user/modules/events/3/video-chat',
      { accept: 'text/plain', responseType: 'text' },
    ],
    [
      'file on demand',
      () =>
        create(learningContentAnnotationsOperations).exportAnnotationsUsingGET(8, 'body', false, {
          httpHeaderAccept: SPREADSHEET,
        }),
      'GET /rest/learning/content/8/export/annotations',
      { accept: SPREADSHEET, responseType: 'blob' },
    ],
  ])('sends %s', (_, call, line, differences) => {
    // Among the cases, the list of 1 and 2 becomes two sectionIds while the empty list leaves no
    // trace, and a userId of 0 is still sent.
    const { method, urlWithParams, headers, responseType, body } = sent(call());
    // Each case is laid over the defaults of a plain JSON question, so a header or body that
    // nobody expected fails too. A record left out still has its Content-Type, but its body is
    // null, which is what Angular makes of undefined. Forms are unpacked first to make them
    // comparable.
    expect({
      line: `${method} ${urlWithParams}`,
      accept: headers.get('Accept'),
      contentType: headers.get('Content-Type'),
      timeZone: headers.get('X-Client-Time-Zone'),
      responseType,
      body:
        body instanceof FormData ? [...body.entries()] : body instanceof HttpParams ? body.toString() : body,
    }).toEqual({
      line,
      accept: 'application/json',
      contentType: null,
      timeZone: null,
      responseType: 'json',
      body: null,
      ...differences,
    });
  });

  // Looks at the address without its query, where a placeholder left unfilled would show by its
  // braces.
  it('fills the path of every operation', () => {
    for (const table of tables) {
      const client = create(table) as unknown as Record<string, (...args: unknown[]) => Observable<unknown>>;
      for (const [name, operation] of Object.entries(table)) {
        // Texts such as "0" and "1" are enough: they count as present for checkRequired and need
        // no encoding in a path.
        const example = Array.from({ length: operation.arity }, (_, index) => `${index}`);
        const { url } = sent(client[name]!(...example));
        expect(url, name).toMatch(/^(\/[\w.-]+)+\/?$/);
        // The pattern above can't catch this one: a placeholder whose name the request doesn't
        // give is filled with the word "undefined", which looks like any other segment.
        expect(url, name).not.toContain('undefined');
      }
    }
  });

  // The error is thrown by the call itself, not delivered through the Observable, so no
  // subscription is needed. When both arguments are missing, the one that stands first in the
  // request is named.
  it.each<[string, () => unknown, string]>([
    ['a path', () => create(chatOperations).deleteMessageUsingPOST(7, null as never), 'messageId'],
    ['the first of two', () => create(chatOperations).deleteMessageUsingPOST(null!, null!), 'channelId'],
    ['a query value', () => create(newsOperations).proposeTagsUsingGET(undefined as never), 'prefix'],
    ['a record', () => create(surveysOperations).scheduleUsingPOST1(6, null as never), 'surveyScheduleDTO'],
    ['a file', () => create(mediaOperations).handleFileUploadUsingPOST(undefined as never), 'file'],
  ])('refuses to leave out %s, before anything is sent', (_, call, parameter) => {
    // A text given to toThrow needs to match only a part of the message, so the operation's name
    // at its end can be left off.
    expect(call).toThrow(`Required parameter ${parameter} was null or undefined when calling `);
  });

  // Encoding leaves dots as they are, and an address ending in /rest/media/.. would be resolved to
  // /rest/.
  it.each(['.', '..'])('refuses the id "%s", which would lead to another operation', id => {
    // The capital letter matters: the message for a missing argument has "parameter" in lower case
    // and wouldn't match.
    expect(() => create(mediaOperations).getUsingGET(id)).toThrow('Parameter');
  });

  // Both are read anew at each call, so changing them on a living client affects its next request.
  it('takes its address and its headers from the instance', () => {
    const client = create(utilsOperations, 'https://a.example');
    client.defaultHeaders = new HttpHeaders({ Authorization: '' });
    const first = sent(client.timeUsingGET());
    expect(first.url).toBe('https://a.example/rest/time');
    expect(first.headers.has('Authorization')).toBe(true);

    // The client made its own Configuration, as none was passed, so this change stays with it.
    client.configuration.basePath = 'https://b.example';
    expect(sent(client.timeUsingGET()).url).toBe('https://b.example/rest/time');
  });

  // The day is the one in UTC: 23:00Z on 5 March stays the 5th, even where the local date is
  // already the 6th. For a record the given key is dropped and its property names are used, nested
  // ones joined by a dot.
  it.each<[string, unknown, string]>([
    ['a date as its day', new Date('2024-03-05T23:00:00Z'), 'key=2024-03-05'],
    ['a record under its own names', { a: 1, b: { c: false } }, 'a=1&b.c=false'],
  ])('writes %s', (_, value, query) => {
    expect(addToHttpParams(new HttpParams(), value, 'key').toString()).toBe(query);
  });
});
