/*
 * Plays through the editor of a module on a fake server: its sections, the contents linked to them
 * or to the module itself, the section dialog and the unlock conditions. The open helper registers
 * the answers, loads the editor of module 1 and adds shortcuts for moving, picking and choosing to
 * the page. Without sections the module's own list is on screen; with WEEKS a section has to be
 * opened first. Tests hold, fail or replace single answers to bring about lost replies and changes
 * that overtake each other.
 */
import { MatSelectHarness } from '@angular/material/select/testing';
import { FakeServer, Refusal } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { modulesRoutes } from '../modules.routes';

const SECTIONS = 'GET /1/sections';
const OWN_LIST = 'GET /1/content/simple';
const unlockCondition = {
  id: 40,
  type: 'COMPLETED_POINTS',
  learningContentId: 11,
  title: 'Beans',
  minPoints: 5,
  availableTotalPoints: 20,
};
/**
 * Milk's condition depends on Beans through learningContentId 11. That makes Beans the one that
 * can't be unlinked, and with canBeLocked false it can't be given a condition either.
 */
const CONTENTS = [
  { id: 11, title: 'Beans', status: 'PLAY', canBeLocked: false },
  { id: 12, title: 'Milk', status: 'DRAFT', canBeLocked: true, isUnlockableContent: true, unlockCondition },
];
/**
 * Week one is long over and Week two has no days at all, so the dialog tests get both a past
 * period and an empty one.
 */
const WEEKS = [
  { id: 5, title: 'Week one', startDate: '2020-03-02', endDate: '2020-03-08' },
  { id: 6, title: 'Week two' },
];

async function open(sections: object[] = []) {
  const server = new FakeServer()
    .on('GET /modules/1', () => ({ id: 1, title: 'Espresso', status: 'ACTIVE' }))
    .on(SECTIONS, () => sections)
    .on('GET /content/simple', () => CONTENTS)
    .on('GET /content/search', () => [{ appId: 13, title: 'Tea', status: 'PLAY' }]);
  // Gives writes an empty answer, so a test names just those that it wants to fail, hold or answer
  // otherwise.
  ['POST', 'PUT', 'DELETE'].forEach(verb => server.on(`${verb} /rest`, () => ({})));
  const page = await openPage('/editor/1', {
    routes: modulesRoutes,
    server,
    texts: { reorder_item: 'move {{name}}' },
  });
  return {
    ...page,
    titles: () => page.texts('li .link'),
    errors: () => page.texts('trelva-form-control-error'),
    // A name that isn't on the page moves nothing and raises no error, so the caller has to check
    // the outcome.
    move: async (name: string, key: string) => {
      page.button(`move ${name}`)?.dispatchEvent(new KeyboardEvent('keydown', { key }));
      await page.settle();
    },
    // The suggestions open on focus, so nothing needs to be typed before one is pressed.
    pick: async (field: string, suggestion: RegExp) => {
      page.field(field)?.dispatchEvent(new Event('focusin'));
      await page.settle();
      // The list listens to its options from the task after it was drawn.
      await page.settle();
      await page.press(suggestion);
    },
    chooseKind: async (text: string) =>
      (await page.loader.getHarness(MatSelectHarness)).clickOptions({ text }),
  };
}

