/*
 * Plays a roleplay with the chatbot in a browser, once from consent to evaluation for each entry
 * in `SCREENS`, and then in three situations where a lost connection or an open microphone could
 * leave the page in a wrong state. The tests use the same person and content; the full run starts
 * at the intro, the others directly at the play page. Those others wait for the bot's first
 * message before they disturb the socket or end the session, as the conversation must be running
 * by then. The state of the server is switched through `company`.
 */
import type { Route } from '@playwright/test';
import { SCREENS, expect, expectAccessible, signIn, test } from './support';

const CONTENT = '/learn/904/content/1109';

for (const [screen, options] of SCREENS) {
  test.describe(screen, () => {
    // Granted in advance, so the recording isn't held up by the browser's permission prompt.
    test.use({ ...options, permissions: ['microphone'] });

    test('a roleplay leads from consent over a typed and a spoken turn to its evaluation and review', async ({
      page,
      company,
    }) => {
      // `exact` keeps a name from matching longer ones that contain it. It has no effect on a
      // regular expression.
      const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
      const talk = page.getByRole('log');
      const field = page.getByRole('textbox', { name: 'Write a message' });
      await signIn(page, company, 'jonas.keller', `${CONTENT}/intro`);
      await expect(button('I agree')).toBeVisible();
      await expectAccessible(page);
      await button('I agree').click();
      await page.getByRole('combobox', { name: 'Drink' }).click();
      await page.getByRole('option', { name: 'green tea' }).click();
      await button('Submit').click();
      // The opening message takes up the drink that was chosen in the form, so this also proves
      // that the choice reached the bot.
      await expect(talk).toContainText('her green tea is cold');

      await field.fill('I am so sorry.');
      await button('Send').click();
      await expect(talk).toContainText('that doesn’t help me right now');
      await button('Play as audio').click();
      await expect(talk.locator('trelva-audio-player')).toHaveCount(1);

      await button('Record a voice message').click();
      // Waits for at least one second on the timer, so that something has been recorded before the
      // recorder is stopped.
      await expect(page.locator('trelva-voice-message-recorder')).toContainText(/0:0[1-9]/);
      await page.locator('trelva-voice-message-recorder button').last().click();
      // The spoken words land in the field as text and aren't sent yet, which leaves room to
      // correct them.
      await expect(field).toHaveValue('Good morning, what can I get you today?');
      await expectAccessible(page);
      await field.fill('What can I get you instead?');
      await button('Thumbs down').last().click();
      // Feedback on the transcript carries the corrected wording, so the field has to be changed
      // before the thumb is pressed.
      await expect(page.getByRole('dialog')).toContainText(/Edited text\s*What can I get you instead/);
      await button('Submit').click();
      await expect(page.getByRole('dialog')).toBeHidden();
      await button('Send').click();
      await expect(talk).toContainText('that is kind of you');
      // The second player appears without another press on "Play as audio", unlike the first one.
      await expect(talk.locator('trelva-audio-player')).toHaveCount(2);

      // The first request for feedback has to fail visibly and still leave the button usable for
      // the second.
      await company.control('chatbot', { isBroken: true });
      await button('Get feedback').click();
      await expect(talk).toContainText('Something went wrong');
      await company.control('chatbot', { isBroken: false });
      await button('Get feedback').click();
      // The two turns are the typed and the spoken one; the failed request for feedback doesn't
      // count as a turn. The `s` flag lets the dot run across line breaks.
      await expect(talk).toContainText(/Turns you took: 2.*Total duration/s);
      await expect(field).toBeDisabled();

      await button('Thumbs up').last().click();
      // The thumb alone isn't enough to submit the feedback.
      await expect(button('Submit')).toBeDisabled();
      await page.getByRole('checkbox', { name: /Instructional/ }).check();
      await page.getByRole('textbox', { name: 'Feedback' }).fill('Thanks');
      const feedback = page.waitForRequest(
        request => request.method() === 'POST' && request.url().includes('chatbot/feedback'),
      );
      await button('Submit').click();
      // The ticked reason and the free text travel as one message, with a blank line between them.
      // `toMatchObject` leaves further fields of the request unchecked.
      expect((await feedback).postDataJSON()).toMatchObject({
        sentiment: 'POSITIVE',
        feedbackMessage:
          'Instructional: This message helped you understand something better or more deeply\n\nThanks',
      });
      await expect(page.getByRole('dialog')).toBeHidden();

      await page.locator('trelva-actions-header button').last().click();
      await button('Exit').click();
      await page.getByRole('link', { name: /Your evaluation/ }).click();
      // Lists the person's own turns in order. The second one is the corrected text, not what the
      // recorder had understood.
      await expect(page.locator('trelva-roleplay-chat-message.own')).toHaveText([
        /so sorry/,
        /get you instead/,
      ]);
      await expectAccessible(page);
    });
  });
}

