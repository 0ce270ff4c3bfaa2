/*
 * Drives the survey page through the news routes against a fake server: answering, drafts, failed
 * and refused submissions, redirects, and the preview for those who manage surveys. Every test
 * starts with open, which creates the server and navigates. Tests that need another outcome then
 * change the server's replies between two presses, so the order of those lines is part of the
 * scenario.
 */
import { MatButtonHarness } from '@angular/material/button/testing';
import { MatCheckboxHarness } from '@angular/material/checkbox/testing';
import { MatDatepickerInputHarness } from '@angular/material/datepicker/testing';
import { MatInputHarness } from '@angular/material/input/testing';
import { MatRadioButtonHarness } from '@angular/material/radio/testing';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveyQuestionDTO, SurveyQuestionType } from '@app/api/model/survey-question-dto';
import { PlannedTimeHarness } from '@app/shared/pickers/planned-time/planned-time.harness';
import { EmptyPage } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { newsRoutes } from '../news.routes';
import { NewsSurveyPageComponent } from './news-survey-page.component';

/**
 * Carries choices and a scale whatever the type, so that one builder serves all kinds. Option ids
 * come from the question's id: question 2 has the options 21 and 22.
 */
const question = (id: number, type: SurveyQuestionType, isRequired = false): SurveyQuestionDTO => ({
  id,
  type,
  isRequired,
  question: `${type}?`,
  choiceData: { options: [1, 2].map(option => ({ id: 10 * id + option, optionText: `Option ${option}` })) },
  linearScaleData: { minValue: 2, maxValue: 7 },
});
/**
 * The order counts: tests number the questions by index + 1, so LINEAR_SCALE is question 3 and
 * FREE_TEXT is question 5 in the expected bodies.
 */
const KINDS = ['SINGLE_CHOICE', 'MULTIPLE_CHOICE', 'LINEAR_SCALE', 'DATE', 'FREE_TEXT'] as const;

