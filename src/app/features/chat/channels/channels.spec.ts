/*
 * Tests the column of channels and the dialog for a new chat, for the most part on a whole page
 * opened by its address against a fake server. A test presses and types by the texts on screen,
 * then checks the address, the requests the server got or the frames sent over the socket.
 * Requests can be held back, failed and healed, which lets a test look at the page between a
 * question and its answer. Many expected texts are keys, such as loading_failed.
 */
import { AccountActions } from '@app/core/store';
import { SearchSelectHarness } from '@app/shared/pickers/search-select/search-select.harness';
import { ClientSetUp } from '@testing/client';
import { openPage } from '@testing/page';
import { chatRoutes } from '../chat.routes';
import { ANN, BOB, CLEO, channel, message, profile, serverWith } from './channels.harness';
import { ChatChannelsListItemComponent } from './list/chat-channels-list-item.component';

const routes = [{ path: 'messages', children: chatRoutes }];

describe('the column of channels', () => {
  const file = { attachedMedia: [{ mediaUUID: 'a' }] };

  // Ann is the current user, so her message and her deletion read as "you", while Bob and Cleo
  // appear by name. A written text hides the attachment; a blank one gives way to the notes for
  // the poll and the file, in this order.
  it.each([
    [{ message: '<b>Hi</b>', ...file }, 'Bob: <b>Hi</b>'],
    [
      { message: ' ', user: ANN, attachedApp: {}, ...file },
      'you: poll_attachment_notification file_attachment_notification',
    ],
    [{ deleted: true, deletedBy: { id: 1, name: 'Ann' } }, 'you_deleted_this_message'],
    [{ deleted: true, deletedBy: { id: 3, name: 'Cleo' } }, 'Cleo deleted it'],
    [{ messageType: 'SYSTEM_CREATE', message: '' }, ''],
  ])('sums up the last message %j', async (fields, preview) => {
    const page = await openPage(ChatChannelsListItemComponent, {
      texts: { username_deleted_this_message: '{{username}} deleted it' },
      inputs: { currentUserId: 1, channel: { ...channel(1), lastMessage: { ...message(1), ...fields } } },
    });
    expect(page.text('.preview')).toBe(preview);
  });

  it('says that it could not be loaded, and tries again', async () => {
    const server = serverWith([channel(1, { channelType: 'CHAT_SELF' })]).fail('/search/channels');
    const page = await openPage('/messages', { routes, server });
    expect(page.text()).toContain('loading_failed');
    // A failed load must not look like an empty list.
    expect(page.text()).not.toMatch(/no_chat|chat_create_and_start_messaging/);

    // The server has to recover before the button is pressed, or the second try would fail too.
    server.heal('/search/channels');
    await page.press('try_again');
    await vi.waitFor(() => expect(page.texts('trelva-channel-name')).toEqual(['Channel 1 (you)']));
    expect(page.text()).toContain('chat_no_channel_selected');
  });

  it('is asked for once in a visit, and offers nothing until a later search is answered', async () => {
    // setTimeout stays real; only intervals and the clock stand still until wait() moves them on
    // by half a second.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    // Registered at once, so that the real timers come back even if an expectation fails.
    onTestFinished(() => void vi.useRealTimers());
    const page = await openPage('/messages', { routes, server: serverWith([channel(1)]) });
    const wait = () => (vi.advanceTimersByTime(500), page.settle());
    await wait();
    expect(page.server.asked('/search/channels')).toHaveLength(1);

    // From here on, matching requests stay open until the test answers them through this list.
    const searches = page.server.hold('searchString=cha');
    await page.type('search', 'cha');
    await wait();
    // The old result stays in view during the search, but inert, so that nobody opens a channel
    // from it.
    expect(page.texts('[inert] trelva-channel-name')).toEqual(['Channel 1']);
    searches[0]!.fail();
    await page.settle();
    expect(page.text()).toContain('loading_failed');
    // A failed search leaves the list inert as well; only the answer to the second try makes it
    // usable again.
    expect(page.texts('[inert] trelva-channel-name')).toEqual(['Channel 1']);

    page.server.heal('searchString=cha');
    await page.press('try_again');
    expect([page.texts('trelva-channel-name'), page.texts('[inert]')]).toEqual([['Channel 1'], []]);
  });

  // An unknown id, the same with the side outlet open, and an id that is no number all lead back
  // to the bare column.
  it.each(['/messages/99', '/messages/99/(side:info/details)', '/messages/abc'])(
    'shows no conversation for %s',
    async address => {
      const page = await openPage(address, { routes, server: serverWith([channel(1)]) });

      await vi.waitFor(() => expect(page.address()).toBe('/messages'));

      expect(page.text()).toContain('chat_no_channel_selected');
      expect(page.field('send_message_text')).toBeUndefined();
    },
  );

  it('marks a channel that was opened by its address as read once the socket is there, and again when it is pressed', async () => {
    const page = await openPage('/messages/1', { routes, server: serverWith([channel(1)]) });
    // The channel is open before the socket is reported online, and the mark as read goes out
    // after this action.
    page.store.dispatch(AccountActions.setUserSocketOnline({ userId: 1, companyId: 'acme' }));
    await page.settle();
    const mark = { messageType: 'SYSTEM_READ', channelId: 1 };
    // toMatchObject() also compares the length of the list, so exactly one mark was sent.
    expect(page.socket.sent).toMatchObject([mark]);

    // Makes the channel unread again, so that pressing it has something to mark.
    page.socket.receive(message(200, 1, { messageType: 'SYSTEM_UNREAD', user: ANN }));
    await page.press(/^Channel 1/);
    expect(page.socket.sent).toMatchObject([mark, mark]);
  });

  it('unmutes all chats after asking', async () => {
    const server = serverWith([]).on('/users/1/profile/edit/private', () => ({}));
    const page = await openPage('/messages', { routes, server, user: { allChannelsMuted: true } });
    await page.press('unmute_chat_notifications');
    // The first press only opens the question; the request follows the answer.
    await (await page.dialog()).press('Unmute');
    await vi.waitFor(() => expect(server.sent('/edit/private')).toEqual([{ allChannelsMuted: false }]));
  });
});

