/*
 * Runs the streams page against a fake server and checks what is shown as well as what is asked
 * for.
 */
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { StreamsReportingPageComponent } from './streams-reporting-page.component';

describe('the streams report', () => {
  it('counts what goes on in each stream, leads to it, and sorts on the server', async () => {
    // The 0 makes sure that a count of nothing is written as "0" and not left blank.
    const counts = { numberOfSubscribers: 4, numberOfPosts: 3, numberOfLikes: 2, numberOfComments: 0 };
    const server = new FakeServer().on('/rest/reports/streams', () => [
      { streamId: 7, streamTitle: 'Bread', ...counts },
    ]);
    const page = await openPage(StreamsReportingPageComponent, { server });

    expect((await page.table()).rows()).toEqual([['', 'Bread', '4', '3', '2', '0']]);
    expect(page.button('Bread')?.getAttribute('href')).toBe('/streams/discover/category/parent/details/7');
    await page.press('likes');
    await page.press('likes');
    // Only the part after the question mark is compared. The first press sorts ascending, the
    // second turns the order round, and both ask for page 0.
    expect(server.asked('/rest/reports/streams').map(address => address.split('?')[1])).toEqual([
      'order=ASC&sortField=TITLE&page=0&pageSize=20',
      'order=ASC&sortField=NUMBER_OF_LIKES&page=0&pageSize=20',
      'order=DESC&sortField=NUMBER_OF_LIKES&page=0&pageSize=20',
    ]);
  });
});
