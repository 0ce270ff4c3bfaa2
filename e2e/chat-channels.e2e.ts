/*
 * Tests the list of chats, the panel with a chat's details and the ways into a conversation. The
 * helpers take the page they look at, so one helper serves several people who are signed in side
 * by side. Within a test the steps build on each other: a chat that one person makes is later
 * renamed by another, and the checks in between also wait until a change has arrived.
 */
import type { Page } from '@playwright/test';
import { PHONE, button, confirm, expect, expectAccessible, pick, signIn, test } from './support';

const rows = (page: Page) => page.locator('trelva-chat-channels-list').getByRole('link');
/**
 * Matches any part of the row's text, in upper or lower case, so a short name can find several
 * rows.
 */
const row = (page: Page, name: string) => rows(page).filter({ hasText: name });
const panel = (page: Page) => page.locator('trelva-chat-side-panel');
const conversation = (page: Page) => page.locator('trelva-chat-messages-list');
const title = (page: Page) => page.locator('trelva-chat-message-header').getByRole('heading');

test('a new group reaches its members, gains one, and outlives its founder’s leaving', async ({ enter }) => {
  // All three are there before the group exists. What Jonas and Nina see of it later has to reach
  // their open pages, as none of them is reloaded.
  const [elena, jonas, nina] = await Promise.all([
    enter('elena.marti', '/messages'),
    enter('jonas.keller', '/messages'),
    enter('nina.baumann', '/messages'),
  ]);
  // The check for accessibility needs a list with rows, or it would examine a page that is still
  // loading.
  await expect(rows(elena).first()).toBeVisible();
  await expectAccessible(elena, 'main');
  await button(elena, 'Start a new chat').click();
  await pick(elena, 'Jonas Keller');
  await pick(elena, 'Luca Bianchi');
  await elena.getByLabel('Chat title').fill('Summer party');
  await expectAccessible(elena, '[role=dialog]');
  // The first Enter goes to the field, the second to whatever has the focus by then. Two in quick
  // succession must still end in one open chat with its dialog closed.
  await elena.getByLabel('Chat title').press('Enter');
  await elena.keyboard.press('Enter');
  await expect(title(elena)).toHaveText('Summer party');
  await expect(elena.getByRole('dialog')).toBeHidden();
  await expect(elena.getByRole('textbox', { name: 'Write a message' })).toBeFocused();
  // The new group stands first in the list of somebody who did nothing for it, and is marked until
  // he opens it.
  await expect(rows(jonas).first()).toHaveText(/Summer party\s*Unread/);
  await row(jonas, 'Summer party').click();
  await expect(row(jonas, 'Summer party')).not.toContainText('Unread');

  await button(elena, 'Chat details').click();
  await button(elena, 'Add participants').click();
  await pick(elena, 'Nina Baumann');
  await confirm(elena, 'Add');
  await expect(panel(elena).getByRole('list', { name: 'Participants' })).toContainText('Nina Baumann');
  await expect(conversation(jonas)).toContainText('Nina Baumann');
  // She became a member only just now, so the click first waits for the row to appear in her list.
  await row(nina, 'Summer party').click();
  await expect(title(nina)).toHaveText('Summer party');

  // Jonas renames the chat and removes a member further down. He is made administrator while Elena
  // is still there to do it.
  await button(elena, 'Actions for Jonas Keller').click();
  await elena.getByRole('menuitem', { name: 'Make administrator' }).click();
  await confirm(elena, 'Proceed');
  await expect(panel(elena).getByRole('list', { name: 'Administrators' })).toContainText('Jonas Keller');
  await expectAccessible(elena, 'main');
  await button(elena, 'Leave chat').click();
  await confirm(elena, 'Leave chat');
  // No number of a chat at the end: whoever leaves is led out of the conversation, back to the
  // bare list.
  await expect(elena).toHaveURL(/\/messages$/);
  await expect(row(elena, 'Summer party')).toBeHidden();

  await button(jonas, 'Chat details').click();
  await button(jonas, 'Edit chat details').click();
  await jonas.getByLabel('Chat title').fill('Garden party');
  await confirm(jonas, 'Save');
  await expect(title(jonas)).toHaveText('Garden party');
  await expect(row(jonas, 'Garden party')).toBeVisible();
  await button(jonas, 'Actions for Nina Baumann').click();
  await jonas.getByRole('menuitem', { name: 'Remove from chat' }).click();
  await confirm(jonas, 'Remove');
  // Nina has the chat open while Jonas removes her, so her page has to leave it without a click of
  // hers.
  await expect(nina).toHaveURL(/\/messages$/);
  // "party" fits the old and the new name, so the check holds whether or not her list has heard of
  // the new one.
  await expect(row(nina, 'party')).toBeHidden();
});

