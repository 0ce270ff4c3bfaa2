/*
 * Tests the team pages through their real routes, with a fake server behind them. Each test opens
 * an address, acts on the page by labels and text keys, and then checks what is shown and which
 * requests were sent. The helper open sets up the default answers, and a test replaces those it
 * needs. The three groups cover the list, the form of a team and the chats.
 */
import { FakeServer } from '@testing/fake-server';
import { Page, PageSetUp, openPage } from '@testing/page';
import { vi } from 'vitest';
import { teamsRoutes } from './teams.routes';

/**
 * Fragments of addresses, used both to set an answer and to look up the requests sent.
 */
const SEARCH = '/teams/search/simple';
const PARENT = '/teams/batch/parent';
/**
 * One team for each case: Shops has no parent, Bern is external and lies under Shops, and Thun is
 * about to expire.
 */
const TEAMS = [
  { teamId: 3, name: 'Shops' },
  { teamId: 7, name: 'Bern', parentTeamId: 3, parentTeamName: 'Shops', external: true },
  { teamId: 9, name: 'Thun', expiresSoon: true, expiryDate: '2031-05-01T12:00:00Z' },
];
/**
 * Bo is a guest, so the form's button for the members reads "Al, (guest) Bo".
 */
const BERN = {
  teamId: 7,
  name: 'Bern',
  parentTeam: { teamId: 3, name: 'Shops' },
  members: [
    { id: 11, name: 'Al' },
    { id: 12, name: 'Bo', role: 'ROLE_GUEST_USER' },
  ],
};
const MOVED = { teamName: 'Bern', status: 'SUCCESSFUL' };
/**
 * The batch address answers with one result per team, so a refusal arrives inside a successful
 * response.
 */
const REFUSED = { teamName: 'Thun', status: 'FAILED', errorCode: 'CAN_NOT_SET_CHILD_TEAM_AS_PARENT_TEAM' };

/**
 * The first answer is a general one for POST requests, and the specific ones follow. setUp is
 * spread last, so a test can replace the values given here, the server included. The routes are
 * mounted under management/teams because the pages navigate to absolute addresses.
 */
function open(address: string, setUp: PageSetUp = {}) {
  const server = new FakeServer()
    .on('POST /rest/', () => ({}))
    .on(SEARCH, () => TEAMS)
    .on(PARENT, () => [MOVED])
    .on('/teams/7/profile', () => BERN)
    .on('/users/search/simple', () => [{ userId: 13, screenName: 'Cy' }])
    .on('/managed/list', () => [
      { channelId: 5, title: 'Leads', teams: ['A', 'B', 'C', 'D', 'E'].map((name, id) => ({ id, name })) },
      { channelId: 6, teams: [{ id: 9, name: 'Thun' }] },
    ]);
  // Chat 5 has five teams, enough to be shortened in the table, and chat 6 has no title.
  return openPage(`/management/teams${address}`, {
    routes: [{ path: 'management/teams', children: teamsRoutes }],
    server,
    isLarge: true,
    ...setUp,
  });
}

/**
 * Counts the loads of the table. The form's search by name uses the same address but sends no
 * sortField, so it is not counted.
 */
const loads = (page: Page) => page.server.asked('sortField');

/**
 * Clicks the fields in the given order and settles once at the end. A name without a field is
 * skipped silently, so a typing error shows up only in a later expectation.
 */
async function tick(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) {
    page.field(name)?.click();
  }
  await page.settle();
}

/** Clicks a row of the picker in the open dialog. */
async function pick(name: string): Promise<void> {
  // The rows may not be there yet. Until one matches, find gives undefined, the click throws and
  // waitFor tries again; the first click that succeeds ends the loop.
  await vi.waitFor(() => {
    const rows = [...document.querySelectorAll<HTMLElement>('mat-dialog-container .choosable')];
    (rows.find(row => row.textContent.includes(name)) as HTMLElement).click();
  });
}

