import { provideHttpClient } from '@angular/common/http';
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MATERIAL_ANIMATIONS } from '@angular/material/core';
import { provideRouter } from '@angular/router';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { provideRootStore } from '@app/core/store/root-store';
import { provideTranslateService } from '@ngx-translate/core';
import { Mp3RecorderService } from './mp3-recorder.service';
import { VoiceMessageRecorderComponent, VoiceRecordingEvent } from './voice-message-recorder.component';

/**
 * The defaults give a recording that succeeds and has no limit: a limit of 0 is falsy, and the
 * component then takes Infinity.
 */
function setUp({ mp3 = async () => new Blob(['sound']), limit = 0 } = {}) {
  // Must come before the component exists, so that its interval and its RxJS timer run on the fake
  // clock.
  vi.useFakeTimers();
  const track = { stop: vi.fn() };
  const answers: { allow: () => void; refuse: () => void }[] = [];
  // Each request stays open until the test allows or refuses it, and the length of answers tells
  // how often the browser was asked.
  const getUserMedia = () =>
    new Promise((resolve, refuse) =>
      answers.push({ allow: () => resolve({ getAudioTracks: () => [track] }), refuse }),
    );
  // It has to be configurable because the next setUp defines the property again.
  Object.defineProperty(navigator, 'mediaDevices', { configurable: true, value: { getUserMedia } });
  const plugin = {
    requestPermissions: async () => ({ microphone: 'granted' }),
    startRecording: vi.fn(),
    stopRecording: vi.fn(async () => ({ dataUrl: '' })),
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideRouter([]),
      provideRootStore(),
      provideTranslateService(),
      { provide: MATERIAL_ANIMATIONS, useValue: { animationsDisabled: true } },
      { provide: ShellPluginsService, useValue: { getMicrophone: () => plugin } },
      {
        provide: Mp3RecorderService,
        useValue: {
          init: vi.fn(),
          startRecording: vi.fn(),
          stopRecording: vi.fn(),
          getLevel: () => 0,
          getMp3Blob: mp3,
        },
      },
    ],
  });
  const events: string[] = [];
  const isRecording = signal(false);
  const fixture = TestBed.createComponent(VoiceMessageRecorderComponent, {
    bindings: [
      inputBinding('isRecording', isRecording),
      inputBinding('maxRecordingDuration', () => limit),
      outputBinding<File>('voiceFileReady', file => events.push(file.name.replace(/\d{13}/, 'TIME'))),
      outputBinding<VoiceRecordingEvent>('recordingVoiceMessage', event => {
        events.push(event);
        // As a real host would, it turns isRecording on at START and off at SEND and CANCEL.
        isRecording.set(event === 'START');
      }),
    ],
  });
  fixture.detectChanges();
  const pass = (milliseconds = 50) => vi.advanceTimersByTimeAsync(milliseconds);
  const press = async (label: string) => {
    document.querySelector<HTMLElement>(`[aria-label="${label}"]`)!.click();
    await pass();
  };
  const record = async () => {
    await press('record_voice_message');
    // In the app the browser is never asked, so there may be no answer to give.
    answers[0]?.allow();
    await pass();
  };
  return { fixture, events, track, answers, plugin, pass, press, record };
}

describe('VoiceMessageRecorderComponent', () => {
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('sends itself at its longest duration, and closes the microphone', async () => {
    const { events, track, pass, record } = setUp({ limit: 3 });
    await record();
    // The clock starts when the microphone is allowed, and record has already let 50 ms pass
    // since. Now it stands at 2050 ms, which is two ticks; the next 1000 ms bring the third, and 3
    // >= 3 sends.
    await pass(2000);
    expect(document.querySelector('[role="timer"]')?.textContent).toBe('00:02');

    await pass(1000);

    expect(events).toEqual(['START', 'SEND', 'voice-message-TIME.mp3']);
    expect(track.stop).toHaveBeenCalled();
  });

  it.each([
    ['a click elsewhere', () => document.body.click()],
    ['the return to the tab', () => document.dispatchEvent(new Event('visibilitychange'))],
  ])('is cancelled by %s', async (_, act) => {
    const { events, track, record } = setUp();
    await record();

    act();

    expect(events).toEqual(['START', 'CANCEL']);
    expect(track.stop).toHaveBeenCalled();
  });

  it('asks once, explains the question of the browser while it is open, and tells of a refusal', async () => {
    const { events, answers, pass, press } = setUp();
    await press('record_voice_message');
    await press('record_voice_message');
    // The second press falls on isStarting and returns before it reaches the microphone.
    expect(answers).toHaveLength(1);
    expect(document.body.textContent).not.toContain('microphone_allow_title');
    // The two presses took 100 ms, so this goes past the 1000 ms after which the explanation
    // opens.
    await pass(1000);
    expect(document.body.textContent).toContain('microphone_allow_title');

    answers[0]!.refuse();
    await pass();

    expect(document.body.textContent).not.toContain('microphone_allow_title');
    expect(document.body.textContent).toContain('microphone_not_found_title');
    expect(events).toEqual([]);
  });

  it('closes a microphone that is allowed only after the recorder has gone', async () => {
    const { fixture, events, track, answers, pass, press } = setUp();
    await press('record_voice_message');
    // Destroying the component raises its turn, so the answer below belongs to an outdated start.
    fixture.destroy();

    answers[0]!.allow();
    await pass();

    expect(track.stop).toHaveBeenCalled();
    expect(events).not.toContain('START');
  });

  it.each([
    ['is empty', async () => new Blob([])],
    ['cannot be encoded', () => Promise.reject<Blob>(new Error('no encoder'))],
  ])('says so when the recording %s', async (_, mp3) => {
    const { events, press, record } = setUp({ mp3 });
    await record();

    // Without a file, and equally after a rejection, the component has already told SEND and must
    // take it back with CANCEL.
    await press('send');

    expect(events).toEqual(['START', 'SEND', 'CANCEL']);
    expect(document.body.textContent).toContain('voice_recording_failed');
  });

  it('hands over a recording whose file is still being made when "record" is pressed again', async () => {
    let finish!: (mp3: Blob) => void;
    const { events, pass, press, record } = setUp({ mp3: () => new Promise(resolve => (finish = resolve)) });
    await record();
    await press('send');
    // Were this press to start anew, it would raise the turn, and the file of the first recording
    // would be dropped as outdated.
    await press('record_voice_message');

    finish(new Blob(['sound']));
    await pass();

    expect(events).toEqual(['START', 'SEND', 'voice-message-TIME.mp3']);
  });

  it("records through the shell's plugin in the app", async () => {
    // The stub comes before setUp because the component asks for the platform while it is being
    // constructed.
    vi.stubGlobal('Capacitor', { getPlatform: () => 'ios' });
    const { events, answers, plugin, press, record } = setUp();
    await record();
    await press('discard_recording');

    expect(events).toEqual(['START', 'CANCEL']);
    expect(answers).toEqual([]);
    expect(plugin.startRecording).toHaveBeenCalledOnce();
    expect(plugin.stopRecording).toHaveBeenCalledOnce();
  });
});