test('the list pages, filters and keeps its marks over a reload', async ({ enter }) => {
  const page = await enter('elena.marti', '/messages/603');
  await button(page, 'Chat details').click();
  await page.getByRole('checkbox', { name: 'Mute notifications' }).check();
  await expect(row(page, 'Winter menu launch')).toContainText('Muted');
  await button(page, 'Files').click();
  await panel(page).getByRole('link', { name: '.jpg' }).first().click();
  await expect(page.locator('trelva-media-gallery img').first()).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('trelva-media-gallery')).toHaveCount(0);
  // The gallery was closed by a key. A step forward in the history after that must still leave the
  // list of files in place.
  await page.evaluate(() => history.forward());
  await expect(button(page, 'Download: Winter blend recipe.pdf')).toBeAttached();
  // The wait starts before the click, because an event that has already passed would never be
  // seen.
  const download = page.waitForEvent('download');
  await button(page, 'Download: Winter blend recipe.pdf').click();
  expect((await download).suggestedFilename()).toBe('Winter blend recipe.pdf');
  await panel(page).getByRole('button', { name: 'Back' }).click();
  await panel(page).getByRole('button', { name: 'Close' }).click();
  // Closing the panel gives the focus back to the button that opened it, so somebody at the
  // keyboard doesn't lose their place.
  await expect(button(page, 'Chat details')).toBeFocused();

  await button(page, 'Actions for Amélie Laurent').click();
  await page.getByRole('menuitem', { name: 'Mark as unread' }).click();
  await expect(row(page, 'Amélie Laurent')).toContainText('Unread');
  // Nothing the page had in memory survives this, so both marks below have to be loaded again.
  await page.reload();
  await expect(row(page, 'Amélie Laurent')).toContainText('Unread');
  await expect(row(page, 'Winter menu launch')).toContainText('Muted');
  // This chat is the one that is open. It can be marked all the same, and a click on its row takes
  // the mark off again.
  await button(page, 'Actions for Winter menu launch').click();
  await page.getByRole('menuitem', { name: 'Mark as unread' }).click();
  await expect(row(page, 'Winter menu launch')).toContainText('Unread');
  await row(page, 'Winter menu launch').click();
  await expect(row(page, 'Winter menu launch')).not.toContainText('Unread');

  const list = page.locator('trelva-chat-channels-list cdk-virtual-scroll-viewport');
  // Scrolls to the end and gives back the height. The poll below repeats it, so each try can make
  // the list load more, until it is higher than 30 * 70 = 2,100 px. Counting rows wouldn't do, as
  // a virtual list keeps only some of them in the page.
  const scrollToEnd = (area: Element) => (area.scrollTo(0, area.scrollHeight), area.scrollHeight);
  await expect.poll(() => list.evaluate(scrollToEnd)).toBeGreaterThan(30 * 70);
  await page.getByRole('radio', { name: 'Team chats' }).click();
  // A list of patterns checks the number and the order of the rows too, so no other chat may be
  // left.
  await expect(rows(page)).toHaveText([/Roastery team/, /Barista trainers/, /Shop leads/]);
  await page.getByRole('searchbox').fill('nobody');
  await expect(page.getByRole('heading', { name: 'No chats' })).toBeVisible();
});