describe('the list of teams', () => {
  it('is sorted and searched by the server', async () => {
    const page = await open('');
    const table = await page.table();
    // With the managed column present, the fifth header would not be the actions, so this also
    // shows that the column is absent by default.
    expect(table.headers().slice(0, 5)).toEqual([
      '',
      'team_name',
      'team_description',
      'parent_team',
      'actions',
    ]);
    // Thun expires soon, yet the hint stays hidden from a user without the permission to manage
    // teams.
    expect(table.text()).not.toContain('team_automatically_delete_message');
    expect(table.button('courses_and_modules_shared_with_this_team')).toBeUndefined();

    await table.press('parent_team');
    await table.type('team_name', 'b');

    // Each change causes one load from page 0. The search for b keeps the sorting by parent team,
    // and the first load uses the default order by name.
    await vi.waitFor(() =>
      expect(loads(page).map(address => address.split('?')[1])).toEqual([
        'filterTeamName=&filterParentTeam=&sortField=NAME&order=ASC&page=0&pageSize=20',
        'filterTeamName=&filterParentTeam=&sortField=parentTeam&order=ASC&page=0&pageSize=20',
        'filterTeamName=b&filterParentTeam=&sortField=parentTeam&order=ASC&page=0&pageSize=20',
      ]),
    );
  });

  it('tells managers which teams a directory keeps and which will be deleted', async () => {
    const page = await open('/list', {
      user: { permissions: { allowedToManageTeams: true } },
      enterprise: { externalManagedUsersAndTeams: true },
    });
    const table = await page.table();

    // The rows come in the order of TEAMS, and Bern in the middle is the external one.
    expect(table.column('managed')).toEqual(['manual', 'auto', 'manual']);
    expect(table.row('Thun').text()).toContain('team_automatically_delete_message');
  });

  it('refuses a batch without teams', async () => {
    const page = await open('/list');

    await page.press('batch_edit');
    await page.press('delete');

    await page.expectNotice('empty_team_list_error_message');
    // The refusal must come before the confirmation, not after it.
    expect(page.hasDialog()).toBe(false);
  });

  it('puts several teams under one, and lists those that the server refuses', async () => {
    const page = await open('/list');
    // Replaces the default answer with a mixed one: Bern is moved and Thun is refused.
    page.server.on(PARENT, () => [MOVED, REFUSED]);
    await tick(page, 'Bern', 'Thun');
    await page.press('batch_edit');
    await page.press('set_parent_team');
    const dialog = await page.dialog();
    // Without a chosen parent there is nothing to set.
    expect(dialog.button('set')?.matches(':disabled')).toBe(true);

    // The suggestions open on focus, which the test imitates with the event.
    dialog.field('parent_team')?.dispatchEvent(new Event('focusin'));
    await page.settle();
    // Bern is among the teams to be moved, so it is not offered as their parent.
    expect(dialog.button('Bern')).toBeUndefined();
    await dialog.press('Shops');
    // The focus must move to the new chip and not get lost with the suggestion that was pressed.
    expect(document.activeElement?.closest('mat-chip-row')?.textContent).toContain('Shops');
    await dialog.press('set');

    await page.expectNotice('set_parent_teams_success');
    expect(page.server.sent(PARENT)).toEqual([{ parentTeamId: 3, teamIds: [7, 9] }]);
    // The second dialog names the refused team alone; Bern, which was moved, is not in it.
    expect((await page.dialog()).texts('td')).toEqual(['Thun', 'cannot_set_child_team_as_parent_team']);
    // The first load and one reload, although part of the batch was refused.
    expect(loads(page)).toHaveLength(2);
  });

  it('removes a parent whose chip is taken away', async () => {
    const page = await open('/list');
    await (await page.table()).row('Bern').press('actions_for');
    await page.press('change_parent_team');
    const dialog = await page.dialog();

    await dialog.press('remove: Shops');
    // Once its chip is gone, the focus goes back to the input.
    expect(document.activeElement?.getAttribute('aria-label')).toBe('parent_team');
    expect(dialog.button('Shops')).toBeUndefined();
    await dialog.press('update');

    await page.expectNotice('update_parent_team_success');
    // The request has no parentTeamId, and that is how a parent is removed.
    expect(page.server.sent(PARENT)).toEqual([{ teamIds: [7] }]);
  });

  it('reports no success when removing parents is refused', async () => {
    const page = await open('/list');
    page.server.on(PARENT, () => [REFUSED]);
    // Ticks the three rows, so Shops and Thun are sent too although they have no parent.
    await tick(page, 'select_all');
    await page.press('batch_edit');
    await page.press('remove_parent_team');

    await (await page.dialog()).press('Remove');

    await vi.waitFor(async () =>
      expect((await page.dialog()).text()).toContain('parent_team_no_change_error_description'),
    );
    expect(page.server.sent(PARENT)).toEqual([{ teamIds: [3, 7, 9] }]);
    // The response itself succeeded, so the refusal has to be read from its content for the
    // success notice to stay away.
    expect(page.notice()).toBeUndefined();
  });

  it('stays as it is when deleting fails', async () => {
    const page = await open('/list');
    page.server.fail('/teams/9/delete');
    await (await page.table()).row('Thun').press('actions_for');
    await page.press('delete');

    await (await page.dialog()).press('delete');

    await page.expectNotice('server_error');
    // One attempt to delete and the first load: a failure is neither repeated nor followed by a
    // reload.
    expect([page.server.asked('/teams/9/delete').length, loads(page).length]).toEqual([1, 1]);
  });

  it('shows what is shared with a team, and leads to where that is decided', async () => {
    const page = await open('/list', { user: { permissions: { allowedToManageApps: true } } });
    // No courses and one module, so the dialog shows its empty text first and a row after the
    // switch to modules.
    page.server
      .on('/7/shared/courses', () => [])
      .on('/7/shared/modules', () => [{ id: 5, code: 'M1', title: 'Milk', courseDTO: { title: 'Barista' } }]);

    await (await page.table()).row('Bern').press('courses_and_modules_shared_with_this_team');
    const dialog = await page.dialog();
    expect(dialog.text()).toContain('no_course_shared_with_this_team');
    await dialog.press('modules');
    expect(dialog.texts('td')).toEqual(['M1', 'Milk', 'Barista', 'manage_sharing']);
    await dialog.press('manage_sharing');

    // The link leads to the module by its id 5, not by its code M1.
    expect(page.address()).toBe('/management/learners/modules/edit/5');
  });
});

