/*
 * Tests the details of a channel the way a user meets them: buttons are pressed by their text
 * keys, and the tests check what the page shows and what the server was sent. Each test opens
 * channel 1 through `openDetails` and then sets how the server answers: with data, with a failure,
 * or not yet.
 */
import { TestBed } from '@angular/core/testing';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { openPage } from '@testing/page';
import { ANN, BOB, CLEO, channel, serverWith } from '../channels/channels.harness';
import { chatRoutes } from '../chat.routes';

/**
 * Opens channel 1 and its details. `fields` change the channel itself, `details` the profile
 * around it.
 */
async function openDetails(
  fields: Partial<ChatChannelDTO> = {},
  details: Partial<ChatChannelProfileDTO> = {},
) {
  // Text keys stand for themselves, except that `actions_for` gets the name, so that the menus of
  // Ann and Bob can be told apart.
  const page = await openPage('/messages/1', {
    routes: [{ path: 'messages', children: chatRoutes }],
    server: serverWith([channel(1, fields)], details),
    enterprise: { videoChatEnabled: true },
    isLarge: true,
    texts: { actions_for: 'actions_for: {{name}}' },
  });
  await page.press('chat_details');
  // The panel comes some time after the press. Its mute box shows that it is there.
  await vi.waitFor(() => expect(page.field('chat_side_mute')).toBeDefined());
  return page;
}

