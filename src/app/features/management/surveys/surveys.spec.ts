/*
 * Runs the survey routes against a fake server and checks what people see and which requests go
 * out. Each test opens a page with `open`, works on it as a user would by pressing and typing, and
 * then compares notices and request bodies. Many tests change the server's answers after the page
 * has loaded, which plays a colleague who works on the same survey meanwhile. The fixtures are
 * shared by all tests, so a test that needs another state spreads them into a new object.
 */
import { MatInputHarness } from '@angular/material/input/testing';
import { MatSelectHarness } from '@angular/material/select/testing';
import { SurveyUpdateDTO } from '@app/api/model/survey-update-dto';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { surveysRoutes } from './surveys.routes';

const SCALE = { minValue: 0, maxValue: 7, minValueLabel: 'Bad', maxValueLabel: 'Good' };
const QUESTIONS = [
  { id: 1, question: 'Mood', type: 'LINEAR_SCALE', isRequired: true, linearScaleData: SCALE },
  {
    id: 2,
    question: 'Place',
    type: 'SINGLE_CHOICE',
    choiceData: { options: [{ id: 1, optionText: 'Lake' }] },
  },
];
/**
 * The position in the list of states is also the id: 0 is the draft, 1 is scheduled, 2 is live and
 * 3 is inactive. Survey 3 has another author than the rest, on which the column of responses
 * depends.
 */
const SURVEYS = ['DRAFT', 'SCHEDULED', 'LIVE', 'INACTIVE'].map((status, id) => ({
  ...{ id, status, title: `Survey ${id}`, author: { id: id === 3 ? 2 : 1 }, numberOfUsersWithAnswers: 3 },
  ...{
    durationLimit: 'P14D',
    isAnonymousSurvey: true,
    questions: QUESTIONS,
    users: [{ id: 9, name: 'Mia' }],
  },
  goLiveDate: '2999-03-01T10:00:00',
}));

/**
 * Only surveys 0 and 2 can be read one by one from the start, so the editor opens with these. A
 * test that needs another answer registers it on `page.server` after this.
 */
async function open(address = '') {
  const page = await openPage(`/management/surveys${address}`, {
    routes: [{ path: 'management/surveys', children: surveysRoutes }],
    server: new FakeServer()
      .on('/search', () => SURVEYS)
      .on('GET /manage/0', () => SURVEYS[0])
      .on('GET /manage/2', () => SURVEYS[2])
      .on('POST /manage/', () => ({})),
  });
  const openMenu = async (id: number) => (await page.table()).row(`Survey ${id}`).press('actions_for');
  // Gives the body of the first update of the test, even if it is called after a second one.
  const saved = async () => {
    await page.press('save_survey');
    return page.server.sent('/update')[0] as SurveyUpdateDTO;
  };
  return { ...page, openMenu, saved };
}

