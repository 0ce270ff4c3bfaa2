/*
 * Opens the editor's page in a test router against a fake server, works it through its fields and
 * buttons, and checks the request bodies that arrive. `edit` loads content 7 and can save its way
 * to a later step; the `save` it returns presses a button, waits for the page to settle and reads
 * back the last edit request. Many cases change what the server answers after the page has opened,
 * because the editor reads the content again on saving and has to merge both versions. Two tables
 * need no page and call the chatbot form's own functions directly.
 */
import { TestBed } from '@angular/core/testing';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { PendingWork } from '@app/core/events/pending-work';
import { FakeServer, Refusal } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { CONTENT_LIBRARY } from '../library/content-link';
import { libraryRoutes } from '../library/library.routes';
import { arePlaceholdersDeclared, createChatbotCustomisationForm } from './chatbot/chatbot-form';

const EDIT = 'POST /rest/apps/7/game/edit';
const MATERIAL = 'GET /rest/taskbase/content';
const TASK = { id: 't1', title: 'Fractions', type: 'TASK', status: 'published' } as const;
/**
 * Has none of the four optional texts, so the cases can tell an absent text from one that is
 * filled.
 */
const BOT = {
  botName: 'Rita',
  botAvatar: { mediaUUID: 'face' },
  attachedMedia: [{ mediaUUID: 'menu', name: 'menu.pdf' }],
  parameter: [{ name: 'mood', inputType: 'FREE_TEXT', replacementStage: 'COMPLETION', options: [] }],
  evaluationPrompt: 'Judge.',
  botVoice: 'nova',
  temperature: 0.5,
} satisfies AppPublicDTO['roleplayChatbotDTO'];

async function edit(special: Partial<AppPublicDTO>, step = 0) {
  // What a case passes in `special` wins over these defaults. Its `contentType` also decides how
  // many steps the editor has: a manual task has one, the other two types have three.
  const content = {
    appId: 7,
    contentType: 'MANUAL_TASK',
    title: 'Wipe',
    description: '<p>All</p>',
    logo: { mediaUUID: 'cover' },
    ...special,
  };
  // `/7/game/` names no method, so it answers the edit request as well as the read. A case that
  // later registers `GET /7/game/` changes the read alone, and saving still answers with this
  // content.
  const page = await openPage(`${CONTENT_LIBRARY}/edit-new/7?type=${content.contentType}`, {
    routes: [{ path: CONTENT_LIBRARY.slice(1), children: libraryRoutes }],
    server: new FakeServer()
      .on('/7/game/', () => content)
      .on('/management/content', () => [])
      .on(MATERIAL, () => [TASK, { ...TASK, id: 't2', title: '' }]),
  });
  // Going through JSON drops keys that are undefined, so the cases compare what would really be
  // transmitted. The result is the last edit request so far, or null without one: if a step is
  // held back, it is the body of an earlier step.
  const save = async (button = 'save') => {
    await page.press(button);
    await page.settle();
    return JSON.parse(JSON.stringify(page.server.sent(EDIT).at(-1) ?? null));
  };
  // Every pass saves one step unchanged, so a page opened at step 2 has already sent two edit
  // requests.
  for (let passed = 0; passed < step; passed++) {
    await save();
  }
  const canSave = () => !page.host.querySelector('[type=submit]:disabled');
  return { ...page, save, canSave, step: () => page.text('[aria-current=step] .name') };
}

