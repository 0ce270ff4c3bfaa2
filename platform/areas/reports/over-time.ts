/*
 * Draws counts and average scores over time, each as a chart and as an export. A handler turns its
 * query into Series, lists of timed events, and hands them to chart or table, which share rowsOf
 * and so show the same bins and values. Two further functions add past activities and reviews for
 * tests, by writing straight into the company's state. Tag ids are places in a remembered list,
 * which the proposals and the news chart both rely on.
 */
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { stateOf, type Company } from '../../core/company';
import { refuse } from '../../core/refusal';
import { toCriterion } from '../coaching/criteria';
import { coachingOf } from '../coaching/state';
import { learningOf } from '../learning/state';
import { recipientsOf, type Post } from '../news/posts';
import { ACTIVITIES, news, type ActivityKind } from './activities';
import { isTeamManager, reportedPeople } from './audience';
import { Bins } from './bins';
import { exportFile } from './export-file';

/** One line of a chart, and one column of its export. */
interface Series {
  /**
   * Names the line in the chart's answer, so it must differ between the series of one request.
   */
  key: string;
  column: string;
  /**
   * time is in milliseconds, as Date.parse gives it. A score matters only where isAverage is set.
   */
  events: { time: number; score?: number }[];
  /** Of the scores; a bin without any has no point. All other series count. */
  isAverage?: boolean;
}

/**
 * From the metric names of the query to the kind of activity that is counted. QUIZ_PLAYS_COUNT
 * counts completed contents.
 */
const METRICS: Record<string, [kind: ActivityKind, column: string]> = {
  SENT_MESSAGES_COUNT: ['CHAT_MESSAGES_SENT', 'Chat messages'],
  CREATED_NEWS_COUNT: ['NEWS_CREATED', 'News posts'],
  NEWS_COMMENTS_COUNT: ['NEWS_COMMENTED', 'News comments'],
  NEWS_LIKES_COUNT: ['NEWS_LIKED', 'News likes'],
  QUIZ_PLAYS_COUNT: ['LEARNING_CONTENTS_COMPLETED', 'Contents completed'],
};

export const overTimeRoutes = answer(reportingOperations, {
  getDetailedUserActivitiesUsingGET: call => ({
    detailedUserActivityOverTime: chart(call, activities(call)),
  }),
  exportDetailedUserActivitiesUsingGET: call => table(call, activities(call)),
  getNewsVisibilityOverTimeUsingGET: call => ({ newsVisibilityOverTime: chart(call, postsByTag(call)) }),
  exportNewsVisibilityOverTimeUsingGET: call => table(call, postsByTag(call)),
  getRatingCriteriaOverTimeUsingGET: call => ({ ratingsCriteriaOverTime: chart(call, scores(call)) }),
  exportRatingCriteriaOverTimeUsingGET: call => table(call, scores(call)),
  getReviewCountsOverTimeUsingGET: call => {
    const { videosSubmitted = [], reviewsReceived = [] } = chart(call, reviewCounts(call));
    return { videosSubmitted, reviewsReceived };
  },
  exportReviewCountsOverTimeUsingGET: call => table(call, reviewCounts(call)),
  proposeTagsUsingGET1: call => {
    isTeamManager(call);
    const prefix = call.query.text('prefix').toLowerCase();
    // Ids are given before filtering, so they remain places in the full list. If only the third
    // tag fits the prefix, it still has id 3, which postsByTag resolves to the same tag.
    return tagsOf(call.company)
      .map((name, index) => ({ id: index + 1, name }))
      .filter(({ name }) => name.toLowerCase().startsWith(prefix))
      .sort((a, b) => a.name.localeCompare(b.name));
  },
});

/** For tests: somebody asked for a review at a past time, and had an answer with each list of scores at once. */
export function addRatedReview(
  company: Company,
  sent: { by: string; time: string; scores: number[][] },
): void {
  const { ratings } = coachingOf(company);
  // An existing rating serves as the model for reviewer and criteria, so the company must have one
  // already. The lists of scores have to follow the order of that review's criteria.
  const { review: model, reviewerId } = ratings[0] ?? refuse(404);
  const authorId = company.personCalled(sent.by).userId;
  // The ratings share this one review object, and reviewCounts tells reviews apart by identity:
  // three lists of scores count as one submission and three reviews received.
  const review = { ...model, id: company.newId(), authorId, requestTime: sent.time };
  for (const scores of sent.scores) {
    ratings.push({ id: company.newId(), review, reviewerId, scores, submitTime: sent.time });
  }
}

/** For tests: at a past time somebody liked and commented so many posts, and completed so many contents. */
export function addActivities(
  company: Company,
  sent: { by: string; time: string; likes: number; comments: number; contents: number },
): void {
  const { time } = sent;
  const { userId } = company.personCalled(sent.by);
  const posts = news(company);
  // Skips posts the person already likes, since setting the like again would overwrite its time.
  // If fewer posts remain than asked for, fewer likes are added.
  for (const { likes } of posts.filter(post => !post.likes.has(userId)).slice(0, sent.likes)) {
    likes.set(userId, time);
  }
  // Starts from the first posts on each call, so repeated calls add further comments to the same
  // ones.
  for (const { comments } of posts.slice(0, sent.comments)) {
    const messageId = company.newId();
    comments.unshift({ messageId, authorId: userId, message: 'Noted.', timestamp: time, likes: new Map() });
  }
  // Leaves out contents the person has tried before, because the set below would replace their
  // attempts.
  const untouched = [...learningOf(company).attempts].filter(([, byPerson]) => !byPerson.has(userId));
  for (const [contentId, byPerson] of untouched.slice(0, sent.contents)) {
    byPerson.set(userId, [{ contentId, userId, startedAt: time, finishedAt: time, levels: [] }]);
  }
}