describe('the list of surveys', () => {
  it.each([
    [0, 'edit preview publish schedule duplicate delete'],
    [1, 'edit preview publish reschedule remove_schedule duplicate delete'],
    [2, 'edit preview duplicate unpublish'],
    [3, 'preview duplicate delete'],
  ])('offers for survey %i what its status allows', async (id, entries) => {
    await (await open()).openMenu(id);
    // The menu opens in an overlay outside the element of the page, so the whole document is
    // searched. The comparison covers the order of the entries too.
    expect([...document.querySelectorAll('[role=menuitem]')].map(entry => entry.textContent.trim())).toEqual(
      entries.split(' '),
    );
  });

  it.each([
    [1, 'publish', [], '/1/publish', 'survey_publish_success'],
    [1, 'reschedule', ['schedule'], '/1/schedule', 'survey_scheduled_notification'],
    [1, 'remove_schedule', [], '/1/unschedule', 'survey_unscheduled_notification'],
    [2, 'duplicate', [], '/2/duplicate', 'survey_duplication_success'],
    [2, 'unpublish', ['unpublish'], '/2/close', 'unpublish_survey_success'],
    [3, 'delete', ['category_delete_confirm', 'delete'], '/3/delete', 'delete_survey_success'],
  ])('does for survey %i: %s', async (id, entry, answers, address, notice) => {
    const page = await open();
    await page.openMenu(id);
    await page.press(entry);
    for (const answer of answers) {
      await (await page.dialog()).press(answer);
    }
    await page.expectNotice(notice);
    // Comparing the whole list of POST requests also proves that nothing else was sent, for
    // instance by a second press.
    expect(page.server.asked('POST /')).toEqual([expect.stringContaining(address)]);
    // One search comes from opening the page, the second from the reload after the action.
    expect(page.server.asked('/search?order=CREATION_DATE_DESC&page=0')).toHaveLength(2);
  });

  it.each([
    [400, 'content_is_incomplete_error_message'],
    [500, 'server_error'],
    [0, 'server_error'],
  ])('explains a publication that ends with %i', async (status, notice) => {
    const page = await open();
    // Status 0 is what Angular reports when no answer arrives at all, and it gets the same notice
    // as a 500.
    page.server.fail('/publish', status);
    await page.openMenu(0);
    await page.press('publish');
    await page.expectNotice(notice);
  });

  it.each([
    [0, 'publish', [], 'LIVE', 'survey_publish_success'],
    [0, 'schedule', ['schedule'], 'LIVE', 'batch_editing_error_not_allow_play_to_schedule_message'],
    [2, 'unpublish', ['unpublish'], 'INACTIVE', 'unpublish_survey_success'],
    [1, 'remove_schedule', [], 'DRAFT', 'survey_unscheduled_notification'],
    [1, 'remove_schedule', [], 'LIVE', 'survey_published_meanwhile'],
    [0, 'delete', ['category_delete_confirm', 'delete'], 'LIVE', 'survey_published_meanwhile'],
  ])(
    'knows what a colleague has done to survey %i before it was to %s',
    async (id, entry, answers, status, notice) => {
      const page = await open();
      // The server refuses the action, and the survey read afterwards shows why. The notice
      // follows from the state that is found: taking survey 1 off the schedule counts as done if
      // it is a draft by now, but is reported as published meanwhile if it is live.
      page.server
        .fail(`POST /manage/${id}/`, 400)
        .on(`GET /manage/${id}`, () => ({ ...SURVEYS[id], status }));
      await page.openMenu(id);
      await page.press(entry);
      for (const answer of answers) {
        await (await page.dialog()).press(answer);
      }
      await page.expectNotice(notice);
      // A refused action reloads the list as well, because what it showed was out of date.
      expect(page.server.asked('/search')).toHaveLength(2);
    },
  );

  it('shows the responses to the author alone, and explains an export that is refused', async () => {
    const page = await open();
    // Survey 3 has answers too, but they belong to another author, so the number stays hidden.
    expect((await page.table()).column('responses')).toEqual(['-', '-', '3', 'restricted']);
    page.server.fail('/2/report', 403);
    await page.press('export_survey_responses');
    await page.expectNotice('not_enough_responses_to_export_survey');
  });
});

