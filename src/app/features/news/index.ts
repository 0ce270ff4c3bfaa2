// What the management pages show of the news.
export { NewsDetailsResolver } from './data/news-details.resolver';

export const loadNewsEditor = () =>
  import('./pages/create-post/news-create-post.component').then(m => m.NewsCreatePostComponent);

export const loadSurveyPage = () =>
  import('./pages/survey-page/news-survey-page.component').then(m => m.NewsSurveyPageComponent);

export const loadReadDialog = () =>
  import('./ui/read-dialog/news-read-dialog.component').then(m => m.NewsReadDialogComponent);
