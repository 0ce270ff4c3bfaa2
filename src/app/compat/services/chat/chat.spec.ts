/*
 * Checks the chat, channel and app services from the outside: a test client stands in for server
 * and socket, and the tests read what the services hold or what the event bus announces. A new
 * client and newly injected services are set up before each test, so nothing carries over.
 * Messages are handled asynchronously, so tests push them with `receive`, which waits for their
 * announcement, or wait for another visible effect before they compare.
 */
import { TestBed } from '@angular/core/testing';
import { MessageDTO, MessageType } from '@app/api/model/message-dto';
import { BusEventType } from '@app/core/events/bus-event';
import { EventBusService } from '@app/core/events/event-bus.service';
import { UserService } from '@app/core/session/user/user.service';
import { TestClient, setUpClient } from '@testing/client';
import { AppsService } from './apps.service';
import { ChannelService } from './channel.service';
import { ChatService } from './chat.service';

/**
 * Ann is the user of the session: a sent message goes out under her id and name, and what she does
 * herself counts as neither new nor typing.
 */
const ANN = { userId: 1, screenName: 'Ann', companyId: 'acme' };
const BEN = { userId: 2, screenName: 'Ben' };
const CLEO = { userId: 3, screenName: 'Cleo' };
const BAKERY = { channelId: 7, channelName: 'Bakery', channelType: 'CHAT_GROUP' } as const;

/** Its id is also the second in which it was sent. */
const message = (messageId: number, messageType: MessageType = 'CHAT', user = BEN) => ({
  channelId: 7,
  messageId,
  messageType,
  user,
  timestamp: new Date(messageId * 1000).toISOString().replace('Z', ''),
});

