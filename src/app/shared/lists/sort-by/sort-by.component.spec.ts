import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { TestBed } from '@angular/core/testing';
import { MatMenuHarness } from '@angular/material/menu/testing';
import { Router } from '@angular/router';
import { setUpClient } from '@testing/client';
import { SortByComponent } from './sort-by.component';

const SORTS = [
  { displayText: 'newest_first', field: 'TIMESTAMP', order: 'DESC' },
  { displayText: 'oldest_first', field: 'TIMESTAMP', order: 'ASC' },
  { displayText: 'a_to_z', field: 'TITLE', order: 'ASC' },
];

describe('SortByComponent', () => {
  it.each([
    [true, 'oldest_first', 'a_to_z', '/links?page=2&sortOrder=ASC&sortBy=TITLE#top'],
    [false, 'newest_first', 'a_to_z', '/links?page=2&sortOrder=DESC&sortBy=TITLE#top'],
  ])('writes the choice into the address (order too: %s)', async (hasSortOrder, current, choice, address) => {
    setUpClient({ routes: [{ path: 'links', children: [] }] });
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/links?page=2&sortOrder=DESC#top');
    const fixture = TestBed.createComponent(SortByComponent);
    fixture.componentRef.setInput('sortBy', { field: 'TIMESTAMP', order: 'ASC' });
    fixture.componentRef.setInput('sortingList', SORTS);
    fixture.componentRef.setInput('hasSortOrder', hasSortOrder);

    const menu = await TestbedHarnessEnvironment.loader(fixture).getHarness(MatMenuHarness);
    expect(await menu.getTriggerText()).toContain(current);
    await menu.clickItem({ text: new RegExp(choice) });
    await fixture.whenStable();
    expect(router.url).toBe(address);
  });
});
