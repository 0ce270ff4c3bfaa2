/*
 * Drives the editor page like a user, against a fake server, and checks what is sent, what is
 * shown and where the user ends up. Nearly all tests start with `edit`, which opens content 9 at a
 * step and returns the page, the server and ways to reach the visible step and the question
 * dialog. Tests change the server's answers after opening, to play a colleague who saves
 * meanwhile, a refusal, or a request that nobody answers (status 0). Requests on hold are answered
 * by hand, which fixes the order of events.
 */
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PendingWork } from '@app/core/events/pending-work';
import { SquareImageService } from '@app/shared/media/image-crop-dialog/square-image.service';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { FakeServer, Refusal } from '@testing/fake-server';
import { ViewHarness } from '@testing/harnesses';
import { attachment, multiple, single } from '@testing/learning';
import { PageSetUp, openPage } from '@testing/page';
import { ConsoleGamesComponent } from './console-games.component';

const LIBRARY = 'management/learners/content-library';
const EDIT_GAME = 'POST /rest/apps/9/game/edit';
const UPLOAD = 'POST /rest/media/upload';
const LOT = 'GET /rest/man/apps/9/lot/21/details';

@Component({ selector: 'trelva-library', template: '' })
class LibraryPage {}

/**
 * The guard belongs to the route, so the tests about leaving go through it as they navigate.
 */
const routes = [
  { path: 'editor', component: ConsoleGamesComponent, canDeactivate: [UnsavedChangesGuard] },
  { path: LIBRARY, component: LibraryPage },
];
/**
 * Ids count from 1 and places from 0: `question(3)` has the sequence 2 unless `changes` says
 * otherwise.
 */
const question = (id: number, changes?: Partial<ItemPublicDTO>) =>
  single(id, { question: `Q${id}`, sequence: id - 1, duration: 30, ...changes });

/** Opens content 9, with one level of these items, at a step. */
async function edit(
  step: string,
  changes: Partial<AppPublicDTO> = {},
  itemList = [question(1)],
  setUp?: PageSetUp,
) {
  // `changes` come last, so `{ logo: undefined }` takes the cover away.
  const game = {
    ...{ appId: 9, title: 'Coffee', description: '<p>All</p>', logo: { mediaUUID: 'cover' } },
    ...{ contentType: 'TRELVA', status: 'DRAFT', lotListIds: [21], ...changes },
  };
  // One handler answers both reading and editing the content, always with the state it was opened
  // in. A test that needs fresher data registers a narrower address. Edited items come back as
  // they were sent.
  const server = new FakeServer()
    .on('/9/game/', () => game)
    .on(LOT, () => ({ lotId: 21, gameId: 9, title: 'Level 1', sequence: 1, itemList }))
    .on('/9/item/', ({ body }) => ({ ...(body as object) }))
    .on('assets/images/quiz/', () => new Blob(['books'], { type: 'image/png' }))
    .on(UPLOAD, () => ({ mediaUUID: 'uploaded' }))
    .on('GET /rest/apps/sbl/9', () => scenario);
  // `setUp` is spread last, so a test can bring its own routes.
  const page = await openPage(`/editor?mode=edit&type=${game.contentType}&appId=9`, {
    routes,
    server,
    ...setUp,
  });
  // The other steps stay in the page, only hidden. Being a function, this finds the visible one
  // anew at each call; a harness kept from before would still point at the old step.
  const shown = () => new ViewHarness(page.host.querySelector('.step-page:not([hidden])')!);
  // The button of a step begins with its number, such as '3 advanced', so the pattern asks for one
  // digit and then the name.
  await page.press(new RegExp(`^\\d\\s*${step}$`));
  // Unfolds the first item on the page, since its edit button is looked for after that.
  const editItem = async () => {
    page.host.querySelector<HTMLElement>('.heading')!.click();
    await page.press('game_edit_item');
    return page.dialog();
  };
  return { page, server, shown, editItem };
}

/**
 * The right answer is the second one, so a test can tell whether the editor goes by `isCorrect` or
 * by the place.
 */
const scenario = {
  question: 'What now?',
  introductionVideo: { mediaUUID: 'intro', name: 'intro.mp4' },
  answers: [
    { answer: 'Run', isCorrect: false, video: { mediaUUID: 'run', name: 'run.mp4' } },
    { answer: 'Wipe', isCorrect: true, video: { mediaUUID: 'wipe', name: 'wipe.mp4' } },
  ],
};

const isDisabled = (view: ViewHarness, name: string) => view.button(name)!.matches(':disabled');

/**
 * The size is set on the file object, which spares creating that many bytes. `files` can't be
 * filled by assigning an array, so it is defined on the element, and `configurable` lets a test
 * choose a second file in the same chooser.
 */
function chooseFile({ host }: ViewHarness, name: string, type = '', size = 1): void {
  const file = Object.defineProperty(new File([''], name, { type }), 'size', { value: size });
  const chooser = host.querySelector('[type=file]')!;
  Object.defineProperty(chooser, 'files', { value: [file], configurable: true });
  chooser.dispatchEvent(new Event('change'));
}

