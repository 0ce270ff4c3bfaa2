/*
 * Tests a conversation from both sides: writing, answering, attaching, voice messages, polls, a
 * line that breaks, and moving through a long history. The helpers take a page, so two people can
 * act in turn within one test. Some tests cut the WebSocket or hold a request back, to stay in the
 * moment between sending and the answer. The later ones rely on messages far from the screen
 * leaving the page, which locators then no longer find.
 */
import type { Locator, Page, Route } from '@playwright/test';
import { PHONE, expect, expectAccessible, signIn, test } from './support';

/** Luca and Jonas alone; a group of four with both and Elena; and a group with months of talk. */
const DIRECT = '/messages/609';
const GROUP = '/messages/603';
const LONG = '/messages/611';
const PICTURE = 'platform/seed/pictures/lake.small.jpg';

const list = (page: Page) => page.getByRole('region', { name: 'Messages' });
/**
 * An answer quotes the message it belongs to, so the text of a message can find its answers too.
 */
const message = (page: Page, text: string) => page.locator('trelva-chat-message', { hasText: text });
/**
 * Looked up anew at each use: once another message arrives, this is that one.
 */
const newest = (page: Page) => page.locator('trelva-chat-message').last();
const field = (page: Page) => page.getByRole('textbox', { name: 'Write a message' });
/** The player takes no click before it knows how long the sound is. */
async function listen(area: Locator) {
  await expect(area.locator('trelva-audio-player .time')).not.toHaveText('00:00');
  await area.getByRole('button', { name: 'Play' }).click();
}
const entry = (page: Page, name: string) => page.getByRole('menuitem', { name });

/**
 * Returns when Enter is pressed, not when the message has arrived. Where that matters, a test
 * waits for the mark on the message.
 */
async function write(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await field(page).press('Enter');
}

test('two people write, reply, attach and delete, and see each other type and read', async ({ enter }) => {
  const luca = await enter('luca.bianchi', DIRECT);
  await expect(field(luca)).toBeFocused();
  await write(luca, 'Is the van there yet?');
  await expect(newest(luca).getByRole('img', { name: 'Sent' })).toBeVisible();

  // He comes in only after "Sent" was seen. With his page open earlier, the mark could turn to
  // "Read" before anyone looked.
  const jonas = await enter('jonas.keller', DIRECT);
  await expect(newest(luca).getByRole('img', { name: 'Read by everyone' })).toBeVisible();
  await message(jonas, 'Is the van').hover();
  await newest(jonas).getByRole('button', { name: 'Reply' }).click();
  // Typed without choosing the field, so "Reply" must have put the focus there. The single keys
  // are also what the other side sees as typing.
  await jonas.keyboard.type('Just arrived');
  await expect(luca.getByText('Jonas Keller is typing...')).toBeVisible();

  await jonas.getByRole('button', { name: 'Attach' }).click();
  // Has to listen before the click that opens the file dialog.
  const chooser = jonas.waitForEvent('filechooser');
  await entry(jonas, 'Send file').click();
  await (await chooser).setFiles('platform/seed/pictures/beans.jpg');
  await expectAccessible(jonas, 'main');
  await field(jonas).press('Enter');

  const answer = message(luca, 'Just arrived');
  // The quote names its author from the reader's side: Luca's own message says "You" to him.
  await expect(answer.locator('blockquote')).toContainText(/You.*Is the van there yet\?/);
  // A width of 0 would mean that the picture is in the page but its file hasn't loaded.
  await expect(answer.getByRole('img', { name: 'beans.jpg' })).not.toHaveJSProperty('naturalWidth', 0);
  await expect(luca.getByText('is typing')).toBeHidden();

  // From here on all is done by keyboard. The focus on the bubble brings out the same buttons as
  // the pointer did above.
  await newest(jonas).locator('.bubble').focus();
  await newest(jonas).getByRole('button', { name: 'More actions' }).press('Enter');
  await entry(jonas, 'Delete').press('Enter');
  await jonas.getByRole('dialog').getByRole('button', { name: 'Delete' }).press('Enter');
  await expect(newest(luca)).toContainText('Jonas Keller deleted this message.');
  await expect(newest(jonas)).toContainText('You deleted this message.');
  // The button and the dialog are gone, so the focus goes back to the message instead of getting
  // lost.
  await expect(newest(jonas).locator('.bubble')).toBeFocused();
  await expect(answer).toBeHidden();
});

