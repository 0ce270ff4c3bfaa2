/*
 * Drives the audio player through its real template, with the playing and loading of the browser
 * replaced by spies. Each test calls setup, which renders one player, records whatever it emits
 * through saveSettings, and hands back small helpers. The tests then play the part of the browser
 * by setting properties of the audio element and dispatching media events, and the part of the
 * listener by pressing, sliding and choosing from the menu. The order of the events matters,
 * because the player takes its loading, failed and playing states from them.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { TestBed } from '@angular/core/testing';
import { MatMenuHarness } from '@angular/material/menu/testing';
import { setUpClient } from '@testing/client';
import { AudioPlayerComponent } from './audio-player.component';

describe('AudioPlayerComponent', () => {
  // The spies sit on the prototype that all media elements share, so without this their call
  // counts would reach into the next test.
  afterEach(() => vi.restoreAllMocks());

  // Given inputs are spread over the defaults, so a test names only what differs from a player of
  // /a.mp3 that shows its time.
  async function setup(inputs: Record<string, unknown> = {}) {
    // It has to return a promise, because the player calls catch on the result.
    const play = vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
    const load = vi.spyOn(HTMLMediaElement.prototype, 'load').mockReturnValue();
    setUpClient();
    const fixture = TestBed.createComponent(AudioPlayerComponent);
    const settings: unknown[] = [];
    // Subscribed before anything happens, so the list holds every emission in order, up to the one
    // that ngOnDestroy makes.
    fixture.componentInstance.saveSettings.subscribe(saved => settings.push(saved));
    // audioUrl is a required input and has to be there before the first rendering reads it.
    Object.entries({ audioUrl: '/a.mp3', showTime: true, ...inputs }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    // The audio element is looked up only after this, when the template has been rendered.
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    const audio = host.querySelector('audio')!;
    // Dispatches the events one after another without a pause, then waits once until the view
    // shows their result.
    const report = async (...events: string[]) => {
      events.forEach(event => audio.dispatchEvent(new Event(event)));
      await fixture.whenStable();
    };
    /** The browser has fetched the length of the audio. */
    const arrive = async (duration: number) => {
      // Both properties are read-only on a media element, so own properties are laid over them.
      // They are configurable because a test may call arrive twice, as the one with two voices
      // does.
      Object.defineProperty(audio, 'duration', { configurable: true, value: duration });
      // 1 is HAVE_METADATA, the least that ngOnDestroy asks for before it believes currentTime.
      Object.defineProperty(audio, 'readyState', { configurable: true, value: 1 });
      // In the order of a browser: the first event begins the loading and clears an earlier
      // failure, the second ends it and takes the duration.
      await report('loadstart', 'loadedmetadata');
    };
    // The open menu is drawn in an overlay outside the component, so the harness is sought from
    // the root of the document. The first pattern picks the item, the second one the entry in its
    // submenu.
    const choose = async (...path: [RegExp, RegExp]) => {
      const menu = await TestbedHarnessEnvironment.documentRootLoader(fixture).getHarness(MatMenuHarness);
      await menu.clickItem({ text: path[0] }, { text: path[1] });
    };
    return {
      fixture,
      audio,
      settings,
      play,
      load,
      report,
      arrive,
      choose,
      // Takes the first button of the player, which is the one that starts and stops it.
      press: () => host.querySelector('button')!.click(),
      time: () => host.querySelector('.time')?.textContent,
      // Undefined while no alert is drawn, which is how a test sees that a failure is gone.
      failure: () => host.querySelector('[role=alert]')?.textContent,
    };
  }

  // The time shown is what remains, without fractions, and with hours only when there are some:
  // 75.9 - 70.2 leaves 5.7 and shows 00:05, while 3725 seconds are 1 hour, 2 minutes and 5
  // seconds.
  it.each([
    [75.4, 0, '01:15'],
    [3725, 0, '01:02:05'],
    [75.9, 70.2, '00:05'],
  ])('of %d seconds, at %d, shows %s', async (duration, position, expected) => {
    const { audio, arrive, report, time } = await setup();
    await arrive(duration);
    audio.currentTime = position;
    // The player keeps the position in a signal of its own, which follows currentTime only when an
    // event tells it to.
    await report('timeupdate');
    expect(time()).toBe(expected);
  });

  it('follows its slider, and remembers the place where that is let go', async () => {
    const { fixture, audio, arrive, settings } = await setup();
    await arrive(200);
    const slider = (fixture.nativeElement as HTMLElement).querySelector('input')!;
    slider.value = '150';
    slider.dispatchEvent(new Event('input'));
    // While the slider is dragged the audio moves along, but nothing is saved yet.
    expect([audio.currentTime, settings]).toEqual([150, []]);
    slider.dispatchEvent(new Event('change'));
    // Without audioSettings there is nothing to merge with, so the emission holds the changed
    // value alone.
    expect(settings).toEqual([{ pausedTime: 150 }]);
  });

  it('waits for the audio before it plays', async () => {
    const { arrive, report, press, play, time } = await setup();
    await report('loadstart');
    press();
    // Between loadstart and loadedmetadata a press is dropped, not kept for later, which is why
    // the test has to press again below.
    expect(play).not.toHaveBeenCalled();
    expect(time()).toBe('00:00');
    await arrive(75);
    press();
    expect(play).toHaveBeenCalledOnce();
  });

  it('stops when another one starts', async () => {
    const { audio, report } = await setup();
    // Set on this one element and not on the prototype, so that a pause of the other player would
    // not be counted.
    const pause = vi.spyOn(audio, 'pause').mockReturnValue();
    // Makes the first player the latest one, in the static field that all players share.
    await report('play');
    const other = TestBed.createComponent(AudioPlayerComponent);
    other.componentRef.setInput('audioUrl', '/b.mp3');
    await other.whenStable();

    // No waiting is needed after this, because the other player is silenced within the event
    // handler itself.
    (other.nativeElement as HTMLElement).querySelector('audio')!.dispatchEvent(new Event('play'));

    expect(pause).toHaveBeenCalledOnce();
  });

  it('says when there is nothing to hear, and tries again', async () => {
    const { arrive, report, press, load, failure } = await setup();
    await report('loadstart', 'error');
    expect(failure()).toBe('loading_failed');
    // After a failure the same button loads the audio anew before it plays.
    press();
    expect(load).toHaveBeenCalledOnce();
    // The loadstart in here takes the failure away; the press alone leaves it standing.
    await arrive(75);
    expect(failure()).toBeUndefined();
  });

  it('keeps the place where the listener stopped when the audio never arrived', async () => {
    const { fixture, settings, report } = await setup({ audioSettings: { pausedTime: 30 } });
    // Loading has begun but no metadata has come, so currentTime would say 0. The player has to
    // fall back to the 30 seconds it was given.
    await report('loadstart');
    fixture.destroy();
    expect(settings).toEqual([{ pausedTime: 30 }]);
  });

  it('tells each change of speed, voice and position together with the earlier ones', async () => {
    const { fixture, audio, settings, arrive, report, choose } = await setup({
      audioSettings: { narratorVoice: 'Ann' },
      narratorVoices: { Ann: '/a.mp3', Ben: '/b.mp3' },
    });
    await arrive(75);
    await choose(/playback_speed/, /1\.5/);
    expect(audio.playbackRate).toBe(1.5);
    await choose(/narrator_voice/, /Ben/);
    // Ben has another address than Ann, so the source itself changes and no explicit load is
    // needed.
    expect(audio.getAttribute('src')).toBe('/b.mp3');
    // Stands for the browser, which puts the speed back to its default when it loads a new source.
    audio.playbackRate = 1;
    await arrive(60);
    // The speed chosen before is applied again at loadstart, from the settings that the player has
    // gathered.
    expect(audio.playbackRate).toBe(1.5);
    audio.currentTime = 20;
    await report('pause');
    // Moved without an event, so only the reading at destruction can find the 25.
    audio.currentTime = 25;
    fixture.destroy();
    // Each emission is the whole of the settings so far and not just the change. A new voice
    // starts from the beginning, hence the pausedTime of 0 in the second one.
    expect(settings).toEqual([
      { narratorVoice: 'Ann', playbackSpeed: 1.5 },
      { narratorVoice: 'Ben', playbackSpeed: 1.5, pausedTime: 0 },
      { narratorVoice: 'Ben', playbackSpeed: 1.5, pausedTime: 20 },
      { narratorVoice: 'Ben', playbackSpeed: 1.5, pausedTime: 25 },
    ]);
  });
});