describe('the details of a content', () => {
  // 150 s are two whole minutes and a rest of 30 s. Typing 2 names the same whole minutes and must
  // not cut off the rest, while 3 is a real change and gives 3 × 60 = 180. An emptied field sends
  // no duration at all.
  it.each([
    [45, undefined, 45],
    [150, undefined, 150],
    [150, '2', 150],
    [150, '3', 180],
    [150, '', undefined],
  ])('sends a stored duration of %i s, with %j typed, as %s', async (durationInSeconds, typed, sent) => {
    const { type, save, expectNotice, address } = await edit({ durationInSeconds });
    // An empty string is typed, too: it clears the field, whereas undefined leaves it untouched.
    if (typed !== undefined) {
      await type('duration_minutes', typed);
    }
    expect((await save()).durationInSeconds).toBe(sent);
    await expectNotice('content_successfully_edited');
    await vi.waitFor(() => expect(address()).toBe(CONTENT_LIBRARY));
  });

  it('are saved on top of what a colleague has changed meanwhile', async () => {
    const { server, type, save } = await edit({
      isBonusContent: true,
      bonusContentEndDate: '2099-05-04T23:30',
    });
    // The title collides with the one typed below, and the typed one must win. The logo and the
    // duration are untouched on the page, so they follow the colleague. The end of the bonus is
    // missing here, so it must not come back from the opened content.
    const changed = {
      title: 'Scrub',
      logo: { mediaUUID: 'new' },
      durationInSeconds: 90,
      isBonusContent: true,
    };
    server.on('GET /7/game/', () => ({
      appId: 7,
      contentType: 'MANUAL_TASK',
      description: '<p>Old</p>',
      ...changed,
    }));
    await type('content_id', 'W-1');
    await type('content_title*', 'Wipe all');
    // The minutes are derived from the 90 s that the colleague has stored, rounded down to 1.
    expect(await save()).toEqual({
      ...{ contentType: 'MANUAL_TASK', title: 'Wipe all', externalId: 'W-1', description: '<p>Old</p>' },
      ...{ logo: { mediaUUID: 'new' }, durationInMinutes: 1, durationInSeconds: 90, isBonusContent: true },
    });
  });

  it('are not sent after their author has left without waiting for them', async () => {
    const { server, type, press, settle } = await edit({});
    // Keeps the second read of the content open, which puts the save between its two halves: the
    // body is not yet built on the fresh content, and no edit request has gone out.
    const read = server.hold('GET /7/game/');
    await type('content_title*', 'Wipe all');
    await press('save');
    await vi.waitFor(() => expect(read).toHaveLength(1));
    // The answer below then reaches a save that has been given up. The service checks its abort
    // signal right before the update request, so nothing may be sent even though the read
    // succeeds.
    TestBed.inject(PendingWork).abandonSaves();
    read[0]?.answer({ appId: 7, title: 'Wipe', description: 'All' });
    await settle();
    expect(server.sent(EDIT)).toEqual([]);
  });

  // Whatever the user did to the end also decides about the bonus itself. With a typed end the
  // bonus stays on although a colleague has switched it off, and an emptied end stays empty
  // although the server still has one.
  it.each([
    ['a typed end', false, ['2099-05-06', true]],
    ['an emptied end', true, [undefined, true]],
  ])('keep %s when the stored bonus is %s by now', async (kind, isBonusContent, sent) => {
    const bonusContentEndDate = '2099-05-04T12:00:00';
    const { server, press, type, save } = await edit({ isBonusContent: true, bonusContentEndDate });
    const stored = { appId: 7, title: 'Wipe', description: 'All', isBonusContent, bonusContentEndDate };
    server.on('GET /7/game/', () => stored);
    if (kind === 'a typed end') {
      await type('select_a_date', '5/6/2099');
    } else {
      // Off and on again: the switch ends where it began, but the end was dropped on the way. That
      // is how this case empties the date without typing.
      await press('this_is_a_bonus_content');
      await press('this_is_a_bonus_content');
    }
    const body = await save();
    // Ten characters are the day alone, which keeps the time of day out of the comparison.
    expect([body.bonusContentEndDate?.slice(0, 10), body.isBonusContent]).toEqual(sent);
  });

  // The service reads type and content from the route snapshot once, when it is made. These
  // addresses differ in no more than a query parameter or an id, so an editor kept from one to the
  // next would go on showing the former content.
  it('follows the address from one content or type to the next', async () => {
    const { server, goTo, field, press, text } = await edit({});
    server.on('/8/game/', () => ({ appId: 8, contentType: 'MANUAL_TASK', title: 'Sweep', description: 'x' }));
    await goTo(`${CONTENT_LIBRARY}/create-new?type=MANUAL_TASK`);
    await goTo(`${CONTENT_LIBRARY}/create-new?type=TASKBASE`);
    expect(text('h1')).toBe('create_taskbase');

    await goTo(`${CONTENT_LIBRARY}/edit-new/7?type=MANUAL_TASK`);
    await goTo(`${CONTENT_LIBRARY}/edit-new/8?type=MANUAL_TASK`);
    expect(field('content_title*')?.value).toBe('Sweep');
    await press('save');
    // The list must match in length as well, so exactly one request may have gone to content 8.
    await vi.waitFor(() => expect(server.sent('POST /8/game/edit')).toMatchObject([{ title: 'Sweep' }]));
  });

  // The server's time carries no zone, and the same clock time has to go back marked as UTC. A
  // shift by the local offset would move the end a little with each save. The date in 2020 shows
  // that a stored end may be past as long as nobody changes it.
  it.each(['2099-05-04T23:30:00', '2020-05-04T12:00:00'])(
    'keeps the end of a bonus, %s, at the moment that the server means',
    async bonusContentEndDate => {
      const { save } = await edit({ isBonusContent: true, bonusContentEndDate });
      expect((await save()).bonusContentEndDate).toBe(`${bonusContentEndDate}.000Z`);
    },
  );

  it('takes no other end that has passed, and lets go of it with the bonus', async () => {
    const { text, canSave, press, save, type } = await edit({
      isBonusContent: true,
      bonusContentEndDate: '2020-05-04T12:00:00',
    });
    // Another hour on the same past day is a new end, and a new end has to lie in the future.
    // Switching the bonus off then removes the end together with its error, which makes the step
    // valid again.
    await type('hours', '10');
    expect([text('mat-error'), canSave()]).toEqual(['date_must_not_be_in_the_past', false]);
    await press('this_is_a_bonus_content');
    expect(await save()).not.toHaveProperty('bonusContentEndDate');
  });

  // The bonus is on but has no end, which is allowed. An hour without a day is not, whereas a day
  // without an hour is enough. A title may have 90 characters, and a duration of 0 minutes is
  // refused.
  it.each([
    ['content_title*', 'x'.repeat(90), true],
    ['content_title*', 'x'.repeat(91), false],
    ['duration_minutes', '0', false],
    ['hours', '10', false],
    ['select_a_date', '5/4/2099', true],
    ['select_a_date', '5/4/2020', false],
  ])('with %s "%s" can be saved: %s', async (field, typed, isValid) => {
    const { type, canSave } = await edit({ isBonusContent: true });
    await type(field, typed);
    expect(canSave()).toBe(isValid);
  });

  // A Taskbase content has steps after the details, so the name of the current step proves that
  // the editor has not moved on. The duplicate id belongs to a field of this step and shows there
  // without a notice; other failures give a notice and leave the fields alone.
  it.each([
    [{ errorCode: 'LEARNING_CONTENT_EXTERNAL_ID_ALREADY_EXISTS' }, 'error_id_duplicated', undefined],
    [{}, undefined, 'server_error'],
  ])('stays on its step when the server answers %j', async (body, fieldError, message) => {
    const { server, save, text, notice, step } = await edit({ contentType: 'TASKBASE' });
    server.fail(EDIT, 400, body);
    await save();
    expect([step(), text('mat-error'), notice()]).toEqual(['details', fieldError, message]);
  });
});