function activities(call: Call): Series[] {
  const people = reportedPeople(call);
  return call.query.joined('metrics').map(key => {
    const [kind, column] = METRICS[key] ?? refuse(400);
    return { key, column, events: ACTIVITIES[kind](call.company).filter(({ userId }) => people.has(userId)) };
  });
}

const knownTags = stateOf(() => new Set<string>());

/** A tag's id is its place in this list, from 1; it keeps it when its posts go. */
function tagsOf(company: Company): string[] {
  // A set keeps the order of first insertion, and adding a known tag again does not move it. That
  // keeps the ids stable while new tags join at the end.
  const known = knownTags(company);
  news(company).forEach(({ tags }) => tags.forEach(tag => known.add(tag)));
  return [...known];
}

/** A post counts where it reaches somebody of the audience. */
function postsByTag(call: Call): Series[] {
  const { company, query } = call;
  const people = [...reportedPeople(call)];
  // The audience check runs once, and the series then pick from the same posts. A post with two of
  // the requested tags counts in both lines.
  const posts = news(company).filter(post => {
    const recipients = recipientsOf(company, post);
    return people.some(userId => recipients.has(userId));
  });
  const series = (key: string, column: string, fits: (post: Post) => boolean): Series => ({
    key,
    column,
    events: posts.filter(fits).map(({ timestamp }) => at(timestamp)),
  });
  return query.joined('tagIds').map(key => {
    // Two ids are reserved: -1 for posts with any tag and 0 for posts without one. Real tags start
    // at 1, so id 3 reads index 2.
    if (key === '-1') {
      return series(key, 'Any tag', ({ tags }) => tags.length > 0);
    }
    if (key === '0') {
      return series(key, 'No tag', ({ tags }) => !tags.length);
    }
    const tag = tagsOf(company)[Number(key) - 1] ?? refuse(404);
    return series(key, tag, ({ tags }) => tags.includes(tag));
  });
}

/** What the audience asked others to rate. */
function ratingsOf(call: Call) {
  // Goes by who asked for the review, not by who gave it.
  const people = reportedPeople(call);
  return coachingOf(call.company).ratings.filter(({ review }) => people.has(review.authorId));
}

function scores(call: Call): Series[] {
  const ratings = ratingsOf(call);
  return call.query.joined('criteriaIds').map(key => {
    const criterion = coachingOf(call.company).criteria.find(({ id }) => id === Number(key)) ?? refuse(404);
    const events = ratings.flatMap(({ review, scores, submitTime }) => {
      // Scores lie parallel to the criteria of their own review, so the position is looked up for
      // each review. A criterion the review lacks gives index -1 and no score; such entries, zero
      // scores and ratings not yet submitted add no event.
      const score = scores[review.criteria.findIndex(({ id }) => id === criterion.id)];
      return submitTime && score ? [{ ...at(submitTime), score }] : [];
    });
    return { key, column: toCriterion(call, criterion).title ?? '', events, isAverage: true };
  });
}

function reviewCounts(call: Call): Series[] {
  const ratings = ratingsOf(call);
  // Several ratings can belong to one review, and the set makes it count once, at the time of the
  // request.
  const submitted = [...new Set(ratings.map(({ review }) => review))].map(one => at(one.requestTime));
  const received = ratings.flatMap(({ submitTime }) => (submitTime ? [at(submitTime)] : []));
  return [
    { key: 'videosSubmitted', column: 'Submitted for review', events: submitted },
    { key: 'reviewsReceived', column: 'Reviews received', events: received },
  ];
}

const at = (timestamp: string) => ({ time: Date.parse(timestamp) });

/** Each whole bin with the values of all series. */
function rowsOf({ query }: Call, all: Series[]) {
  const bins = new Bins(query);
  const columns = all.map(({ events, isAverage }) =>
    bins.sort(events).map(inBin => (isAverage ? averageOf(inBin) : inBin.length)),
  );
  // Values are paired with their day before the filter runs; dropping bins first would shift the
  // indexes against the columns.
  return bins.firstDays
    .map((day, index) => ({ day, values: columns.map(column => column[index]) }))
    .filter(({ day }) => bins.whole.has(day));
}

/**
 * Scores 4, 5 and 5 give 1400 / 3, rounded to 467, so 4.67. An empty bin gives undefined rather
 * than 0, so that it is not mistaken for a low average.
 */
function averageOf(events: Series['events']): number | undefined {
  const sum = events.reduce((all, { score = 0 }) => all + score, 0);
  return events.length ? Math.round((100 * sum) / events.length) / 100 : undefined;
}

function chart(call: Call, all: Series[]) {
  const rows = rowsOf(call, all);
  // Picks one column out of each row. A count of 0 keeps its point, while an average without
  // scores leaves a gap.
  const pointsOf = (column: number) =>
    rows.flatMap(({ day, values: { [column]: value } }) =>
      value === undefined ? [] : [{ timestamp: day, value }],
    );
  return Object.fromEntries(all.map(({ key }, column) => [key, pointsOf(column)]));
}

/**
 * Unlike the chart, the table keeps a cell for a missing average, so that the later columns stay
 * under their headers.
 */
const table = (call: Call, all: Series[]) =>
  exportFile(call, [
    ['Date', ...all.map(({ column }) => column)],
    ...rowsOf(call, all).map(({ day, values }) => [day, ...values]),
  ]);
