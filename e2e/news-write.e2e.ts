/*
 * Takes news posts, comments, surveys and alerts through writing, changing, answering and
 * deleting, as seen by the people involved. `enter` opens a page for a user, so what one person
 * does can be checked on the page of another. Many steps first meet a server error that is ordered
 * with `company.fail`; the same button pressed again has to succeed with the input still in place.
 * The helpers find a post by its title and open its editor or the choice of its audience.
 */
import type { Locator, Page } from '@playwright/test';
import { followLink } from './frames.support';
import { PHONE, SERVER_ERROR, button, expect, expectAccessible, notice, signIn, test } from './support';

/**
 * Two different files, so that the reader's page can tell the attached picture from the icon by
 * the file name in the address.
 */
const PICTURE = 'platform/seed/pictures/lake.jpg';
const ICON = 'platform/seed/pictures/beans.jpg';

/**
 * A part of the title is enough: 'New opening hours' also finds 'New opening hours from 4
 * January'. A title that is contained in another would match both cards.
 */
const card = (page: Page, title: string) =>
  page.locator('trelva-news-post-card').filter({ has: page.getByRole('heading', { name: title }) });
const title = (page: Page) => page.getByRole('textbox', { name: 'Title' });

async function openEditor(page: Page, post: string) {
  await card(page, post).getByRole('button', { name: 'More actions' }).click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  // Waits until the post has been filled in. Text typed earlier could be overwritten by the loaded
  // title.
  await expect(title(page)).toHaveValue(post);
}

async function openAudience(page: Page) {
  await page.getByRole('combobox', { name: 'Share with' }).click();
  return page.getByRole('dialog', { name: 'Shared with' });
}

// Requests fail on purpose here, and the browser writes each of them down.
test.beforeEach(({ allowError }) => allowError(/status of 50\d/));

test('brings a post with a picture to one team at once', async ({ enter, company }) => {
  const author = await enter('elena.marti');
  const reader = await enter('jonas.keller');
  // Not among the receivers, and needed for the last check: the post must not be announced to
  // everybody.
  const outsider = await enter('nina.baumann');
  await author.getByRole('link', { name: 'Create a post' }).click();
  await title(author).fill('Latte art on Friday');
  await author.getByRole('textbox', { name: 'Message' }).fill('Bring your own jug.');
  await author.getByPlaceholder('Add up to 10 tags').fill('Training');
  await author.keyboard.press('Enter');
  await author.locator('trelva-upload-attachment input').setInputFiles(PICTURE);
  await author.locator('trelva-news-change-avatar input').setInputFiles(ICON);
  await button(author, 'OK').click();
  const audience = await openAudience(author);
  await audience.getByRole('radio', { name: 'One or multiple teams' }).click();
  await audience.getByRole('combobox').fill('Barista');
  await audience.getByRole('row', { name: 'Barista trainers' }).click();
  await button(author, 'Close').click();
  await expectAccessible(author, 'trelva-news-create-post');

  // Publishing takes two requests, and each fails once. The first click stops at the upload, the
  // second gets past it and stops at the creation, and the click after the loop goes through.
  for (const path of ['/rest/media/upload', '/rest/news/messages/create']) {
    await company.fail({ path, status: 503, times: 1 });
    await button(author, 'Post').click();
    await expect(notice(author, SERVER_ERROR)).toBeVisible();
    // Closes the notice, so that the next round cannot take the old one for its own.
    await notice(author, SERVER_ERROR).getByRole('button').click();
  }
  await button(author, 'Post').click();
  await author.waitForURL('**/home');
  await expect(card(author, 'Latte art on Friday')).toContainText('Bring your own jug.');

  // The button appears when the server has announced something new; the reader's page is not
  // reloaded.
  await button(reader, 'Refresh now').click();
  const received = card(reader, 'Latte art on Friday');
  await expect(received).toContainText('Barista trainers');
  await expect(received).toContainText('Training');
  await expect(received.locator('img[src*="lake.jpg"]')).toBeVisible();
  await expect(received.locator('trelva-card-header img[src*="beans.jpg"]')).toBeVisible();
  // Checked last, when the reader has long received the post, so that an announcement to the
  // outsider would have had time to arrive.
  await expect(button(outsider, 'Refresh now')).toBeHidden();
});