describe('the editor of a survey', () => {
  it('sends a live survey back as it came, without its anonymity', async () => {
    const page = await open('/edit/2');
    expect([page.button('add_question'), page.field('anonymous_responses')?.disabled]).toEqual([
      undefined,
      true,
    ]);
    // `toEqual` passes over undefined properties but not over additional ones, so neither the
    // anonymity nor the ids of questions and options may be sent. The fixture has no description,
    // teams or number of answers; the empty values and the 8 are added on the way through the
    // editor.
    expect(await page.saved()).toEqual({
      ...{
        title: 'Survey 2',
        description: '',
        numberOfAnswersForResults: 8,
        durationLimit: 'P14D',
        teamIds: [],
        userIds: [9],
      },
      questions: [
        {
          question: 'Mood',
          type: 'LINEAR_SCALE',
          isRequired: true,
          linearScaleData: SCALE,
          choiceData: { options: [] },
        },
        expect.objectContaining({ question: 'Place', choiceData: { options: [{ optionText: 'Lake' }] } }),
      ],
    });
  });

  it.each([
    ['duplicate: question 1', 'survey_editing_live_survey_warning'],
    ['limited_duration', 'save_successfully'],
  ])('says after "%s" what becomes of a survey that was published meanwhile: %s', async (button, notice) => {
    const page = await open('/edit/0');
    await page.press(button);
    // The draft goes live between opening and saving. In both cases the published title and its
    // two questions go out. The duplicated question, which would make three, is given up with a
    // warning, while a change of the duration can still be saved.
    page.server.on('GET /manage/0', () => ({ ...SURVEYS[2], id: 0, title: 'Published' }));
    const sent = await page.saved();
    await page.expectNotice(notice);
    expect([sent.title, sent.isAnonymousSurvey, sent.questions.length]).toEqual(['Published', undefined, 2]);
  });

  it('says that a survey was unpublished meanwhile, and not to try again', async () => {
    const page = await open('/edit/2');
    // The refusal alone doesn't tell the reason; the state that is read from the server does.
    page.server.on('GET /manage/2', () => ({ ...SURVEYS[2], status: 'INACTIVE' })).fail('/update', 400);
    await page.press('save_survey');
    await page.expectNotice('survey_unpublished');
  });

  it.each([[QUESTIONS.slice(1)], [[...QUESTIONS, { question: 'Why?', type: 'FREE_TEXT' }]]])(
    'keeps the questions that a colleague has left: %j',
    async questions => {
      const page = await open('/edit/0');
      await page.type(/^title/, 'Mine');
      page.server.on('GET /manage/0', () => ({ ...SURVEYS[0], questions }));
      // `toMatchObject` compares the length of arrays too, so a question that comes back or gets
      // lost fails the test. The title typed here survives next to the colleague's questions.
      expect(await page.saved()).toMatchObject({
        title: 'Mine',
        questions: questions.map(({ question }) => ({ question })),
      });
    },
  );

  it('keeps the questions that a colleague adds while another is reworded', async () => {
    const page = await open('/edit/0');
    await page.type(/^question\*/, 'Sleep');
    const [mood, place] = QUESTIONS;
    // The colleague makes question 2 required and adds two more, while question 1 is reworded
    // here. Both sides have to show up in what is saved.
    const theirs = [
      mood,
      { ...place, isRequired: true },
      ...['Why?', 'When?'].map(question => ({ question })),
    ];
    page.server.on('GET /manage/0', () => ({ ...SURVEYS[0], questions: theirs }));
    expect((await page.saved()).questions).toMatchObject([
      { question: 'Sleep', linearScaleData: SCALE },
      { question: 'Place', isRequired: true },
      { question: 'Why?' },
      { question: 'When?' },
    ]);
  });

  it("doesn't take what it has sent itself for a colleague's change when only the answer was lost", async () => {
    const page = await open('/edit/0');
    await page.type(/^title/, 'Mine');
    await page.type(/^question\*/, 'Sleep');
    page.server.fail('/update');
    const sent = await page.saved();
    // The server has stored the first attempt although its answer failed, so it now holds "Mine"
    // and "Sleep". Typing "Survey 0" brings back the title from the opening; if "Mine" passed for
    // a colleague's change, it would win over a title that looks untouched.
    page.server.on('GET /manage/0', () => ({ ...SURVEYS[0], ...sent })).heal('/update');
    await page.type(/^title/, 'Survey 0');
    await page.type(/^question\*/, 'Rest');
    await page.press('save_survey');
    // Index 1 is the second attempt, as the failed one is recorded as well.
    const { title, questions } = page.server.sent('/update')[1] as SurveyUpdateDTO;
    expect([title, ...questions.map(({ question }) => question)]).toEqual(['Survey 0', 'Rest', 'Place']);
  });

  // A single space counts as an empty title.
  it.each([
    [/^title/, 'x'.repeat(91), 'text_limit_error'],
    [/^title/, ' ', 'field_required'],
    ['item_4opt_mc_answer', 'x'.repeat(61), 'text_limit_error'],
  ])('refuses in %s the text "%s"', async (field, text, error) => {
    const page = await open('/edit/0');
    await page.type(field, text);
    expect(page.text('mat-error')).toContain(error);
    expect(page.button('save_survey')).toHaveProperty('disabled', true);
  });

  it('shows and saves the other survey after a jump from one editor to the next', async () => {
    const page = await open('/edit/0');
    // By default the router keeps the component when only the parameter of the same route changes,
    // so the form has to take over the new survey without being built again.
    await page.goTo('/management/surveys/edit/2');
    expect((await page.saved()).title).toBe('Survey 2');
    expect(page.server.asked('POST /')).toEqual([expect.stringContaining('/2/update')]);
  });

  it('lets nothing that is hidden stand in the way', async () => {
    const page = await open('/edit/0');
    // The 14 stems from the duration P14D of the fixture, and 0 is out of range. Switching the
    // limit off below hides the faulty field, which then must not block saving.
    await (await page.loader.getHarness(MatInputHarness.with({ value: '14' }))).setValue('0');
    expect(page.text('[role=alert]')).toBe('invalid_duration_limit');
    await page.press('limited_duration');
    await page.press('add_option');
    // The last select is the type of question 2. Turning it into free text hides the options,
    // including the empty one just added, and none of them is sent.
    await (await page.loader.getAllHarnesses(MatSelectHarness)).at(-1)!.clickOptions({ text: 'FREE_TEXT' });
    expect(await page.saved()).toMatchObject({
      durationLimit: null,
      questions: [{}, { type: 'FREE_TEXT', choiceData: { options: [] } }],
    });
  });

  it('copies a question with all that it holds', async () => {
    const page = await open('/edit/0');
    // The copy lands above its original, which gives copy, Mood, Place. Typing therefore renames
    // the copy, and question 3 is Place.
    await page.press('duplicate: question 1');
    await page.type(/^question\*/, 'Sleep');
    await page.press('delete: question 3');
    expect((await page.saved()).questions).toMatchObject(
      ['Sleep', 'Mood'].map(question => ({ question, isRequired: true, linearScaleData: SCALE })),
    );
  });

  it.each([
    ['nothing', false],
    ['duplicate: question 1', true],
    ['delete: question 1', true],
  ])('after "%s", asks before it is left: %s', async (button, asks) => {
    const page = await open('/edit/0');
    // "nothing" is no button but only the name of the case in which the form stays untouched.
    if (asks) {
      await page.press(button);
    }
    await page.press('discard');
    expect(page.hasDialog()).toBe(asks);
  });
});