describe('the module editor', () => {
  it.each([
    ['the module', [], '/1/content/order', '/1/contents', '/1/content/12'],
    ['a section', WEEKS, '/5/content/order', '/5/contents', '/5/content/12'],
  ])('orders, links and unlinks the contents of %s', async (_, sections, order, link, unlink) => {
    const { server, press, move, titles, pick, button, dialog, settle } = await open(sections);
    // Opens the section. In the module's case there is no such button, and the click is skipped.
    button('Week one')?.click();
    await settle();
    expect(!!button('delete_all_sections')).toBe(sections.length > 0);
    // Beans is first already, so moving it up changes nothing and sends nothing. The one order
    // expected below is from the move down.
    await move('Beans', 'ArrowUp');
    await move('Beans', 'ArrowDown');
    expect(titles()).toEqual(['Milk', 'Beans']);
    expect(server.sent(`PUT ${order}`)).toEqual([[12, 11]]);

    await pick('search_and_select_a_content_to_link', /Tea/);
    // The outer list is that of the requests, the inner one the body: a single request that links
    // 13.
    expect(server.sent(`POST ${link}`)).toEqual([[13]]);

    expect(button('unlink: Beans')?.ariaDisabled).toBe('true');
    await press('unlink: Milk');
    await (await dialog()).press('unlink');
    await vi.waitFor(() => expect(server.asked(`DELETE ${unlink}`)).toHaveLength(1));
  });

  it('keeps an order that wasn’t saved on screen until it is refreshed', async () => {
    const { server, move, texts, expectNotice } = await open(WEEKS);
    // The new order stays on screen although it was refused; pressing refresh_now brings back the
    // server's 5 before 6.
    server.fail('PUT /sections/order');
    await move('Week two', 'ArrowUp');
    const notice = await expectNotice('update_order_error');
    expect(server.sent('PUT /sections/order')).toEqual([[6, 5]]);
    expect(texts('.sections h2')).toEqual(['Week two', 'Week one']);
    await notice.press('refresh_now');
    expect(texts('.sections h2')).toEqual(['Week one', 'Week two']);
  });

  it('sends one order at a time, also when the section is closed and opened meanwhile', async () => {
    const { server, move, titles, settle } = await open(WEEKS);
    // Keeps the order unanswered until the test answers it, so the section can be closed and
    // opened while it is on its way.
    const orders = server.hold('PUT /5/content/order');
    const toggle = async () => {
      document.querySelector<HTMLElement>('.toggle')?.click();
      await settle();
    };
    await toggle();
    await move('Beans', 'ArrowDown');
    await toggle();
    await toggle();
    // The list opened again waits for the order. Loading at once would show the contents as they
    // were before the move.
    expect(titles()).toEqual([]);
    // Set before the order is answered, because that answer is what lets the waiting load go
    // ahead.
    server.on('GET /content/simple', () => [...CONTENTS].reverse());
    orders[0]?.answer({});
    await vi.waitFor(() => expect(titles()).toEqual(['Milk', 'Beans']));
  });

  it('shows anew the locks of other sections when a content is unlinked', async () => {
    const { server, press, button, dialog, settle } = await open(WEEKS);
    // Leaves Week two without contents, so there is a single Milk on the page to unlink.
    server.on('GET /6/content/simple', () => []);
    button('Week one')?.click();
    button('Week two')?.click();
    await settle();
    await press('unlink: Milk');
    await (await dialog()).press('unlink');
    // Once when the section was opened, and once more after the unlinking in the other section.
    await vi.waitFor(() => expect(server.asked('GET /6/content/simple')).toHaveLength(2));
    // The filter keeps to the list of sections itself, as requests for something below a section
    // have longer addresses.
    expect(server.asked(SECTIONS).filter(address => address.endsWith('sections'))).toHaveLength(2);
  });

  it('sends nothing for the ticks of a deleted section, even when the sections fail to load again', async () => {
    const { server, field, press, dialog, expectNotice, texts } = await open(WEEKS);
    field('Week one')?.click();
    // Fails from here on, so the first load went well and the one after the deletion doesn't. The
    // deleted section has to leave the screen without help from the server.
    server.fail(SECTIONS);
    await press('delete: Week one');
    await (await dialog()).press('delete');
    await vi.waitFor(() => expect(texts('.sections h2')).toEqual(['Week two']));
    await press('batch_edit');
    await press('publish');
    await expectNotice('empty_content_list_error_message');
    // Its tick is gone too, so the batch is empty and not even the summary is asked for.
    expect(server.asked('/summary')).toEqual([]);
  });
});