test('schedules a post', async ({ enter, company }) => {
  const page = await enter('elena.marti');
  // The count to start from. It has to be 3 after the one successful attempt, so the failed one
  // must not have left a post behind.
  await expect(page.getByText('Scheduled:')).toContainText('2 posts');
  await page.getByRole('link', { name: 'Create a post' }).click();
  await title(page).fill('Happy new year');
  await (await openAudience(page)).getByRole('radio', { name: 'Whole enterprise' }).click();
  await page.getByRole('switch', { name: 'Schedule' }).click();
  await page.getByRole('textbox', { name: 'Date' }).fill('1/1/2020');
  await expect(page.getByText('Date must not be in the past')).toBeVisible();
  await expect(button(page, 'Post')).toBeDisabled();
  // Counted from today, so that the date lies in the future in whatever year the test runs.
  const nextYear = new Date().getFullYear() + 1;
  await page.getByRole('textbox', { name: 'Date' }).fill(`1/1/${nextYear}`);
  await page.getByRole('textbox', { name: 'Hours' }).fill('7');
  await page.getByRole('textbox', { name: 'Minutes' }).fill('30');

  await company.fail({ path: '/rest/news/messages/create', status: 503, times: 1 });
  await button(page, 'Post').click();
  await expect(notice(page, SERVER_ERROR)).toBeVisible();
  // Set up only after the failed attempt, whose request goes to the same address and would
  // otherwise be the one caught.
  const sent = page.waitForRequest('**/rest/news/messages/create');
  await button(page, 'Post').click();
  // The time entered is local and the time sent is UTC: 7:30 on 1 January becomes 06:30, which
  // takes a browser set to a zone one hour ahead in winter.
  expect((await sent).postDataJSON()).toMatchObject({ scheduleTimestamp: `${nextYear}-01-01T06:30:00.000Z` });
  await expect(notice(page, 'Post has been scheduled successfully.')).toBeVisible();
  await expect(page.getByText('Scheduled:')).toContainText('3 posts');
  await expect(card(page, 'Happy new year')).toBeHidden();
});

test('changes a post and deletes it', async ({ enter, company }) => {
  const author = await enter('nina.baumann');
  const reader = await enter('jonas.keller');
  await openEditor(author, 'New opening hours from 4 January');
  await title(author).fill('New opening hours from 11 January');
  // Limited to POST, so that a request that merely reads something below this path does not use up
  // the single failure.
  await company.fail({ path: '/rest/news/messages/', verb: 'POST', status: 503, times: 1 });
  await button(author, 'Save').click();
  await expect(notice(author, SERVER_ERROR)).toBeVisible();
  await button(author, 'Save').click();
  await expect(card(author, 'New opening hours from 11 January')).toBeVisible();
  // The reader has to be told about a change as well, not only about a new post.
  await button(reader, 'Refresh now').click();
  await expect(card(reader, 'New opening hours from 11 January')).toBeVisible();

  await openEditor(author, 'New opening hours from 11 January');
  // Left unsaved on purpose: it gives the editor a change that it could ask about when the post is
  // deleted.
  await title(author).fill('Forget it');
  await company.fail({ path: '/rest/news/messages/', verb: 'POST', status: 503, times: 1 });
  // The first round meets the ordered failure and the second succeeds. Each opens the confirmation
  // anew, so a failed deletion must leave the editor usable.
  for (const outcome of [SERVER_ERROR, 'Post has been deleted successfully.']) {
    await button(author, 'Delete post').click();
    await author.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
    await expect(notice(author, outcome)).toBeVisible();
  }
  // Nobody asks about the change of a post that is gone.
  await author.waitForURL('**/home');
  await expect(card(author, 'New opening hours from 11 January')).toBeHidden();
  await button(reader, 'Refresh now').click();
  await expect(card(reader, 'New opening hours from 11 January')).toBeHidden();
});