test('a voice message is recorded as MP3 and played on the other side', async ({ enter }) => {
  const [luca, jonas] = await Promise.all([enter('luca.bianchi', DIRECT), enter('jonas.keller', DIRECT)]);
  // Granted beforehand, as nobody could answer the browser's question during the test.
  await luca.context().grantPermissions(['microphone']);
  await luca.getByRole('button', { name: 'Record a voice message' }).click();
  // Waits for at least two seconds of sound, since more than half a second of it has to be played
  // below.
  await expect(luca.getByRole('timer')).toHaveText(/00:0[2-9]/);
  await expectAccessible(luca, 'main');
  await luca.getByRole('button', { name: 'Send' }).click();

  await listen(newest(jonas));
  const audio = newest(jonas).locator('audio');
  // A time that moves on shows that the sound really plays, not only that the button was pressed.
  await expect
    .poll(() => audio.evaluate((sound: HTMLAudioElement) => sound.currentTime))
    .toBeGreaterThan(0.5);
  // Reads the file behind the player: its first two bytes tell the format, and the decoded samples
  // whether there is sound in it. Silence would give a peak of 0.
  const { start, peak } = await audio.evaluate(async ({ src }: HTMLAudioElement) => {
    const bytes = await (await fetch(src)).arrayBuffer();
    const start = [...new Uint8Array(bytes, 0, 2)];
    const samples = (await new AudioContext().decodeAudioData(bytes)).getChannelData(0);
    return { start, peak: samples.reduce((loudest, sample) => Math.max(loudest, sample), 0) };
  });
  expect(start, 'the header of an MP3 frame').toEqual([0xff, 0xfb]);
  expect(peak, "the fake microphone's beep").toBeGreaterThan(0.01);

  // Played in a loop, the sound can't end by itself. If it is paused afterwards, the new recording
  // did it.
  await audio.evaluate((sound: HTMLAudioElement) => ((sound.loop = true), sound.play()));
  await jonas.context().grantPermissions(['microphone']);
  await jonas.getByRole('button', { name: 'Record a voice message' }).click();
  await expect(audio).toHaveJSProperty('paused', true);
});

test('the menu of a message goes when others push the message out of sight', async ({ enter, company }) => {
  const page = await enter('jonas.keller', GROUP);
  await write(page, 'Who has the keys?');
  await expect(newest(page).getByRole('img', { name: /Sent|Read/ })).toBeVisible();
  await newest(page).hover();
  await newest(page).getByRole('button', { name: 'More actions' }).click();
  // One message moves the other up only a little, so the menu has to stay open.
  await company.write('elena.marti', 603, 'Not me');
  await expect(message(page, 'Not me')).toBeVisible();
  await expect(entry(page, 'Delete')).toBeVisible();
  // Twenty more push the message off the screen, and a menu without its message has to go.
  await company.write('elena.marti', 603, ...Array.from({ length: 20 }, (_, index) => `Key ${index}`));
  await expect(entry(page, 'Delete')).toBeHidden();
});

