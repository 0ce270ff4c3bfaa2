/*
 * Pins the view that opens after a level for combinations of content type, test flag and position.
 */
import { ContentType } from '@app/api/model/app-public-dto';
import { ResultView, firstResultView } from './result-view';

// The SBL test at 2 of 2 opens on 'content', although the same TRELVA test stays on 'level'.
it.each<[ContentType, boolean, number, number, ResultView]>([
  ['TRELVA', false, 1, 1, 'content'],
  ['TRELVA', true, 1, 1, 'passFail'],
  ['TRELVA', false, 1, 2, 'level'],
  ['TRELVA', true, 2, 2, 'level'],
  ['SBL', true, 2, 2, 'content'],
  ['SBL', false, 1, 2, 'level'],
])('%s (test: %s) opens after level %i of %i on %s', (contentType, isTest, sequence, totalCount, view) => {
  expect(firstResultView({ totalCount, app: { contentType, isTest } }, sequence)).toBe(view);
});