test('keeps a post through a reload and the end of the session', async ({ enter, company, allowError }) => {
  allowError(/status of 40[01]/);
  const page = await enter('elena.marti', '/home/create');
  await title(page).fill('Minutes of the meeting');
  await page.getByRole('textbox', { name: 'Message' }).fill('Everybody was there.');
  await (await openAudience(page)).getByRole('radio', { name: 'Whole enterprise' }).click();
  await page.reload();
  // The reload starts the whole app again before the draft can appear, hence the longer wait.
  await expect(title(page)).toHaveValue('Minutes of the meeting', { timeout: 20_000 });
  // Attached after the reload and before the session ends, so the file is part of what the new
  // sign-in interrupts.
  await page.locator('trelva-upload-attachment input').setInputFiles(PICTURE);

  await company.expire('elena.marti', true);
  await button(page, 'Post').click();
  await button(page, 'OK').click();
  await page.getByLabel('Company ID', { exact: true }).fill(company.id);
  await page.getByLabel('Username or e-mail').fill('elena.marti');
  await page.getByLabel('Password', { exact: true }).fill(company.password);
  await button(page, 'Login').click();
  await expect(title(page)).toHaveValue('Minutes of the meeting');
  await expect(page.getByRole('textbox', { name: 'Message' })).toHaveText('Everybody was there.');
  // Text can be restored from a stored draft, but a page cannot put a file back into an upload
  // field by itself. The author is told its name instead.
  await expect(page.getByText('Please attach again: lake.jpg')).toBeVisible();
  // The picture is not attached again: the reminder must not stand in the way of publishing.
  await button(page, 'Post').click();
  await page.waitForURL('**/home');
  await expect(card(page, 'Minutes of the meeting')).toBeVisible();
});

test('comments', async ({ enter, company }) => {
  const page = await enter('jonas.keller', '/home/3001');
  const comments = page.locator('trelva-news-comment');
  const field = page.getByRole('textbox', { name: 'Write a comment' });
  // The page begins with the five latest of eight comments; the button brings the other three.
  await expect(comments).toHaveCount(5);
  await button(page, 'Load previous comments').click();
  await expect(comments).toHaveCount(8);

  // Holds an address and something that looks like a tag. The first has to become a link, the
  // second has to stay readable text.
  await field.fill('See https://harbourandpine.example <soon>');
  await company.fail({ path: '/rest/news/messages/3001/comments/create', status: 503, times: 1 });
  await button(page, 'Post').click();
  await expect(notice(page, SERVER_ERROR)).toBeVisible();
  // Reloads right after the failure: a comment that could not be sent has to survive that too.
  await page.reload();
  await expect(field).toHaveValue('See https://harbourandpine.example <soon>', { timeout: 20_000 });
  await button(page, 'Post').click();
  // Looked up anew at every use, so it means the written comment only while that one stands last.
  // After the deletion it would be another.
  const own = comments.last();
  await expect(own).toContainText('See https://harbourandpine.example <soon>');
  await expect(own.getByRole('link', { name: 'https://harbourandpine.example' })).toBeVisible();
  await expect(field).toHaveValue('');

  await own.getByRole('button', { name: 'Edit' }).click();
  const change = own.getByRole('textbox');
  await change.fill('See you soon');
  await company.fail({ path: '/rest/news/messages/3001/comments/', status: 503, times: 1 });
  await button(page, 'Update').click();
  await expect(notice(page, SERVER_ERROR).last()).toBeVisible();
  // A failed update must leave the field open with the new text, or the second press would have
  // nothing to send.
  await expect(change).toHaveValue('See you soon');
  await button(page, 'Update').click();
  await expect(own).toContainText('See you soon');
  await own.getByRole('button', { name: 'Delete' }).click();
  await expect(comments).toHaveCount(5);
  await expectAccessible(page, 'trelva-news-post-card');
});

test('pressing the open "News" again shows what is new, and leaves the opened comments as they are', async ({
  enter,
  company,
}) => {
  const page = await enter('jonas.keller');
  const post = card(page, 'New opening hours');
  const comments = post.locator('trelva-news-comment');
  await button(post, 'Comment').click();
  await button(post, 'Load previous comments').click();
  await expect(comments).toHaveCount(8);
  // Starts listening after the comments have been opened, so the requests that loaded them are not
  // in the list.
  const asked: string[] = [];
  page.on('request', request => asked.push(request.url()));
  // Gives the press something new to show. Its arrival tells that the refresh is done, and only
  // then is it worth checking that no comments were asked for.
  await company.addPosts(1, true);
  await page.locator('trelva-main-menu').getByRole('link', { name: 'News' }).click();
  await expect(card(page, 'New post 1')).toBeVisible();
  expect(asked.filter(address => address.includes('/comments'))).toEqual([]);
  await expect(comments).toHaveCount(8);
});