describe('a chatbot', () => {
  const editBot = (step: number) => edit({ contentType: 'ROLEPLAY_CHATBOT', roleplayChatbotDTO: BOT }, step);

  it('sends with each step only what that step holds', async () => {
    const { save, type } = await editBot(0);
    const details = await save();
    expect([details.logo, details.roleplayChatbotDTO]).toEqual([{ mediaUUID: 'cover' }, undefined]);
    // `feedbackMessage` is empty although the service has a usual text for it: the stored chatbot
    // replaces the object with that default as a whole. Attached media go out with their id alone,
    // without the name.
    expect(await save()).toEqual({
      roleplayChatbotDTO: {
        ...{ botName: 'Rita', generalInfoMessage: '', scenarioMessage: '', feedbackMessage: '' },
        ...{
          botAvatar: { mediaUUID: 'face' },
          attachedMedia: [{ mediaUUID: 'menu' }],
          parameter: BOT.parameter,
        },
      },
    });
    await type('chatbot_voice_placeholder', 'Alloy ');
    await type('temperature_value_placeholder', '0,7');
    // The voice is put into lower case but keeps its trailing space. The comma of the temperature
    // becomes a point, and the number travels as text.
    expect(await save('complete')).toEqual({
      roleplayChatbotDTO: {
        behaviourPrompt: '',
        evaluationPrompt: 'Judge.',
        evaluationSummaryPrompt: '',
        temperature: '0.7',
        botVoice: 'alloy ',
      },
    });
  });

  // In each row one field is typed and the others are the colleague's. In step 2 both have changed
  // the temperature, from 0.5 to 2 there and to 1 here, and the typed 1 wins.
  it.each([
    [
      1,
      'scenario_placeholder',
      { botName: 'Ann', scenarioMessage: 'Mine', attachedMedia: [{ mediaUUID: 'list' }] },
    ],
    [
      2,
      'temperature_value_placeholder',
      { evaluationPrompt: 'Be fair.', botVoice: 'alloy', temperature: '1' },
    ],
  ])('keeps in step %i what a colleague has changed meanwhile', async (step, field, sent) => {
    const { server, type, save } = await editBot(step);
    const changed = {
      ...{ botName: 'Ann', attachedMedia: [{ mediaUUID: 'list', name: 'list.pdf' }] },
      ...{ evaluationPrompt: 'Be fair.', botVoice: 'alloy', temperature: 2 },
    };
    // Registered after `editBot` has passed the earlier steps, so those were saved on the old
    // content and this step meets the change on its own save.
    server.on('GET /7/game/', () => ({ appId: 7, roleplayChatbotDTO: { ...BOT, ...changed } }));
    await type(field, step === 1 ? 'Mine' : '1');
    expect(await save(step === 1 ? 'save' : 'complete')).toMatchObject({ roleplayChatbotDTO: sent });
  });

  it.each([
    [1, 'scenario_placeholder', { generalInfoMessage: '', feedbackMessage: '' }],
    [2, 'temperature_value_placeholder', { behaviourPrompt: '', evaluationSummaryPrompt: '' }],
  ])('doesn’t bring back in step %i what a colleague has emptied', async (step, field, emptied) => {
    const texts = { generalInfoMessage: 'Hi', feedbackMessage: 'Bye' };
    const prompts = { behaviourPrompt: 'Be kind.', evaluationSummaryPrompt: 'Sum up.' };
    const { server, type, save } = await edit(
      { contentType: 'ROLEPLAY_CHATBOT', roleplayChatbotDTO: { ...BOT, ...texts, ...prompts } },
      step,
    );
    // BOT lacks all four texts, so a missing key stands for an emptied one. The merge has to send
    // an empty string here and not fall back on the text with which the page was opened.
    server.on('GET /7/game/', () => ({ appId: 7, roleplayChatbotDTO: BOT }));
    await type(field, '1');
    expect(await save(step === 1 ? 'save' : 'complete')).toMatchObject({ roleplayChatbotDTO: emptied });
  });

  it.each([
    [1, 'save', 'ai_bot_name_placeholder', 'botName', ['Ann', 'Rita']],
    [2, 'complete', 'temperature_value_placeholder', 'temperature', ['1', '0.5']],
  ])('takes back in step %i what has arrived without an answer', async (step, button, field, name, typed) => {
    const { server, type, save } = await editBot(step);
    // Takes the body into what the next read returns and then refuses with status 0, like a
    // connection that breaks after the server has stored the request.
    server.on(EDIT, ({ body }) => {
      const { roleplayChatbotDTO } = body as AppPublicDTO;
      server.on('GET /7/game/', () => ({ appId: 7, roleplayChatbotDTO: { ...BOT, ...roleplayChatbotDTO } }));
      throw new Refusal(0);
    });
    // The second value is the one with which the page was opened. By then the server holds the
    // first, so a form that compared with its opening value alone would see Rita as untouched and
    // keep Ann. The failed save must therefore be remembered.
    for (const text of typed) {
      await type(field, text);
      expect(await save(button)).toMatchObject({ roleplayChatbotDTO: { [name]: text } });
    }
  });

  it('keeps what a colleague saves while a file uploads', async () => {
    const { host, server, press, settle } = await editBot(1);
    const chooser = host.querySelector('trelva-upload-attachment [type=file]')!;
    // A file input accepts no plain array for its files, so the property is defined anew on this
    // element.
    Object.defineProperty(chooser, 'files', { value: [new File(['x'], 'mine.pdf')] });
    chooser.dispatchEvent(new Event('change'));
    // The colleague saves while the upload is held. The service reads the content again after
    // uploading, so the new file has to be added to the colleague's list, in which `list` has
    // already replaced `menu`.
    const uploads = server.hold('/media/upload');
    await press('save');
    const theirs = { botName: 'Ann', attachedMedia: [{ mediaUUID: 'list', name: 'list.pdf' }] };
    server.on('GET /7/game/', () => ({ appId: 7, roleplayChatbotDTO: { ...BOT, ...theirs } }));
    uploads[0]!.answer({ mediaUUID: 'mine' });
    await settle();
    expect(server.sent(EDIT).at(-1)).toMatchObject({
      roleplayChatbotDTO: { botName: 'Ann', attachedMedia: [{ mediaUUID: 'list' }, { mediaUUID: 'mine' }] },
    });
  });

  it('holds back a text with an unknown placeholder until the parameter is declared', async () => {
    const { server, type, save, text, press, dialog, canSave } = await editBot(1);
    await type('scenario_placeholder', 'She is ${mood} and ${age}.');
    await save();
    // The one request is that of the details step. The text stopped this step before it could send
    // its own.
    expect([server.sent(EDIT).length, text('mat-error'), canSave()]).toEqual([
      1,
      'undefined_placeholder_found',
      false,
    ]);

    await press('add_option');
    const option = await dialog();
    await option.type('name*', ' age ');
    await option.press('add_option');
    // Nobody touches the text again: declaring `age` has to make the form check its placeholders
    // anew.
    await vi.waitFor(() => expect(canSave()).toBe(true));
    expect((await save()).roleplayChatbotDTO.parameter[1]).toEqual({
      ...{ name: 'age', description: '', options: [] },
      ...{ inputType: 'FREE_TEXT', responseMode: 'USER', replacementStage: 'PROMPT' },
    });
  });

  // Spaces around a name are cut and case is ignored when names are compared, so `MOOD ` clashes
  // with `mood`. That clash comes as a notice, while a bad character or a blank name shows at the
  // field. The dialog stays open in all three cases.
  it.each([
    ['MOOD ', undefined, 'duplicate_option_name_detected'],
    ['a_b', 'only_letters_numbers_dashed_are_allowed', undefined],
    ['  ', 'field_required', undefined],
  ])('refuses a parameter called "%s"', async (name, fieldError, message) => {
    const { press, dialog, notice } = await editBot(1);
    await press('add_option');
    const option = await dialog();
    await option.type('name*', name);
    await option.press('add_option');
    expect([option.isOpen(), option.text('.form-control-error'), notice()]).toEqual([
      true,
      fieldError,
      message,
    ]);
  });

  it('turns a parameter into a list of complete values, and keeps it hidden from the model', async () => {
    const { press, dialog, save, text } = await editBot(1);
    await press('edit: mood');
    const option = await dialog();
    await option.press('select_from_a_list_of_values');
    await option.type('value 1', 'calm');
    await option.press('update');
    // A value without its behaviour is incomplete, so the dialog refuses to close until the line
    // has both.
    expect(option.text('.form-control-error')).toBe('both_value_and_behaviour_fields_cannot_be_empty');
    await option.type('behaviour 1', 'Be kind.');
    await option.press('selected_by_system');
    await option.press('update');
    await vi.waitFor(() => expect(text('tbody')).toContain('calm'));
    // The typed value is sent as the option's `name` and the behaviour as its `value`.
    // `COMPLETION` comes from the stored parameter and must survive the edit; a newly added one
    // gets `PROMPT`.
    expect((await save()).roleplayChatbotDTO.parameter).toMatchObject([
      {
        responseMode: 'SYSTEM',
        replacementStage: 'COMPLETION',
        options: [{ name: 'calm', value: 'Be kind.' }],
      },
    ]);
  });

  // Nothing is typed here, so the removal itself has to mark the form as changed, or leaving would
  // not ask.
  it('asks before a deleted parameter is lost by leaving', async () => {
    const { press, dialog, expectNotice, text } = await editBot(1);
    await press('delete: mood');
    await (await dialog()).press('delete');
    await expectNotice('option_deleted');
    expect(text('table')).toBeUndefined();
    await press('discard');
    await vi.waitFor(async () => expect((await dialog()).text('p')).toBe('unsaved_changes_description'));
  });

  // Empty or unclosed braces count as plain text. Inside a closed pair the name must match
  // exactly, in case and in spaces, although two parameters may not differ in case alone.
  it.each([
    ['${mood} and ${mood}', true],
    ['${} ${open $mood', true],
    ['${Mood}', false],
    ['${mood} ${ mood}', false],
  ])('takes "%s" as declared: %s', (text, isDeclared) => {
    expect(arePlaceholdersDeclared(text, ['mood'])).toBe(isDeclared);
  });

  // The limit of 2 is inclusive, a comma counts as a point, and two decimals pass where three do
  // not. An empty field is no error. The error names are joined, so a row also proves that no
  // second error comes along.
  it.each([
    ['', ''],
    ['2.00', ''],
    ['.75', ''],
    ['0,5', ''],
    ['2,01', 'max'],
    ['2.01', 'max'],
    ['1.234', 'pattern'],
    ['hot', 'pattern'],
    ['.', 'pattern'],
  ])('finds in a temperature of "%s": %s', (typed, errors) => {
    const { temperature } = createChatbotCustomisationForm().controls;
    temperature.setValue(typed);
    expect(Object.keys(temperature.errors ?? {}).join()).toBe(errors);
  });
});

