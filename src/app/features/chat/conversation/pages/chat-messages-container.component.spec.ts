/*
 * Drives the whole conversation page through its harness: histories come from a fake server, later
 * events through a fake socket, and the tests look at texts, buttons and sent frames. The first
 * group covers showing, reading, sending and deleting in one channel, with Ann signed in. The
 * second holds back the answer for the next channel to see what happens in between. The third
 * opens the surroundings of a search hit. The expected texts are mostly translation keys, since
 * only a few tests supply translations.
 */
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { setChatResults } from '@app/core/store/global-search/global-search.actions';
import { ANN, BEN, openConversation, said, withHistory } from './conversation.harness';

/**
 * With this in a history the beginning counts as reached, so there is nothing older to offer.
 */
const CREATED = said(0, { messageType: 'SYSTEM_CREATE', message: '' });
/**
 * Both ends are included, so 76 to 125 makes 50 messages.
 */
const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => said(from + index));

describe('a conversation', () => {
  it('shows its days, events and messages, and nothing of other kinds', async () => {
    // Message 2 is of a kind without a row and has to vanish. Message 1500 falls on the next local
    // day, which brings a second day heading.
    const page = await openConversation([
      CREATED,
      said(1),
      said(2, { messageType: 'SYSTEM_UNREAD' }),
      said(3, { messageType: 'MESSAGE_DELETED', deleted: true, deletedBy: { id: 1, name: 'Ann' } }),
      said(1500, { messageType: 'ROLEPLAY_SESSION_END', duration: 59 }),
      said(1501, { messageType: 'SYSTEM_VIDEO_RECORDING_URL', message: 'https://example.org/film' }),
    ]);

    expect(page.texts('.tag, .bubble')).toEqual([
      'March 2, 2026',
      'Ben user_create_channel this_chat_is_private',
      'text 1',
      'you_deleted_this_message',
      'March 3, 2026',
      'roleplay_session_ended_at 11:00 | total_duration: less_than_a_minute',
      'chat_video_conference_record_ready watch_now',
    ]);
    expect(page.button('load_older_messages')).toBeUndefined();
  });

  // A channel with only oneself has nobody to wait for, so the same profile gives no notice there.
  it.each([
    ['CHAT_P2P', 'Ben has not joined'],
    ['CHAT_GROUP', 'group_not_join_trelva'],
    ['CHAT_SELF', undefined],
  ])('tells when nobody else of a %s has ever signed in', async (channelType, notice) => {
    const page = await openConversation([], {
      profile: { channel: { channelId: 7, channelType }, hasActiveMembers: false },
      texts: { user_not_join_trelva: '{{participant}} has not joined' },
    });

    expect(page.text('p.centred')).toBe(notice);
  });

  it('loads older messages until its creation, and again after a failure', async () => {
    const page = await openConversation([said(5)]);
    await page.press('load_older_messages');
    expect(page.text()).toContain('loading_failed');

    // The older page gets its answer only now; the first press had to fail.
    page.server.on('/7/history?page=1', () => [CREATED, said(4)]);
    await page.press('try_again');

    expect(page.bubbles()).toEqual(['text 4', 'text 5']);
    expect(page.button('load_older_messages')).toBeUndefined();
  });

  it('offers to try again when it cannot be opened', async () => {
    const page = await openConversation([]);
    page.server.fail('/9/details_with_history');
    await page.goTo('/messages/9');
    // Answered only after the page has failed to open, so the messages can come from nothing but
    // the second try.
    page.server.on('/9/details_with_history', () => withHistory([said(1, { channelId: 9 })], 9));

    await page.press('try_again');

    expect(page.bubbles()).toEqual(['text 1']);
  });

  // Ben's mark is missing at first, so Ann's message counts as sent only. His mark at 3 completes
  // the set, and the earlier of the marks 2 and 3 covers message 1 but not message 4.
  it('marks itself read for each new message, and ticks twice what all have read', async () => {
    const page = await openConversation([
      said(1, { user: ANN }),
      said(2, { user: ANN, messageType: 'SYSTEM_READ' }),
    ]);
    const ticks = () =>
      [...page.host.querySelectorAll('.own [role=img]')].map(tick => tick.getAttribute('aria-label'));
    expect(ticks()).toEqual(['message_sent']);

    page.socket.receive(said(3, { messageType: 'SYSTEM_READ' }));
    await page.settle();
    // The one frame stems from opening the channel; a read mark that arrives must not be answered
    // with another, or two clients would keep answering each other.
    expect(page.frames('SYSTEM_READ')).toHaveLength(1);
    page.socket.receive(said(4, { user: ANN }));
    await page.settle();

    expect(ticks()).toEqual(['message_read_by_all', 'message_sent']);
    expect(page.frames('SYSTEM_READ').map(frame => frame.channelId)).toEqual([7, 7]);
  });

  // Ben leaves without having read, so Ann's own mark at 2 is the only one still needed, and it
  // covers message 1.
  it('ticks twice when the only one who had not read leaves', async () => {
    const page = await openConversation([
      said(1, { user: ANN }),
      said(2, { user: ANN, messageType: 'SYSTEM_READ' }),
    ]);

    page.socket.receive(said(3, { messageType: 'SYSTEM_LEAVE' }));
    await page.settle();

    expect(page.host.querySelector('.own [role=img]')?.getAttribute('aria-label')).toBe(
      'message_read_by_all',
    );
  });

  it('keeps the row of an own message when the server confirms it', async () => {
    const page = await openConversation([]);
    await page.type('send_message_text', 'Hello');
    await page.press('send');
    // The element is kept to compare it later: it stays connected only if the echo reuses the row,
    // which the shared `clientUuid` makes possible.
    const row = page.host.querySelector('trelva-chat-message')!;

    page.socket.receive(said(1, { user: ANN, clientUuid: page.frames('CHAT')[0]!.clientUuid }));
    await page.settle();

    expect([page.bubbles(), row.isConnected, row.id]).toEqual([['text 1'], true, 'message-1']);
    expect(row.querySelector('trelva-chat-message-status-indicator')).toBeNull();
  });

  it('quotes in an answer what it answers before the server confirms it', async () => {
    const page = await openConversation([said(1)]);
    await (await page.pointAt(1)).press('reply');
    await page.type('send_message_text', 'Hello');
    await page.press('send');
    expect(page.texts('.own blockquote > :last-child')).toEqual(['text 1']);
    // The quote is for the sender's own screen and is not part of what goes to the server.
    expect(page.frames('CHAT')).toEqual([expect.not.objectContaining({ repliedMessage: expect.anything() })]);

    // The deletion arrives while the answer is still pending, so the quote has to change in
    // unconfirmed messages too.
    page.socket.receive(
      said(1, { messageType: 'MESSAGE_DELETED', deleted: true, deletedBy: { id: 1, name: 'Ann' } }),
    );
    await page.settle();
    expect(page.texts('.own blockquote > :last-child')).toEqual(['you_deleted_this_message']);
  });

  it.each(['pointermove', 'pointerdown', 'focusin'])(
    'offers the buttons of a message at its first %s',
    async type => {
      const page = await openConversation([said(1)]);

      // Sent to the row directly, because an event made this way does not bubble up from a child.
      page.host.querySelector('#message-1')!.dispatchEvent(new Event(type));
      await page.settle();

      expect(page.button('reply')).toBeDefined();
    },
  );

  it('marks an own message as on its way once the server takes longer than usual', async () => {
    // Only intervals are faked; promises and timeouts still run, so the page can settle as usual.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    // Registered before the page opens, so that real timers return even when the test fails
    // halfway.
    onTestFinished(() => void vi.useRealTimers());
    const page = await openConversation([]);
    await page.type('send_message_text', 'Hello');
    await page.press('send');
    expect(page.texts('.own [role=status]')).toEqual([]);

    vi.advanceTimersByTime(200);
    await page.settle();

    expect(page.texts('.own [role=status]')).toEqual(['sending']);
  });

  it('deletes only after the question, and tells of a failure', async () => {
    const page = await openConversation([said(1, { user: ANN })]);
    page.server.fail('POST /rest/chat/channel/7/message/1/delete');
    // The first round cancels and the second confirms, so a single request at the end proves that
    // cancelling sends none.
    for (const answer of ['cancel', 'delete']) {
      await (await page.pointAt(1)).press('more_actions');
      await page.press('delete');
      await (await page.dialog()).press(answer);
      // The dialog has to be gone before the next round, which would otherwise find the old one.
      await vi.waitFor(() => expect(page.hasDialog()).toBe(false));
    }

    await page.expectNotice('server_error');
    expect(page.server.asked('POST /rest/chat/channel/7/message/1/delete')).toHaveLength(1);
    // The text stays, because only the server's word of the deletion changes a message.
    expect(page.bubbles()).toEqual(['text 1']);
  });

  // In the second case the deleted message itself is not in the list, so the quote has to be found
  // by the id it carries. The answer to message 2 checks that other quotes are left alone.
  it.each([
    ['is loaded', [said(1)]],
    ['lies in an older page', []],
  ])('takes a deleted text out of the answers that quote it, when it %s', async (_, original) => {
    const answers = [said(3, { repliedMessage: said(1) }), said(4, { repliedMessage: said(2) })];
    const page = await openConversation([...original, ...answers]);

    page.socket.receive(
      said(1, { messageType: 'MESSAGE_DELETED', deleted: true, deletedBy: { id: 2, name: 'Ben' } }),
    );
    await page.settle();

    expect(page.texts('blockquote > :last-child')).toEqual(['username_deleted_this_message', 'text 2']);
  });

  // Here the quote stands above the text field and belongs to no message yet.
  it('takes the text out of the answer that is being written too', async () => {
    const page = await openConversation([said(1)]);
    await (await page.pointAt(1)).press('reply');
    expect(page.texts('blockquote > :last-child')).toEqual(['text 1']);

    page.socket.receive(
      said(1, { messageType: 'MESSAGE_DELETED', deleted: true, deletedBy: { id: 1, name: 'Ann' } }),
    );
    await page.settle();

    expect(page.texts('blockquote > :last-child')).toEqual(['you_deleted_this_message']);
  });

  // Without words there is nothing to copy, and a pending message can be neither answered nor
  // deleted for everyone.
  it.each<[string, Partial<ChannelMessageDTO> | 'pending', string[]]>([
    ["somebody else's", {}, ['copy', 'reply']],
    ['an own', { user: ANN }, ['copy', 'reply', 'delete']],
    ['a wordless', { user: ANN, message: '' }, ['reply', 'delete']],
    ['a pending', 'pending', ['copy']],
  ])('offers on a phone what suits %s message', async (_, special, entries) => {
    // A pending message cannot come from the history, so that case starts empty and sends one that
    // is never confirmed.
    const page = await openConversation(special === 'pending' ? [] : [said(1, special)], { isLarge: false });
    if (special === 'pending') {
      await page.type('send_message_text', 'Hello');
      await page.press('send');
    }

    page.host.querySelector('.bubble')!.dispatchEvent(new MouseEvent('contextmenu'));

    await vi.waitFor(() =>
      expect(
        [...document.querySelectorAll('[role=menuitem]')].map(entry => entry.textContent.trim()),
      ).toEqual(entries),
    );
    // The menu lies in an overlay outside the page, and the entries are sought in the whole
    // document, so it is closed before the next case.
    document.querySelector<HTMLElement>('.cdk-overlay-backdrop')!.click();
  });

  it.each([
    ['ROLE_USER', '/profile/2'],
    ['ROLE_GUEST_USER', null],
  ] as const)('leads from a name to its profile, but not for guests (%s)', async (role, address) => {
    const page = await openConversation([said(1, { user: BEN })], { user: { role } });

    // For a guest the name is still found but has no `href`, which gives null; a missing name
    // would give undefined and fail.
    expect(page.button('Ben')?.getAttribute('href')).toBe(address);
  });
});