test("keeps the keyboard's place among the comments, and forgets one that was cancelled", async ({
  enter,
}) => {
  const page = await enter('jonas.keller', '/home/3001');
  const comments = page.locator('trelva-news-comment > article');
  const field = page.getByRole('textbox', { name: 'Write a comment' });
  // Presses Enter on the button as a keyboard user would, which puts the focus there first. `last`
  // picks the lowest where several buttons share a name, such as the 'Edit' of each own comment.
  const press = (name: string) => button(page, name).last().press('Enter');
  await press('Load previous comments');
  await expect(comments).toHaveCount(8);
  // The pressed button has no more to load. The focus has to move on to one of the comments and
  // not fall back to the top of the page.
  await expect(comments.and(page.locator(':focus'))).toHaveCount(1);

  await field.fill('Never mind');
  await press('Cancel');
  await expect(page.locator('trelva-card-actions-container :focus')).toHaveCount(1);
  // In a window this low the field does not come into view by chance: it has to be scrolled there,
  // and in full.
  await page.setViewportSize({ width: 1440, height: 500 });
  await press('Comment');
  // Opening the comments again starts from the latest five, although eight were shown before the
  // cancelling.
  await expect(comments).toHaveCount(5);
  await expect(field).toBeFocused();
  await expect(field).toBeInViewport({ ratio: 1 });
  // Cancelling throws the text away, in contrast to a failed attempt, which keeps it.
  await expect(field).toHaveValue('');

  await field.fill('Fine by me');
  await press('Post');
  await expect(comments.last()).toContainText('Fine by me');
  await press('Edit');
  // While a comment is being changed there are two such fields. The first in the page is the one
  // inside the comment, above the field for a new one.
  await expect(field.first()).toBeFocused();
  await press('Update');
  await expect(comments.last()).toBeFocused();
  await press('Delete');
  await expect(page.getByText('Fine by me')).toBeHidden();
  // The comment that had the focus is gone, so its neighbour, now the last, has to take it.
  await expect(comments.last()).toBeFocused();

  await press('Mark as read');
  // The button gives way to a picture once it is pressed, and the focus has to pass to what stands
  // in its place.
  await expect(page.getByRole('img', { name: 'You have confirmed' })).toBeFocused();
});

test('publishes by its button only, with its blank lines, also when the author has gone back', async ({
  enter,
}) => {
  const page = await enter('elena.marti');
  await openEditor(page, 'The winter blend is here');
  // Assigned while the promise is being constructed, which happens at once, so it can be called
  // later without a check.
  let release!: () => void;
  const released = new Promise<void>(resolve => (release = resolve));
  // Holds the save until `release` is called. That leaves time to go back while the request is
  // still on its way.
  await page.route('**/rest/news/messages/*/edit', async route => {
    await released;
    await route.continue();
  });
  await title(page).fill('Two lines');
  // Enter in the title must not save: the message is still to be written, and the test goes on in
  // the same editor.
  await title(page).press('Enter');
  const text = page.locator('trelva-rich-text-editor').getByRole('textbox');
  await text.press('ControlOrMeta+a');
  // Gives three paragraphs, the middle one empty.
  await text.pressSequentially('One\n\nTwo');
  await button(page, 'Save').click();

  // Returns at once. `page.goBack` would wait for a navigation that cannot end before the save is
  // released.
  await page.evaluate(() => history.back());
  // The way back waits for the save, and nobody is asked about changes that are on their way.
  await expect(page.locator('button.busy')).toHaveCount(1);
  await expect(page.getByRole('dialog')).toBeHidden();
  release();
  await expect(page).toHaveURL('/home');
  // Counted from zero, this is the empty paragraph between 'One' and 'Two'. Without content it
  // could shrink to nothing; the height shows that the blank line is kept.
  await expect(card(page, 'Two lines').locator('trelva-read-more p').nth(1)).toHaveCSS('height', '24px');
});

