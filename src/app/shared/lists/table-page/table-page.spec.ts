/*
 * Drives a real table in a small host component through Material's test harnesses and checks how
 * TablePage asks for, keeps and drops rows. The host's load function plays the server: it records
 * each request as text and answers from two module variables that the tests change as they go.
 * Each test first awaits setup, which resets that shared state and lets the first page arrive.
 * From there it presses buttons or calls the table directly, then compares the cell texts, the
 * enabled buttons or the recorded requests.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { MatButtonHarness } from '@angular/material/button/testing';
import { MatSortHarness } from '@angular/material/sort/testing';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { MatTableHarness } from '@angular/material/table/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { TablePage, TablePageRequest } from './table-page';
import { TablePageComponent } from './table-page.component';
import { TableRowsDirective } from './table-rows.directive';

/**
 * Outside the host because both its load function and the tests need it; setup empties it in
 * place.
 */
const requests: string[] = [];
let isBroken = false;
let lastPage = 1;

@Component({
  imports: [MatSortHeader, MatTableModule, TablePageComponent, TableRowsDirective],
  template: `
    <trelva-table-page [table]="table">
      <table mat-table [trelvaTableRows]="table">
        <ng-container matColumnDef="name">
          <th *matHeaderCellDef mat-header-cell mat-sort-header>name</th>
          <td *matCellDef="let row" mat-cell>{{ row }}</td>
        </ng-container>
        <tr *matHeaderRowDef="['name']" mat-header-row></tr>
        <tr *matRowDef="let row; columns: ['name']" mat-row></tr>
      </table>
    </trelva-table-page>
  `,
})
class Host {
  readonly search = new FormControl('');
  readonly table = new TablePage({
    sort: { active: 'name', direction: 'asc' },
    query: settledValue(this.search),
    // Both variables are read at the moment of loading, so a test can change the answer to the
    // next request. With lastPage 1, page 1 gives ['1a', '1b'] and page 2 gives an empty list.
    load: ({ page, sort, query }: TablePageRequest<string | null>) => {
      requests.push(`${query}/${sort.direction}/${page}`);
      return isBroken
        ? throwError(() => new HttpErrorResponse({ status: 500 }))
        : of(page <= lastPage ? [`${page}a`, `${page}b`] : []);
    },
    // Rows are their own keys, which works because the page number in '0a' or '1a' makes them
    // unique.
    key: row => row,
    pageSize: 2,
  });
}

describe('a table that the server sorts, filters and pages', () => {
  // The fake clock also runs on with real time; otherwise harness calls that wait for a timer
  // could hang.
  beforeEach(() => vi.useFakeTimers({ shouldAdvanceTime: true }));
  afterEach(() => vi.useRealTimers());

  const setup = async () => {
    requests.length = 0;
    isBroken = false;
    lastPage = 1;
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    const fixture = TestBed.createComponent(Host);
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const press = async (selector: string) =>
      (await loader.getHarness(MatButtonHarness.with({ selector }))).click();
    const rows = async () =>
      (await (await loader.getHarness(MatTableHarness)).getCellTextByIndex()).map(([name]) => name);
    // In template order: previous first, then next. [false, true] is therefore a first page with
    // more to come.
    const allowed = async () => {
      const buttons = await loader.getAllHarnesses(
        MatButtonHarness.with({ ancestor: 'trelva-table-pagination-button' }),
      );
      return Promise.all(buttons.map(async button => !(await button.isDisabled())));
    };
    // Waits for the first page, so that each test starts with page 0 shown and '/asc/0' recorded.
    await rows();
    return { fixture, host: fixture.componentInstance, loader, press, rows, allowed };
  };
  const next = '[aria-label=next_page]';

  it('pages as far as pages are full, and starts again when it is sorted or filtered', async () => {
    const { host, loader, press, rows, allowed } = await setup();
    expect(await rows()).toEqual(['0a', '0b']);
    expect(await allowed()).toEqual([false, true]);
    await press(next);
    await press(next);
    // Page 1 was full with its two rows, so a page 2 was offered. It comes back empty but directly
    // follows the page shown, so it is displayed instead of being skipped backwards.
    expect(await rows()).toEqual([]);
    expect(await allowed()).toEqual([true, false]);
    await press('[aria-label=previous_page]');
    expect(await rows()).toEqual(['1a', '1b']);

    const [header] = await (await loader.getHarness(MatSortHarness)).getSortHeaders();
    // The column starts ascending, so one click makes it descending and the list begins at page 0.
    await header!.click();
    expect(await rows()).toEqual(['0a', '0b']);
    await press(next);
    host.search.setValue('x');
    // Gives settledValue the time to hand over 'x' before the rows are read.
    await vi.advanceTimersByTimeAsync(500);
    expect(await rows()).toEqual(['0a', '0b']);
    expect(requests).toEqual(['/asc/0', '/asc/1', '/asc/2', '/asc/1', '/desc/0', '/desc/1', 'x/desc/0']);
  });

  it('keeps its rows when loading fails and repeats what was wanted', async () => {
    const { press, rows, allowed } = await setup();
    isBroken = true;
    await press(next);
    expect(await rows()).toEqual(['0a', '0b']);
    expect(await allowed()).toEqual([false, true]);
    isBroken = false;
    // The failed request was for page 1 while page 0 stayed on show; repeating it must bring page
    // 1, not page 0.
    await press('[role=alert] button');
    expect(await rows()).toEqual(['1a', '1b']);
  });

  it('goes back a page when the last row of the last one is gone', async () => {
    const { host, press, rows, allowed } = await setup();
    await press(next);
    lastPage = 0;
    // Page 1 is now empty and is not the one after the page shown, so the table asks for page 0 by
    // itself.
    host.table.reload();
    expect(await rows()).toEqual(['0a', '0b']);
    expect(await allowed()).toEqual([false, true]);
  });

  it('selects rows of the page shown only', async () => {
    const { host, press } = await setup();
    const { table } = host;
    table.toggle('0b');
    expect([table.isSomeSelected(), table.isAllSelected()]).toEqual([true, false]);
    table.toggleAll();
    expect(table.selectedRows()).toEqual(['0a', '0b']);
    expect([table.isSomeSelected(), table.isAllSelected()]).toEqual([false, true]);
    table.toggleAll();
    expect(table.selectedRows()).toEqual([]);
    table.toggle('0a');
    // Each load that arrives clears the selection, so '0a' is no longer selected when its page
    // returns.
    await press(next);
    await press('[aria-label=previous_page]');
    expect(table.selectedRows()).toEqual([]);
  });
});