describe('the details', () => {
  // The content itself arrives, but the level it names doesn't. Half a content must not open as a
  // step that could be saved.
  it('shows an error, not a step, for a content that could not be loaded', async () => {
    const server = new FakeServer().on('/game/get', () => ({ appId: 9, lotListIds: [21] })).fail(LOT);
    const page = await openPage('/editor?mode=edit&type=TRELVA&appId=9', { routes, server });
    await vi.waitFor(() => expect(page.host.querySelector('trelva-loading-failed')).not.toBeNull());
    expect(page.button('Save_and_next')).toBeUndefined();
  });

  // An answer without an `appId` would otherwise look like an empty form.
  it('takes an empty answer for a failure, not for a new content', async () => {
    const server = new FakeServer().on('/game/get', () => ({}));
    const page = await openPage('/editor?mode=edit&type=TRELVA&appId=9', { routes, server });
    await vi.waitFor(() => expect(page.host.querySelector('trelva-loading-failed')).not.toBeNull());
  });

  // Neither the content nor the enterprise has a logo, which leaves the default picture.
  it('uploads the default cover once, and keeps it at a second save', async () => {
    const { server, shown } = await edit('learning_content_details', { logo: undefined }, [], {
      enterprise: { logo: undefined },
    });
    await shown().press('Save_and_next');
    await vi.waitFor(() => shown().press('previous'));
    await shown().press('Save_and_next');

    // The array also fixes the number of edits at two, both with the medium of the one upload.
    await vi.waitFor(() =>
      expect(server.sent(EDIT_GAME)).toMatchObject(Array(2).fill({ logo: { mediaUUID: 'uploaded' } })),
    );
    expect(server.sent(UPLOAD)).toHaveLength(1);
  });

  // The save waits for the upload before it sends the details. Giving it up in between must end it
  // there, even though the upload succeeds later, and without a notice to somebody who has left.
  it('are not sent after their author has left without waiting for the cover', async () => {
    const { page, server, shown } = await edit('learning_content_details', { logo: undefined }, [], {
      enterprise: { logo: undefined },
    });
    const uploads = server.hold(UPLOAD);
    await shown().press('Save_and_next');
    await vi.waitFor(() => expect(uploads).toHaveLength(1));
    TestBed.inject(PendingWork).abandonSaves();
    uploads[0]?.answer({ mediaUUID: 'uploaded' });
    // Without settling, the check for no edit could pass simply because the edit had not been sent
    // yet.
    await page.settle();
    expect(server.sent(EDIT_GAME)).toEqual([]);
    expect(page.notice()).toBeUndefined();
  });

  // Waiting for the next step comes first, so that an empty list of edits means something.
  it('are not sent by somebody who only passes through', async () => {
    const { server, shown } = await edit('learning_content_details');
    await shown().press('Save_and_next');
    await vi.waitFor(() => expect(shown().button('create_level')).toBeDefined());
    expect(server.sent(EDIT_GAME)).toEqual([]);
  });

  // Only the id was typed, so title and description come from the content as read again at saving.
  // That answer has no logo, and the cover known from the opening is still sent.
  it('are sent on top of what a colleague has saved meanwhile', async () => {
    const { server, shown } = await edit('learning_content_details');
    server.on('/9/game/get', () => ({ appId: 9, title: 'Renamed', description: '<p>New</p>' }));
    await shown().type('content_id', 'COF');
    await shown().press('Save_and_next');
    await vi.waitFor(() =>
      expect(server.sent(EDIT_GAME)).toMatchObject([
        { title: 'Renamed', description: '<p>New</p>', externalId: 'COF', logo: { mediaUUID: 'cover' } },
      ]),
    );
  });

  it('keeps the cover that a colleague has chosen since the author’s own was saved', async () => {
    // Gives the preview a fixed address to wait for.
    URL.createObjectURL = () => 'blob:1';
    const { server, shown } = await edit('learning_content_details');
    const cover = new File(['cup'], 'cup.png');
    // Stands in for the crop dialog, which would wait for a user.
    vi.spyOn(TestBed.inject(SquareImageService), 'crop').mockResolvedValue(cover);
    chooseFile(shown(), 'cup.png', 'image/png');
    await vi.waitFor(() => expect(shown().host.querySelector('[src="blob:1"]')).not.toBeNull());
    await shown().press('Save_and_next');
    await vi.waitFor(() => shown().press('previous'));
    // The author's cover has been saved by now. The second save changes just the id, so the cover
    // stored meanwhile has to win over the one chosen earlier.
    server.on('/9/game/get', () => ({ appId: 9, title: 'Coffee', logo: { mediaUUID: 'theirs' } }));
    await shown().type('content_id', 'COF');
    await shown().press('Save_and_next');
    await vi.waitFor(() =>
      expect(server.sent(EDIT_GAME)).toMatchObject([
        { logo: { mediaUUID: 'uploaded' } },
        { logo: { mediaUUID: 'theirs' } },
      ]),
    );
  });

  // The error belongs to the field: it is shown there and not as a notice, and the button stays
  // locked until the id is another one.
  it('stays locked at an id that is taken until it is changed', async () => {
    const { page, server, shown } = await edit('learning_content_details');
    server.fail(EDIT_GAME, 400, { errorCode: 'LEARNING_CONTENT_EXTERNAL_ID_ALREADY_EXISTS' });
    await shown().type('content_id', 'taken');
    await shown().press('Save_and_next');
    await vi.waitFor(() => expect(shown().text()).toContain('error_id_duplicated'));
    expect([isDisabled(shown(), 'Save_and_next'), page.notice()]).toEqual([true, undefined]);

    await shown().type('content_id', 'other');
    expect(isDisabled(shown(), 'Save_and_next')).toBe(false);
  });
});