describe('on the way to another conversation', () => {
  // The tests decide themselves how long the answer takes, as the wait before the old page is
  // given up moves only with the faked intervals.
  beforeEach(() => vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] }));
  afterEach(() => vi.useRealTimers());

  // Leaves channel 7 with the pointer on message 1, so its buttons are out, and keeps the request
  // for channel 8 open for the test to answer.
  async function leaveForSlowChannel() {
    const page = await openConversation([CREATED, said(1)]);
    await page.pointAt(1);
    const requests = page.server.hold('/8/details_with_history');
    await page.goTo('/messages/8');
    return Object.assign(page, { request: requests[0]! });
  }

  it('shows no empty page before a quick answer', async () => {
    const page = await leaveForSlowChannel();
    // The old messages stay until the answer comes, so that a quick change does not flash an empty
    // page.
    expect(page.bubbles()).toEqual(['text 1']);

    page.request.answer(withHistory([said(2, { channelId: 8 })], 8));
    await page.settle();

    expect(page.bubbles()).toEqual(['text 2']);
  });

  it('gives up the one before when the answer takes longer', async () => {
    const page = await leaveForSlowChannel();

    // Once this much time has passed, the old messages go even though the request is still open.
    vi.advanceTimersByTime(100);
    await page.settle();

    expect(page.bubbles()).toEqual([]);
  });

  it('shows a history that is at hand without waiting', async () => {
    const page = await openConversation([CREATED, said(1)]);
    await page.goTo('/messages/8');
    // The second request for channel 7 stays unanswered, so the text shown can only be the one
    // loaded before.
    page.server.hold('/7/details_with_history');

    await page.goTo('/messages/7');

    expect(page.bubbles()).toEqual(['text 1']);
  });

  it('takes what is typed meanwhile for the next', async () => {
    const page = await openConversation([CREATED, said(1)]);
    const field = page.host.querySelector('textarea')!;
    // Focus is taken away first, so that finding it in the field afterwards proves that the change
    // of channel put it there.
    field.blur();
    page.server.hold('/8/details_with_history');

    await page.goTo('/messages/8');
    expect(document.activeElement).toBe(field);
    await page.type('send_message_text', 'Hello');
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    await page.settle();

    // Channel 7 is still on the screen while the text already goes to channel 8.
    expect(page.bubbles()).toEqual(['text 1']);
    expect(page.frames('CHAT')).toMatchObject([{ channelId: 8, message: 'Hello' }]);
  });

  it('makes a poll that is begun meanwhile in the next', async () => {
    const page = await openConversation([CREATED, said(1)], {
      texts: { item_4opt_mc_answer: 'Answer {{index}}' },
    });
    page.server.hold('/8/details_with_history');
    page.server.on('/create/8/channel', () => ({ appId: 5 }));
    // The menu is opened in channel 7 and used after the change; the poll must belong to the
    // channel that is current when it is made.
    await page.press('attach');

    await page.goTo('/messages/8');
    await page.press('chat_create_quiz');
    const dialog = await page.dialog();
    await dialog.type('action_question_placeholder', 'Lunch?');
    await dialog.type('Answer 1', 'Soup');
    await dialog.press('create');

    expect(page.frames('CHAT')).toMatchObject([{ channelId: 8 }]);
  });

  it('quotes no message of the one before', async () => {
    const page = await leaveForSlowChannel();

    // Pressed on a message of channel 7 that is still shown; an answer in channel 8 must not quote
    // it.
    await page.press('reply');
    page.request.answer(withHistory([], 8));
    await page.settle();

    expect(page.button('cancel_reply')).toBeUndefined();
  });
});