test('answers a survey', async ({ enter, company }) => {
  const page = await enter('jonas.keller');
  await page.getByRole('link', { name: 'Fill out survey' }).click();
  // Stays disabled as long as answers are missing.
  await expect(button(page, 'Submit')).toBeDisabled();
  await page.getByRole('slider').fill('4');
  await page.getByRole('radio', { name: 'Late' }).click();
  await page.getByRole('checkbox', { name: 'More training' }).click();
  // Month first: this is 5 March. It has to be sent as midnight UTC of that same day, not moved by
  // the local zone as the time of a scheduled post is.
  await page.getByRole('textbox', { name: 'Answer', exact: true }).fill('3/5/2027');
  await page.getByRole('textbox', { name: 'Answer (up to' }).fill('More cake');
  await expectAccessible(page, 'trelva-news-survey-page');

  await company.fail({ path: '/rest/surveys', verb: 'POST', status: 503, times: 1 });
  await button(page, 'Submit').click();
  await expect(notice(page, SERVER_ERROR)).toBeVisible();
  const sent = page.waitForRequest('**/submit');
  await button(page, 'Submit').click();
  const { answers } = (await sent).postDataJSON() as { answers: object[] };
  // Compares number and order of the answers, and in each only the fields named here. The ids come
  // from the server, so any number will do.
  expect(answers).toMatchObject([
    { selectedScale: 4 },
    { selectedOptionId: expect.any(Number) },
    { selectedOptionIds: [expect.any(Number)] },
    { selectedDate: '2027-03-05T00:00:00.000Z' },
    { providedText: 'More cake' },
  ]);
  await expect(notice(page, 'Thank you')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Fill out survey' })).toBeHidden();

  // Leaving the page and returning builds it again; the link must not come back with an older
  // state of the post.
  await page.goBack();
  await page.goForward();
  await expect(page.getByRole('link', { name: 'Fill out survey' })).toBeHidden();
});

test('confirms an alert', async ({ enter, company }) => {
  const author = await enter('elena.marti');
  const reader = await enter('amelie.laurent');
  const dialog = reader.getByRole('dialog');
  // Limited to `main`, which leaves out the copy of the alert in the dialog.
  const alert = reader.locator('main trelva-news-alert-post');
  await expect(dialog).toContainText('Burst water pipe');
  await company.fail({ path: '/rest/emergency/alerts', verb: 'POST', status: 503, times: 1 });
  await dialog.getByRole('button', { name: 'Mark as read' }).click();
  await expect(notice(reader, SERVER_ERROR)).toBeVisible();
  // The second attempt goes through the card in the feed. The click needs a free way to the
  // button, so the dialog must no longer cover it after the failure.
  await alert.getByRole('button', { name: 'Mark as read' }).click();
  await expect(alert).toContainText('7/13 Read');
  await expect(alert.getByRole('button', { name: 'Mark as read' })).toBeHidden();

  // Resolving belongs to the author, whose own card has to disappear with it.
  const own = author.locator('trelva-news-alert-post');
  await own.getByRole('button', { name: 'More actions' }).click();
  await author.getByRole('menuitem', { name: 'Mark as resolved' }).click();
  await expect(own).toBeHidden();
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('writes a post and deletes it', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti');
    await page.getByRole('link', { name: 'Create a post' }).tap();
    await title(page).fill('Found: one glove');
    await (await openAudience(page)).getByRole('radio', { name: 'Whole enterprise' }).tap();
    await expectAccessible(page);
    // Waits for the answer and not the request, because the server gives the post its number.
    const answer = page.waitForResponse('**/rest/news/messages/create');
    await button(page, 'Post').tap();
    const { messageId } = (await (await answer).json()) as { messageId: number };
    await expect(card(page, 'Found: one glove')).toBeVisible();

    // Opens the post at its own address, so that the deletion happens with a page in the history
    // that no longer leads anywhere.
    await page.goto(`/home/${messageId}`);
    await openEditor(page, 'Found: one glove');
    await button(page, 'Delete').tap();
    await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).tap();
    await expect(notice(page, 'Post has been deleted successfully.')).toBeVisible();
    // Not back to the page of the post, which is gone.
    await page.waitForURL('**/home');
    await expect(card(page, 'Found: one glove')).toBeHidden();
  });

  test('keeps long lines and tags within the screen', async ({ page, company }) => {
    // Lets the real answer through and replaces only text and tags with 600 letters that offer no
    // place to break.
    await page.route('**/rest/news/messages/3001/details', async route => {
      // This request is sent by the test and not the browser, so it goes to the address without
      // the company's name in front. The original host travels as a header, from which the server
      // can still tell the company.
      const response = await route.fetch({
        url: route.request().url().replace(`${company.id}.`, ''),
        headers: { ...route.request().headers(), host: new URL(route.request().url()).host },
      });
      const long = 'W'.repeat(600);
      await route.fulfill({
        response,
        json: { ...(await response.json()), message: `<pre>${long}</pre>`, tags: [long] },
      });
    });
    await signIn(page, company, 'elena.marti', '/home/3001');
    const rightEdge = (part: Locator) => part.evaluate(element => element.getBoundingClientRect().right);
    // The right edge has to stay within a screen 390 pixels wide; unbroken, 600 letters would
    // reach far beyond it.
    expect(await rightEdge(page.locator('pre'))).toBeLessThan(390);
    await button(page, 'More actions').click();
    await page.getByRole('menuitem', { name: 'Edit' }).click();
    expect(await rightEdge(page.locator('mat-chip-row [matChipRemove]').first())).toBeLessThan(390);
  });

  test('changes a comment that is pressed', async ({ page, company }) => {
    await signIn(page, company, 'jonas.keller', '/home/3001');
    const comment = page.locator('trelva-news-comment').last();
    // The position is measured from the visible area, so the comment has to be in view before its
    // box is read.
    await comment.scrollIntoViewIfNeeded();
    const { x, y } = (await comment.boundingBox())!;
    // `tap` lifts the finger at once. A long press needs start and end as separate events, which
    // the browser's debugging protocol offers.
    const touch = await page.context().newCDPSession(page);
    await touch.send('Input.dispatchTouchEvent', {
      type: 'touchStart',
      touchPoints: [{ x: x + 150, y: y + 20 }],
    });
    // The menu has to open while the finger is still down, as the end of the touch is sent only
    // afterwards.
    await expect(page.getByRole('menuitem', { name: 'Delete' })).toBeVisible();
    await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await page.getByRole('menuitem', { name: 'Edit' }).tap();
    await comment.getByRole('textbox').fill('Changed on the way');
    await button(page, 'Update').tap();
    await expect(comment).toContainText('Changed on the way');
  });
});