describe('the settings', () => {
  // The user jumps to the last step by its button, past the save of the first one. 'done' must
  // bring them back with their text still in the field, and send nothing.
  it('leads back to details that were changed and not saved, instead of leaving without them', async () => {
    const { page, server, shown } = await edit('learning_content_details');
    await shown().type('content_id', 'other');
    await shown().press(/^\d\s*advanced$/);
    await shown().press('done');
    await page.expectNotice('step_not_saved');
    expect([shown().field('content_id')?.value, server.sent(EDIT_GAME)]).toEqual(['other', []]);
  });

  // Opened with 95 seconds, while the server has 120 by the time of saving; the fresh number is
  // sent. `toEqual` also proves what is left out: `winLabel`, which nobody touched, and
  // `forceBotOpponents`.
  it('sends what has changed beside the seconds stored by now, and leaves only when that is saved', async () => {
    const { page, server, shown } = await edit('advanced', {
      durationInSeconds: 95,
      manualOrderIndex: 3,
      winLabel: 'Yes',
    });
    server.on('/9/game/get', () => ({ appId: 9, durationInSeconds: 120 }));
    const saves = server.hold(EDIT_GAME);
    await shown().type('game_leaderboard_size*', '10');
    // Ticked first and cleared again by the next press, since a change of the opponents box sets
    // this one to false. It then equals what was stored and isn't sent.
    await shown().press('Users should only be challenged by robot opponents');
    await shown().press('enable_opponents_quiz');
    // The second press comes while the first save is still on hold, and must not lead to a second
    // request.
    await shown().press('done');
    await shown().press('done');

    expect(server.sent(EDIT_GAME)).toEqual([
      {
        ...{ appId: 9, durationInSeconds: 120, manualOrderIndex: 3, isRepetitionAllowed: true },
        ...{ leaderboardSize: 10, playAgainstOpponent: false },
      },
    ]);
    // Still in the editor as long as the save has no answer.
    expect(page.address()).toContain('editor');
    saves[0]!.answer({ appId: 9 });
    await vi.waitFor(() => expect(page.address()).toBe(`/${LIBRARY}`));
  });

  // The save is answered while another navigation is under way. Finishing the editor then must not
  // start its own way to the library, or the user would not arrive at the news.
  it('don’t call back who is on the way elsewhere while they are saved', async () => {
    const { page, server, shown } = await edit('advanced');
    const saves = server.hold(EDIT_GAME);
    await shown().type('game_leaderboard_size*', '10');
    await shown().press('done');
    await vi.waitFor(() => expect(saves).toHaveLength(1));
    const departure = page.router.navigateByUrl('/news');
    // Only from here on is the navigation known to the router, which is what `leave` asks for.
    await vi.waitFor(() => expect(page.router.currentNavigation()).not.toBeNull());
    saves[0]!.answer({ appId: 9 });
    expect([await departure, page.address()]).toEqual([true, '/news']);
  });

  // The library refuses the first visit, so the user stays in the editor after a save that is
  // over. 'done' has to work once more, not remain locked or spent.
  it('can be left again after the page before failed to open', async () => {
    let isOpen = false;
    const library = { path: LIBRARY, component: LibraryPage, canActivate: [() => isOpen] };
    const { page, shown } = await edit('advanced', {}, [question(1)], { routes: [routes[0]!, library] });
    await shown().press('done');
    expect(page.address()).toContain('editor');
    isOpen = true;
    await shown().press('done');
    await vi.waitFor(() => expect(page.address()).toBe(`/${LIBRARY}`));
  });

  // The questions add up to 30 points, so 31 locks the button and 30 doesn't. An empty mark locks
  // it too, as a test needs one.
  it('takes a pass mark up to the points of all questions, and ignores hidden fields', async () => {
    const { server, shown } = await edit('advanced', {}, [
      question(1),
      question(2, { points: 20 }),
      attachment(3),
    ]);
    await shown().press('setup_quiz_as_test');
    for (const [mark, isLocked] of [
      ['', true],
      ['31', true],
      ['30', false],
    ] as const) {
      await shown().type(/test_min_point_pass/, mark);
      expect(isDisabled(shown(), 'done'), mark).toBe(isLocked);
    }
    // Empty, the size is an error. With the leaderboard switched off the field is disabled and no
    // longer counts, and `settings` falls back to the size that was stored. That equals the old
    // value, so no `leaderboardSize` is sent.
    await shown().type('game_leaderboard_size*', '');
    expect(shown().text()).toContain('game_leaderboard_size_required');
    await shown().press('game_leaderboard_disabled');
    await shown().press('done');

    const [sent] = server.sent(EDIT_GAME);
    expect(sent).toMatchObject({ isTest: true, minimumRequiredPoints: 30, leaderboardEnabled: false });
    expect(sent).not.toHaveProperty('leaderboardSize');
  });

  // Measured against 0 points, a mark of 10 would be out of reach and lock a content whose
  // questions are still to be written.
  it('can be saved with a pass mark before there are questions', async () => {
    const { shown } = await edit('advanced', { isTest: true, minimumRequiredPoints: 10 }, []);
    expect(isDisabled(shown(), 'done')).toBe(false);
  });

  // A size of 0 breaks the minimum of 1, but a package isn't scored, so the field is disabled and
  // doesn't lock 'done'.
  it('are the second of two steps for a package', async () => {
    const { shown } = await edit('advanced', { contentType: 'XAPI', leaderboardSize: 0 });
    expect(shown().texts('li')).toHaveLength(2);
    expect(shown().text()).toContain('learner_no_advance_customization');
    expect(isDisabled(shown(), 'done')).toBe(false);
  });
});