describe('the survey page', () => {
  let server: FakeServer;

  async function open(address: string, survey: Partial<SurveyDTO>) {
    // The overrides are spread last, so a test names only the fields in which its survey differs.
    const details = {
      id: 9,
      title: 'Survey',
      status: 'LIVE',
      author: { id: 2, name: 'Bea' },
      questions: [],
      submitted: false,
      ...survey,
    };
    server = new FakeServer().on('/rest/surveys/9', () => details);
    // The exact route for "/home" stands before the one with children, so going home ends on an
    // empty page and not in the feed. The preview gets its survey directly as route data.
    return openPage(address, {
      server,
      routes: [
        { path: 'home', pathMatch: 'full', component: EmptyPage },
        { path: 'home', children: newsRoutes },
        {
          path: 'management/surveys/preview/:id',
          data: { survey: details },
          component: NewsSurveyPageComponent,
        },
      ],
    });
  }

  // The time zone that one test sets would otherwise carry over to the tests after it.
  afterEach(() => vi.unstubAllEnvs());

  it('sends what was left blank as blank, and keeps the answers when sending fails', async () => {
    const { host, loader, press, expectNotice, router } = await open('/home/survey/9', {
      questions: KINDS.map((type, index) => question(index + 1, type)),
    });
    await (await loader.getHarness(MatInputHarness.with({ selector: 'textarea' }))).setValue('Tea');
    // What Enter in a field does.
    host.querySelector('form')!.requestSubmit();
    // The form has no submit button of its own and must send nothing by itself; only the page's
    // button does.
    expect([host.querySelector('form [type=submit]'), server.sent('/submit')]).toEqual([null, []]);
    server.fail('/submit');
    await press('submit');
    await expectNotice('server_error');
    server.on('/submit', () => ({}));
    await press('submit');
    await expectNotice('survey_submit_success');
    // The last body belongs to the second try and still has the text typed before the failure.
    // Blank questions are sent with their id alone, except the scale, which starts at its minValue
    // and therefore sends 2.
    expect(server.sent('/submit').at(-1)).toEqual({
      answers: [
        { questionId: 1 },
        { questionId: 2 },
        { questionId: 3, selectedScale: 2 },
        { questionId: 4 },
        { questionId: 5, providedText: 'Tea' },
      ],
    });
    await vi.waitFor(() => expect(router.url).toBe('/home'));
  });

  it('keeps half-filled answers until they are cancelled or sent, wherever one looks meanwhile', async () => {
    const questions = [question(1, 'FREE_TEXT')];
    const { type, field, press, goTo, address, expectNotice } = await open('/home/survey/9', { questions });
    const answer = () => field('type_answer_here')?.value;
    await type('type_answer_here', 'Tea');
    // Leaves without cancelling, which has to keep the text as a draft. Cancelling further down
    // must drop it, so the same field then comes back empty.
    await goTo('/home');
    await goTo('/home/survey/9');
    expect(answer()).toBe('Tea');
    await press('cancel');
    await vi.waitFor(() => expect(address()).toBe('/home'));
    await goTo('/home/survey/9');
    expect(answer()).toBe('');

    await type('type_answer_here', 'Milk');
    // The held request stays open until the test answers it, which leaves time to move to survey 8
    // and type there while survey 9 is still being sent.
    const sending = server
      .on('/rest/surveys/8', () => ({ id: 8, author: { name: 'Bea' }, questions }))
      .hold('/submit');
    await press('submit');
    await goTo('/home/survey/8');
    await type('type_answer_here', 'Bread');
    // The late reply still brings its notice, but it must neither navigate away from survey 8 nor
    // touch the text there. It does remove the draft of survey 9, which is why that one is blank
    // afterwards.
    sending[0]!.answer({});
    await expectNotice('survey_submit_success');
    expect([address(), answer()]).toEqual(['/home/survey/8', 'Bread']);
    await goTo('/home/survey/9');
    expect(answer()).toBe('');
    await goTo('/home/survey/8');
    expect(answer()).toBe('Bread');
  });

  it('takes a submission for done when only the answer to it was lost, also one that is refused the next time', async () => {
    const { press, expectNotice } = await open('/home/survey/9', {});
    // Status 0 means that no response came. As the lookup that follows fails too, the page can't
    // know whether the answers were saved, so it reports an error and remembers the survey.
    server.fail('/submit', 0).fail('GET /rest/surveys/9');
    await press('submit');
    await expectNotice('server_error');
    // Now the server refuses the second try, but the lookup says submitted. Since the first try
    // went unanswered, the page takes the saved answers for its own and reports success.
    server.fail('/submit', 403).heal('GET /rest/surveys/9');
    server.on('GET /rest/surveys/9', () => ({ submitted: true }));
    await press('submit');
    await expectNotice('survey_submit_success');
  });

  it('says that it was closed while it was answered', async () => {
    const { press, expectNotice } = await open('/home/survey/9', {});
    // The 404 of the lookup, not the 403 of the submission, decides which notice appears.
    server.fail('/submit', 403).fail('GET /rest/surveys/9', 404);
    await press('submit');
    await expectNotice('content_withdrawn');
  });

  it('thanks nobody for answers that another tab was faster with', async () => {
    const { press, notice, router } = await open('/home/survey/9', {});
    // No try went unanswered before this refusal, so the saved answers can't be from this page: it
    // shows the completed page and no notice of success.
    server.fail('/submit', 403).on('GET /rest/surveys/9', () => ({ submitted: true }));
    await press('submit');
    await vi.waitFor(() => expect(router.url).toBe('/home/completed-survey'));
    expect(notice()).toBeUndefined();
  });

  it('waits for the answers that must be given', async () => {
    const { loader, button } = await open('/home/survey/9', {
      questions: KINDS.map((type, index) => question(index + 1, type, true)),
    });
    const text = await loader.getHarness(MatInputHarness.with({ selector: 'textarea' }));
    const date = await loader.getHarness(MatDatepickerInputHarness);
    const [option] = await loader.getAllHarnesses(MatRadioButtonHarness);
    const [box] = await loader.getAllHarnesses(MatCheckboxHarness);
    // The steps build on one another, each with the state of the button expected after it. The
    // scale needs no step because it starts with a value. A text of 1000 characters is accepted
    // and one of 1001 is not, and taking back the only ticked box makes the form incomplete again.
    const steps: [() => Promise<unknown>, isComplete: boolean][] = [
      [() => option!.check(), false],
      [() => box!.check(), false],
      [() => date.setValue('3/5/2026'), false],
      [() => text.setValue('x'.repeat(1000)), true],
      [() => text.setValue('x'.repeat(1001)), false],
      [() => text.setValue('x'), true],
      [() => box!.uncheck(), false],
    ];
    for (const [step, isComplete] of steps) {
      await step();
      // The source of the step serves as the failure message, since the loop would otherwise not
      // tell which one failed.
      expect(button('submit')?.matches(':disabled'), String(step)).toBe(!isComplete);
    }
  });

  // One zone lies behind UTC and one ahead. Local midnight on 5 March 2026 is 05:00 UTC that day
  // in New York but 15:00 UTC on 4 March in Tokyo, so converting it plainly would give different
  // results. Both must send midnight UTC of the chosen day.
  it.each(['America/New_York', 'Asia/Tokyo'])('sends the day that was chosen, in %s', async zone => {
    vi.stubEnv('TZ', zone);
    const { loader, press } = await open('/home/survey/9', { questions: [question(1, 'DATE')] });
    await (await loader.getHarness(MatDatepickerInputHarness)).setValue('3/5/2026');
    await press('submit');
    await vi.waitFor(() => expect(server.asked('/submit')).toHaveLength(1));
    expect(server.requests.at(-1)?.body).toEqual({
      answers: [{ questionId: 1, selectedDate: '2026-03-05T00:00:00.000Z' }],
    });
  });

  it.each([
    ['answered', { submitted: true }, '/home/survey/9', '/home/completed-survey'],
    ['unknown', {}, '/home/survey/8', '/error/unavailable'],
  ])('leads elsewhere when the survey is %s', async (_, survey, address, expected) => {
    // The server has a reply for survey 9 only, which makes 8 the unknown one.
    expect((await open(address, survey)).router.url).toBe(expected);
  });

  it.each([
    ['DRAFT', ['edit_survey', 'close', 'publish']],
    ['SCHEDULED', ['edit_survey', 'close', 'publish']],
    ['LIVE', ['edit_survey', 'close']],
    ['INACTIVE', ['close']],
  ] as const)('offers those who manage a %s survey what can be done', async (status, expected) => {
    const { loader, host } = await open('/management/surveys/preview/9', {
      status,
      questions: [question(1, 'FREE_TEXT')],
    });
    // The pattern needs at least one character, so buttons without text are left out. The list is
    // compared in the order on the page.
    const buttons = await loader.getAllHarnesses(MatButtonHarness.with({ text: /./ }));
    expect(await Promise.all(buttons.map(button => button.getText()))).toEqual(expected);
    expect(host.querySelector('textarea')?.disabled).toBe(true);
  });

  it('plans the publication for the time that was planned before', async () => {
    const page = await open('/management/surveys/preview/9', {
      status: 'SCHEDULED',
      goLiveDate: '2098-03-02T09:05:07',
    });
    await page.press('schedule');
    const dialog = await page.dialog();
    const time = await page.loader.getHarness(PlannedTimeHarness);
    // Changes the minutes only. The hour 09 and the seconds 07 must come from the earlier plan,
    // which turns 09:05:07 into 09:45:07.
    await time.enter({ minutes: '45' });
    server.on('/schedule', () => ({}));
    await dialog.press('schedule');
    await page.expectNotice('survey_scheduled_notification');
    expect(server.requests.at(-1)?.body).toEqual({ scheduleDate: '2098-03-02T09:45:07.000Z' });
  });
});
