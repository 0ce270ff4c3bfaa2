/*
 * Runs the conversation page against a fake server and a fake socket, mostly through what a
 * learner sees and presses. Each test opens the page anew, then drives it by the learner's input,
 * by answers to requests and by frames on the socket. The checks cover starting, sending, recovery
 * after a lost line, recording, ending and leaving. Ids tie the parts together: content 5, channel
 * 70 for the first session and 71 for a foreign one.
 */
import { By } from '@angular/platform-browser';
import { MessageDTO } from '@app/api/model/message-dto';
import { AccountUser } from '@app/core/events/bus-event';
import { AccountActions } from '@app/core/store';
import { VoiceMessageRecorderComponent } from '@app/shared/chat/voice-recorder/voice-message-recorder.component';
import { FakeServer } from '@testing/fake-server';
import { playDetails } from '@testing/learning';
import { Page, openPage } from '@testing/page';
import { RoleplayChatbotComponent } from './pages/roleplay-chatbot.component';
import { RoleplayLeaveGuard } from './data/roleplay-leave.guard';

const START = 'POST /rest/apps/5/roleplay_chatbot/play';
const END = 'POST /rest/roleplay_chatbot/70/end_session';
const TERMINATE = 'POST /rest/apps/5/terminate';

/**
 * `more` is spread last, so it can replace a default, as with `channelId: 71` for a frame from
 * another conversation.
 */
const frame = (messageType: MessageDTO['messageType'], more: Partial<MessageDTO> = {}): MessageDTO => ({
  messageType,
  channelId: 70,
  channelType: 'ROLEPLAY_CHAT',
  user: { userId: 9, screenName: 'Bot' },
  ...more,
});
const bubbles = (page: Page) => page.texts('trelva-chat-message-text');
/**
 * Reads `aria-disabled` because a button with `disabledInteractive` stays focusable and has no
 * native `disabled` attribute. Without a button this is true as well, so it says something just
 * for a started session.
 */
const canEnd = (page: Page) =>
  page.host.querySelector('header > button')?.getAttribute('aria-disabled') !== 'true';

