/*
 * Checks that the bar turns one address into a link for each format.
 */
import { openPage } from '@testing/page';
import { ReportsExportBarComponent } from './reports-export-bar.component';

describe('the export bar', () => {
  // An address that has a query already takes the format after `&`.
  it.each([
    ['/x', ['/x?format=xlsx', '/x?format=csv']],
    ['/x?a=1', ['/x?a=1&format=xlsx', '/x?a=1&format=csv']],
  ])('links to %s in both formats', async (url, addresses) => {
    const { host } = await openPage(ReportsExportBarComponent, { inputs: { url } });
    expect([...host.querySelectorAll('a')].map(link => link.getAttribute('href'))).toEqual(addresses);
  });
});
