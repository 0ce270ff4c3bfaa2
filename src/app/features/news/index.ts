// What the management pages show of the news.
export { NewsDetailsResolver } from './data/news.resolvers';

/**
 * The loaders in this module are functions around dynamic imports, so importing it doesn't pull in
 * the pages or the dialog.
 */
export const loadNewsEditor = () =>
  import('./pages/news-create-post.component').then(m => m.NewsCreatePostComponent);

export const loadSurveyPage = () =>
  import('./pages/news-survey-page.component').then(m => m.NewsSurveyPageComponent);

export const loadReadDialog = () =>
  import('./ui/news-read-dialog.component').then(m => m.NewsReadDialogComponent);