test('a poll is made, answered and reported on', async ({ enter }) => {
  const [elena, jonas] = await Promise.all([enter('elena.marti', GROUP), enter('jonas.keller', GROUP)]);
  await elena.getByRole('button', { name: 'Attach' }).click();
  await entry(elena, 'Create poll').click();
  await elena.getByLabel('Question').fill('Which cups?');
  await elena.getByRole('textbox', { name: 'Answer 1' }).fill('Paper');
  await elena.getByRole('button', { name: 'Add answer' }).click();
  // The new field has the focus already, so the next text is typed without a click.
  await expect(elena.getByRole('textbox', { name: 'Answer 2' })).toBeFocused();
  await elena.keyboard.type('Clay');
  await expectAccessible(elena, '[role=dialog]');
  await elena.getByRole('button', { name: 'Create', exact: true }).click();

  await jonas.getByRole('radio', { name: 'Clay' }).click();
  // One vote of one is 100%.
  await expect(jonas.getByRole('radio', { name: 'Clay 100% (1)' })).toBeChecked();
  // Elena sees the same numbers, but the choice is not hers, so her own button stays empty.
  await expect(elena.getByRole('radio', { name: 'Clay 100% (1)' })).not.toBeChecked();
  // All four members of the group are counted, including the one who asks.
  await expect(newest(elena)).toContainText('Answers received: 1 of 4');
  await expectAccessible(elena, 'main');

  const download = elena.waitForEvent('download');
  await newest(elena).getByRole('button', { name: 'Download as Excel' }).click();
  expect((await download).suggestedFilename()).toBe('poll_report.xlsx');
  await newest(elena).getByRole('link', { name: 'View report' }).click();
  // An answer in the report leads to the people who chose it.
  await elena.getByRole('link', { name: 'Clay 100% (1)' }).click();
  await expect(elena.getByRole('cell', { name: 'Jonas Keller' })).toBeVisible();
  await expectAccessible(elena, 'main');
});