describe('the form of a team', () => {
  it('creates a team with its members in one request, once its name is free', async () => {
    const page = await open('/list/create');
    // The error code is the one that FormPage maps to the name field, so the message appears
    // there.
    page.server.fail('/teams/create', 400, { errorCode: 'TEAM_NAME_ALREADY_EXISTS' });
    await page.type('create_team_name', 'Bern');
    await page.press('please_select_users');
    await pick('Cy');
    // Picking Cy a second time must not add the member twice; the request below holds id 13 once.
    await pick('Cy');
    await (await page.dialog()).press('apply');
    await page.press('create');
    expect(page.texts('trelva-form-control-error')).toEqual(['error_team_name_duplicated']);

    // From here on the server accepts the name.
    page.server.heal('/teams/create');
    await page.type('create_team_name', '  Bern   west ');
    await page.press('create');

    await vi.waitFor(() => expect(page.address()).toBe('/management/teams/list'));
    // slice(1) drops the refused attempt. The second body has the cleaned name and no parent or
    // admin, since those were left empty.
    expect(page.server.sent('POST /rest/teams').slice(1)).toEqual([
      {
        name: 'Bern west',
        description: '',
        teamAdminReportAccess: false,
        members: [{ id: 13, name: 'Cy' }],
        addedMemberIds: [13],
        removedMemberIds: [],
      },
    ]);
  });

  it('takes a team for created when only the answer was lost', async () => {
    const page = await open('/list/create');
    await page.type('create_team_name', 'Bern');
    // Bo and Al are picked in the opposite order to that in the stored team, so the comparison
    // must not depend on the order of members.
    page.server.on('/users/search/simple', () => [
      { userId: 12, screenName: 'Bo' },
      { userId: 11, screenName: 'Al' },
    ]);
    await page.press('please_select_users');
    await pick('Bo');
    await pick('Al');
    await (await page.dialog()).press('apply');
    // Status 0 stands for a request without an answer. The stored profile now equals what was
    // typed, as if the team had been created all the same.
    page.server.fail('/teams/create', 0).on('/teams/7/profile', () => ({ ...BERN, parentTeam: undefined }));
    await page.press('create');
    await page.expectNotice('server_error');

    await page.press('create');
    await vi.waitFor(() => expect(page.address()).toBe('/management/teams/list'));
    // The second press finds Bern by its exact name, reads its profile and takes it as the result,
    // so no second create request goes out.
    expect(page.server.asked('/teams/create')).toHaveLength(1);
    expect(page.notice()).toBeUndefined();
  });

  it('sends the changes of members apart, and stays open when one of them fails', async () => {
    const page = await open('/list/edit/7');
    // A colleague has put Di in Bo's place.
    const members = [BERN.members[0], { id: 14, name: 'Di' }];
    // When the form saves, the server has Al and Di, while the form was opened with Al and Bo.
    page.server.on('/teams/7/profile', () => ({ ...BERN, members })).fail('/teams/7/add');
    await page.press('Al, (guest) Bo');
    await pick('Cy');
    const dialog = await page.dialog();
    // Presses the first remove button, which belongs to Al.
    await dialog.press('remove');
    await dialog.press('apply');

    await page.press('save');

    await page.expectNotice('server_error');
    // The update leaves out the members, since they travel in requests of their own.
    expect(page.server.sent('/teams/7/update')[0]).not.toHaveProperty('members');
    expect(page.server.sent('/teams/7/add')).toEqual([{ userIds: [13] }]);
    // The removal is sent although adding fails. Both requests hold just the user's own changes:
    // Bo is not added again and Di is not removed.
    expect(page.server.sent('/teams/7/remove')).toEqual([{ userIds: [11] }]);
    expect(page.address()).toBe('/management/teams/list/edit/7');
  });

  it('counts a removed parent as a change, and sends only the update for it', async () => {
    const page = await open('/list/edit/7');

    await page.press('remove: Shops');
    // Leaving by the switch above the form makes the guard ask, which proves that the form counts
    // as dirty.
    await page.press('team_chats');
    await (await page.dialog()).press('stay_on_this_page');
    expect(page.texts('[aria-current=page]')).toEqual(['teams']);
    await page.press('save');

    await vi.waitFor(() => expect(page.address()).toBe('/management/teams/list'));
    // The list holds a single request: with no member added or removed, nothing follows the
    // update. The parent is absent from the body.
    expect(page.server.sent('POST /rest/teams')).toEqual([
      {
        teamId: 7,
        name: 'Bern',
        description: '',
        teamAdminReportAccess: false,
        addedMemberIds: [],
        removedMemberIds: [],
      },
    ]);
  });
});

