import { Type } from '@angular/core';
import { Route, Routes } from '@angular/router';

const page = (path: string, loadComponent: () => Promise<Type<unknown>>): Route => ({ path, loadComponent });

const notHereYet = () => import('@app/shell/not-here-yet/not-here-yet.page').then(m => m.NotHereYetPage);

/** They open inside the frame of all reports, which also decides who may read them. */
export const olderReportsRoutes: Routes = [
  // Over time
  page('detailed-user-activity', notHereYet),
  page('news-visibility', notHereYet),
  page('ratings', notHereYet),
  page('reviews', notHereYet),

  // People, news and chats
  page('recent-user-activity', notHereYet),
  page('quiz-activity', notHereYet),
  page('news-popularity', notHereYet),
  page('wordcloud', notHereYet),

  // Quizzes
  page('quiz-duration', notHereYet),
  page('quiz-popularity', notHereYet),
  page('quiz-usage', notHereYet),
  page('knowledge-analysis', notHereYet),
  page('quiz-performance', notHereYet),
];