// Questions and pages with a medium are told apart here, because a content in PLAY lets pages be
// edited but not questions.
describe('the levels', () => {
  it.each([
    ['DRAFT', ['create_level', 'create_item', 'edit question', 'edit page', 'reorder']],
    ['PLAY', ['edit page']],
    ['SCHEDULED', []],
    ['ARCHIVED', ['reorder']],
  ] as const)('of a content in %s allow %j', async (status, allowed) => {
    const { page, shown } = await edit('content', { status }, [question(1), attachment(2)]);
    // Unfolds both items, as their edit buttons are read below.
    page.host.querySelectorAll<HTMLElement>('.heading').forEach(heading => heading.click());
    await page.settle();
    const [first, second] = [...page.host.querySelectorAll<HTMLElement>('trelva-level-item')].map(
      row => new ViewHarness(row),
    );
    // The create and edit buttons are there but may be disabled, while the grip for reordering is
    // absent when it isn't allowed. Hence the two ways of asking.
    const offered = {
      ...Object.fromEntries(['create_level', 'create_item'].map(name => [name, !isDisabled(shown(), name)])),
      'edit question': !isDisabled(first!, 'game_edit_item'),
      'edit page': !isDisabled(second!, 'game_edit_item'),
      reorder: !!first!.button('reorder_item'),
    };
    // Comes out in the order of `offered`, so the lists in the table have to keep that order.
    expect(Object.entries(offered).flatMap(([what, is]) => (is ? what : []))).toEqual(allowed);
  });

  // The first press adds Level 2, which exists on the page only. The second press and the copy are
  // both refused, so there are still two levels and the server was asked for none. One error
  // stands at the empty level, the other speaks for all of them.
  it('adds no level and copies none while one is empty', async () => {
    const { page, server, shown } = await edit('content');
    await page.press('create_level');
    await page.press('create_level');
    await page.press('duplicate_level');

    await vi.waitFor(() => expect(page.texts('trelva-level h3')).toEqual(['Level 1', 'Level 2']));
    expect(page.texts('trelva-form-control-error')).toEqual([
      'no_level_item_added',
      'some_levels_item_error',
    ]);
    expect(server.asked('/lot/create')).toEqual([]);
    expect(isDisabled(shown(), 'Save_and_next')).toBe(true);
  });

  // Q1 goes down twice. The first move makes Q2, Q1, Q3 and sends Q2:0 and Q1:1; Q3 keeps its
  // place 2 and isn't sent. The second makes Q2, Q3, Q1 and has to wait for the first; then it
  // sends just Q3:1 and Q1:2. If both orders were under way together, the older one could arrive
  // last and win.
  it('sends one order after the other, and only the items that moved', async () => {
    const { page, server } = await edit('content', {}, [question(1), question(2), question(3)]);
    const edits = server.hold('/9/item/');
    const places = () =>
      server
        .sent('/9/item/')
        .map(item => `${(item as ItemPublicDTO).question}:${(item as ItemPublicDTO).sequence}`);
    // Fetched once: the same grip moves the same question both times.
    const grip = page.button('reorder_item')!;
    for (let moves = 0; moves < 2; moves++) {
      grip.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' }));
      await page.settle();
    }
    // Both moves are made, but the second order isn't sent yet.
    expect(places()).toEqual(['Q2:0', 'Q1:1']);
    expect(page.mayReload()).toBe(false);

    // What the server holds after the first order, should the level be read again before the
    // second is sent.
    const itemList = [question(1, { sequence: 1 }), question(2, { sequence: 0 }), question(3)];
    server.on(LOT, () => ({ lotId: 21, gameId: 9, title: 'Level 1', sequence: 1, itemList }));
    edits.forEach(held => held.answer(held.request.body));
    // `edits` grows with each request on hold, so the second order is found from index 2 on.
    await vi.waitFor(() => expect(places().slice(2)).toEqual(['Q3:1', 'Q1:2']));
    edits.slice(2).forEach(held => held.answer(held.request.body));
    await vi.waitFor(() => expect(page.mayReload()).toBe(true));
    expect(page.texts('.heading .name')).toEqual(['Q2', 'Q3', 'Q1']);
  });

  // A 404 at deleting means that the question is gone already, which is what the user wanted. The
  // mark of 20 could be reached with two questions, but not with the one that is left.
  it('takes a question that is gone for deleted, and says that the test can’t be passed without it', async () => {
    const changes = { isTest: true, minimumRequiredPoints: 20 };
    const { page, server } = await edit('content', changes, [question(1), question(2)]);
    expect(page.text()).not.toContain('pass_mark_out_of_reach');
    server.fail('/item/1/delete', 404);
    page.host.querySelector<HTMLElement>('.heading')!.click();
    await page.press('game_delete_item');
    await (await page.dialog()).press('delete');
    await vi.waitFor(() => expect(page.texts('.heading .name')).toEqual(['Q2']));
    expect(page.text()).toContain('pass_mark_out_of_reach');
  });

  // No answer doesn't mean that nothing happened: the server did make level 22. After the notice,
  // the page has to read the content again and show the copy, or the user would make another one.
  it('shows a copy whose creation was not answered', async () => {
    const { page, server } = await edit('content');
    server
      .fail('/lot/create', 0)
      .on('/game/get', () => ({ appId: 9, lotListIds: [21, 22] }))
      .on('/lot/22/details', () => ({ lotId: 22, gameId: 9, title: 'Copy', sequence: 2 }));
    await page.press('duplicate_level');
    await page.expectNotice('server_error');
    await vi.waitFor(() => expect(page.texts('trelva-level h3')).toEqual(['Level 1', 'Copy']));
  });

  // A 409 alone doesn't say why. The status, read again, shows that the content is in PLAY by now.
  it("says why a level can't be duplicated once a colleague has published the content", async () => {
    const { page, server } = await edit('content');
    server.fail('/lot/create', 409).on('/9/game/get', () => ({ appId: 9, status: 'PLAY' }));
    await page.press('duplicate_level');
    await page.expectNotice('content_published_meanwhile');
  });

  // Three tries to go on. A blank title isn't sent and gets the focus back; 'New' is sent but
  // fails, and the step stays with the error; the last one succeeds and opens the next step. That
  // makes two requests in all.
  it('saves a title that is still being typed before the next step opens', async () => {
    const { page, server, shown } = await edit('content');
    server.fail('/lot/21/edit');
    await page.press('rename_level');
    await page.type('title', ' ');
    // Takes the focus out of the title field first, as a real click on the button would.
    shown().button('Save_and_next')!.focus();
    await shown().press('Save_and_next');
    await vi.waitFor(() => expect(document.activeElement).toBe(page.field('title')));
    await page.type('title', 'New');
    await shown().press('Save_and_next');
    await vi.waitFor(() => expect(page.text('trelva-level-title')).toContain('server_error'));

    server.on('/lot/21/edit', () => ({}));
    await shown().press('Save_and_next');
    await vi.waitFor(() => expect(shown().button('done')).toBeDefined());
    expect(server.sent('/lot/21/edit')).toMatchObject([{ title: 'New' }, { title: 'New' }]);
  });

  // The server's own message is shown at the title, and 'cancel' restores the name that is still
  // stored.
  it('keeps the old title when the server refuses the new one', async () => {
    const { page, server } = await edit('content');
    server.fail('/lot/21/edit', 400, { message: 'Too long' });
    await page.press('rename_level');
    await page.type('title', 'New');
    await page.press('save');
    await vi.waitFor(() => expect(page.text('trelva-level-title')).toContain('Too long'));
    await page.press('cancel');
    expect(page.text('trelva-level h3')).toBe('Level 1');
  });
});