describe('a roleplay', () => {
  let server: FakeServer;
  // `quizId: 5` has to agree with the paths in START and TERMINATE. The catch-all route gives
  // `/home` a place to go to when a test leaves the page.
  const open = (parameters: object[] = []) =>
    openPage('/4/roleplay', {
      server,
      routes: [
        {
          path: ':moduleId/roleplay',
          component: RoleplayChatbotComponent,
          data: { parameters, details: playDetails({ quizId: 5 }) },
          canDeactivate: [RoleplayLeaveGuard],
        },
        { path: '**', children: [] },
      ],
    });

  beforeEach(() => {
    let channelId = 70;
    server = new FakeServer()
      .on(START, () => ({ lot: { rolePlayChatChannelId: channelId++ } }))
      .on(END, () => ({}))
      .on(TERMINATE, () => ({}));
  });

  it('starts with the chosen values, again after a failure, and is set up anew by a restart', async () => {
    const page = await open([
      { name: 'Mood', inputType: 'ENUMERATION', options: [{ name: 'calm' }, { name: 'angry' }] },
      { name: 'Topic', inputType: 'FREE_TEXT', options: [] },
    ]);
    expect(page.mayReload()).toBe(true);
    // Makes the first start fail, so that the request checked below comes from `try_again` and
    // shows that the chosen values outlive the failure.
    server.fail(START);
    await page.type('Topic', 'Tea');
    await page.press('submit');
    server.heal(START);
    await page.press('try_again');
    // `Mood` was never touched: the first option, `calm`, counts as chosen.
    expect(server.sent(START).at(-1)).toEqual({
      parameterValues: [
        { name: 'Mood', value: 'calm' },
        { name: 'Topic', value: 'Tea' },
      ],
    });
    // Matching an array also compares its length, so the failed start must not have sent a read
    // mark of its own.
    expect(page.socket.sent).toMatchObject([{ messageType: 'SYSTEM_READ', channelId: 70 }]);
    expect(page.mayReload()).toBe(false);

    await page.press(/^(reset|restart)/);
    await (await page.dialog()).press('restart');
    await vi.waitFor(() => expect(page.field('Topic')?.value).toBe(''));
  });

  it('shows each message of its own channel and account once', async () => {
    const page = await open();
    const stranger = { userId: 1, companyId: 'other' } as AccountUser;
    page.socket.receive(frame('CHAT', { messageId: 1, message: 'Hello' }));
    page.socket.receive(frame('CHAT', { messageId: 1, message: 'Hello' }));
    page.socket.receive(frame('CHAT', { messageId: 2, message: 'Elsewhere', channelId: 71 }));
    page.socket.receive(frame('CHAT', { messageId: 3, message: 'Not yours' }), stranger);
    await page.settle();
    // Of four frames one is left: the second repeats id 1, the third has channel 71, and the
    // fourth came for an account with the same user id in another company.
    expect(bubbles(page)).toEqual(['Hello']);
  });

  it('keeps a turn that could not be sent', async () => {
    const page = await open();
    page.socket.isOpen = false;
    await page.type('send_message_text', ' Sorry ');
    await page.press('send');
    await page.expectNotice('roleplay_turn_not_sent');

    page.socket.isOpen = true;
    // Pressed without typing again, so the text must have stayed in the field. It arrives trimmed,
    // ` Sorry ` as `Sorry`.
    await page.press('send');
    expect(page.socket.sent.at(-1)).toMatchObject({
      messageType: 'CHAT',
      channelId: 70,
      message: 'Sorry',
      automaticVoiceMode: false,
    });
    expect(page.field('send_message_text')?.value).toBe('');
  });

  it('gives a turn back that went into a dead line, and only that', async () => {
    const page = await open();
    const account = { userId: 1, companyId: 'acme' };
    page.store.dispatch(AccountActions.setUserSocketOnline(account));
    const user = { userId: 1, screenName: 'Ann' };
    const say = async (message: string) => {
      await page.type('send_message_text', message);
      await page.press('send');
    };
    // This turn comes back from the server with id 1 and is settled. The next two get no echo
    // before the line drops.
    await say('Yes');
    page.socket.receive(frame('CHAT', { messageId: 1, message: 'Yes', user }));
    await say('Arrived');
    await say('Yes');
    await page.type('send_message_text', 'And');
    // The history knows `Arrived` but has just one `Yes`, the one with id 1 that was already
    // shown. The second `Yes` must therefore be the lost turn, even though its text is the same.
    server.on('/70/history', () => [
      frame('CHAT', { messageId: 2, message: 'Arrived', user }),
      frame('CHAT', { messageId: 1, message: 'Yes', user }),
    ]);
    page.store.dispatch(AccountActions.setUserSocketOffline(account));
    await page.settle();
    page.store.dispatch(AccountActions.setUserSocketOnline(account));
    await page.expectNotice('roleplay_turn_returned');
    // The lost turn goes in front of the draft typed meanwhile, on a line of its own, so the draft
    // is kept.
    expect([bubbles(page), page.field('send_message_text')?.value]).toEqual([['Yes', 'Arrived'], 'Yes\nAnd']);
  });

  // The last number is how many read marks are expected. An empty history means the first mark was
  // lost and has to be sent again, making 2; a scenario message shows that it arrived, so it stays
  // at 1.
  it.each([
    ['never came', [], 2],
    ['was answered', [frame('ROLEPLAY_SCENARIO_MESSAGE', { messageId: 1, message: 'Hello' })], 1],
  ])('begins although the line was dead: the read mark %s', async (_, history, marks) => {
    const account = { userId: 1, companyId: 'acme' };
    const page = await open();
    server.on('/70/history', () => history);
    for (const change of ['setUserSocketOnline', 'setUserSocketOffline', 'setUserSocketOnline'] as const) {
      page.store.dispatch(AccountActions[change](account));
      await page.settle();
    }
    expect(page.socket.sent.map(({ messageType }) => messageType)).toEqual(
      Array.from({ length: marks }, () => 'SYSTEM_READ'),
    );
    expect(page.text('[role=log]')?.includes('Hello')).toBe(marks === 1);
  });

  it('begins also when its history can’t be read for a while after the line is back', async () => {
    // Fakes intervals and nothing else, so promises and timeouts go on as usual.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    onTestFinished(() => void vi.useRealTimers());
    const account = { userId: 1, companyId: 'acme' };
    const page = await open();
    server.fail('/70/history');
    for (const change of ['setUserSocketOnline', 'setUserSocketOffline', 'setUserSocketOnline'] as const) {
      page.store.dispatch(AccountActions[change](account));
      await page.settle();
    }
    // Six steps of 20 seconds let the history fail for two minutes.
    for (let seconds = 0; seconds < 120; seconds += 20) {
      await vi.advanceTimersByTimeAsync(20_000);
      await page.settle();
    }
    server.on('/70/history', () => []);
    await vi.advanceTimersByTimeAsync(20_000);
    await page.settle();
    // One mark from opening the page and one after the history could be read at last; the failed
    // attempts must add none.
    expect(page.socket.sent).toHaveLength(2);
  });

  it('keeps what is typed during a recording until its transcript is there', async () => {
    const page = await open();
    server
      .on('/media/upload', () => ({ mediaUUID: 'm' }))
      .on('/media/m/transcription', () => ({ transcriptionId: 1, transcription: 'Spoken' }));
    await page.type('send_message_text', 'Typed');
    const recorder = page.fixture.debugElement.query(By.directive(VoiceMessageRecorderComponent));
    const text = async (event: string, value: unknown) => {
      recorder.triggerEventHandler(event, value);
      await page.settle();
      return page.field('send_message_text')?.value;
    };
    await text('recordingVoiceMessage', 'START');
    expect(await text('recordingVoiceMessage', 'CANCEL')).toBe('Typed');
    await text('recordingVoiceMessage', 'START');
    // A finished recording replaces `Typed` by its transcript, whereas the cancelled one above
    // left it in place.
    expect(await text('voiceFileReady', new File([], 'voice.mp3'))).toBe('Spoken');
  });

  it('can be ended again only after an error of its own channel, also one that overtakes the answer', async () => {
    const page = await open();
    // Holds the answers back, so the test decides whether the error or the answer comes first.
    const ends = server.hold(END);
    await page.press('get_feedback');
    page.socket.receive(frame('ROLEPLAY_ERROR_MESSAGE', { message: 'Oops' }));
    ends[0]!.answer({});
    await page.settle();
    expect(canEnd(page)).toBe(true);

    await page.press('get_feedback');
    ends[1]!.answer({});
    // Comes from channel 71, so it must not free the button after the second ending.
    page.socket.receive(frame('ROLEPLAY_ERROR_MESSAGE', { channelId: 71 }));
    await page.settle();
    expect(canEnd(page)).toBe(false);
  });

  it('goes on when the question before leaving is dismissed, and can be left although the server fails', async () => {
    const page = await open();
    // Not awaited yet, because the navigation stays pending until the dialog is answered.
    const dismissed = page.router.navigateByUrl('/home');
    await (await page.dialog()).press('close');
    expect(await dismissed).toBe(false);
    expect(server.asked(END)).toEqual([]);

    server.fail(TERMINATE);
    const left = page.router.navigateByUrl('/home');
    await (await page.dialog()).press('exit_now');
    // Waits, since `exit_anyway` is offered after the request to terminate has failed.
    await vi.waitFor(async () => expect((await page.dialog()).button('exit_anyway')).toBeDefined());
    await (await page.dialog()).press('exit_anyway');
    expect(await left).toBe(true);
  });
});