test('"back" closes a new poll, but not while it is being saved', async ({ enter, allowError }) => {
  // The request that is aborted below leaves this error in the console.
  allowError(/Failed to load resource.*embedded\/create/);
  const page = await enter('elena.marti', '/messages');
  // Opens two chats in turn, so the history holds another chat behind this one. A "back" too many
  // would show as a change of chat.
  for (const name of ['Priya Nair', 'Winter menu launch']) {
    await page.locator('trelva-chat-channels-list').getByRole('link', { name }).first().click();
    await expect(page.getByRole('heading', { name })).toBeVisible();
  }
  await page.getByRole('button', { name: 'Attach' }).click();
  await entry(page, 'Create poll').click();
  await page.getByLabel('Question').fill('Which cups?');
  await page.getByRole('textbox', { name: 'Answer 1' }).fill('Paper');
  // The promise runs its function at once, so hold is set before the route can call it; the
  // compiler can't know that.
  let hold!: (route: Route) => void;
  const saving = new Promise<Route>(resolve => (hold = resolve));
  // The route is handed over to the test and not answered, so the saving lasts until the test ends
  // it.
  await page.route('**/embedded/create/**', route => hold(route));
  await page.getByRole('button', { name: 'Create', exact: true }).click();

  const request = await saving;
  // Pressed while the request is still open. Only then is the request aborted, so the form has to
  // outlast both the "back" and the failure, with its question still filled in.
  await page.goBack();
  await request.abort();

  await expect(page.getByLabel('Question')).toBeVisible();
  await expect(page.getByLabel('Question')).toHaveValue('Which cups?');
  // Nothing is being saved any more, so the same step now closes the dialog.
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('"back" takes the menu of a message away with its chat', async ({ enter }) => {
  const page = await enter('elena.marti', '/messages/602');
  // Reached by a link inside the client, so "back" leads to the chat before it without loading the
  // page anew.
  await page.getByRole('link', { name: 'Winter menu launch' }).click();
  await message(page, 'Recipe cards are printed').hover();
  await newest(page).getByRole('button', { name: 'More actions' }).click();
  await expect(entry(page, 'Delete')).toBeVisible();

  await page.goBack();

  // The other chat has to be there first; the missing menu proves something only then.
  await expect(message(page, 'Did the new grinder arrive?')).toBeVisible();
  await expect(entry(page, 'Delete')).toBeHidden();
});

// With "message" the server never gets what was written. With "echo" it gets it and passes it on,
// but the writer isn't told. To the writer both look the same, and a retry must not make two
// messages of one.
for (const lost of ['message', 'echo'] as const) {
  test(`a message shows once on both sides after "retry", when the line lost the ${lost}`, async ({
    page,
    company,
    enter,
  }) => {
    let isCut = false;
    // Has to be in place before the page opens its socket; one that is already open would not be
    // caught.
    await page.routeWebSocket(/./, client => {
      const server = client.connectToServer();
      // During the cut, a lost message is dropped here. In the case of the echo it still goes to
      // the server.
      client.onMessage(frame => (isCut && lost === 'message') || server.send(frame));
      // Answers are held back in both cases, so the writer always sees a failure.
      server.onMessage(frame => isCut || client.send(frame));
    });
    const [jonas] = await Promise.all([
      enter('jonas.keller', DIRECT),
      signIn(page, company, 'luca.bianchi', DIRECT),
    ]);
    await write(page, 'Testing the line');
    const first = message(page, 'Testing the line');
    // The first message proves that the line works and that Jonas is reading, before it is cut.
    await expect(first.getByRole('img', { name: 'Read by everyone' })).toBeVisible();

    isCut = true;
    await write(page, 'Two more crates');
    await expect(newest(page)).toContainText('The message could not be sent.');
    // This region is read out at once by a screen reader, so the failure isn't only visible.
    await expect(page.locator('[aria-live=assertive]', { hasText: 'could not be sent' })).toBeAttached();
    // If only the echo was lost, Jonas has the message before any retry.
    await expect(message(jonas, 'Two more crates')).toHaveCount(lost === 'echo' ? 1 : 0);
    isCut = false;
    await page.getByRole('button', { name: 'Retry or delete' }).click();
    await entry(page, 'Retry').click();
    // Written after the retry, so once this one is read, the earlier one has had its time to
    // arrive. Without it, a second copy could turn up after the counts below.
    await write(page, 'That is all');

    await expect(newest(page).getByRole('img', { name: 'Read by everyone' })).toBeVisible();
    await expect(list(page).getByText('could not be sent')).toBeHidden();
    await expect(message(page, 'Two more crates')).toHaveCount(1);
    await expect(message(jonas, 'Two more crates')).toHaveCount(1);
    // After a reload the messages come from the server, so a double that the page had merely
    // hidden would show now.
    await jonas.reload();
    await expect(message(jonas, 'Two more crates')).toHaveCount(1);
  });
}

test('half a message and one that failed are still there after a reload and a new sign-in', async ({
  page,
  company,
  enter,
  allowError,
}) => {
  allowError(/40[01]|HttpErrorResponse/);
  let isCut = false;
  await page.routeWebSocket(/./, client => {
    const server = client.connectToServer();
    // Only what the page sends is dropped. Frames from the server are passed on by themselves, as
    // they have no handler here.
    client.onMessage(frame => isCut || server.send(frame));
  });
  await signIn(page, company, 'luca.bianchi', DIRECT);
  await expect(newest(page)).toBeVisible();
  const failed = message(page, 'Two more crates').getByText('The message could not be sent.');
  isCut = true;
  await write(page, 'Two more crates');
  await expect(failed).toBeVisible();
  // Filled in but not sent: this is the half message that has to be kept.
  await field(page).fill('And th');

  // The line is still cut during the reload, so the failed message can't go out unnoticed and has
  // to come from what was kept.
  await page.reload();
  await expect(failed).toBeVisible();
  await expect(field(page)).toHaveValue('And th');
  isCut = false;
  // With the session expired, the next chat he opens leads to a dialog and then to the sign-in
  // page.
  await company.expire('luca.bianchi', true);
  await page.getByRole('link', { name: 'Roastery team' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click();
  await expect(page.getByLabel('Password', { exact: true })).toBeVisible();
  await signIn(page, company, 'luca.bianchi', GROUP);
  // The half message belongs to the other chat and must not show in this one.
  await expect(field(page)).toHaveValue('');

  await page.locator('trelva-chat-channels-list').getByRole('link', { name: 'Jonas Keller' }).click();
  await expect(field(page)).toHaveValue('And th');
  await page.getByRole('button', { name: 'Retry or delete' }).click();
  await entry(page, 'Retry').click();
  await expect(failed).toBeHidden();
  const jonas = await enter('jonas.keller', DIRECT);
  await expect(message(jonas, 'Two more crates')).toHaveCount(1);
});

test('the message being read stays in its place while older ones and their pictures load', async ({
  enter,
}) => {
  const page = await enter('elena.marti', LONG);
  const older = page.getByRole('button', { name: 'Load older messages' });
  // Scrolling up draws messages that were only a height before, and their real size can move the
  // button away again. So it is scrolled to once more after they are drawn.
  await older.scrollIntoViewIfNeeded();
  await expect(page.locator('trelva-chat-message').first()).toBeInViewport();
  await older.scrollIntoViewIfNeeded();
  // Held by its id, because "first" would be another message as soon as older ones are loaded.
  const read = page.locator(`#${await page.locator('trelva-chat-message').first().getAttribute('id')}`);
  const before = await read.boundingBox();

  await older.click();

  // The older messages come in between the button and the message being read, so the button moves
  // up and out of sight.
  await expect(older).not.toBeInViewport();
  // A picture that loads late could still shift the message, so the place is compared only when
  // the network is quiet.
  await page.waitForLoadState('networkidle');
  // With 0 digits the two places may differ by less than half a pixel.
  expect((await read.boundingBox())?.y).toBeCloseTo(before!.y, 0);

  // Far from the screen messages are only their height, and come back with the reader.
  expect(await page.locator('trelva-chat-message').count()).toBeLessThan(30);
  // The list counts from its lower end: 0 is the newest message, and older ones have negative
  // positions.
  await list(page).evaluate(area => area.scrollTo(0, 0));
  await expect(read).toHaveCount(0);
  await expect(newest(page)).toBeInViewport();
});

test('far from the screen a voice message plays on, and a picture is still in the gallery', async ({
  enter,
  company,
}) => {
  // Puts 35 messages below the voice message and the pictures of this chat, so that they are far
  // from the newest one.
  await company.write('jonas.keller', 603, ...Array.from({ length: 35 }, (_, index) => `Later ${index}`));
  const page = await enter('elena.marti', GROUP);
  await message(page, 'Later 34').waitFor();
  // Goes 35 * 86 + 200 = 3,210 px up from the newest message; the way up is negative in this list.
  await list(page).evaluate(area => area.scrollTo(0, -35 * 86 - 200));
  await listen(list(page));
  await expect(list(page).getByRole('button', { name: 'Pause' })).toBeVisible();
  // A handle stays with this very element, while a locator would also accept a new player drawn in
  // its place.
  const sound = await page.locator('audio').elementHandle();

  await page.locator('trelva-chat-messages-input [type=file]').setInputFiles(PICTURE);
  await write(page, 'One more for the posters');
  // Sending brought the list back down, and the message with the two older pictures is no longer
  // in the page.
  await expect(message(page, 'These two for the posters?')).toHaveCount(0);
  await newest(page).getByRole('link', { name: 'lake.small.jpg' }).click();

  // The gallery still counts those two, so the new picture is the third of three.
  await expect(page.getByRole('dialog')).toContainText('3 / 3');
  // The player is as far away as the pictures, but its element was never taken out, which would
  // have stopped the sound.
  expect(await sound!.evaluate(audio => audio.isConnected)).toBe(true);
});

test('Home and End reach the ends, and a selection holds all messages between its own', async ({
  enter,
  company,
}) => {
  // Higher than the list expects of a message that it hasn't drawn.
  const texts = Array.from({ length: 45 }, (_, index) => `Crate ${index}\nbeans\ncups`);
  await company.write('jonas.keller', 611, ...texts);
  const page = await enter('elena.marti', LONG);
  // Sets the start of the selection. At y 30 it lies below the first line, so the word "Crate" of
  // this message is inside.
  await message(page, 'Crate 44')
    .getByText('Crate')
    .click({ position: { x: 2, y: 30 } });

  await page.keyboard.press('Home');
  await expect(page.getByRole('button', { name: 'Load older messages' })).toBeInViewport({ ratio: 1 });
  // The messages in the middle are not in the page now, so the browser's own selection would have
  // nothing to take their text from.
  await expect(message(page, 'Crate 20')).toHaveCount(0);
  // Extends the selection up to the very beginning of the first message, so its word counts too.
  await message(page, 'Crate 0')
    .getByText('Crate')
    .click({ position: { x: 1, y: 5 }, modifiers: ['Shift'] });
  // Crate 0 to Crate 44 are 45 messages with the word once in each. While nothing is selected the
  // result is undefined, and the poll goes on.
  await expect.poll(() => page.evaluate(() => String(getSelection()).match(/Crate/g)?.length)).toBe(45);

  await page.keyboard.press('End');
  // 0 is the lower end of this list.
  await expect(list(page)).toHaveJSProperty('scrollTop', 0);
});

test('a search hit opens in the middle of what was said around it', async ({ enter, company }) => {
  // 90 messages on either side keep the hit far from both ends of what was written here.
  const filler = (word: string) => Array.from({ length: 90 }, (_, index) => `${word} ${index}`);
  await company.write('jonas.keller', 611, ...filler('Before'), 'The samovar is mended', ...filler('After'));
  const page = await enter('elena.marti', '/search?searchString=samovar');
  await page.getByRole('main').getByRole('link', { name: 'Counter talk' }).click();

  await expect(message(page, 'The samovar is mended')).toBeInViewport();
  // Nothing can be written during a search, since the newest messages may not be loaded.
  await expect(field(page)).toBeDisabled();
  // There can be such a button at each end; the last one loads what was said later.
  const later = list(page).getByRole('button', { name: 'Load more' }).last();
  await later.scrollIntoViewIfNeeded();
  await expect(newest(page)).toBeInViewport();
  // Held by its id, as the newest message in the page changes with the next click.
  const last = page.locator(`#${await newest(page).getAttribute('id')}`);
  await later.click();
  // The new messages push the button down and away, while the message that was last before stays
  // where the reader sees it.
  await expect(later).not.toBeInViewport();
  await expect(last).toBeInViewport();

  // Ending the search leads to the real end of the chat, which was not loaded around the hit.
  await page.getByRole('button', { name: 'End search' }).click();
  await expect(message(page, 'After 89')).toBeInViewport();
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('a long press answers a message, and a long word widens nothing', async ({ page, company }) => {
    await signIn(page, company, 'jonas.keller', DIRECT);
    const bubble = message(page, 'Your order leaves').locator('.bubble');
    const { x, y } = (await bubble.boundingBox())!;
    // The finger goes down and isn't lifted, so the press lasts as long as it takes for the menu
    // to open.
    await bubble.dispatchEvent('pointerdown', {
      pointerType: 'touch',
      isPrimary: true,
      clientX: x + 20,
      clientY: y + 20,
    });
    await entry(page, 'Reply').tap();
    // 600 letters without a gap: the bubble has to break the word, or it would make the list wider
    // than its 390 px.
    await field(page).fill('o'.repeat(600));
    await page.getByRole('button', { name: 'Send' }).tap();

    await expect(newest(page).locator('blockquote')).toContainText('Your order leaves at six.');
    expect(await list(page).evaluate(({ scrollWidth }) => scrollWidth)).toBe(390);
    await expect(field(page)).toBeInViewport();
    await expectAccessible(page, 'main');
  });
});
