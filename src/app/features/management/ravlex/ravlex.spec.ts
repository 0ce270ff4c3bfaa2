/*
 * Opens the add-on's routes against a fake server and checks which address ends up in the frame,
 * and how often the server is asked.
 */
import { FakeServer } from '@testing/fake-server';
import { Page, openPage } from '@testing/page';
import { ravlexRoutes } from './ravlex.routes';

/**
 * Two usable addresses, one with a script scheme and one relative. The settings field is left out
 * to cover an entry without an address.
 */
const ENDPOINTS = {
  myAssessmentsEndpointUrl: 'https://add-on.example/mine',
  supportEndpointUrl: 'https://add-on.example/help?for=acme',
  profilesEndpointUrl: 'javascript:alert(1)',
  reportsEndpointUrl: '/relative',
};

const open = (address: string) =>
  openPage(address, {
    routes: [{ path: 'ravlex', children: ravlexRoutes }],
    server: new FakeServer().on('/endpoints', () => ENDPOINTS),
  });

/**
 * Gives undefined when the page holds no frame.
 */
const framed = ({ host }: Page) => host.querySelector('iframe')?.src;

describe('the pages of the survey add-on', () => {
  // The word constructor is a member that plain objects inherit, so it shows that a menu must be
  // one of the listed entries.
  it.each(['/ravlex', '/ravlex?menu=constructor'])('begin with the first for %s', async address => {
    const page = await open(address);
    expect([page.address(), framed(page)]).toEqual([
      '/ravlex?menu=my_assessments',
      'https://add-on.example/mine',
    ]);
  });

  it('follow the menu without asking again, and frame nothing but web addresses', async () => {
    const page = await open('/ravlex?menu=my_assessments');
    const shown = [];
    for (const entry of ['support', 'profiles', 'reports', 'settings']) {
      await page.press(entry);
      shown.push([page.texts('[aria-current=page]'), framed(page)]);
    }
    expect(shown).toEqual([
      [['support'], 'https://add-on.example/help?for=acme'],
      [['profiles'], undefined],
      [['reports'], undefined],
      [['settings'], undefined],
    ]);
    // Four menu changes alter the query alone, which by default doesn't run a resolver again.
    expect(page.server.asked('/endpoints')).toHaveLength(1);
  });
});
