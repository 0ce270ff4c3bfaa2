import { HttpRequest } from '@angular/common/http';
import { reportPages } from '@app/features/reports/reports.routes';
import { FakeCharts } from './charts';
import { FakeServer } from './fake-server';
import { PageSetUp } from './page';
import { openReport } from './reports';

/** The wanted page of a list that the server counts. */
export const pagesOf = (rows: unknown[]) => (request: HttpRequest<unknown>) => {
  const query = new URLSearchParams(request.urlWithParams.split('?')[1]);
  const [page, size] = [Number(query.get('page')), Number(query.get('pageSize'))];
  return { total: rows.length, results: rows.slice(page * size, (page + 1) * size) };
};

/** A report on quizzes. Its filters offer the team Bakery (3) and the course Baking (BAK). */
export async function openQuizReport(address: string, server: FakeServer, setUp: PageSetUp = {}) {
  server
    .on('/users/search/simple', () => [])
    .on('/teams/search/simple', () => [{ teamId: 3, name: 'Bakery' }])
    .on('/management/course/search', () => [{ id: 8, code: 'BAK', title: 'Baking' }])
    .on('/export', () => new Blob(['cells']));
  localStorage.clear();
  // Saving a file would leave the page here.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
  const charts = new FakeCharts();
  const page = await openReport(address, {
    routes: reportPages,
    providers: [charts.provider],
    server,
    ...setUp,
  });

  return {
    ...page,
    charts,
    /** Waits for these texts: filters load after a pause. */
    expectTexts: (selector: string, texts: unknown) =>
      vi.waitFor(() => expect(page.texts(selector)).toEqual(texts)),
    async chooseBakery() {
      await page.press(/^target_audience/);
      await page.screen.press('team');
      await page.screen.press(/Bakery/);
    },
    async chooseBaking() {
      await page.press(/^content/);
      await page.screen.press(/Baking/);
    },
    /** Presses the first export button inside an element; gives the last part of its address. */
    async exported(within: string) {
      page.host.querySelector<HTMLElement>(`${within} trelva-reports-export-bar button`)?.click();
      await page.settle();
      return server.asked('/export').at(-1)?.split('/quizzes/')[1];
    },
  };
}
