import { TestBed } from '@angular/core/testing';
import { MatSelectHarness } from '@angular/material/select/testing';
import { FileService } from '@app/shared/files/file/file.service';
import { ViewHarness } from './harnesses';
import { PageSetUp, openPage } from './page';

/** A report on a course, module or content, or their list. The team Bakery (3) and Bob (5) have them all. */
export async function openReport(address: string, setUp: PageSetUp) {
  setUp.server
    ?.on('/targets/teams', () => [{ teamId: 3, name: 'Bakery' }])
    .on('/targets/users', () => [{ userId: 5, screenName: 'Bob' }]);
  const page = await openPage(address, { user: { permissions: { allowedToManageReports: true } }, ...setUp });
  const screen = new ViewHarness(document.body);
  const queries = (path: string) =>
    page.server.asked(path).map(url => Object.fromEntries(new URLSearchParams(url.split('?')[1])));

  /** Chooses in the last select of that name, on the page or in a dialog. */
  const select = async (label: string, text: string) => {
    const found = await page.loader.getAllHarnesses(
      MatSelectHarness.with({ selector: `[aria-label="${label}"]` }),
    );
    expect(found, label).not.toHaveLength(0);
    await found.at(-1)?.clickOptions({ text });
  };

  return {
    ...page,
    screen,
    queries,
    select,
    download: vi.spyOn(TestBed.inject(FileService), 'download').mockReturnValue(),
    figures: () => page.texts('trelva-report-metric-card p'),

    /** Waits for the latest request to be this one: filters load after a pause. */
    async expectQuery(path: string, query: unknown) {
      await vi.waitFor(() => expect(queries(path).at(-1)).toEqual(query));
      await page.settle();
    },

    async chooseAudience(name: 'Bakery' | 'Bob', within: Pick<ViewHarness, 'press'> = page) {
      await within.press(/^target_audience/);
      if (name === 'Bob') {
        await screen.press('user');
      }
      await screen.press(name);
    },

    /** Uses the percentage filter under a column's header. */
    async filterRate(header: string, comparison: string, percentage: string) {
      await page.press(new RegExp(`^${header}: `));
      const dialog = await page.dialog();
      await select('filter', comparison);
      await dialog.type('enter_a_value_zero_to_hundred', percentage);
      await dialog.press('apply');
      await vi.waitFor(() => expect(page.hasDialog()).toBe(false));
    },

    async openExport() {
      await page.press('export');
      return page.dialog();
    },
  };
}

export const FIRST_PAGE = { order: 'ASC', page: '0', pageSize: '20' };