describe('a question', () => {
  // The right answer is at index 1 of the stored options but comes first in the dialog. What is
  // sent has the stored order again with `caPos` 1, so that opening and saving doesn't reorder the
  // answers.
  it('opens with its right answer first, and loses its bonus with the tick', async () => {
    const { server, editItem } = await edit('content');
    const dialog = await editItem();
    expect(dialog.field('item_4opt_correct_answer*')!.value).toBe('Arabica');
    await dialog.press('item_4opt_bonus_question');
    await dialog.press('save_changes');
    await vi.waitFor(() =>
      expect(server.sent('/item/1/edit')).toMatchObject([
        { options: ['Robusta', 'Arabica', 'Liberica'], caPos: 1, bonus: 0 },
      ]),
    );
  });

  it('is saved on top of what a colleague has changed since its dialog opened', async () => {
    const { server, editItem } = await edit('content');
    const dialog = await editItem();
    // Differs from the opened question in points, place and answers, none of which the author
    // touches. All of them must survive, and only the new text goes on top.
    const stored = question(1, { points: 40, sequence: 3, options: ['Java', 'Mocha'], caPos: 1 });
    server.on(LOT, () => ({ lotId: 21, gameId: 9, title: 'Level 1', sequence: 1, itemList: [stored] }));
    await dialog.type('question*', 'Which bean?');
    await dialog.press('save_changes');
    await vi.waitFor(() =>
      expect(server.sent('/item/1/edit')).toMatchObject([
        { question: 'Which bean?', points: 40, sequence: 3, options: ['Java', 'Mocha'], caPos: 1 },
      ]),
    );
  });

  // Emptying the answer at index 1 leaves the only tick beside nothing, which locks the button.
  // With a tick at index 2 there is a right answer again. The empty one is dropped at saving, so
  // 'Heat' moves from index 2 to 1, and `caPoses` must follow it.
  it('counts no tick beside an empty answer', async () => {
    const { server, editItem } = await edit('content', {}, [multiple(1, { duration: 45, caPoses: [1] })]);
    const dialog = await editItem();
    const type = async (place: number, text: string) => {
      // Goes by place, not by label, to reach one row among several alike.
      const field = dialog.host.querySelectorAll<HTMLInputElement>('.ticked [type=text]')[place]!;
      field.value = text;
      field.dispatchEvent(new Event('input'));
      await dialog.type('question*', 'Why?');
    };
    await type(1, '');
    expect(isDisabled(dialog, 'save_changes')).toBe(true);

    dialog.host.querySelectorAll<HTMLElement>('.ticked [type=checkbox]')[2]!.click();
    await dialog.press('save_changes');
    await vi.waitFor(() =>
      expect(server.sent('/item/1/edit')).toMatchObject([{ options: ['Oxygen', 'Heat'], caPoses: [1] }]),
    );
  });

  it('names the first rule that a duration breaks', async () => {
    const dialog = await (await edit('content')).editItem();
    // Shows the order of the rules: 2.5 is both too small and not whole, and `min` is named; 30.5
    // is within the limits, so `pattern` is left. 3601 is the first number above the maximum.
    for (const [text, rule] of Object.entries({
      '': 'required',
      '2.5': 'min',
      3601: 'max',
      soon: 'number',
      '30.5': 'pattern',
    })) {
      await dialog.type('item_duration_seconds*', text);
      expect(dialog.texts('trelva-form-control-error')).toEqual([`item_duration_${rule}`]);
      expect(isDisabled(dialog, 'save_changes')).toBe(true);
    }
  });

  it('offers six answers where the company may', async () => {
    const { editItem } = await edit('content', {}, undefined, {
      enterprise: { unlimitedAnswerOptions: true },
    });
    // The filter also matches the labels of the incorrect answers, as 'incorrect_answer' contains
    // the text. So it counts one right answer and five wrong ones.
    expect((await editItem()).texts('label').filter(label => label.includes('correct_answer'))).toHaveLength(
      6,
    );
  });

  // The limit itself is still allowed: 101 is refused and 100 accepted.
  it('refuses a picture that is too large, and uploads an accepted one only once', async () => {
    const { page, server, editItem } = await edit('content', {}, undefined, {
      config: { tempImageMaxUploadSize: 100 },
    });
    const dialog = await editItem();
    chooseFile(dialog, 'big.png', 'image/png', 101);
    await page.expectNotice('error_image_upload_too_big');
    await page.settle();
    expect(dialog.text()).toContain('item_4opt_incorrect_media');
    // A refused file must not leave the dialog waiting for an upload that never starts.
    expect(dialog.host.querySelector('trelva-loading-spinner')).toBeNull();

    // The upper-case ending has to be accepted like a lower-case one.
    chooseFile(dialog, 'SMALL.PNG', 'image/png', 100);
    server.fail('/item/1/edit');
    await dialog.press('save_changes');
    await vi.waitFor(() => expect(dialog.text()).toContain('item_4opt_general_upload_error'));
    // The picture was uploaded in the first try, though the edit failed. The second try has to
    // reuse its id and not upload again.
    await dialog.press('save_changes');
    await vi.waitFor(() =>
      expect(server.sent('/item/1/edit')).toMatchObject(Array(2).fill({ image: { mediaUUID: 'uploaded' } })),
    );
    expect(server.sent(UPLOAD)).toHaveLength(1);
  });

  // The dialog asks back in a second dialog. After 'yes' the old text is still in the list, and
  // nothing was sent.
  it('is closed after a change only when the user agrees', async () => {
    const { page, server, editItem } = await edit('content');
    const dialog = await editItem();
    await dialog.type('question*', 'Other');
    await dialog.press('close');
    await (await page.dialog()).press('yes');
    await vi.waitFor(() => expect(page.hasDialog()).toBe(false));
    expect([page.text('.heading .name'), server.sent('/9/item/')]).toEqual(['Q1', []]);
  });

  // The reason appears in the dialog, which stays open with what the author has typed.
  it('says why it can’t be changed once a colleague has published its content', async () => {
    const { server, editItem } = await edit('content');
    const dialog = await editItem();
    await dialog.type('question*', 'Other');
    server.fail('/item/1/edit', 409).on('/9/game/get', () => ({ appId: 9, status: 'PLAY' }));
    await dialog.press('save_changes');
    await vi.waitFor(() => expect(dialog.text()).toContain('content_published_meanwhile'));
  });

  // The edit did arrive, only its answer was lost. Giving up the dialog therefore can't simply
  // show the old text; the level is read again and has 'Other'.
  it('shows what the server has of an edit that nobody has answered', async () => {
    const { page, server, editItem } = await edit('content');
    const dialog = await editItem();
    await dialog.type('question*', 'Other');
    server
      .fail('/item/1/edit', 0)
      .on(LOT, () => ({ lotId: 21, gameId: 9, itemList: [question(1, { question: 'Other' })] }));
    await dialog.press('save_changes');
    await vi.waitFor(() => expect(dialog.text()).toContain('item_4opt_general_upload_error'));
    await dialog.press('close');
    await (await page.dialog()).press('yes');
    await vi.waitFor(() => expect(page.text('.heading .name')).toBe('Other'));
  });
});

