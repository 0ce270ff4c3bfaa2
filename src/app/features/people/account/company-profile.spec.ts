/*
 * Tests the company's links and the feedback page by opening real account routes against a fake
 * server. Each test opens an address, works the page through its visible controls, and then checks
 * both what is shown and which requests were sent. Tests change the server's answers after opening
 * the page to imitate failures or changed data.
 */
import { TestBed } from '@angular/core/testing';
import { EventBusService } from '@app/core/events/event-bus.service';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { vi } from 'vitest';
import { accountRoutes } from './account.routes';

/**
 * The 7 has to match the enterpriseId that open() gives the page, or the requests miss the
 * handlers.
 */
const LINKS = '/rest/enterprises/7/weblinks';
/**
 * Has neither a scheme nor a link text, so it shows how both are filled in; PLAN has the two.
 */
const SHOP = { id: 1, url: 'www.shop.example', logo: { mediaUUID: 'logo', url: '/logo.png' } };
const PLAN = { id: 2, url: 'https://plan.example', linkText: 'Plan' };

function open(address: string, allowedToManageEnterprise = true) {
  // The key of the list ends in the question mark that starts its query, which keeps it apart from
  // the key of a single link.
  const server = new FakeServer()
    .on('build-version', () => '1')
    .on(`GET ${LINKS}?`, () => [SHOP, PLAN])
    .on(`GET ${LINKS}/1`, () => SHOP)
    .on(`POST ${LINKS}`, () => undefined);
  return openPage(`/account/company-profile${address}`, {
    routes: [{ path: 'account', children: accountRoutes }],
    server,
    texts: { actions_for: 'actions_for: {{name}}' },
    user: { permissions: { allowedToManageEnterprise } },
    enterprise: { enterpriseId: 7, website: 'acme.example' },
  });
}

describe('the company’s links', () => {
  it('lead to other sites without opener or referrer, and only managers change them', async () => {
    const page = await open('/external', false);

    expect(
      [...page.host.querySelectorAll<HTMLAnchorElement>('[target=_blank]')].map(link => [
        link.textContent,
        link.href,
        link.rel,
      ]),
    ).toEqual([
      ['acme.example', 'https://acme.example/', 'noopener noreferrer'],
      ['www.shop.example', 'https://www.shop.example/', 'noopener noreferrer'],
      ['Plan', 'https://plan.example/', 'noopener noreferrer'],
    ]);
    expect([page.button('add_link'), page.button(/^actions_for/)]).toEqual([undefined, undefined]);
  });

  it('are sorted from the bar of a phone, and keep their search when it finds nothing', async () => {
    const page = await open('/external');
    // Only the search for 'xy' comes back empty; other requests for the list still bring both
    // links.
    page.server.on('filterString=xy', () => []);

    // Stands for the sort button in the phone's bar, which is not part of the page under test.
    TestBed.inject(EventBusService).emit({ type: 'sort' });
    await page.press('title_desc');
    await page.type('search', 'xy');

    await vi.waitFor(() => expect(page.text('trelva-empty-view')).toBe('No results found'));
    expect(page.field('search')).toBeDefined();
    expect(page.server.asked(LINKS).at(-1)).toContain(
      'page=0&pageSize=20&filterString=xy&sortField=LINK_TEXT&sortOrder=DESC',
    );
  });

  it('are deleted after a question', async () => {
    const page = await open('/external');
    // The list without Plan, in case it is fetched again after the deletion.
    page.server.on(`GET ${LINKS}?`, () => [SHOP]);

    await page.press('actions_for: Plan');
    await page.press('delete_link');
    await (await page.dialog()).press('delete');

    await vi.waitFor(() => expect(page.texts('trelva-weblink-card')).toEqual(['www.shop.example']));
    expect(page.server.asked(`${LINKS}/2/delete`)).toHaveLength(1);
  });

  it('keep their logo and their address as it was written when they are edited', async () => {
    const page = await open('/external/edit/1');

    await page.type('link_title_placeholder', 'Shop');
    await page.press('post_link');

    await vi.waitFor(() => expect(page.address()).toBe('/account/company-profile/external'));
    // The address goes back without a scheme, and the logo by its mediaUUID alone, without its
    // url.
    expect(page.server.sent(`POST ${LINKS}/1`)).toEqual([
      { url: 'www.shop.example', linkText: 'Shop', description: '', logo: { mediaUUID: 'logo' } },
    ]);
  });

  it('are unavailable under an address that names none', async () => {
    const page = await open('/external/edit/abc');

    expect(page.address()).toBe('/error/unavailable');
  });
});

describe('the feedback page', () => {
  it('keeps the text when sending fails, and is empty once it is sent', async () => {
    const page = await open('/feedback');
    // The handler is in place from the start, but requests fail until heal() is called.
    page.server.on('/feedback/create', () => undefined).fail('/feedback/create');

    await page.type('write_your_message_here', 'More tea');
    await page.press('submit');
    await page.expectNotice('feedback_error');

    page.server.heal('/feedback/create');
    await page.press('submit');
    await page.expectNotice('feedback_success');
    // Index 1 is the second try, since the failed one counts as sent too. Nothing was typed in
    // between, so the message proves that the text was kept.
    expect(page.server.sent('/feedback/create')[1]).toMatchObject({ message: 'More tea' });
    expect(page.field('write_your_message_here')?.value).toBe('');
    // The emptied field is a required one, so it must be reset without showing its error.
    expect(page.text()).not.toContain('field_required');
  });
});