describe('The chat of the older layer', () => {
  let client: TestClient;
  let chat: ChatService;
  let channels: ChannelService;

  // The `!` only quiets the type check; after leaving the channel this does give undefined, and
  // the last step of the leaving test relies on that.
  const holder = () => channels.findChannelById(7)!;
  const ids = () => chat.getMessages(7).map(({ messageId }) => messageId);
  // Collects from the moment of the call, and the returned array keeps growing. Take it before the
  // action whose events are to be counted.
  const heard = (type: BusEventType) => {
    const payloads: unknown[] = [];
    TestBed.inject(EventBusService)
      .on(type)
      .subscribe(({ payload }) => payloads.push(payload));
    return payloads;
  };
  // Listens before pushing, so that no announcement is missed, then waits for exactly one per
  // message. A message that is refused is never announced and would let the wait run out, so such
  // messages go straight to `client.socket.receive`.
  const receive = async (...messages: MessageDTO[]) => {
    const received = heard('message-received');
    messages.forEach(one => client.socket.receive(one));
    await vi.waitFor(() => expect(received).toHaveLength(messages.length));
  };

  beforeEach(() => {
    client = setUpClient({ texts: { chat_is_typing: 'is typing', chat_are_typing: 'are typing' } });
    // Channel 7 is unknown at first, so its first message makes the services ask for it here.
    client.server.on('/channel/7/get', () => BAKERY);
    chat = TestBed.inject(ChatService);
    channels = TestBed.inject(ChannelService);
  });

  // Without this the silenced `console.warn` of the rejection test would stay silenced for later
  // tests.
  afterEach(() => vi.restoreAllMocks());

  it('loads an unknown channel once, and keeps its messages in their order', async () => {
    const announced = heard('new-channel');
    // All three are pushed without a pause, so a lookup per message would show up as more than one
    // `new-channel`.
    await receive(message(1, 'SYSTEM_CREATE'), message(2), message(3));
    expect(announced).toHaveLength(1);
    expect(ids()).toEqual([1, 2, 3]);
    // Message 3 is sent as 1970-01-01T00:00:03.000 without a zone; it has to be read as UTC to
    // give 3 seconds.
    expect(holder()).toMatchObject({
      title: 'Bakery',
      hasOlderMessages: false,
      hasNewMessages: true,
      channel: { lastMessage: { messageId: 3, date: '1970-01-01', unixTimestamp: 3 } },
    });
  });

  it('takes no message of another account, and finds nothing new in the user’s own', async () => {
    // Goes first and isn't waited for; had it been taken, its id 1 would stand before 2 below.
    client.socket.receive(message(1), { ...ANN, companyId: 'birch' });
    await receive(message(2, 'CHAT', ANN));
    expect(ids()).toEqual([2]);
    expect(holder().hasNewMessages).toBe(false);
  });

  // The second row uses the ids 1 and 2, so that only the shared `clientUuid` can cause the
  // rejection.
  it.each([
    ['messageId', message(1), message(1)],
    ['clientUuid', { ...message(1), clientUuid: 'a' }, { ...message(2), clientUuid: 'a' }],
  ])('rejects a second message with the same %s', async (_, first, second) => {
    const log = vi.spyOn(console, 'warn').mockReturnValue();
    await receive(first);
    client.socket.receive(second);
    // The warning is the sign that the second message was handled. Comparing the ids at once could
    // pass merely because nothing had happened yet.
    await vi.waitFor(() => expect(log).toHaveBeenCalledWith('Message rejected: ', expect.any(Error)));
    expect(ids()).toEqual([1]);
  });

  it('replaces a deleted message and a poll in their places', async () => {
    const poll = (id: number) => ({ ...message(id), attachedApp: { appId: 9 } }) as MessageDTO;
    await receive(poll(1), message(2), message(3));
    // Poll 4 shares `appId` 9 with poll 1 and takes over its first place, although 4 is higher
    // than 2 and 3. The deleted message is found by its own id.
    await receive(poll(4), message(2, 'MESSAGE_DELETED'));
    expect(chat.getMessages(7).map(({ messageId, messageType }) => `${messageId} ${messageType}`)).toEqual([
      '4 CHAT',
      '2 MESSAGE_DELETED',
      '3 CHAT',
    ]);
  });

  it('says who else is typing', async () => {
    // The steps build on each other, so their order matters: Ben's second signal must not list him
    // twice, and the verb turns singular again once Cleo is left alone.
    const steps = [
      ['SYSTEM_TYPING', BEN, 'Ben is typing...'],
      ['SYSTEM_TYPING', ANN, 'Ben is typing...'],
      ['SYSTEM_TYPING', CLEO, 'Ben, Cleo are typing...'],
      ['SYSTEM_TYPING', BEN, 'Ben, Cleo are typing...'],
      ['SYSTEM_STOP_TYPING', BEN, 'Cleo is typing...'],
      ['SYSTEM_STOP_TYPING', CLEO, ''],
    ] as const;
    for (const [type, user, text] of steps) {
      // All six signals carry id 1, yet none may be refused as a duplicate.
      await receive(message(1, type, user));
      expect(holder().users_typing).toBe(text);
    }
  });

  it('puts each page of the history before the last, oldest first', async () => {
    // Counts down as the server does: `page(52, 50)` runs from 52 to 3, and `page(2, 2)` gives 2
    // and 1.
    const page = (newest: number, length: number) => Array.from({ length }, (_, i) => message(newest - i));
    client.server
      .on('details_with_history?page=0&pageSize=50', () => ({ details: {}, history: page(52, 50) }))
      .on('details_with_history?page=1&pageSize=50', () => ({ details: {}, history: page(2, 2) }));
    // The same call twice: the second has to ask for page 1 by itself.
    await chat.history(7);
    await chat.history(7);
    expect(ids()).toEqual(Array.from({ length: 52 }, (_, i) => i + 1));
  });

  it('loads around a message, and catches up with what is newer', async () => {
    client.server
      .on('/history/5?direction=both', () => [message(4), message(5)])
      .on('/history/4?direction=previous', () => [message(3), message(2)])
      .on('/history/5?direction=after', () => [message(6)])
      .on('/history?page=0', () => [8, 7, 6, 1].map(id => message(id)));
    // The list grows from 4, 5 to 2–5, then to 2–6. The refresh adds 7 and 8, passes over 6 as
    // already held, and leaves out 1, which is older than the oldest message held.
    await chat.historyOfMessage(7, 5);
    await chat.previousHistoryOfMessage(7, 4);
    await chat.nextHistoryOfMessage(7, 5);
    await chat.refresh(7);
    expect(ids()).toEqual([2, 3, 4, 5, 6, 7, 8]);
  });

  it('counts as read what all members have read, also when one more is no longer needed', async () => {
    const marks = heard('readMarks-update');
    // With three members the third-highest mark counts. Ben's 30 and Ann's 20 leave it at 0,
    // Cleo's 40 makes it 20. Once Ann leaves, the details say two members, and the second-highest
    // mark is 30.
    const history = [message(30, 'SYSTEM_READ', BEN), message(20, 'SYSTEM_READ', ANN)];
    client.server
      .on('/7/details', () => ({ userCount: 2 }))
      .on('/7/details_with_history', () => ({ details: { userCount: 3 }, history }));
    await chat.history(7);
    await receive(message(40, 'SYSTEM_READ', CLEO));
    await receive(message(50, 'SYSTEM_LEAVE', ANN));
    await vi.waitFor(() => expect(marks).toEqual([0, 20, 30].map(highest => ({ channelId: 7, highest }))));
  });

  it('sends a message with its uploaded files, and says when the socket is closed', async () => {
    client.server.on('/channel/7/media/upload', () => ({ mediaUUID: 'm' }));
    const sent = { messageType: 'CHAT', channelId: 7, message: 'Look' } as const;
    expect(await chat.send({ ...sent, attachedFiles: [new File([], 'a.png')] })).toBe(true);
    expect(client.socket.sent).toEqual([
      { ...sent, attachedMedia: [{ mediaUUID: 'm' }], user: { userId: 1, screenName: 'Ann' } },
    ]);

    // A closed socket is reported as false, not as a rejection.
    client.socket.isOpen = false;
    expect(await chat.readChannel(7)).toBe(false);
  });

  it('creates a channel with its logo, and forgets it only once it is left', async () => {
    const opened = heard('new-channel-switch');
    const removed = heard('remove-channel');
    client.server.on('/media/upload', () => ({ mediaUUID: 'm', url: '/m' })).on('/create', () => BAKERY);
    await channels.createChannel('Bakery', new File([], 'logo.png'), [1, 2]);
    expect(client.server.sent('/create')).toEqual([
      { title: 'Bakery', users: [1, 2], logoDTO: { mediaUUID: 'm' } },
    ]);
    expect(opened).toEqual([holder()]);

    // No answer is set for leaving yet, hence the 404. The channel must survive it, and the single
    // 7 in `removed` shows that the failed attempt announced nothing.
    await expect(channels.leaveChannel(7)).rejects.toMatchObject({ status: 404 });
    expect(holder()).toBeDefined();
    client.server.on('/7/leave', () => '');
    await channels.leaveChannel(7);
    expect([holder(), removed]).toEqual([undefined, [7]]);
  });

  it('lists the channels that aren’t disabled, and mutes them all together', async () => {
    client.server.on('/channels2', () => [BAKERY, { channelId: 8 }, { channelId: 9, isDisabled: true }]);
    const listed = await channels.getChannels(0, 'TEAM');
    const muteAll = (muted: boolean) => {
      const payload = { receivedForUser: ANN, muted, mutedChannels: [8] };
      TestBed.inject(EventBusService).emit({ type: 'all-channels-mute-changed', payload });
      return [
        TestBed.inject(UserService).currentUser.allChannelsMuted,
        ...listed.map(one => one.channel.muted),
      ];
    };
    // The entries are the user's own flag, channel 7 and channel 8; the disabled 9 was never
    // listed. Lifting the common mute leaves 8 muted, because `mutedChannels` still names it.
    expect(muteAll(true)).toEqual([true, true, true]);
    expect(muteAll(false)).toEqual([false, false, true]);
  });

  it('gives the media of a channel and of its polls their kind', async () => {
    const apps = TestBed.inject(AppsService);
    client.server
      .on('/media/list', () => [{ mime: 'application/pdf' }])
      .on('/apps/list', () => [{ appId: 9, attachedMedia: [{ mime: 'image/png' }] }]);
    expect(await apps.listMedias(7)).toMatchObject([{ type: 'pdf' }]);
    // `findAppById` looks among the apps already listed, so the list has to be loaded first.
    await apps.listApps(7);
    expect(apps.findAppById(9)?.app?.attachedMedia).toMatchObject([{ type: 'image' }]);
  });
});