describe('the section dialog', () => {
  it('leaves a stored day alone, takes no other day that is over, and sends days', async () => {
    const { server, press, dialog } = await open(WEEKS);
    await press('edit: Week one');
    const section = await dialog();
    const errors = () => section.texts('trelva-form-control-error');
    // Both days are over, but they are the stored ones, so nothing is wrong and the section can be
    // saved.
    expect([errors(), section.button('save')]).toEqual([[], expect.objectContaining({ disabled: false })]);
    // One day later than the stored end, and thus a new day that is over.
    await section.type('end_date', '2020-03-09');
    expect(errors()).toEqual(['date_must_not_be_in_the_past']);

    // With the end empty and a start in the future, the incomplete period is the one thing left to
    // report.
    await section.type('end_date', '');
    await section.type('start_date', '2090-03-07');
    expect(errors()).toEqual(['invalid_date']);
    await section.type('end_date', '2090-03-06');
    expect(errors()).toEqual(['end_date_cannot_be_before_start_date']);
    expect(section.button('save')).toHaveProperty('disabled', true);

    await section.type('end_date', '2090-03-09');
    // Blanks alone don't count as a title.
    await section.type('enter_section_title', '  ');
    expect(section.button('save')).toHaveProperty('disabled', true);
    await section.type('enter_section_title', 'Week one');
    await section.press('save');
    // Plain days without a time, so no time zone can move them.
    expect(server.sent('PUT /sections/5')).toEqual([
      { title: 'Week one', startDate: '2090-03-07', endDate: '2090-03-09' },
    ]);
  });

  // In the first row the title alone was touched, so both of the colleague's days are sent along
  // with it.
  it.each([
    ['enter_section_title', 'Start', { title: 'Start', startDate: '2020-03-03', endDate: '2090-03-10' }],
    // A period is one thing.
    ['end_date', '2090-03-07', { title: 'Beginning', startDate: '2020-03-02', endDate: '2090-03-07' }],
  ])('sends a new %s on top of what a colleague has changed', async (field, typed, sent) => {
    const { server, press, dialog } = await open(WEEKS);
    await press('edit: Week one');
    const section = await dialog();
    // Comes after the dialog has opened, so its fields still show the old section and the new one
    // turns up in the read before saving.
    server.on(SECTIONS, () => [
      { id: 5, title: 'Beginning', startDate: '2020-03-03', endDate: '2090-03-10' },
    ]);
    await section.type(field, typed);
    await section.press('save');
    await vi.waitFor(() => expect(server.sent('PUT /sections/5')).toEqual([sent]));
  });

  it('finds a new section whose creation was not answered, and not an old one of its title', async () => {
    const { server, press, dialog, notice } = await open(WEEKS);
    // Status 0 means that no answer arrived, which leaves open whether the section was stored.
    server.fail('POST /sections', 0);
    await press('add_section');
    const section = await dialog();
    await section.type('enter_section_title', 'Week two');
    await section.press('save');
    await vi.waitFor(() => expect(notice()).toBe('server_error'));
    // The section did arrive, as 7. It shares its title with 6, which was there before the dialog
    // opened and so must not be taken for the new one.
    server.on(SECTIONS, () => [...WEEKS, { id: 7, title: 'Week two' }]);
    await section.press('save');
    await vi.waitFor(() => expect(document.querySelector('trelva-module-add-section-dialog')).toBeNull());
    // The second save found section 7 and didn't create another.
    expect(server.sent('POST /sections')).toHaveLength(1);
  });
});

