/*
 * Opens the welcome message page through its real routes, so resolver, container, dialogs and
 * schedule are tested together against a fake server. The first group covers the texts: merging,
 * resetting and incomplete languages. The second covers the schedule, above all what stays
 * unchanged when a question is dismissed, a request fails or a time runs out.
 */
import { MatSelectHarness } from '@angular/material/select/testing';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { welcomeMessageRoutes } from './welcome-message.routes';

/**
 * Plain quotes keep ${user} as literal text; nothing is inserted here.
 */
const template = (subject: string) => ({ subject, salutation: 'Hello ${user}', content: 'Come in' });
const SUBJECT = /^welcome_email_subject/;
/**
 * Far enough ahead not to run out, and its year is easy to find in the link's text.
 */
const FUTURE = '2999-03-01T10:00:00';

/**
 * The schedule decides about the pending users too: with one, Mia is waiting; without one, nobody
 * is. The POST handler answers the reset with 'Standard' for German, which differs from the loaded
 * 'Willkommen'.
 */
async function open(welcomeMailSchedule?: string) {
  const page = await openPage('/welcome', {
    routes: [{ path: 'welcome', children: welcomeMessageRoutes }],
    server: new FakeServer()
      .on('POST /welcome', () => ({ templates: { EN: template('Default'), DE: template('Standard') } }))
      .on('GET /templates/welcome', () => ({
        templates: { EN: template('Welcome'), DE: template('Willkommen') },
      }))
      .on('/profile/view/public', () => ({ enterpriseId: 1, welcomeMailSchedule }))
      .on('/welcome/pending', () => (welcomeMailSchedule ? [{ id: 4, name: 'Mia' }] : [])),
  });
  const choose = async (text: string) =>
    (await page.loader.getHarness(MatSelectHarness)).clickOptions({ text });
  return { ...page, choose };
}

describe('the welcome e-mail', () => {
  it('is sent with the changes of every language and of colleagues, and reset for one', async () => {
    const page = await open();
    await page.type(SUBJECT, 'Hi');
    await page.choose('Deutsch');
    await page.press('reset');
    await (await page.dialog()).press('reset');
    await page.expectNotice('welcome_email_template_reset');
    expect(page.server.asked('/reset?language=DE')).toHaveLength(1);
    const [EN, DE, IT] = ['Welcome', 'Standard', 'Benvenuti'].map(template);
    // Replaces the handler after the page has loaded, as if a colleague had changed the English
    // content and added Italian. The page sees this when it reads again while saving.
    page.server.on('GET /templates/welcome', () => ({
      templates: { EN: { ...EN, content: 'Sit down' }, DE, IT },
    }));
    await page.press('Update');
    await page.expectNotice('welcome_message_updated_successfully');
    // The subject comes from the user, the content from the colleague, and Italian is included
    // although nobody wrote it on this page.
    expect(page.server.sent('POST /welcome').at(-1)).toEqual({
      templates: { EN: { ...EN, subject: 'Hi', content: 'Sit down' }, DE, IT },
    });
    await page.choose('Italiano');
    expect(page.field(SUBJECT)?.value).toBe('Benvenuti');
  });

  it('may be missing in a language, but not be half written', async () => {
    const page = await open();
    await page.choose('Italiano');
    // One text makes Italian count, and its empty salutation and content then make the form
    // invalid.
    await page.type(SUBJECT, 'Ciao');
    await page.choose('English');
    expect([page.text('[role=status]'), page.button('Update')?.matches(':disabled')]).toEqual([
      'welcome_email_incomplete_in',
      true,
    ]);
    await page.choose('Italiano');
    // With its last text gone, Italian leaves the form again and no longer blocks the button.
    await page.type(SUBJECT, '');
    expect(page.button('Update')).toHaveProperty('disabled', false);
  });
});

describe('the schedule of welcome messages', () => {
  // Each row holds the button pressed, the values sent with the request and the link's text
  // afterwards. Closing the question sends nothing and keeps 2999.
  it.each([
    ['welcome_email_unschedule_send_now', ['true'], /immediately/],
    ['welcome_email_unschedule_do_not_send', ['false'], /immediately/],
    ['close', [], /2999/],
  ])('after "%s" in the question about those that wait', async (answer, sent, shown) => {
    const page = await open(FUTURE);
    await page.press(/2999/);
    const choice = await page.dialog();
    await choice.press(/^welcome_email_schedule_immediately/);
    await choice.press('proceed');
    await (await page.dialog()).press(answer);
    await page.settle();
    expect(page.server.asked('/unschedule').map(address => address.split('=')[1])).toEqual(sent);
    expect(page.text('.link')).toMatch(shown);
  });

  it('stays as it was when the server refuses the new time', async () => {
    const page = await open(FUTURE);
    page.server.fail('POST /schedule/welcome');
    await page.press(/2999/);
    const choice = await page.dialog();
    await choice.type('select_a_date', '3/1/2998');
    await choice.press('proceed');
    await (await page.dialog()).press('confirm');
    await page.expectNotice('server_error');
    // The request did go out, but the link changes after a success, so it still shows the old
    // year.
    expect(page.server.asked('sendTimestamp=2998')).toHaveLength(1);
    expect(page.text('.link')).toContain('2999');
  });

  it('stays as it was when the new time passes before the question is answered', async () => {
    const page = await open();
    await page.press(/immediately/);
    const choice = await page.dialog();
    await choice.press(/^on_specific_date/);
    await choice.press('proceed');
    // Moves the date one day ahead (86,400,000 ms), well past the proposed hour. Just Date is
    // faked, so real timers keep the dialogs working.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 86_400_000 });
    onTestFinished(() => void vi.useRealTimers());
    await (await page.dialog()).press('confirm');
    await page.expectNotice('schedule_in_the_past');
    expect(page.server.asked('sendTimestamp=')).toEqual([]);
  });

  it('begins with a time that is still ahead when the last question is answered', async () => {
    const page = await open();
    await page.press(/immediately/);
    const choice = await page.dialog();
    await choice.press(/^on_specific_date/);
    await choice.press('proceed');
    // Leaves five minutes for answering the question; the proposal of one hour lies clearly beyond
    // that.
    const soon = Date.now() + 5 * 60_000;
    await (await page.dialog()).press('confirm');
    const [request = ''] = page.server.asked('sendTimestamp=');
    // The recorded request ends with its address after a space. It is relative, so URL needs some
    // base to parse it.
    const time = new URL(request.split(' ').at(-1)!, 'http://x').searchParams.get('sendTimestamp')!;
    expect(Date.parse(time)).toBeGreaterThan(soon);
  });

  it('can not be left in the past', async () => {
    const page = await open('2020-03-01T10:00:00');
    await page.press(/2020/);
    const choice = await page.dialog();
    // Nothing has been touched yet: the dialog marks its form as dirty at the start, so the error
    // shows at once.
    expect(choice.text()).toContain('schedule_in_the_past');
    expect(choice.button('proceed')).toHaveProperty('disabled', true);
  });

  it('lists who waits, and tells when their export fails', async () => {
    const page = await open(FUTURE);
    await page.press('preview_users');
    const pending = await page.dialog();
    // The link needs the id 4 from the server, which the dialog passes on as userId.
    expect(pending.button('Mia')?.getAttribute('href')).toBe('/profile/4');
    // The fake server has no handler for the export, so the request fails and the notice appears.
    await pending.press('export');
    await page.expectNotice('record_or_link_gone');
    expect(page.server.asked('/export/pendingWelcomeMails')).toHaveLength(1);
  });
});
