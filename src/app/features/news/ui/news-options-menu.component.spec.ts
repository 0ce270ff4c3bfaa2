/*
 * Tests which entries the menu offers, and in which order, for combinations of post type,
 * audience, pin and rights. Each case opens the real menu and reads the texts of its items.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { MatMenuItemHarness } from '@angular/material/menu/testing';
import { openPage } from '@testing/page';
import { NewsOptionsMenuComponent } from './news-options-menu.component';

/**
 * Also the full menu for an author who may not pin, as the first two cases show.
 */
const ALWAYS = ['copy_link', 'edit', 'delete'];
/**
 * Puts the pin entries where the menu has them, between editing and deleting: `withPin('Unpin')`
 * gives copy_link, edit, Unpin, delete.
 */
const withPin = (...entries: string[]) => ['copy_link', 'edit', ...entries, 'delete'];

describe('the menu of a post', () => {
  // Inputs that a row leaves out keep the component's defaults, so `{}` is an unpinned post for a
  // team.
  it.each<[string, object, string[]]>([
    ['an author whose post is for the whole company', { isTargetEnterprise: true }, ALWAYS],
    ['the same once it is pinned', { isTargetEnterprise: true, isNewsPinned: true }, ALWAYS],
    ['the author of a team post', {}, withPin('Pin to Top')],
    [
      'the author of a team post pinned until a day',
      { isNewsPinned: true, hasPinnedDate: true },
      withPin('Unpin', 'pinned_news_time_edit'),
    ],
    [
      'a news manager on a pinned post',
      { isTargetEnterprise: true, isNewsPinned: true, allowToManageNews: true },
      withPin('Unpin', 'pinned_news_time_add'),
    ],
    [
      'a news manager on a post pinned until a day',
      { isTargetEnterprise: true, isNewsPinned: true, allowToManageNews: true, hasPinnedDate: true },
      withPin('Unpin', 'pinned_news_time_edit', 'pinned_news_time_remove'),
    ],
    ['a manager of alerts', { postType: 'ALERT' }, ['alerts_mark_as_resolved']],
  ])('offers %s what they may do', async (_, inputs, entries) => {
    // The frontend address and the message id are both needed for 'copy_link' to appear.
    const { fixture } = await openPage(NewsOptionsMenuComponent, {
      enterprise: { enterpriseId: 11, newscomments: true, frontendUrl: 'https://acme.example' },
      inputs: { postType: 'NEWS', messageId: 5, ...inputs },
    });
    fixture.nativeElement.querySelector('button').click();
    // The open menu is rendered in an overlay outside the fixture, so the search starts at the
    // root of the document.
    const loader = TestbedHarnessEnvironment.documentRootLoader(fixture);
    // An empty result makes the assertion fail and `waitFor` try again, until the menu has opened.
    const items = await vi.waitFor(async () => {
      const found = await loader.getAllHarnesses(MatMenuItemHarness);
      expect(found.length).toBeGreaterThan(0);
      return found;
    });
    // Compares the whole list, so a surplus entry or a wrong order fails as well.
    expect(await Promise.all(items.map(item => item.getText()))).toEqual(entries);
  });
});