test('starts a chat from the contacts, also amid a search, and from a profile card', async ({ enter }) => {
  const page = await enter('elena.marti', '/search?searchString=oat%20milk');
  await page.getByRole('main').getByRole('link', { name: 'Counter talk' }).first().click();
  // The chat is open at a search hit now. Starting another one from here has to end that search as
  // well.
  await expect(conversation(page).locator('.found')).toBeVisible();
  await button(page, 'Contact list').click();
  const drawer = page.getByRole('dialog');
  await expect(drawer.getByRole('link').first()).toBeVisible();
  await expectAccessible(page, '[role=dialog]');
  // Lower case and only the beginning of the last name are enough to find him.
  await drawer.getByRole('searchbox').fill('ivo wy');
  await expect(drawer.getByRole('link')).toHaveText([/Ivo Wyss/]);
  await button(page, 'Start a chat: Ivo Wyss').click();
  await expect(title(page)).toHaveText('Ivo Wyss');
  await expect(drawer).toBeHidden();
  // The field is disabled during a search, so being enabled tells that the search is over. The
  // next check makes sure that the old conversation has gone with it.
  await expect(page.getByRole('textbox', { name: 'Write a message' })).toBeEnabled();
  await expect(conversation(page)).not.toContainText('oat milk');
  await expect(rows(page).first()).toContainText('Ivo Wyss');

  await row(page, 'Counter talk').click();
  await button(page, 'Chat details').click();
  // The card shows only while the pointer rests on the name.
  await panel(page).getByRole('link', { name: 'Amélie Laurent' }).hover();
  await expect(page.locator('trelva-user-info-card')).toBeVisible();
  await page.locator('trelva-user-info-card').getByRole('button').click();
  // They have talked before: the button leads to the chat they already have, with its old
  // messages.
  await expect(page).toHaveURL(/\/messages\/604$/);
  await expect(conversation(page)).toContainText('Thanks, see you at the tasting!');
});

test('a search hit opens in its context, among the channels with hits', async ({ enter }) => {
  const page = await enter('elena.marti', '/search?searchString=oat%20milk');
  await page.getByRole('radio', { name: 'Messages' }).click();
  // Counted from zero this is the sixth hit, so the header has to begin at 6 of 20 and not at the
  // first.
  await page.getByRole('link', { name: 'Counter talk' }).nth(5).click();
  const header = page.locator('trelva-chat-message-search-header');
  await expect(header.getByRole('status')).toHaveText('6 / 20');
  // During the search the list holds only chats with hits, and it can't be filtered further.
  await expect(rows(page)).toHaveText([/Counter talk/]);
  await expect(page.getByRole('searchbox')).toBeDisabled();
  await expect(conversation(page).locator('.found')).toContainText('oat milk');
  await expect(conversation(page).locator('.found')).toBeInViewport();
  // "Previous" goes from 6 to 7: the hits are numbered against the direction of the button.
  await header.getByRole('button', { name: 'Previous' }).click();
  await expect(header.getByRole('status')).toHaveText('7 / 20');
  await expect(conversation(page).locator('.found')).toBeInViewport();

  // This button ends the search. The other chats come back, and the list can be filtered again.
  await header.getByRole('button').first().click();
  await expect(row(page, 'Winter menu launch')).toBeVisible();
  await expect(page.getByRole('searchbox')).toBeEnabled();
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('leads from the list over a conversation to its files, and the same way back', async ({
    page,
    company,
  }) => {
    await signIn(page, company, 'elena.marti', '/messages');
    await expect(rows(page).first()).toBeVisible();
    await row(page, 'Counter talk').tap();
    // On a phone the conversation takes the place of the list, so no row may be left in the page.
    await expect(rows(page)).toHaveCount(0);
    await button(page, 'Chat details').tap();
    await expect(panel(page)).toContainText('Nina Baumann');
    await expectAccessible(page, 'main');
    await button(page, 'Files').tap();
    await expect(panel(page).getByRole('link').first()).toContainText('.jpg');
    // The width of the page has to stay 390; a larger number would mean that something sticks out
    // sideways.
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);

    // Each "Back" undoes one step: from the files to the details, from there to the conversation,
    // and at last to the list.
    await page.getByRole('banner').getByRole('button', { name: 'Back' }).tap();
    await expect(button(page, 'Leave chat')).toBeAttached();
    await page.getByRole('banner').getByRole('button', { name: 'Back' }).tap();
    await expect(panel(page)).toBeHidden();
    // A third tap so soon, on the same place, would be the second half of a double tap.
    await button(page, 'Back').press('Enter');
    await expect(row(page, 'Counter talk')).toBeVisible();
  });
});
