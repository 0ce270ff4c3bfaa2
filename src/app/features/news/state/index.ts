import { combineReducers } from '@ngrx/store';
import { newsCommentsReducer } from './news-comments.reducer';
import { newsReducer } from './news.reducer';
import type { NewsfeedState } from './newsfeed.selectors';

export * as NewsActions from './news.actions';
export * as NewsCommentsActions from './news-comments.actions';
export * from './newsfeed.selectors';
export type { NewsComment } from './news-comments.reducer';
export { NewsCommentsEffects } from './news-comments.effects';
export { NewsEffects } from './news.effects';

/** The slice "newsfeed". */
export const newsfeedReducer = combineReducers<NewsfeedState>({
  comments: newsCommentsReducer,
  news: newsReducer,
});
