/*
 * Tests the page around a framed survey with a test bed put together by hand: the root store, the
 * newsfeed state with its effects, and a fake server. Both cases take the same path and differ
 * only in whether the feed was loaded before the navigation. What counts is the number of requests
 * and whether the frame is left alone.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideRootStore } from '@app/core/store/root-store';
import { provideEffects } from '@ngrx/effects';
import { Store, provideState } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { FakeServer } from '../../../../../testing/fake-server';
import { NewsActions, NewsEffects, newsfeedReducer, selectNewsState } from '../../state';
import { NewsRavlexSurveyPageComponent } from './news-ravlex-survey-page.component';

describe('the page of a survey of the add-on', () => {
  it.each([
    ['from the feed', true],
    ['by its address', false],
  ])('asks for the feed once and frames the survey once when it is opened %s', async (_, isFeedThere) => {
    const server = new FakeServer().on('/list_web_client', () => ({
      news: [],
      ravlexSurveys: [{ id: 3, name: 'Pulse', link: 'https://surveys.example/3' }],
    }));
    // The catch-all route lets the harness start at "/home" with nothing on the page, so a request
    // for the feed can only come from the test or from the survey page.
    TestBed.configureTestingModule({
      providers: [
        server.provide(),
        provideRootStore(),
        provideState('newsfeed', newsfeedReducer),
        provideEffects(NewsEffects),
        provideTranslateService(),
        provideRouter([
          { path: 'home/ravlex-survey/:id', component: NewsRavlexSurveyPageComponent },
          { path: '**', children: [] },
        ]),
      ],
    });
    const store = TestBed.inject(Store);
    const state = store.selectSignal(selectNewsState);
    const settled = () => vi.waitFor(() => expect(state().isLoading).toBe(false));
    const harness = await RouterTestingHarness.create('/home');
    if (isFeedThere) {
      store.dispatch(NewsActions.loadNewsfeed());
      await settled();
    }
    await harness.navigateByUrl('/home/ravlex-survey/3');
    await settled();
    await harness.fixture.whenStable();
    // The one request is the test's own in the first case and the page's in the second.
    expect(server.asked('/list_web_client')).toHaveLength(1);

    const frame = harness.routeNativeElement!.querySelector('iframe')!;
    expect(frame.src).toBe('https://surveys.example/3');
    frame.src = 'https://surveys.example/3/second-page';
    // The reload brings the same link in new objects. The page derives the address from the link
    // text alone, so the frame must keep the place set just before.
    store.dispatch(NewsActions.loadNewsfeed());
    await settled();
    await harness.fixture.whenStable();
    expect(frame.src).toBe('https://surveys.example/3/second-page');
  });
});
