/*
 * Walks through the management of teams in a browser: creating, moving and deleting them, their
 * tree, their chats, and what the server refuses. Each test signs in to a company copy of its own,
 * so a team deleted in one is still there for the next. Within a test the steps build on each
 * other, and rows are found by the names given earlier. Where a second person matters, `enter`
 * opens another browser context on the same company.
 */
import type { Page } from '@playwright/test';
import {
  PHONE,
  button,
  chooseFromMenu,
  expect,
  expectAccessible,
  notice,
  pick,
  press,
  signIn,
  test,
} from './support';

/**
 * Goes by the name of the row's checkbox, not by its text: a team's row also shows its parent, so
 * the text "Marketing" would find Apprentices too once it has moved.
 */
const row = (page: Page, name: string) =>
  page.getByRole('row').filter({ has: page.getByRole('checkbox', { name, exact: true }) });

const menuOf = (page: Page, team: string) => button(row(page, team), `Actions for ${team}`);

/**
 * Each name has to narrow the search to a single hit, or `pick` fails. Unlike `confirm`, this
 * returns without waiting for the dialog to close.
 */
async function pickAndApply(page: Page, ...names: string[]): Promise<void> {
  await pick(page, ...names);
  await press(page.getByRole('dialog'), 'Apply');
}

test('a team is created, moved under another, found in the tree and deleted with a second', async ({
  page,
  company,
}) => {
  await signIn(page, company, 'nina.baumann', '/management/teams/list');
  await page.getByRole('link', { name: 'Create Team' }).click();
  await page.getByPlaceholder('Create a name for the team').fill('Apprentices');
  await page.getByPlaceholder('Search and select a user').fill('Hannah V');
  await page.getByRole('option', { name: 'Hannah Vogel' }).click();
  await page.getByRole('button', { name: 'Please select user(s)' }).click();
  await pickAndApply(page, 'Jonas Keller', 'Marc Dubois');
  // The accessibility check scans the page once and doesn't retry, so the dialog has to be gone
  // first.
  await expect(page.getByRole('dialog')).toBeHidden();
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Create', exact: true }).click();

  await chooseFromMenu(menuOf(page, 'Apprentices'), 'Set parent team');
  await page.getByPlaceholder('Search and select a team').fill('Marketing');
  await page.getByRole('option', { name: 'Marketing' }).click();
  await page.getByRole('button', { name: 'Set', exact: true }).click();
  await expect(row(page, 'Apprentices')).toContainText('Marketing');
  await expectAccessible(page);

  await chooseFromMenu(menuOf(page, 'Apprentices'), 'View team hierarchy');
  const node = page.getByRole('treeitem', { name: 'Apprentices', selected: true });
  // Levels count from 1 at the root, so 4 means that Marketing, the new parent, is at level 3.
  await expect(node).toHaveAttribute('aria-level', '4');
  await expect(node).toBeInViewport({ ratio: 1 });
  await expectAccessible(page);
  await node.click();
  await page.getByRole('menuitem', { name: 'View team profile' }).click();
  await expect(page.locator('trelva-team-profile-detail')).toContainText(
    'Part of Marketing - Team admin Hannah Vogel',
  );
  await expect(page.locator('trelva-team-profile-card')).toContainText(['Jonas Keller', 'Marc Dubois']);
  await expectAccessible(page);

  await page.goto('/management/teams');
  await row(page, 'Apprentices').getByRole('checkbox').check();
  await row(page, 'Barista trainers').getByRole('checkbox').check();
  await page.getByRole('button', { name: 'Batch edit' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  // A list given to `toHaveText` must match in number and order, so a third team in the selection
  // would fail here.
  await expect(page.getByRole('dialog').getByRole('listitem')).toHaveText([
    'Apprentices',
    'Barista trainers',
  ]);
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(notice(page)).toContainText('successfully deleted');
  await expect(row(page, 'Apprentices').or(row(page, 'Barista trainers'))).toHaveCount(0);

  // What was addressed to a deleted team doesn't take the feed with it.
  await page.goto('/home');
  await expect(page.getByRole('article').first()).toBeVisible();
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('of many chosen members the latest shows, and the first can still be taken away', async ({
    page,
    company,
  }) => {
    await signIn(page, company, 'nina.baumann', '/management/teams/list/create');
    await press(page, 'Please select user(s)');
    const hits = page.getByRole('grid', { name: 'Search results' }).getByRole('row');
    const chips = page.getByRole('grid', { name: 'Selected' });
    for (let index = 0; index < 8; index++) {
      // Chosen hits have to keep their place in the list: at index 3 the fourth hit is clicked,
      // and four chips are expected.
      await hits.nth(index).click();
      // Without this wait, `last()` could still mean the chip before the new one.
      await expect(chips.getByRole('row')).toHaveCount(index + 1);
      await expect(chips.getByRole('row').last()).toBeInViewport({ ratio: 0.9 });
    }
    await button(chips, 'Remove').first().click();
    await expect(chips.getByRole('row')).toHaveCount(7);
    await expect(page.getByRole('combobox', { name: 'Search' })).toBeInViewport({ ratio: 1 });
  });
});

test('the server refuses a circle of teams, and those who may not manage them', async ({
  page,
  company,
  enter,
  allowError,
}) => {
  const moveUnderEvents = async (manager: Page) => {
    await chooseFromMenu(menuOf(manager, 'Head office'), 'Set parent team');
    await manager.getByPlaceholder('Search and select a team').fill('Events');
    await manager.getByRole('option', { name: 'Events' }).click();
    await manager.getByRole('button', { name: 'Set', exact: true }).click();
  };
  await signIn(page, company, 'nina.baumann', '/management/teams/list');
  await moveUnderEvents(page);
  await expect(page.getByRole('dialog').getByRole('cell')).toHaveText([
    'Head office',
    'Cannot set child team as parent team',
  ]);

  // The browser logs the refused request as an error, which would fail the test. The patterns are
  // applied when the test ends, to what all watched pages logged.
  allowError(/403/);
  const barista = await enter('jonas.keller', '/management/teams/list');
  await moveUnderEvents(barista);
  await expect(notice(barista)).toContainText('There was a problem');
});

test('the tree in a team’s profile is dragged, and walked by keyboard to another team', async ({
  page,
  company,
}) => {
  await signIn(page, company, 'jonas.keller', '/teamProfile/206');
  await page.getByRole('tab', { name: 'Team hierarchy' }).click();
  const tree = page.getByRole('tree');
  const own = tree.getByRole('treeitem', { name: 'Zurich station shop', selected: true });
  // Whole pixels from the middle of the tree to the middle of the team's node, positive to the
  // right. A node at x 500 and 200 wide has its middle at 600; in a tree at x 100 and 1000 wide
  // that gives 0. Rounding a small negative number gives -0, which `toBe(0)` rejects; adding 0
  // turns it into 0.
  const offCentre = async () => {
    const [node, area] = [(await own.boundingBox())!, (await tree.boundingBox())!];
    return Math.round(node.x + node.width / 2 - area.x - area.width / 2) + 0;
  };
  await expect.poll(offCentre).toBe(0);
  await expect(page).toHaveURL(/teamProfile\/206$/);

  // The drag goes from 20 to 120 pixels inside the left edge at the same height, so a node that
  // was centred ends 100 pixels to the right.
  const { x, y } = (await tree.boundingBox())!;
  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 120, y + 20);
  await page.mouse.up();
  await expect.poll(offCentre).toBe(100);

  await tree.press('ArrowUp');
  await expect(tree.getByRole('treeitem', { name: 'Shops', exact: true })).toBeInViewport({ ratio: 1 });
  await tree.press('Enter');
  await expect(page.getByRole('menuitem').first()).toBeFocused();
  // Closing the menu must give the focus back and keep Shops as the current node, since the next
  // Enter opens the menu there again.
  await page.keyboard.press('Escape');
  await expect(tree).toBeFocused();
  await tree.press('Enter');
  await expect(page.getByRole('menuitem').first()).toBeFocused();
  // Goes to whatever has the focus, here the first menu entry; `tree.press` would move the focus
  // back to the tree.
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Shops');
  await expect(page.getByRole('tab', { selected: true })).toHaveText('Members');
});

test('a new team chat appears for a member of its team', async ({ page, company, enter }) => {
  // Opened before the chat exists and not reloaded later, so the chat has to reach a page that is
  // already showing.
  const member = await enter('jonas.keller', '/messages');
  await signIn(page, company, 'nina.baumann', '/management/teams/list');
  await page.getByRole('link', { name: 'Team chats' }).click();
  await page.getByRole('link', { name: 'Create team chat' }).click();
  await page.getByLabel('Chat title').fill('Latte art night');
  await page.getByRole('button', { name: 'Please select team(s)' }).click();
  await pickAndApply(page, 'Barista trainers');
  await page.getByRole('button', { name: 'Create', exact: true }).click();

  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText('Team chat has been successfully created');
  await dialog.getByText('Close').click();
  await expect(row(page, 'Latte art night')).toContainText('Barista trainers');
  await expectAccessible(page);
  await expect(member.getByRole('main')).toContainText('Latte art night');

  // The browser's back button closes the confirmation, and goes one page back only.
  await row(page, 'Latte art night').getByRole('link', { name: 'Edit' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  // The dialog has to be open before going back, or the step would leave the page instead of
  // closing it.
  await expect(dialog).toContainText('successfully edited');
  await page.goBack();
  await expect(dialog).toBeHidden();
  await expect(row(page, 'Latte art night')).toBeVisible();
});