describe('a conversation around a search hit', () => {
  // Opens channel 7 live with message 900, then activates one of the hits, which are listed newest
  // first. Both surroundings are prepared before the dispatch, since that is what starts the
  // request.
  async function openHit(chatActiveMessageId: number, hits = [said(200), said(100)]) {
    const page = await openConversation([said(900)]);
    page.server
      .on('/history/100?direction=both', () => range(76, 125))
      .on('/history/200?direction=both', () => [said(200), said(201, { messageType: 'SYSTEM_READ' })]);
    // Replaced by a mock, so that bringing the hit into view does no real scrolling.
    Element.prototype.scrollIntoView = vi.fn();
    page.store.dispatch(setChatResults({ messages: hits, chatActiveMessageId, chatQuery: 'text' }));
    await page.settle();
    return page;
  }

  it('grows to both sides, in order and without a message twice', async () => {
    // Both pages repeat the message they were asked from, 76 and 125, which must not appear twice.
    // The older one comes newest first and ends with the creation; the newer one is short, so both
    // buttons vanish.
    const page = await openHit(100);
    page.server
      .on('/history/76?direction=previous', () => [said(76), said(75), said(74), CREATED])
      .on('/history/125?direction=after', () => range(125, 127));

    await page.press('load_more');
    await page.press('load_more');

    expect(page.bubbles()).toEqual(range(74, 127).map(({ message }) => message));
    expect(page.button('load_more')).toBeUndefined();
  });

  // One press has to be enough: 50 marks from 75 down to 26 add nothing, so the next page is asked
  // from 26 without another press.
  it('grows past a page that holds only read marks', async () => {
    const page = await openHit(100);
    const marks = range(26, 75)
      .reverse()
      .map(mark => ({ ...mark, messageType: 'SYSTEM_READ' }));
    page.server
      .on('/history/76?direction=previous', () => marks)
      .on('/history/26?direction=previous', () => [said(25), CREATED]);

    await page.press('load_more');

    expect(page.bubbles().slice(0, 2)).toEqual(['text 25', 'text 76']);
  });

  it('steps through the hits, shows nothing new meanwhile, and returns to the live conversation', async () => {
    const page = await openHit(200);
    // Arrives during the search, so it is missing beside the hit but has to be there once the
    // search ends.
    page.socket.receive(said(901));
    await page.settle();
    expect([page.text('.counter'), page.bubbles()]).toEqual(['1 / 2', ['text 200']]);
    expect(page.field('send_message_text')?.disabled).toBe(true);

    // "Previous" goes back in time and so on to the second hit, 100. As the last one, it disables
    // the button.
    await page.press('previous');
    expect([page.text('.counter'), page.text('.found .bubble')]).toEqual(['2 / 2', 'text 100']);
    expect(page.button('previous')?.getAttribute('aria-disabled')).toBe('true');

    await page.press('end_search');
    expect(page.bubbles()).toEqual(['text 900', 'text 901']);
    expect(page.field('send_message_text')?.disabled).toBe(false);
  });

  it('has no next hit while the active one lies in another channel', async () => {
    // The active hit belongs to channel 8, so only one hit is counted here and none of them is the
    // current one.
    const page = await openHit(200, [said(200, { channelId: 8 }), said(100)]);

    expect(page.text('.counter')).toBe('0 / 1');
    expect(page.button('next')?.getAttribute('aria-disabled')).toBe('true');
  });
});