describe('a new chat', () => {
  // By default the user may manage teams, which brings the button for a team chat; a test passes
  // an empty object to go without it.
  async function openDialog(user: ClientSetUp['user'] = { permissions: { allowedToManageTeams: true } }) {
    const server = serverWith([channel(7)])
      .on('/users/search', () => [BOB, CLEO])
      .on('/teams/search', () => [{ teamId: 4, name: 'Bakery' }])
      .on('/channel/create', () => channel(7));
    const page = await openPage('/messages', { routes, server, user });
    await page.press('start_a_new_chat');
    const dialog = await page.dialog();
    const picker = () => page.loader.getHarness(SearchSelectHarness);
    // Tried again until it succeeds, because the found names arrive some time after the search.
    // The picker is looked up anew on each try.
    const choose = (name: string) => vi.waitFor(async () => (await picker()).choose(name));
    return { page, server, dialog, picker, choose };
  }

  it('with one colleague has no title, not even one typed for a group', async () => {
    const { page, server, dialog, picker, choose } = await openDialog({});
    expect([dialog.title(), dialog.button('new_team_chat')]).toEqual([
      'start_private_or_group_chat',
      undefined,
    ]);
    // Nobody has been chosen yet.
    expect(dialog.button('start_chat')).toHaveProperty('disabled', true);
    await choose('Bob');
    // A second person makes it a group, so that a title can be typed. Removing Bob then leaves a
    // chat with one colleague.
    await choose('Cleo');
    await dialog.type('Chat_title', 'Lunch');
    await (await picker()).remove('Bob');
    await dialog.press('start_chat');
    // Cleo's id and the user's own, without the title "Lunch" typed in between.
    expect(server.sent('/channel/create')).toEqual([{ users: [3, 1] }]);
    await vi.waitFor(() => expect(page.address()).toBe('/messages/7'));
  });

  it('of teams forgets the people chosen before', async () => {
    const { server, dialog, choose } = await openDialog();
    await choose('Bob');
    await dialog.press('new_team_chat');
    await choose('Bakery');
    await dialog.press('start_chat');
    // Bob's id is gone, and a title left blank is sent as an empty text.
    expect(server.sent('/channel/create')).toEqual([{ title: '', teams: [4] }]);
  });

  it('is sent once, and stays on screen when that fails', async () => {
    const { page, server, dialog, picker, choose } = await openDialog();
    // Holding the request keeps the first press under way while the second one comes.
    const held = server.hold('/channel/create');
    await choose('Cleo');
    await choose('Bob');
    await dialog.type('Chat_title', 'Lunch');
    await dialog.press('start_chat');
    await dialog.press('start_chat');
    // One request for two presses. The ids stand in the order of choice, with the user's own at
    // the end.
    expect(server.sent('/channel/create')).toEqual([{ title: 'Lunch', users: [3, 2, 1] }]);

    const back = () => window.dispatchEvent(new PopStateEvent('popstate'));
    // Going back while the request is open must not close the dialog, as the checks after the
    // failure show. Once the request has failed, the same step closes it.
    back();
    held[0]!.fail();
    await page.expectNotice('server_error');
    expect(dialog.field('Chat_title')?.value).toBe('Lunch');
    expect(await (await picker()).getChosen()).toHaveLength(2);
    back();
    await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));
  });

  it('is opened when only the answer to its creation was lost', async () => {
    const { page, server, dialog, choose } = await openDialog();
    // Looks like the channel the lost request would have created: a SYSTEM_CREATE by Ann as its
    // last message.
    const created = channel(8, { lastMessage: message(99, 8, { messageType: 'SYSTEM_CREATE', user: ANN }) });
    // Status 0 means that no response arrived, so the client cannot tell whether the channel
    // exists. The list now contains channel 8, and the page is expected to open it instead of
    // leaving the dialog with an error.
    server
      .fail('/channel/create', 0)
      .on('/search/channels', () => [created])
      .on('/channel/8/details_with_history', () => ({ details: profile(created), history: [] }));
    await choose('Cleo');
    await choose('Bob');

    await dialog.press('start_chat');

    await vi.waitFor(() => expect(page.address()).toBe('/messages/8'));
    expect(dialog.isOpen()).toBe(false);
  });
});
