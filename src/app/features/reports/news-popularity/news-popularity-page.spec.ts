/*
 * Opens the news popularity report against a fake server and checks its column, its bars and the
 * queries it sends. `open` answers each ranking request with the same rows, whatever page or
 * metric is asked for, so paging and sorting show in the recorded queries and not in the rows.
 */
import { FakeServer } from '@testing/fake-server';
import { openReport } from '@testing/reports';
import { reportPages as routes } from '../reports.routes';

const RANKING = '/news/popularity?';
const post = (value: number) => ({ title: `Post ${value}`, timestamp: '2024-03-01T09:30:00Z', value });
/**
 * Twenty posts with the values 20 down to 1. They fill a page of 20, which lets the tests go on to
 * a next one.
 */
const FULL_PAGE = Array.from({ length: 20 }, (_, index) => post(20 - index));

async function open(rows: object[]) {
  const page = await openReport('/news-popularity', {
    routes,
    server: new FakeServer().on(RANKING, () => rows),
  });
  const bars = () => [...page.host.querySelectorAll<HTMLElement>('.bar')].map(({ style }) => style.width);
  return { ...page, bars, ranking: await page.table() };
}

describe('The news popularity', () => {
  it('measures counts against the largest of the page, and percentages against 100', async () => {
    // As counts, 40 is the largest and 10 is a quarter of it. As percentages the same values are
    // the widths themselves.
    const page = await open([post(40), post(10)]);
    expect([page.ranking.column('number_of_likes'), page.bars()]).toEqual([
      ['40', '10'],
      ['100%', '25%'],
    ]);

    await page.select('select_news_post_metric', 'comments');
    await page.select('select_news_post_metric_type', 'percentage_of_comments');
    expect([page.ranking.column('percentage_of_users'), page.bars()]).toEqual([
      ['40%', '10%'],
      ['40%', '10%'],
    ]);
  });

  it('keeps its page for another order or metric, and exports neither page nor order', async () => {
    const page = await open(FULL_PAGE);
    await page.press('next_page');
    await page.press('Date');
    await page.select('select_news_post_metric', 'comments');
    await page.press(/^Export the data/);

    // Pages count from zero, so this is still the second one after the order and the metric have
    // changed.
    const byDate = { sortField: 'timestamp', order: 'asc', page: '1', pageSize: '20' };
    expect(page.queries(RANKING)).toEqual([
      { metric: 'LIKES_COUNT', page: '0', pageSize: '20' },
      { metric: 'LIKES_COUNT', page: '1', pageSize: '20' },
      { metric: 'LIKES_COUNT', ...byDate },
      { metric: 'COMMENTS_COUNT', ...byDate },
    ]);
    expect(page.queries('/export')).toEqual([{ metric: 'COMMENTS_COUNT', format: 'XLSX' }]);
  });

  it('stays on its page when the next one fails, and shows no likes as comments', async () => {
    const page = await open(FULL_PAGE);
    page.server.fail(RANKING);
    await page.press('next_page');
    await page.expectNotice('server_error');
    expect(page.ranking.column('number_of_likes')[0]).toBe('20');

    await page.select('select_news_post_metric', 'comments');
    // The failed step forward did not count, so the new metric is asked for from page 0.
    expect(page.queries(RANKING).at(-1)).toMatchObject({ metric: 'COMMENTS_COUNT', page: '0' });
    expect(page.ranking.column('number_of_comments').join('')).toBe('');
  });
});