describe('team chats', () => {
  it('are listed with their first teams, and deleted only with the box ticked', async () => {
    const page = await open('/chats');
    // Three names are shown and the rest are counted: five teams give "A, B, C, +2".
    expect((await page.table()).column('teams')).toEqual(['A, B, C, +2', 'Thun']);

    await tick(page, 'select_all');
    await page.press('batch_edit');
    await page.press('delete');
    const dialog = await page.dialog();
    // The button stays disabled until the box is ticked.
    expect(dialog.button('delete')?.matches(':disabled')).toBe(true);
    await dialog.press('category_delete_confirm');
    await dialog.press('delete');

    await page.expectNotice('batch_delete_teams_chat_success');
    expect(page.server.sent('/batch/delete')).toEqual([{ channelIds: [5, 6] }]);
    // One load on opening and one after the deletion.
    expect(page.server.asked('order=CHANNEL_TITLE_A_TO_Z')).toHaveLength(2);
  });

  it('need a team, and lead their members to the chat', async () => {
    const page = await open('/chats/create');
    page.server.on('/channel/create', () => ({ channelId: 8, allowedToWrite: true }));
    // A chat cannot be created before a team is chosen. The title may stay empty, as the request
    // below shows.
    expect(page.button('create')?.matches(':disabled')).toBe(true);

    await page.press('please_select_teams');
    await pick('Thun');
    await (await page.dialog()).press('apply');
    await page.press('create');
    await (await page.dialog()).press('Go to Chat');

    // The id 8 comes from the answer to the create request.
    await vi.waitFor(() => expect(page.address()).toBe('/messages/8'));
    expect(page.server.sent('/channel/create')).toEqual([{ title: '', teams: [9] }]);
  });

  it('ask for a team again when a colleague has taken out the last one', async () => {
    const page = await open('/chats');
    const channel = { channelId: 5, title: 'Leads' };
    page.server.on('/5/details', () => ({ channel, teams: [TEAMS[0]] }));
    await page.goTo('/management/teams/chats/edit/5');

    // The last team disappears after the form was opened, so saving has to read the details again
    // to notice it.
    page.server.on('/5/details', () => ({ channel, teams: [] }));
    await page.press('save');

    expect(page.text('trelva-form-control-error')).toBe('news_target_required');
    expect(document.activeElement?.textContent.trim()).toBe('please_select_teams');
    // The edit is held back, and the focus is on the button that chooses teams.
    expect(page.server.asked('/5/edit')).toEqual([]);
  });

  it('tell an editor who is in none of their teams', async () => {
    const page = await open('/chats');
    // allowedToWrite is false in the answer to the edit, which brings up the second message and
    // takes away the way to the chat.
    const channel = { channelId: 5, title: 'Leads', logo: { mediaUUID: 'logo' }, allowedToWrite: false };
    page.server.on('/5/details', () => ({ channel, teams: [TEAMS[0]] })).on('/5/edit', () => channel);
    await page.goTo('/management/teams/chats/edit/5');

    await page.press('save');

    const dialog = await page.dialog();
    expect(dialog.texts('p')).toEqual(['team_chat_edited_message', 'team_chat_edited_alert_message']);
    expect(dialog.button('Go to Chat')).toBeUndefined();
    // An edit sends the teams as teamIds, whereas creating a chat sends them as teams.
    expect(page.server.sent('/5/edit')).toEqual([
      { title: 'Leads', logoDTO: { mediaUUID: 'logo' }, teamIds: [3] },
    ]);
  });
});