describe('a page with a medium', () => {
  // A text file isn't a medium, so the stored one is sent again and nothing is uploaded.
  it('keeps its file when another is refused', async () => {
    const { server, editItem } = await edit('content', {}, [attachment(1)]);
    const dialog = await editItem();
    chooseFile(dialog, 'notes.txt', 'text/plain');
    await dialog.press('save_changes');
    await vi.waitFor(() =>
      expect(server.sent('/item/1/edit')).toMatchObject([{ attachment: { mediaUUID: 'bar' } }]),
    );
    expect(server.sent(UPLOAD)).toEqual([]);
  });

  it('takes a whole link of its platform in place of a file', async () => {
    const { server, editItem } = await edit('content', {}, [attachment(1)]);
    server.on('/media/url/upload', () => ({ mediaUUID: 'link' }));
    const dialog = await editItem();
    const url = 'https://www.youtube.com/watch?v=abcdefghijk';
    await dialog.press(/^remove/);
    // Refused, and so it must not count as a file that stands in the way of the link.
    chooseFile(dialog, 'notes.txt');
    // Ends with a valid address but doesn't begin with one. The text as a whole has to be a link,
    // so a mere search for the address inside it would not do.
    await dialog.type('YouTube link', `javascript:alert(1)//${url}`);
    expect(dialog.text()).toContain('Bad YouTube link');
    expect(['save_changes', 'add_item_image'].map(name => isDisabled(dialog, name))).toEqual([true, true]);

    // The spaces around it are cut off: the request below has the bare address.
    await dialog.type('YouTube link', ` ${url} `);
    await dialog.press('save_changes');
    await vi.waitFor(() =>
      expect(server.sent('/item/1/edit')).toMatchObject([{ attachment: { mediaUUID: 'link' } }]),
    );
    expect(server.sent('/media/url/upload')).toEqual([{ url, mediaLocation: 'YOUTUBE' }]);
  });

  // The first edit may have been stored with the link although no answer came. The second one has
  // to name the new file and no `externalUrl`, or the link that was removed would go along with
  // it.
  it('doesn’t send the link of a try without an answer beside the file that took its place', async () => {
    const { server, editItem } = await edit('content', {}, [attachment(1)]);
    server.on('/media/url/upload', () => ({ mediaUUID: 'link' })).fail('/item/1/edit', 0);
    const dialog = await editItem();
    await dialog.press(/^remove/);
    await dialog.type('YouTube link', 'https://www.youtube.com/watch?v=abcdefghijk');
    await dialog.press('save_changes');
    await vi.waitFor(() => expect(dialog.text()).toContain('item_4opt_general_upload_error'));

    await dialog.type('YouTube link', '');
    chooseFile(dialog, 'cup.png', 'image/png');
    await dialog.press('save_changes');
    await vi.waitFor(() => expect(server.sent('/item/1/edit')).toHaveLength(2));
    const [, sent] = server.sent('/item/1/edit');
    expect(sent).toMatchObject({ attachment: { mediaUUID: 'uploaded' } });
    expect(sent).not.toHaveProperty('externalUrl');
  });
});

