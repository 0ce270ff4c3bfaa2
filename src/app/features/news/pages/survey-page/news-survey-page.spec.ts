/*
 * Exercises the survey page with a hand-built test bed, a fake server and Material's harnesses,
 * from filling out and sending to the preview for managers. The open function is the common start:
 * it registers the reply for survey 9, sets a current user, navigates and returns the tools for
 * the page. Notices are looked up in the document itself, which is why they are removed after each
 * test.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatButtonHarness } from '@angular/material/button/testing';
import { MatCheckboxHarness } from '@angular/material/checkbox/testing';
import { MatDatepickerInputHarness } from '@angular/material/datepicker/testing';
import { MatInputHarness } from '@angular/material/input/testing';
import { MatRadioButtonHarness } from '@angular/material/radio/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveyQuestionDTO, SurveyQuestionType } from '@app/api/model/survey-question-dto';
import { CurrentUserActions } from '@app/core/store';
import { provideRootStore } from '@app/core/store/root-store';
import { PlannedTimeHarness } from '@app/shared/pickers/planned-time/planned-time.harness';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { FakeServer, Refusal } from '../../../../../testing/fake-server';
import { newsRoutes } from '../../news.routes';
import { NewsSurveyPageComponent } from './news-survey-page.component';

/**
 * A place to land on, so that navigating home or to an address without a route of its own succeeds
 * without further requests.
 */
@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class EmptyPage {}

/**
 * The type decides which of the data is used, so choices and scale can be given to every question.
 * With id 1 the options get the ids 11 and 12.
 */
const question = (id: number, type: SurveyQuestionType, isRequired = false): SurveyQuestionDTO => ({
  id,
  type,
  isRequired,
  question: `${type}?`,
  choiceData: { options: [1, 2].map(option => ({ id: 10 * id + option, optionText: `Option ${option}` })) },
  linearScaleData: { minValue: 2, maxValue: 7 },
});
const KINDS = ['SINGLE_CHOICE', 'MULTIPLE_CHOICE', 'LINEAR_SCALE', 'DATE', 'FREE_TEXT'] as const;