describe('an unlock condition', () => {
  // The condition has 20 points to reach, and 20 itself is still allowed while 0 is not. An empty
  // field reports that it is required and nothing else.
  it.each([
    ['', ['field_required']],
    ['0', ['INVALID_VALUE']],
    ['20', []],
    ['21', ['min_points_cannot_greater_than_total_points']],
  ])('judges a minimum of "%s" of 20 points', async (typed, expected) => {
    const { press, type, errors, button } = await open();
    await press('condition_to_unlock: Milk');
    await type('enter_min_points', typed);
    expect(errors()).toEqual(expected);
    expect(button('update')).toHaveProperty('disabled', expected.length > 0);
  });

  it('is replaced by one of another kind, which begins empty', async () => {
    const { server, press, chooseKind, pick, button } = await open();
    await press('condition_to_unlock: Milk');
    await chooseKind('upon_passing_test');
    // The content and the points of the old kind are dropped with it, so there is nothing to save
    // until a content is picked.
    expect(button('update')).toHaveProperty('disabled', true);
    // The last search has to carry the new kind, along with the module and the content that is to
    // be locked.
    expect(server.asked('/content/search').at(-1)).toContain('type=TEST_PASSED&moduleId=1&quizId=12');
    await pick('search_and_select_a_content', /Tea/);
    await press('update');
    // Keeps id 40, so the old condition is replaced and no second one added. The points are sent
    // as null, as this kind has none.
    expect(server.sent('/12/game/unlock-condition')).toEqual([
      { id: 40, type: 'TEST_PASSED', learningContentId: 13, minPoints: null, moduleId: 1 },
    ]);
    // Loaded when the editor opened, and again after the update.
    expect(server.asked(OWN_LIST)).toHaveLength(2);
    expect(button('add_section')).toHaveProperty('disabled', false);
  });

  it('is deleted by "no condition", and stays open when that fails', async () => {
    const { server, press, chooseKind, expectNotice, dialog } = await open();
    server.fail('DELETE /12/game/unlock-condition/40');
    await press('condition_to_unlock: Milk');
    await chooseKind('no_condition');
    await press('update');
    await expectNotice('server_error');
    // The panel still holds the choice that wasn't saved, so pressing the lock again brings up the
    // question about unsaved changes.
    await press('condition_to_unlock: Milk');
    expect((await dialog()).text()).toContain('unsaved_changes_description');
  });

  it('that arrived without an answer shows in the list, and can be taken back', async () => {
    const { server, press, chooseKind, pick, expectNotice } = await open();
    const [beans, milk] = CONTENTS;
    // Milk starts without a condition here, so the editor knows of none to delete.
    server.on(OWN_LIST, () => [beans, { ...milk, isUnlockableContent: false, unlockCondition: undefined }]);
    server.on('POST /12/game/unlock-condition', () => {
      // The list changes before the refusal is thrown: the condition is stored, and just the
      // answer is lost.
      server.on(OWN_LIST, () => CONTENTS);
      throw new Refusal(0);
    });
    await press('condition_to_unlock: Milk');
    await chooseKind('upon_completing_content');
    await pick('search_and_select_a_content', /Tea/);
    await press('update');
    await expectNotice('server_error');
    await chooseKind('no_condition');
    await press('update');
    // Deleting takes the id 40, which the page can have got only from the list loaded after the
    // lost answer.
    expect(server.asked('DELETE /12/game/unlock-condition/40')).toHaveLength(1);
  });

  it('shows in the list when its panel was closed before the answer came', async () => {
    const { server, press } = await open();
    const saves = server.hold('POST /12/game/unlock-condition');
    await press('condition_to_unlock: Milk');
    await press('update');
    // Closes the panel while the save is still held, so nothing of the panel is left when the
    // answer comes. The list must be loaded a second time all the same.
    await press('discard');
    saves[0]?.answer({});
    await vi.waitFor(() => expect(server.asked(OWN_LIST)).toHaveLength(2));
  });

  it('can’t be given to the last content without one', async () => {
    const { press, loader, text, button } = await open();
    await press('condition_to_unlock: Beans');
    // The kind can't even be chosen, and the text says why, so the user isn't left with a disabled
    // button alone.
    expect(await (await loader.getHarness(MatSelectHarness)).isDisabled()).toBe(true);
    expect(text()).toContain('content_cannot_have_unlock_condition');
    expect(button('update')).toHaveProperty('disabled', true);
  });
});