describe('a Taskbase content', () => {
  it('sends the task that was picked in place of its link', async () => {
    const { press, field, canSave, save, server, settle } = await edit(
      { contentType: 'TASKBASE', launchUrl: 'https://a.example' },
      1,
    );
    // With a link stored and no task, the page opens on the link. Changing to the task leaves
    // nothing picked, so the step can't be saved yet.
    expect(field('direct_share_link')?.checked).toBe(true);
    await press('task');
    expect(canSave()).toBe(false);
    field('search_and_link_a_task')?.dispatchEvent(new Event('focusin'));
    await settle();
    // The server offers two tasks, and the one without a title is left out. The options are looked
    // up in the whole document because the overlay lies outside the page's host element.
    expect(document.querySelectorAll('mat-option')).toHaveLength(1);
    await press(/^Fractions/);
    expect(server.asked(MATERIAL).at(-1)).toContain('?filter=&type=TASK&page=0&pageSize=20');
    expect(await save()).toEqual({ taskbaseContentDTO: TASK });
  });

  // The scheme is compared without regard to case, and the address is sent as it was typed.
  it('sends a link in place of its task, once that has a scheme', async () => {
    const { press, type, text, save } = await edit({ contentType: 'TASKBASE', taskbaseContentDTO: TASK }, 1);
    expect(text('mat-chip-row')).toBe('Fractions');
    await press('direct_share_link');
    await type('https://...', 'ftp://a.example');
    expect(text('mat-error')).toBe('url_should_start_with_http');
    await type('https://...', 'HTTPS://a.example');
    expect(await save()).toEqual({ launchUrl: 'HTTPS://a.example' });
  });

  it('is saved on top of what a colleague has changed meanwhile', async () => {
    const { server, type, save } = await edit(
      { contentType: 'TASKBASE', taskbaseContentDTO: TASK, maxRepetitions: 3 },
      1,
    );
    const another = { ...TASK, id: 't3' };
    const changed = { taskbaseContentDTO: another, leaderboardSize: 7, isRepetitionAllowed: false };
    // The task is untouched on the page, so the colleague's `t3` goes out instead of `t1`.
    // Repetition is off by now, so the 3 from the opened content must end as null.
    server.on('GET /7/game/', () => ({ appId: 7, ...changed }));
    expect(await save()).toEqual({ taskbaseContentDTO: another });
    await type('game_leaderboard_size', '9');
    expect(await save('complete')).toEqual({
      ...{ leaderboardEnabled: true, leaderboardSize: 9 },
      ...{ isRepetitionAllowed: false, maxRepetitions: null },
    });
  });

  it('needs the size of its leaderboard only while there is one', async () => {
    const { press, type, canSave, save } = await edit(
      { contentType: 'TASKBASE', taskbaseContentDTO: TASK, maxRepetitions: 3 },
      2,
    );
    // An empty size blocks saving while the leaderboard is on. Once it is off, the size is neither
    // required nor part of the body.
    await type('game_leaderboard_size', '');
    expect(canSave()).toBe(false);
    await press('leaderboard');
    expect(await save('complete')).toEqual({
      leaderboardEnabled: false,
      isRepetitionAllowed: true,
      maxRepetitions: 3,
    });
  });
});