describe('the survey page', () => {
  let server: FakeServer;
  // Gives undefined while no notice is shown, so that waiting for a text can simply try again.
  const notice = () => document.querySelector('trelva-snack-bar-notification .message')?.textContent;

  async function open(address: string, survey: Partial<SurveyDTO>) {
    const details = {
      id: 9,
      title: 'Survey',
      status: 'LIVE',
      author: { id: 2, name: 'Bea' },
      questions: [],
      submitted: false,
      ...survey,
    };
    // Replies with the details on each request for survey 9; a test can register further replies
    // on the same server later.
    server = new FakeServer().on('/rest/surveys/9', () => details);
    TestBed.configureTestingModule({
      providers: [
        server.provide(),
        provideRootStore(),
        provideTranslateService(),
        provideRouter([
          { path: 'home', pathMatch: 'full', component: EmptyPage },
          { path: 'home', children: newsRoutes },
          {
            path: 'management/surveys/preview/:id',
            data: { survey: details },
            component: NewsSurveyPageComponent,
          },
          { path: '**', component: EmptyPage },
        ]),
      ],
    });
    // Comes before the navigation, so the user is already in the store when routes and page are
    // created.
    TestBed.inject(Store).dispatch(
      CurrentUserActions.setCurrentUserData({ userProfile: { userId: 1, permissions: {} } }),
    );
    const { fixture } = await RouterTestingHarness.create(address);
    await fixture.whenStable();
    // Searches from the root of the document, because Material opens dialogs and date pickers
    // outside the fixture's element.
    const loader = TestbedHarnessEnvironment.documentRootLoader(fixture);
    const button = (text: string) => loader.getHarness(MatButtonHarness.with({ text }));
    return { loader, button, router: TestBed.inject(Router), page: fixture.nativeElement as HTMLElement };
  }

  afterEach(() => {
    vi.unstubAllEnvs();
    // A notice left in the document would be found by the next test and could satisfy its check
    // too early.
    document.querySelectorAll('trelva-snack-bar-notification').forEach(shown => shown.remove());
  });

  it('sends what was left blank as blank, and keeps the answers when sending fails', async () => {
    const { loader, button, router } = await open('/home/survey/9', {
      questions: KINDS.map((type, index) => question(index + 1, type)),
    });
    await (await loader.getHarness(MatInputHarness.with({ selector: 'textarea' }))).setValue('Tea');
    // Refuses the first try only; the reply registered after the error notice lets the second one
    // through with nothing typed again.
    server.on('/submit', () => {
      throw new Refusal(503);
    });
    await (await button('submit')).click();
    await vi.waitFor(() => expect(notice()).toBe('server_error'));
    server.on('/submit', () => ({}));
    await (await button('submit')).click();
    await vi.waitFor(() => expect(notice()).toBe('survey_submit_success'));
    // The way through JSON leaves what would really be sent: properties that are undefined
    // disappear, so a blank answer is just its questionId. The scale has a value from the start,
    // its minimum of 2.
    expect(JSON.parse(JSON.stringify(server.requests.at(-1)?.body))).toEqual({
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

  it('waits for the answers that must be given', async () => {
    const { loader, button } = await open('/home/survey/9', {
      questions: KINDS.map((type, index) => question(index + 1, type, true)),
    });
    const text = await loader.getHarness(MatInputHarness.with({ selector: 'textarea' }));
    const date = await loader.getHarness(MatDatepickerInputHarness);
    const [option] = await loader.getAllHarnesses(MatRadioButtonHarness);
    const [box] = await loader.getAllHarnesses(MatCheckboxHarness);
    // A running sequence, not separate cases: the button becomes usable only after the fourth
    // step, when choice, box, date and text are all there. It then follows the limit of 1000
    // characters, and at last the unticked box, which leaves the multiple choice without an
    // answer.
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
      // Looks the button up afresh after each step and names the step by its source if the check
      // fails.
      expect(await (await button('submit')).isDisabled(), String(step)).toBe(!isComplete);
    }
  });

  it.each(['America/New_York', 'Asia/Tokyo'])('sends the day that was chosen, in %s', async zone => {
    // Set before the page is opened, so that every date it creates already uses this zone.
    vi.stubEnv('TZ', zone);
    const { loader, button } = await open('/home/survey/9', { questions: [question(1, 'DATE')] });
    await (await loader.getHarness(MatDatepickerInputHarness)).setValue('3/5/2026');
    await (await button('submit')).click();
    await vi.waitFor(() => expect(server.asked('/submit')).toHaveLength(1));
    // The chosen day must arrive as midnight UTC in both zones. Local midnight in Tokyo would
    // still be 4 March in UTC, and in New York it would be 05:00.
    expect(server.requests.at(-1)?.body).toEqual({
      answers: [{ questionId: 1, selectedDate: '2026-03-05T00:00:00.000Z' }],
    });
  });

  it.each([
    ['answered', { submitted: true }, '/home/survey/9', '/home/completed-survey'],
    ['unknown', {}, '/home/survey/8', '/error/unavailable'],
  ])('leads elsewhere when the survey is %s', async (_, survey, address, expected) => {
    // Navigation has settled when open returns, so the address is already the one the redirect led
    // to.
    expect((await open(address, survey)).router.url).toBe(expected);
  });

  it.each([
    ['DRAFT', ['edit_survey', 'close', 'publish']],
    ['SCHEDULED', ['edit_survey', 'close', 'publish']],
    ['LIVE', ['edit_survey', 'close']],
    ['INACTIVE', ['close']],
  ] as const)('offers those who manage a %s survey what can be done', async (status, expected) => {
    const { loader, page } = await open('/management/surveys/preview/9', {
      status,
      questions: [question(1, 'FREE_TEXT')],
    });
    // Buttons that show only an icon have no text and are not part of the expected lists.
    const buttons = await loader.getAllHarnesses(MatButtonHarness.with({ text: /./ }));
    expect(await Promise.all(buttons.map(button => button.getText()))).toEqual(expected);
    // In the preview the whole form is disabled, whatever the status.
    expect(page.querySelector('textarea')?.disabled).toBe(true);
  });

  it('plans the publication for the time that was planned before', async () => {
    const { loader, button } = await open('/management/surveys/preview/9', {
      status: 'SCHEDULED',
      goLiveDate: '2098-03-02T09:05:07',
    });
    // Found by its label because it shows no text; the button of the same name in the dialog is
    // found by its text further down.
    await (await loader.getHarness(MatButtonHarness.with({ selector: '[aria-label=schedule]' }))).click();
    // The dialog may not be there right after the click, so the lookup is repeated until it
    // succeeds.
    const time = await vi.waitFor(() => loader.getHarness(PlannedTimeHarness));
    await time.enter({ minutes: '45' });
    server.on('/schedule', () => ({}));
    await (await button('schedule')).click();
    await vi.waitFor(() => expect(notice()).toBe('survey_scheduled_notification'));
    // Only the minutes were entered, so the day, the hour 09 and the seconds 07 have to be those
    // of the earlier date.
    expect(server.requests.at(-1)?.body).toEqual({ scheduleDate: '2098-03-02T09:45:07.000Z' });
  });
});
