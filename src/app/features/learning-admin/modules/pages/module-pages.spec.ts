/*
 * Opens the module list and the module form on a fake server and checks what a user's clicks make
 * them send. Each test gets its own page from open(), which registers the usual answers before it
 * navigates. An answer replaced afterwards with server.on reaches just the requests that follow,
 * which is how a colleague's change in the meantime is played.
 */
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { modulesRoutes } from '../modules.routes';

const LIST = 'GET /management/modules?';
/**
 * The team has canEdit false, which marks it as inherited from the course. The list and the form
 * must both send it back as it came.
 */
const targets = {
  sharedWithEnterprise: false,
  teams: [{ team: { teamId: 3, name: 'Bakery' }, canEdit: false }],
  users: [],
};
const ESPRESSO = {
  id: 1,
  title: 'Espresso',
  status: 'ACTIVE',
  courseDTO: { id: 4, title: 'Barista' },
  targets,
};

const MILK = { id: 2, title: 'Milk', status: 'INACTIVE' };

function open(address = '') {
  const server = new FakeServer()
    .on('GET /modules/1', () => ESPRESSO)
    .on('GET /modules/2', () => MILK)
    .on('GET /search', () => [])
    .on('POST /modules', () => ({}))
    .on('PUT /modules', () => ESPRESSO)
    .on(LIST, () => [ESPRESSO, MILK]);
  const routes = [{ path: 'management/learners/modules', children: modulesRoutes }];
  return openPage(`/management/learners/modules${address}`, { routes, server });
}

describe('the modules page', () => {
  it('changes the ticked modules together, and keeps the ticks when that fails', async () => {
    const { server, press, dialog, field, expectNotice } = await open();
    const publish = async () => {
      await press('batch_edit');
      await press('publish');
    };
    expect(server.asked(LIST)[0]).toContain(
      '?moduleId=&courseTitle=&moduleTitle=&creator=&creationDate=&sortField',
    );
    // Nothing is ticked yet, so a notice comes instead of the question.
    await publish();
    await expectNotice('empty_module_list_error_message');

    await press('select_all');
    // Takes Espresso out again after select_all, so the batch holds Milk alone and moduleIds is
    // [2].
    (field('Espresso') as HTMLElement).click();
    server.fail('POST /batch');
    await publish();
    await (await dialog()).press('publish');
    await expectNotice('server_error');
    expect(server.sent('POST /batch')).toEqual([{ moduleIds: [2], status: 'ACTIVE' }]);
    // The tick has to outlive the failure, so that the same batch can be tried again.
    expect(field('Milk')?.checked).toBe(true);
  });

  it.each([
    ['Espresso', 'unpublish', '/1/status', 'INACTIVE'],
    ['Milk', 'publish', '/2/status', 'ACTIVE'],
  ])('lets %s %s alone, whatever is ticked', async (title, entry, address, status) => {
    const { server, table, press, dialog, field, expectNotice } = await open();
    await press('select_all');
    await (await table()).row(title).press('actions_for');
    await press(entry);
    const question = await dialog();
    // Checked while the question is still open: the ticks go before it is answered, not after.
    expect(field('select_all')?.checked).toBe(false);
    await question.press(entry);
    await expectNotice('status_update_success');
    expect(server.sent(address)).toMatchObject([{ title, status }]);
  });

  it('leaves the teams that come with the course in the audience', async () => {
    const { server, press, dialog, expectNotice } = await open();
    await press('manage_sharing: Espresso');
    await (await dialog()).press('apply');
    await expectNotice('target_list_update_success');
    expect(server.sent('/1/targets')).toMatchObject([targets]);
  });
});

describe('the module form', () => {
  it('lets nobody take away an inherited team, also after a look at the audience', async () => {
    const { press, dialog, hasDialog } = await open('/edit/1');
    // The second look starts from what the first one applied, so it would show if applying lost
    // the mark of the inherited team.
    for (let looks = 0; looks < 2; looks++) {
      await press('Bakery');
      const audience = await dialog();
      expect(audience.texts('mat-chip-row')).toEqual(['Bakery']);
      expect(audience.button('remove')).toBeUndefined();
      await audience.press('apply');
      await vi.waitFor(() => expect(hasDialog()).toBe(false));
    }
  });

  it('sends no course once its chip is removed, and the inherited team as it came', async () => {
    const { server, press } = await open('/edit/1');
    await press('remove: Barista');
    await press('save');
    const [sent] = server.sent('PUT /modules/1');
    expect(sent).toMatchObject({ title: 'Espresso', targets });
    expect(sent).not.toHaveProperty('courseDTO');
  });

  it('saves its changes on top of those of a colleague', async () => {
    const { server, type, press } = await open('/edit/1');
    const trainer = { userId: 2, screenName: 'Bob' };
    const others = { ...targets, teams: [{ team: { teamId: 8, name: 'Bar' }, canEdit: false }] };
    // The form is already filled from ESPRESSO, so this answer is first seen by the read that
    // saving makes. The colleague has set a trainer, changed the audience and removed the course;
    // the new title must undo none of it.
    server.on('GET /modules/1', () => ({ ...ESPRESSO, courseDTO: undefined, trainer, targets: others }));
    await type('create_title_for_module', 'Ristretto');
    await press('save');
    // The PUT comes after that read, so it may not have been sent yet when press returns.
    await vi.waitFor(() => expect(server.sent('PUT /modules/1')).toHaveLength(1));
    const [sent] = server.sent('PUT /modules/1');
    expect(sent).toMatchObject({ title: 'Ristretto', trainer, targets: others });
    expect(sent).not.toHaveProperty('courseDTO');
  });
});