describe('a channel’s details', () => {
  // The order counts, as the filter below keeps it and the result is compared as a whole. Ann is
  // the user herself: her entry is in no expected list, so a menu on her own row would fail the
  // test.
  const ACTIONS = [
    'edit_chat_details',
    'add_participants',
    'actions_for: Ann',
    'actions_for: Bob',
    'leave_chat',
    'files',
  ];

  it.each([
    ['a member', { allowedToLeave: true }, { mediaCount: 1 }, ['leave_chat', 'files']],
    [
      'an administrator',
      { allowedToEdit: true },
      {},
      ['edit_chat_details', 'add_participants', 'actions_for: Bob'],
    ],
    [
      'the administrator of a team chat',
      { allowedToEdit: true },
      { teams: [{ teamId: 4, name: 'Bakery' }] },
      ['edit_chat_details', 'actions_for: Bob'],
    ],
  ])('offer to %s what they may do', async (_, fields, details, offered) => {
    const page = await openDetails(fields, details as Partial<ChatChannelProfileDTO>);
    // An action offered beyond the expected ones fails this as much as a missing one.
    expect(ACTIONS.filter(name => page.button(name))).toEqual(offered);
  });

  it('keep a member whose removal fails; an administrator can’t be promoted', async () => {
    // The ids 1 and 3 are Ann and Cleo, so the member to be removed is an administrator.
    const page = await openDetails(
      { allowedToEdit: true },
      { users: [ANN, BOB, CLEO], administratorIds: [1, 3] },
    );
    page.server.fail('/members/remove');
    await page.press('actions_for: Cleo');
    // The menu has to be open first, or the missing promotion below would prove nothing.
    await vi.waitFor(() => expect(page.button('remove_member_from_chat')).toBeDefined());
    expect(page.button('promote_to_admin')).toBeUndefined();
    await page.press('remove_member_from_chat');
    await (await page.dialog()).press('Remove');
    await page.expectNotice('server_error');
    expect(page.server.sent('/members/remove')).toEqual([{ members: [3] }]);
    // Cleo is still listed after the failure.
    expect(page.texts('[aria-label=chat_side_admin] li')).toEqual(['Ann (you)', 'Cleo']);
  });

  it('take the tick back when muting fails', async () => {
    const page = await openDetails();
    // Held back, so that the tick can be seen before the server has answered.
    const held = page.server.hold('/1/mute');
    await page.press('chat_side_mute');
    expect(page.field('chat_side_mute')?.checked).toBe(true);
    held[0]!.fail();
    await page.expectNotice('server_error');
    await page.settle();
    expect(page.field('chat_side_mute')?.checked).toBe(false);
  });

  it('keep the form after a failed save, and a colleague’s new logo with a new title', async () => {
    const page = await openDetails({ allowedToEdit: true, logo: { mediaUUID: 'logo', url: '/logo.png' } });
    // The save fails, while the channel read anew already has another logo than the one the dialog
    // was opened with.
    page.server.fail('/1/edit').on('/1/get', () => channel(1, { logo: { mediaUUID: 'new' } }));
    await page.press('edit_chat_details');
    const dialog = await page.dialog();
    // A title of nothing but spaces can't be saved.
    await dialog.type('create_chat_title', ' ');
    expect(dialog.button('save')).toHaveProperty('disabled', true);
    await dialog.type('create_chat_title', 'Lunch');
    await dialog.press('save');
    await page.expectNotice('server_error');

    page.server.on('/1/edit', () => channel(1, { channelName: 'Lunch' }));
    await dialog.press('save');
    // The second attempt, at index 1, sends the typed title with the logo `new`, not with `logo`
    // from the start.
    expect(page.server.sent('/1/edit')[1]).toEqual({ title: 'Lunch', logoDTO: { mediaUUID: 'new' } });
    expect(page.texts('trelva-channel-name').slice(-2)).toEqual(['Lunch', 'Lunch']);
  });

  it('take back a title that has arrived without an answer', async () => {
    const page = await openDetails({ allowedToEdit: true });
    // Status 0 stands for a request without an answer. The channel read afterwards has the new
    // title all the same, so the edit did arrive.
    page.server.fail('/1/edit', 0).on('/1/get', () => channel(1, { channelName: 'Lunch' }));
    await page.press('edit_chat_details');
    const dialog = await page.dialog();
    const before = dialog.field('create_chat_title')!.value;
    for (const title of ['Lunch', before]) {
      await dialog.type('create_chat_title', title);
      await dialog.press('save');
    }
    // The second save has the title the dialog began with. It must be sent nevertheless, because
    // the server has `Lunch` by then.
    expect(page.server.sent('/1/edit')).toMatchObject([{ title: 'Lunch' }, { title: before }]);
  });

  it('close with a chat of two as soon as it is left', async () => {
    const page = await openDetails({ channelType: 'CHAT_P2P', allowedToLeave: true });
    // The channel search stays unanswered, so the name has to vanish from the list without its
    // help.
    page.server.on('/1/leave', () => ({})).hold('/search/channels');
    await page.press('leave_chat');
    await (await page.dialog()).press('leave_chat');
    await vi.waitFor(() => expect(page.address()).toBe('/messages'));
    await page.settle();
    expect(page.texts('trelva-channel-name')).toEqual([]);
  });

  it('lead to the files, of which only documents are no links', async () => {
    // The list has an answer and a failure on top: the first load fails, and `heal` brings the
    // answer back for the second try.
    const page = await openDetails({}, { mediaCount: 2 });
    page.server
      .on('/media/list', () => [
        {
          mediaUUID: 'a',
          name: 'Film.mov',
          mime: 'video/quicktime',
          url: '/a',
          timestamp: '2024-03-05T12:00:00',
        },
        { mediaUUID: 'b', name: 'Plan.pdf', mime: 'application/pdf', url: '/b' },
      ])
      .fail('/media/list');
    await page.press('files');
    await vi.waitFor(() => expect(page.button('try_again')).toBeDefined());
    page.server.heal('/media/list');
    await page.press('try_again');
    await page.press('download: Plan.pdf');
    await page.expectNotice('record_or_link_gone');
    expect(page.server.asked('/1/mediaUUID/b')).toHaveLength(1);
    // The film is a link for the gallery, typed as mp4 although its own type is quicktime.
    expect(page.texts('a[href][data-gallery][type="video/mp4"] .ellipsis')).toEqual(['Film.mov']);
    expect(page.text('a[href] .details')).toBe('uploaded Mar 5, 2024');
    // The document is a button without an address. Its file is asked for only when pressed.
    expect(page.button(/^Plan\.pdf/)?.hasAttribute('href')).toBe(false);
  });
});

describe('a channel’s meeting', () => {
  it.each([
    ['https://meet.example/1', true],
    ['javascript:alert(1)', false],
  ])('at %s is opened: %s', async (url, isOpened) => {
    const page = await openDetails();
    // Stands in for the real browser, so that nothing opens and the calls can be counted.
    const open = vi.spyOn(TestBed.inject(ShellPluginsService).getBrowser(), 'open').mockResolvedValue();
    page.server.on('/video-chat/chat/join/1', () => url);
    await page.press('join_video_meeting');
    // The web address is passed on unchanged. The script address must not lead to a single call,
    // but to a notice and one error.
    expect(open.mock.calls).toEqual(isOpened ? [[{ url }]] : []);
    expect([page.notice(), page.takeErrors().length]).toEqual(
      isOpened ? [undefined, 0] : ['server_error', 1],
    );
  });
});
