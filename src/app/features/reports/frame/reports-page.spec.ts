/*
 * Opens the reports frame through its real routes and reads the resulting menu and address.
 * Permissions and the enterprise's switches vary from case to case, while an empty component
 * stands in for the report pages, so a failure points to the routes or the menu.
 */
import { Component } from '@angular/core';
import { openPage } from '@testing/page';
import { reportsRoutes } from '../reports.routes';

@Component({ selector: 'trelva-any-page', template: '' })
class AnyPage {}

const [start, frame] = reportsRoutes;
/**
 * The frame keeps its own route settings and loses just its children: one wildcard takes whatever
 * address lies below it. Home is the target for those who are turned away.
 */
const routes = [
  { path: 'home', component: AnyPage },
  { path: 'reports', children: [start!, { ...frame, children: [{ path: '**', component: AnyPage }] }] },
];
const ALL_ON = {
  learningEnabled: true,
  reviewsEnabled: true,
  showWordCloud: true,
  learningTimeTrackerEnabled: true,
  streamsEnabled: true,
};
/**
 * Built from the names in ALL_ON, so a switch added there is turned off here too.
 */
const ALL_OFF = Object.fromEntries(Object.keys(ALL_ON).map(name => [name, false]));
const BOTH = { allowedToManageReports: true, allowedToManageReportsTeams: true };

describe('the reports frame', () => {
  it.each([
    [
      'everything to who holds both rights',
      BOTH,
      ALL_ON,
      'news_popularity, Quiz Activity, video_ratings, video_review_counts, Word Cloud, learning_time_tracker, streams',
    ],
    [
      'a team manager nothing company-wide',
      { allowedToManageReportsTeams: true },
      ALL_ON,
      'Quiz Activity, video_ratings, video_review_counts',
    ],
    ['nothing that the company has switched off', BOTH, ALL_OFF, 'news_popularity'],
  ])('offers %s', async (_, permissions, enterprise, varying) => {
    const page = await openPage('/reports', { routes, user: { permissions }, enterprise });

    expect(page.address()).toBe('/reports/recent-user-activity');
    expect(page.texts('nav a').join(', ')).toBe(
      `last_user_activity, engagement, ${varying}, learning_progress, content_performance`,
    );
  });

  it('marks the entry of a detail page', async () => {
    const page = await openPage('/reports/learning-progress/course/7', {
      routes,
      user: { permissions: BOTH },
    });
    expect(page.texts('[aria-current=page]')).toEqual(['learning_progress']);
  });

  it('sends home who reads no reports', async () => {
    // Being an admin isn't enough: neither of the two report rights is set here.
    const page = await openPage('/reports/streams', { routes, user: { permissions: { isAdmin: true } } });
    expect(page.address()).toBe('/home');
  });
});
