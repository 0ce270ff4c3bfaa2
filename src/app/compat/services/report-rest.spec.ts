/*
 * Checks the addresses that ReportRest builds, both for reports that it asks for and for export
 * files that it only links to. Each case pairs an expected address with a call, and the server's
 * list of requests shows whether anything was sent.
 */
import { TestBed } from '@angular/core/testing';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { OverTime, ReportRest } from './report-rest';

const SERVER = 'https://acme.example';
const USER = ['user', { userId: 7 }] as const;
const TEAM = ['team', { teamId: 3 }] as const;
/**
 * Months count from 0, so 2 is March. The end lies at 23:59 to show that only the calendar day
 * reaches the address.
 */
const MARCH: OverTime = [new Date(2024, 2, 1), new Date(2024, 2, 31, 23, 59), 'UTC', 'weekly', TEAM];
const IN_MARCH = 'startDate=2024-03-01&endDate=2024-03-31&timeZone=UTC&binningMode=weekly&teamId=3';

type Case = [address: string, call: (rest: ReportRest) => unknown];

describe("The gateway's reports", () => {
  let server: FakeServer;

  beforeEach(() => {
    // A fixed web base makes the whole address predictable.
    ({ server } = setUpClient({
      providers: [{ provide: Endpoint, useValue: { getWebBase: () => SERVER } }],
    }));
    // Requests are recorded but stay unanswered, as only their addresses matter here.
    server.hold('/');
  });

  // Lists are joined by an encoded comma, undefined values are left out, and an empty list stays
  // as an empty parameter, as in channelIds=.
  it.each<Case>([
    [
      `news/visibility_over_time?tagIds=-1%2C0&${IN_MARCH}`,
      rest => rest.getNewsVisibilityReportData([-1, 0], ...MARCH),
    ],
    [
      'quizzes/answerscount?userId=7&minAnswers=1&sortCriteria=answersCount&order=DESC&page=0&pageSize=20',
      rest => rest.quizzesAnswersPopularity(0, 1, USER, 20),
    ],
    [
      'quizzes/answersduration?sortCriteria=creationDate&order=DESC&page=2&pageSize=10',
      rest => rest.quizzesAnswersDuration(2, undefined, null, 10),
    ],
    [
      'quizzes/quizplays?to=2024-03-01T09%3A30%3A00.000%2B0000&quizId=5&teamId=3&pageSize=250',
      rest => rest.quizPlays(undefined, new Date('2024-03-01T09:30:00Z'), TEAM, 5),
    ],
    [
      'wordcounts?channelIds=&customFilterWords=&startDate=2024-03-01&endDate=2024-03-31',
      rest => rest.getWordCloudData([], MARCH[0], MARCH[1], []),
    ],
  ])('asks for %s', (address, call) => {
    call(TestBed.inject(ReportRest));
    expect(server.asked('/')).toEqual([`${SERVER}/rest/reports/${address}`]);
  });

  it.each<Case>([
    ['quizzes/5/answers/export?userId=7', rest => rest.quizAnswersExportEndpoint(5, USER)],
    [
      'quizzes/answerscount/export?minAnswers=2&sortCriteria=creationDate&order=DESC',
      rest => rest.quizzesAnswersCountExportEndpoint(2),
    ],
    [
      `ratings/criteria_over_time/export?criteriaIds=4%2C2&${IN_MARCH}`,
      rest => rest.getReviewCriteriaReportDataExportEndpoint([4, 2], ...MARCH),
    ],
  ])('links to %s without asking for it', (address, call) => {
    expect(call(TestBed.inject(ReportRest))).toBe(`${SERVER}/rest/reports/${address}`);
    // The empty list proves that building a link sends no request.
    expect(server.asked('/')).toEqual([]);
  });
});