// A user saves '10', gets no success, restores the old value and saves again. The field then looks
// unchanged against what was opened, but whether it has to be sent depends on how the first try
// ended: after status 0 the server may hold the '10', after a refusal it doesn't.
describe('a change that was sent and then taken back', () => {
  const SCENARIO = 'POST /rest/apps/sbl/9';
  const ltiQuizDetail = { ltiName: 'Tool', consumerKey: 'key', sharedSecret: 'secret' };
  // The requests carry a content or an item, and the readers below pick their value from either.
  type Sent = AppPublicDTO & ItemPublicDTO;

  // Step, field, button that saves, address of the request, how to read the value from its body,
  // and changes to the content that is opened.
  type Change = [string, string, string, string, (sent: Sent) => unknown, Partial<AppPublicDTO>?];
  // The size is turned into a text, as the others are; when it isn't sent, this gives 'undefined',
  // which a test below relies on.
  const CHANGES: Change[] = [
    ['content', 'item_4opt_correct_answer*', 'save_changes', '/item/1/edit', ({ options }) => options?.[0]],
    ['learning_content_details', 'content_title*', 'Save_and_next', EDIT_GAME, ({ title }) => title],
    ['advanced', 'game_leaderboard_size*', 'done', EDIT_GAME, sent => `${sent.leaderboardSize}`],
    ['content', 'question*', 'Save_and_next', SCENARIO, ({ question }) => question, { contentType: 'SBL' }],
    [
      ...(['content', 'name*', 'Save_and_next', EDIT_GAME] as const),
      sent => sent.ltiQuizDetail?.ltiName,
      { contentType: 'LTI', launchUrl: 'https://tool.example', ltiQuizDetail },
    ],
  ];

  /** Answers what was sent, the first time with this status. By then the server holds what `storedAs` says. */
  async function changeAndTakeBack(
    [step, field, save, address, valueIn, changes]: Change,
    status: number,
    storedAs = (body: string) => body,
  ) {
    const { page, server, shown, editItem } = await edit(step, changes);
    if (field === 'title') {
      await page.press('rename_level');
    }
    // A question is edited in its dialog, the others directly in the step.
    const form = save === 'save_changes' ? await editItem() : shown();
    const before = form.field(field)!.value;
    // Stores first and refuses afterwards, so that a later read finds what `storedAs` made of the
    // body. The reads of content, scenario and level all answer with the same object, which lets
    // one handler serve each kind of change.
    server.on(address, ({ body }) => {
      const sent = JSON.parse(storedAs(JSON.stringify(body))) as object;
      const stored = { appId: 9, title: 'Coffee', description: '<p>All</p>', ...sent };
      server
        .on('GET /rest/apps/9/game/get', () => stored)
        .on('GET /rest/apps/sbl/9', () => stored)
        .on(LOT, () => ({ lotId: 21, gameId: 9, itemList: [stored] }));
      throw new Refusal(status);
    });
    // '10' is valid both as a text and as a number, so it fits all the fields in the table.
    for (const text of ['10', before]) {
      await form.type(field, text);
      await form.press(save);
    }
    await vi.waitFor(() => expect(server.sent(address)).toHaveLength(2));
    return { before, sent: (server.sent(address) as Sent[]).map(valueIn) };
  }

  // The server may have kept the '10', so the old value must go out again, even though it is the
  // one the page was opened with. The title of a level is tested here only.
  it.each<Change>([...CHANGES, ['content', 'title', 'save', '/lot/21/edit', ({ title }) => title]])(
    'is sent again in the step "%s" when it may have arrived: %s',
    async (...change) => {
      const { before, sent } = await changeAndTakeBack(change, 0);
      expect(sent).toEqual(['10', before]);
    },
  );

  it.each(CHANGES)(
    'leaves alone in the step "%s" what a colleague has saved when it was refused: %s',
    async (...change) => {
      // The server holds 25, as if a colleague had saved it after the refusal. The author has
      // nothing left to change, so the second request must carry 25 and not the value from the
      // opening.
      const { sent } = await changeAndTakeBack(change, 400, body => body.replace(/\b10\b/g, '25'));
      // The settings are sent only as far as they were changed.
      expect(sent).toEqual(['10', change[0] === 'advanced' ? 'undefined' : '25']);
    },
  );

  // 'cancel' gives up the input, but the rename has reached the server. The level is read again
  // and shows 'New', not the title from before.
  it('shows in the title of a level that is given up', async () => {
    const { page, server } = await edit('content');
    await page.press('rename_level');
    server.fail('/lot/21/edit', 0);
    await page.type('title', 'New');
    await page.press('save');
    server.on(LOT, () => ({ lotId: 21, gameId: 9, title: 'New', itemList: [question(1)] }));
    await page.press('cancel');
    await vi.waitFor(() => expect(page.text('trelva-level h3')).toBe('New'));
  });
});

