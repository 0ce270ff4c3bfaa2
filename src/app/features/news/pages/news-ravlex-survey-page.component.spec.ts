/*
 * Opens the page that frames an outside survey, with the store and effects of the feed and a fake
 * server behind it. It runs once with the feed loaded beforehand and once without. Both runs
 * expect a single request up to the point where the frame appears, and a frame that survives a
 * later reload of the feed.
 */
import { TestBed } from '@angular/core/testing';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideEffects } from '@ngrx/effects';
import { Store, provideState } from '@ngrx/store';
import { FakeServer } from '@testing/fake-server';
import { setUpClient } from '@testing/client';
import { NewsActions, NewsEffects, newsfeedReducer, selectNewsState } from '../state';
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
    setUpClient({
      server,
      routes: [{ path: 'home/ravlex-survey/:id', component: NewsRavlexSurveyPageComponent }],
      providers: [provideState('newsfeed', newsfeedReducer), provideEffects(NewsEffects)],
    });
    const store = TestBed.inject(Store);
    const state = store.selectSignal(selectNewsState);
    const settled = () => vi.waitFor(() => expect(state().isLoading).toBe(false));
    const harness = await RouterTestingHarness.create('/home');
    // Without this step, the page itself has to dispatch the load, because the store has no survey
    // 3 yet.
    if (isFeedThere) {
      store.dispatch(NewsActions.loadNewsfeed());
      await settled();
    }
    await harness.navigateByUrl('/home/ravlex-survey/3');
    await settled();
    await harness.fixture.whenStable();
    expect(server.asked('/list_web_client')).toHaveLength(1);

    const frame = harness.routeNativeElement!.querySelector('iframe')!;
    expect(frame.src).toBe('https://surveys.example/3');
    // Acts as someone who has got further inside the frame. Had the reload produced a new address
    // value, the binding would write the first link again.
    frame.src = 'https://surveys.example/3/second-page';
    store.dispatch(NewsActions.loadNewsfeed());
    await settled();
    await harness.fixture.whenStable();
    expect(frame.src).toBe('https://surveys.example/3/second-page');
  });
});
