import { Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { CurrentAccount, TokenStore } from '@app/core/session/token-store';
import { openPage } from '@testing/page';
import { delay, of, throwError } from 'rxjs';
import { TablePage, TablePageRequest } from './table-page';
import { TablePageComponent } from './table-page.component';
import { TableRowsDirective } from './table-rows.directive';

const requests: string[] = [];
let isBroken = false;
let lastPage = 1;
let isSlow = false;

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
    filters: this.search,
    load: ({ page, sort, query }: TablePageRequest<string | null>) => {
      requests.push(`${query}/${sort.direction}/${page}`);
      const answer = of(page <= lastPage ? [`${page}a`, `${page}b`] : []);
      return isBroken
        ? throwError(() => new HttpErrorResponse({ status: 500 }))
        : isSlow
          ? answer.pipe(delay(1000))
          : answer;
    },
    key: row => row,
    pageSize: 2,
  });
}

describe('a table that the server sorts, filters and pages', () => {
  beforeEach(() => vi.useFakeTimers({ shouldAdvanceTime: true }));
  afterEach(() => vi.useRealTimers());

  const setup = async () => {
    requests.length = 0;
    isBroken = false;
    isSlow = false;
    lastPage = 1;
    const page = await openPage(Host);
    const table = await page.table();
    return {
      ...table,
      host: page.component,
      settle: page.settle,
      rows: () => table.column('name'),
      allowed: () => ['previous_page', 'next_page'].map(name => !table.button(name)?.matches(':disabled')),
    };
  };

  it('pages as far as pages are full, and starts again when it is sorted or filtered', async () => {
    const { host, press, rows, allowed, settle, text } = await setup();
    expect(rows()).toEqual(['0a', '0b']);
    expect(allowed()).toEqual([false, true]);
    await press('next_page');
    await press('next_page');
    expect(rows()).toEqual([]);
    expect(text('.state')).toBe('no_more_entries');
    expect(allowed()).toEqual([true, false]);
    await press('previous_page');
    expect(rows()).toEqual(['1a', '1b']);

    await press('name');
    expect(rows()).toEqual(['0a', '0b']);
    await press('next_page');
    host.search.setValue('x');
    await vi.advanceTimersByTimeAsync(500);
    await settle();
    expect(rows()).toEqual(['0a', '0b']);
    expect(requests).toEqual(['/asc/0', '/asc/1', '/asc/2', '/asc/1', '/desc/0', '/desc/1', 'x/desc/0']);
  });

  it('keeps its rows out of reach below a failure, and repeats what was wanted', async () => {
    const { host, press, rows, allowed, texts } = await setup();
    host.table.toggle('0a');
    const alertOrRows = () => texts('[role=alert], tbody[inert], tbody:not([inert]) td');
    isBroken = true;
    await press('next_page');
    expect(alertOrRows()).toEqual(['loading_failed', '0a0b']);
    expect(rows()).toEqual(['0a', '0b']);
    expect(host.table.selectedRows()).toEqual([]);
    expect(allowed()).toEqual([false, true]);
    isBroken = false;
    await press('try_again');
    expect(alertOrRows()).toEqual(['1a', '1b']);
  });

  it('keeps the rows of other filters out of reach until there is an answer', async () => {
    const { host, rows, texts, settle } = await setup();
    const outOfReach = () => texts('tbody[inert] td');
    isSlow = true;
    host.table.showNext();
    await settle();
    expect(outOfReach()).toEqual([]);
    host.search.setValue('x');
    await vi.advanceTimersByTimeAsync(500);
    await settle();
    expect(outOfReach()).toEqual(['0a', '0b']);
    await vi.advanceTimersByTimeAsync(1000);
    await settle();
    expect([rows(), outOfReach()]).toEqual([['0a', '0b'], []]);
  });

  it('is sorted from a menu on small screens, where its headers are out of sight', async () => {
    const { press, button, rows, settle } = await setup();
    await press('next_page');
    await press('name, sorted_a_to_z');
    await press('Sorted_z_to_a');
    expect(rows()).toEqual(['0a', '0b']);
    expect(requests.at(-1)).toBe('/desc/0');
    // The menu reads the header once that is drawn.
    await settle();
    expect(button('name, sorted_z_to_a')).toBeDefined();
  });

  it('opens one menu for a double click', async () => {
    const { button, settle } = await setup();
    button('name, sorted_a_to_z')?.click();
    button('name, sorted_a_to_z')?.click();
    await vi.dynamicImportSettled();
    await settle();
    expect(document.querySelectorAll('[role=menu]')).toHaveLength(1);
  });

  it('skips no page of an order whose first page has failed', async () => {
    const { press, rows } = await setup();
    isBroken = true;
    await press('name');
    isBroken = false;
    await press('next_page');
    expect(rows()).toEqual(['0a', '0b']);
    expect(requests).toEqual(['/asc/0', '/desc/0', '/desc/0']);
  });

  it('turns two pages for two clicks on a slow line', async () => {
    const { host, press, rows, settle } = await setup();
    lastPage = 2;
    isSlow = true;
    host.table.showNext();
    host.table.showNext();
    await vi.advanceTimersByTimeAsync(1000);
    await settle();
    isSlow = false;
    expect(rows()).toEqual(['2a', '2b']);
    await press('previous_page');
    expect(rows()).toEqual(['1a', '1b']);
  });

  it('goes back as many pages as are gone', async () => {
    const { host, press, rows, allowed, settle } = await setup();
    lastPage = 2;
    await press('next_page');
    await press('next_page');
    lastPage = 0;
    host.table.reload();
    await settle();
    expect(rows()).toEqual(['0a', '0b']);
    expect(allowed()).toEqual([false, true]);
  });

  it('is found by "back" as it was left, as far as it still has pages, and afresh by a link or somebody else', async () => {
    requests.length = 0;
    lastPage = 2;
    const page = await openPage('/list', { routes: [{ path: 'list', component: Host }] });
    page.router.setUpLocationChangeListener();
    const open = async () => (await page.table()).column('name');
    await (await page.table()).press('name');
    await (await page.table()).press('next_page');
    await (await page.table()).press('next_page');
    expect(await open()).toEqual(['2a', '2b']);
    await page.goTo('/form');
    lastPage = 1;
    TestBed.inject(Location).back();
    await vi.waitFor(async () => expect(await open()).toEqual(['1a', '1b']));
    expect(requests.slice(-2)).toEqual(['/desc/2', '/desc/1']);

    await page.goTo('/form');
    await page.goTo('/list');
    expect(await open()).toEqual(['0a', '0b']);
    expect(requests.at(-1)).toBe('/asc/0');

    await (await page.table()).press('next_page');
    await page.goTo('/form');
    TestBed.inject(TokenStore).current = { id: 'acme-ben' } as CurrentAccount;
    TestBed.inject(Location).back();
    await vi.waitFor(async () => expect(await open()).toEqual(['0a', '0b']));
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
    await press('next_page');
    await press('previous_page');
    expect(table.selectedRows()).toEqual([]);
  });
});