describe('leaving', () => {
  type Step = Awaited<ReturnType<typeof edit>>;

  // What is changed, how, and then what `edit` needs to open the step; without a step it is
  // 'content'.
  type Way = [
    string,
    (step: Step) => Promise<unknown>,
    step?: string,
    changes?: Partial<AppPublicDTO>,
    items?: ItemPublicDTO[],
  ];
  it.each<Way>([
    ['details', ({ shown }) => shown().type('content_id', 'other'), 'learning_content_details'],
    ['a scenario', ({ shown }) => shown().type('question*', 'Why?'), 'content', { contentType: 'SBL' }],
    ['settings', ({ shown }) => shown().type('game_leaderboard_size*', '10'), 'advanced'],
    ['the title of a level', ({ page }) => page.press('rename_level').then(() => page.type('title', 'New'))],
    ['an open question', async ({ editItem }) => (await editItem()).type('question*', 'Why?')],
    [
      'a film that could not be saved',
      async ({ server, editItem }) => {
        // The failed upload leaves the film nowhere but in the open dialog, so leaving would lose
        // it.
        server.fail(UPLOAD);
        const dialog = await editItem();
        await dialog.press(/^remove/);
        chooseFile(dialog, 'pour.mp4', 'video/mp4');
        await dialog.press('save_changes');
      },
      'content',
      {},
      [attachment(1)],
    ],
  ])('asks for the sake of %s', async (_, change, name = 'content', changes, items) => {
    const step = await edit(name, changes, items);
    const { page } = step;
    await change(step);
    expect(page.mayReload()).toBe(false);
    // Not awaited yet: the navigation waits for the answer in the dialog, and awaiting it here
    // would never end.
    const departure = page.router.navigateByUrl('/news');
    await vi.waitFor(() => expect(document.body.textContent).toContain('unsaved_changes_description'));
    await (await page.dialog()).press(/^leave/);

    expect(await departure).toBe(true);
    // A question dialog that was open below the one that asked has to go as well.
    await vi.waitFor(() => expect(page.hasDialog()).toBe(false));
  });

  // The given address is the read that comes before the edit is sent. It is held, the saves are
  // given up, and then it is answered: the save must stop there instead of sending its edit.
  it.each<[string, string, (step: Step) => Promise<unknown>, changes?: Partial<AppPublicDTO>]>([
    [
      'an external tool',
      'GET /rest/apps/9/game/get',
      async ({ shown }) => {
        await shown().type('name*', 'Tasting');
        await shown().press('Save_and_next');
      },
      {
        contentType: 'LTI',
        launchUrl: 'https://tool.example',
        ltiQuizDetail: { ltiName: 'Tool', consumerKey: 'key', sharedSecret: 'secret' },
      },
    ],
    [
      'a question',
      LOT,
      async ({ editItem }) => {
        const dialog = await editItem();
        await dialog.type('question*', 'Why?');
        await dialog.press('save_changes');
      },
    ],
  ])('saves nothing more of %s', async (_, address, save, changes) => {
    const step = await edit('content', changes);
    const reads = step.server.hold(address);
    await save(step);
    await vi.waitFor(() => expect(reads).toHaveLength(1));
    TestBed.inject(PendingWork).abandonSaves();
    // Has the fields of a content and of a level, so it suits both cases.
    reads[0]!.answer({ appId: 9, lotId: 21, gameId: 9, itemList: [question(1)] });
    await step.page.settle();
    expect(step.server.requests.filter(({ url }) => url.endsWith('/edit'))).toEqual([]);
  });

  // 5 is the default size, which the field showed at first. Typing 10 and then 5 again is no
  // change, and neither is a title field that was opened but not edited.
  it('asks nothing for what was opened and left as it was', async () => {
    const { page, shown } = await edit('advanced');
    await shown().type('game_leaderboard_size*', '10');
    await shown().type('game_leaderboard_size*', '5');
    await shown().press(/^\d\s*content$/);
    await page.press('rename_level');
    expect(page.mayReload()).toBe(true);
    expect(await page.router.navigateByUrl('/news')).toBe(true);
  });
});

describe('a stored scenario', () => {
  // 'Wipe' is second in the scenario and still stands in the field for the right answer. `toEqual`
  // shows that the media go back with their ids alone, without their names, and that the answers
  // keep their order.
  it('labels the answer that is right, and is sent back without an upload', async () => {
    const { server, shown } = await edit('content', { contentType: 'SBL', lotListIds: [] });
    server.on('POST /rest/apps/sbl/9', () => undefined);
    expect(shown().field('item_4opt_correct_answer*')!.value).toBe('Wipe');
    await shown().press('Save_and_next');

    await vi.waitFor(() =>
      expect(server.sent('POST /rest/apps/sbl/9')).toEqual([
        {
          question: 'What now?',
          introductionVideo: { mediaUUID: 'intro' },
          answers: [
            { answer: 'Run', isCorrect: false, video: { mediaUUID: 'run' } },
            { answer: 'Wipe', isCorrect: true, video: { mediaUUID: 'wipe' } },
          ],
        },
      ]),
    );
  });

  // The colleague's question arrives while the video is still uploading, so the scenario has to be
  // read after the upload to be sent with it.
  it('keeps what a colleague saves while a video uploads, which a second try doesn’t upload again', async () => {
    const { page, server, shown } = await edit('content', { contentType: 'SBL', lotListIds: [] });
    await shown().press('remove: intro.mp4');
    chooseFile(shown(), 'new.mp4', 'video/mp4');
    const uploads = server.hold(UPLOAD);
    // Makes the first try fail after the upload, which sets up the second try.
    server.fail('POST /rest/apps/sbl/9');
    await shown().press('Save_and_next');
    await vi.waitFor(() => expect(uploads).toHaveLength(1));
    server.on('GET /rest/apps/sbl/9', () => ({ ...scenario, question: 'And now?' }));
    uploads[0]?.answer({ mediaUUID: 'new' });
    await page.expectNotice('server_error');
    await shown().press('Save_and_next');
    await vi.waitFor(() =>
      expect(server.sent('POST /rest/apps/sbl/9')).toMatchObject(
        Array(2).fill({ question: 'And now?', introductionVideo: { mediaUUID: 'new' } }),
      ),
    );
    // Both requests carry the same medium, so its id was kept over the failure.
    expect(uploads).toHaveLength(1);
  });

  // In PLAY there is nothing to save: the button reads 'next' instead of 'Save_and_next', and
  // still leads on to the settings.
  it('is only shown once it is published', async () => {
    const { shown } = await edit('content', { contentType: 'SBL', status: 'PLAY', lotListIds: [] });
    expect(shown().texts('.card button')).toEqual([]);
    expect(shown().field('question*')!.disabled).toBe(true);
    await shown().press('next');
    expect(shown().button('done')).toBeDefined();
  });
});