test.describe('on the play page', () => {
  test.use({ permissions: ['microphone'] });

  test('what the chatbot said while the socket was down is caught up on', async ({
    page,
    company,
    allowError,
  }) => {
    allowError(/WebSocket/);
    const talk = page.getByRole('log');
    await signIn(page, company, 'jonas.keller', `${CONTENT}/play`);
    await expect(talk).toContainText('is cold');
    await company.socket('refuse');
    // Set up before the click, as the request leaves at once. It later yields both the number of
    // the channel and the token.
    const end = page.waitForRequest(
      request => request.method() === 'POST' && /end_session/.test(request.url()),
    );
    await page.getByRole('button', { name: 'Get feedback' }).click();
    // Keeps the host and the number and replaces the rest: ".../roleplay_chatbot/77/end_session"
    // becomes ".../chat/channel/77/history".
    const history = (await end).url().replace(/roleplay_chatbot\/(\d+).*/, 'chat/channel/$1/history');
    const headers = { authorization: (await (await end).headerValue('authorization'))! };
    // Asks the server from within the page but past the app, so the page's own state stays
    // untouched. The function runs in the browser and can't see variables of the test, hence the
    // arguments.
    const stored = () =>
      page.evaluate(([url, init]) => fetch(url, init).then(answer => answer.text()), [
        history,
        { headers },
      ] as const);
    // First the end must be stored on the server; only then does its absence from the page prove
    // that the message was missed.
    await expect.poll(stored).toContain('ROLEPLAY_SESSION_END');
    await expect(talk).not.toContainText('Your evaluation');
    await company.heal();
    await expect(talk).toContainText(/Your evaluation.*Total duration/s);
    await expect(page.locator('#module-outline [aria-current]')).toContainText('Completed');
    // Catching up must add what is missing without repeating messages that are already there.
    await expect(talk.getByText('is cold')).toHaveCount(1);
    await expect(page.getByRole('textbox')).toBeDisabled();
  });

  test('a turn that went into a dead line is back in the field once the line is', async ({
    page,
    company,
    allowError,
  }) => {
    allowError(/relogin/);
    // Must come before the page is loaded, so that the timers of the app run on the controlled
    // clock from the start.
    await page.clock.install();
    await signIn(page, company, 'jonas.keller', `${CONTENT}/play`);
    await expect(page.getByRole('log')).toContainText('is cold');
    const field = page.getByRole('textbox');
    await company.socket('silence');
    await field.fill('I am so sorry.');
    await page.getByRole('button', { name: 'Send', exact: true }).click();
    // The text leaves the field on sending, so finding it there later means that it was put back.
    await expect(field).toHaveValue('');
    // Lets forty seconds of timers fire without really waiting, enough for the page to give the
    // turn up.
    await page.clock.runFor(40_000);
    await expect(field).toHaveValue('I am so sorry.');
    await company.heal();
    await page.getByRole('button', { name: 'Send', exact: true }).click();
    await expect(page.getByRole('log')).toContainText('that doesn’t help me right now');
    // The turn was sent twice, once into the silent line, but may appear only once.
    await expect(page.getByRole('log').getByText('I am so sorry.')).toHaveCount(1);
  });

  test('the end of the session turns the microphone off', async ({ page, company }) => {
    await signIn(page, company, 'jonas.keller', `${CONTENT}/play`);
    await expect(page.getByRole('log')).toContainText('is cold');
    // Wraps `getUserMedia` so that each track it hands out is also kept in an array. The handle
    // refers to that array in the browser, so tracks opened later are seen too.
    const microphone = await page.evaluateHandle(() => {
      const tracks: MediaStreamTrack[] = [];
      // The browser's method needs `mediaDevices` as its `this`, which a plain reference would
      // lose.
      const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
      navigator.mediaDevices.getUserMedia = async wanted => {
        const stream = await open(wanted);
        tracks.push(...stream.getTracks());
        return stream;
      };
      return tracks;
    });
    const states = () => microphone.evaluate(tracks => tracks.map(({ readyState }) => readyState));
    const ends: Route[] = [];
    // The request is held back, as the handler only stores the route. This opens a gap in which
    // the session is ending and a recording can still begin.
    await page.route('**/end_session*', route => ends.push(route));
    await page.getByRole('button', { name: 'Get feedback' }).click();
    await page.getByRole('button', { name: 'Record a voice message' }).click();
    await expect.poll(states).toContain('live');
    await ends[0]!.continue();
    await expect(page.getByRole('log')).toContainText('Total duration');
    // A stopped track reports "ended", so no track may be "live" any more once the session is
    // over.
    await expect.poll(states).not.toContain('live');
  });
});
