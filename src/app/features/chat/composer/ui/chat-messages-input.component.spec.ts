/*
 * Tests the composer through a whole conversation page: the harness types, presses and navigates,
 * and the checks read the frames sent, the requests made and what the page shows. Conversations
 * open at channel 7, and moves to channel 8 or `/home` show what stays with a channel. The upload
 * tests hold back the server's answer, act in the meantime and then let the upload succeed or
 * fail. The typing tests advance a faked clock by hand.
 */
import { BEN, openConversation, said } from '../../conversation/pages/conversation.harness';

const FIELD = 'send_message_text';
/**
 * The limits look at the size, so one number is enough to go over them.
 */
const file = (name: string, size = 1) => new File([new Uint8Array(size)], name);
/**
 * Tiny limits for tiny files: 11 bytes are too many for one file, and 30 and 1 together are too
 * many for all.
 */
const enterprise = { maxFileUploadSizeBytes: 10, totalCombinedAttachmentsSizeLimitBytes: 30 };

describe('the composer', () => {
  // Runs after a failed test too, so a faked clock doesn't reach the next one.
  afterEach(() => vi.useRealTimers());

  // Each row has its name, whether the screen is large, what is added to the key event, and the
  // texts expected to be sent.
  it.each([
    ['Enter', true, {}, ['Hello']],
    ['Shift and Enter', true, { shiftKey: true }, []],
    ['Enter that ends a composed word', true, { isComposing: true }, []],
    ['Enter on a phone', false, {}, []],
  ])('%s', async (_, isLarge, key, sent) => {
    const page = await openConversation([], { isLarge });
    // The blank and the line break show both rules: what is sent is trimmed to "Hello", and what
    // isn't sent stays as it was typed.
    await page.type(FIELD, ' Hello\n');

    page.field(FIELD)!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', ...key }));

    expect(page.frames('CHAT').map(frame => frame.message)).toEqual(sent);
    expect(page.written()).toBe(sent.length ? '' : ' Hello\n');
  });

  it('sends nothing for blanks and a file over its limit', async () => {
    const page = await openConversation([], { enterprise });
    await page.type(FIELD, '  ');
    // 11 bytes against a limit of 10: the file is attached and marked, and only submitting drops
    // it.
    await page.choose([file('large.pdf', 11)]);
    expect(page.text('trelva-attachment')).toContain('too_large_to_send');
    expect(page.button('send')?.hidden).toBe(false);

    await page.press('send');

    // The form is emptied although nothing went out, since `submit` resets it before it looks at
    // what is left.
    expect(page.button('send')?.hidden).toBe(true);
    expect([page.frames('CHAT'), page.server.asked('/upload'), page.chips(), page.written()]).toEqual([
      [],
      [],
      [],
      '',
    ]);
  });

  // In the last row 30 + 1 bytes exceed the total of 30, so the valid `b.pdf` is refused as well,
  // before the kinds are looked at. `B.PDF` shows that capitals in the ending don't matter.
  it.each([
    [[file('a.exe')], [], 'invalid_file_format'],
    [[file('a.exe'), file('B.PDF')], ['B.PDF'], 'multiple_invalid_file_format'],
    [[file('a.exe', 30), file('b.pdf')], [], 'error_files_submit_exceed_limit'],
  ])(
    'refuses files of other kinds, and all of a choice that is too large (%#)',
    async (files, chips, notice) => {
      const page = await openConversation([], { enterprise });

      await page.choose(files);

      await page.expectNotice(notice);
      expect(page.chips()).toEqual(chips);
    },
  );

  it('keeps the text for its channel, and carries neither files nor reply to another', async () => {
    const page = await openConversation([said(1)]);
    await (await page.pointAt(1)).press('reply');
    await page.choose([file('a.pdf')]);
    await page.type(FIELD, 'For Ben');

    await page.goTo('/messages/8');
    expect([page.written(), page.chips(), page.button('cancel_reply')]).toEqual(['', [], undefined]);
    await page.goTo('/messages/7');
    expect(page.written()).toBe('For Ben');
    // No next channel opens here, so `open` doesn't store the text as it did above; that is left
    // to the draft's `ngOnDestroy`.
    await page.goTo('/home');
    await page.goTo('/messages/7');
    expect(page.written()).toBe('For Ben');
  });

  describe('while a file is uploading', () => {
    // Leaves channel 7 with a text, a file and a reply under way and a second text in the field.
    // The upload is held before anything is sent, so that it is caught unanswered.
    async function startUpload() {
      const page = await openConversation([said(1)]);
      const uploads = page.server.hold('/7/media/upload');
      await (await page.pointAt(1)).press('reply');
      await page.choose([file('a.pdf')]);
      await page.type(FIELD, 'The plan');
      await page.press('send');
      await page.type(FIELD, 'And more');
      return { page, upload: uploads[0]! };
    }

    it('sends it where it began, and leaves the next draft alone', async () => {
      const { page, upload } = await startUpload();
      expect(page.text('.uploading')).toBe('sending');
      await page.goTo('/messages/8');
      // The upload goes on, but its mark belongs to channel 7.
      expect(page.text('.uploading')).toBeUndefined();

      upload.answer({ mediaUUID: 'a' });
      await page.settle();
      await page.goTo('/messages/7');

      expect(page.frames('CHAT')).toMatchObject([
        { channelId: 7, message: 'The plan', attachedMedia: [{ mediaUUID: 'a' }], repliedMessageId: 1 },
      ]);
      expect(page.written()).toBe('And more');
    });

    it('keeps no text that has gone out, although nobody sees the tab', async () => {
      const { page, upload } = await startUpload();
      const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
      // Undone even if a check fails, or the kept text would reach later tests.
      onTestFinished(() => (hidden.mockRestore(), sessionStorage.clear()));
      document.dispatchEvent(new Event('visibilitychange'));
      const kept = () => Object.values({ ...sessionStorage }).join();
      // The storage holds JSON, where a line break is written as a backslash and an n.
      expect(kept()).toContain('The plan\\nAnd more');

      upload.answer({ mediaUUID: 'a' });
      await page.settle();
      // The quotation marks show that this is now the whole text.
      expect(kept()).toContain('"And more"');
      expect(kept()).not.toContain('The plan\\nAnd more');
    });

    it('asks before a reload, on any page but the one that loads the client anew', async () => {
      const { page, upload } = await startUpload();
      expect(page.mayReload()).toBe(false);
      // The outbox is provided in root and outlives the chat, so the reload is held back here as
      // well.
      await page.goTo('/home');
      expect(page.mayReload()).toBe(false);
      await page.goTo('/auth/refresh');
      expect(page.mayReload()).toBe(true);
      await page.goTo('/home');
      upload.answer({ mediaUUID: 'a' });
      await page.settle();
      expect(page.mayReload()).toBe(true);
    });

    it.each(['/messages/7', '/messages/8', '/home'])(
      'gets all back after a failure, seen from %s',
      async address => {
        const { page, upload } = await startUpload();
        await page.goTo(address);

        upload.fail();
        await page.expectNotice('server_error');
        // Only the composer that is open in channel 7 takes the message back at once; from
        // elsewhere it waits in the outbox until the channel is opened.
        expect(page.chips()).toEqual(address === '/messages/7' ? ['a.pdf'] : []);
        await page.goTo('/messages/7');

        expect([page.written(), page.chips()]).toEqual(['The plan\nAnd more', ['a.pdf']]);
        expect(page.text('trelva-chat-messages-input blockquote')).toContain('text 1');
        expect(page.frames('CHAT')).toEqual([]);
      },
    );
  });

  it('tells of typing after a pause, and of its end after five seconds or on leaving', async () => {
    const page = await openConversation([]);
    // RxJS times with `setInterval` and reads `Date`, so faking these is enough, and `setTimeout`
    // stays real.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    // `splice(0)` empties the list, so each call returns only the marks since the one before.
    const marks = () => page.socket.sent.splice(0).map(frame => `${frame.messageType} ${frame.channelId}`);

    await page.type(FIELD, 'H');
    // 499 and 1 make up the 500 ms pause after which typing is announced.
    vi.advanceTimersByTime(499);
    expect(marks()).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(marks()).toEqual(['SYSTEM_TYPING 7']);
    vi.advanceTimersByTime(5000);
    expect(marks()).toEqual(['SYSTEM_STOP_TYPING 7']);

    await page.goTo('/messages/8');
    await page.type(FIELD, 'Ho');
    vi.advanceTimersByTime(500);
    await page.goTo('/home');
    // The first mark comes from the change of channel, which tells channel 7 to stop even though
    // it has been told before. The last comes from leaving, well before the five seconds are over.
    expect(marks()).toEqual(['SYSTEM_STOP_TYPING 7', 'SYSTEM_TYPING 8', 'SYSTEM_STOP_TYPING 8']);
  });

  it('names who is typing, once each, until they stop or fall silent', async () => {
    const page = await openConversation([], { texts: { users_typing: '{users} ({usersCount})' } });
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    const cleo = { userId: 3, screenName: 'Cleo' };
    // Ben comes twice but is named once and keeps his first place, because the names are in a map
    // by user id.
    [BEN, cleo, BEN].forEach(user =>
      page.socket.receive({ messageType: 'SYSTEM_TYPING', channelId: 7, user }),
    );
    await page.settle();
    expect(page.text('.typing')).toBe('Ben, Cleo (2)');

    page.socket.receive({ messageType: 'SYSTEM_STOP_TYPING', channelId: 7, user: BEN });
    await page.settle();
    expect(page.text('.typing')).toBe('Cleo (1)');

    // Twice the 5000 ms after which a connected client would have reported the stop itself.
    vi.advanceTimersByTime(10_000);
    await page.settle();
    expect(page.text('.typing')).toBe('');
  });
});