test.describe('with the survey add-on', () => {
  test.use({ companyName: 'bergblick' });

  test('frames its surveys, also when opened by their address', async ({ enter, company }) => {
    const page = await enter('lea.odermatt');
    await page.getByRole('link', { name: 'Starten' }).click();
    const survey = page.frameLocator('iframe').getByRole('heading', { name: 'Teamklima' });
    await expect(survey).toBeVisible();
    await followLink(page.frameLocator('iframe'));
    await page.getByRole('button', { name: 'Zurück' }).click();
    await page.getByRole('link', { name: 'Starten' }).click();
    await expect(survey).toBeVisible();
    // Loads the page afresh at the survey's own address, without coming through the feed.
    await signIn(page, company, 'lea.odermatt', new URL(page.url()).pathname);
    await expect(survey).toBeVisible();
    // No way through the feed precedes this page now, so the button has to know the feed as its
    // target.
    await page.getByRole('button', { name: 'Zurück' }).click();
    await expect(page.getByRole('link', { name: 'Starten' })).toBeVisible();
  });
});

test.describe('in a window enlarged to 200 %', () => {
  // A window of 1280 by 800 leaves 640 by 400 CSS pixels at 200 %.
  test.use({ viewport: { width: 640, height: 400 } });

  test('a right click copies what is selected of a comment, and else opens its menu', async ({
    page,
    company,
  }) => {
    await signIn(page, company, 'jonas.keller', '/home/3001');
    const text = page.locator('trelva-news-comment').last().getByText('Perfect, thanks.');
    // A point near the left edge of the text, which falls on its first word.
    const word = { position: { x: 10, y: 10 } };
    await text.dblclick(word);
    await text.click({ ...word, button: 'right' });
    // The double click selects the word without its comma, and the right click on it must leave
    // the selection alone.
    expect(await page.evaluate(() => String(getSelection()))).toBe('Perfect');
    // No menu of the app opens over a selection, which leaves the browser's own with its copy
    // command.
    await expect(page.getByRole('menuitem')).toHaveCount(0);
    // The same line, but to the right of the selected word: here the comment's menu is wanted.
    await text.click({ position: { x: 200, y: 10 }, button: 'right' });
    await expect(page.getByRole('menuitem')).toHaveText(['Edit', 'Delete']);
  });

  test('the choice of teams leaves the top of its menu in view', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti', '/home/create');
    // Opened by key, so the focus has to move into the menu; the next check waits for it on the
    // first choice.
    await page.getByRole('combobox', { name: 'Share with' }).press('Enter');
    const menu = page.getByRole('dialog');
    await expect(menu.getByRole('radio').first()).toBeFocused();
    // This choice adds the list of teams, and the dialog grows in a window only 400 pixels high.
    // The heading has to remain fully in view all the same.
    await menu.getByRole('radio', { name: 'One or multiple teams' }).check();
    await expect(menu.getByRole('row').first()).toBeVisible();
    await expect(menu.getByRole('heading', { name: 'Shared with' })).toBeInViewport({ ratio: 1 });
  });
});
