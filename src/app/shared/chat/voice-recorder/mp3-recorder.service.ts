/*
 * Carries sound from a microphone stream through Web Audio nodes to a worker, and collects the
 * finished MP3. A recording calls `init`, `startRecording`, `stopRecording` and `getMp3Blob` in
 * this order: blocks of samples are posted while it runs, and the last call asks for the file.
 * Context and worker are kept for later recordings, while the nodes are made anew each time.
 */
import { Injectable, inject } from '@angular/core';
import { Mp3Command, Mp3Config, Mp3WorkerMessage } from './mp3-encoding';

/**
 * In samples: at 48 kHz a block arrives about every 341 ms (16,384 / 48,000).
 */
const BUFFER_SIZE = 16_384;

interface AudioWindow {
  AudioContext?: typeof AudioContext;
  webkitAudioContext?: typeof AudioContext;
}

@Injectable({ providedIn: 'root' })
export class AudioContextFactory {
  create(window: AudioWindow): AudioContext | undefined {
    const Context = window.AudioContext ?? window.webkitAudioContext;
    return Context && new Context();
  }
}

@Injectable({ providedIn: 'root' })
export class Mp3WorkerFactory {
  create(): Worker {
    return new Worker(new URL('./mp3.worker', import.meta.url), { type: 'module' });
  }
}

/** Feeds a microphone's samples to the worker that encodes them. Both start with the first recording. */
@Injectable({ providedIn: 'root' })
export class Mp3RecorderService {
  private readonly contexts = inject(AudioContextFactory);
  private readonly workers = inject(Mp3WorkerFactory);

  private madeContext?: AudioContext;
  private worker?: Worker;
  private nodes?: { source: AudioNode; processor: ScriptProcessorNode; analyser: AnalyserNode };
  /** Those who wait for a file, in the order of their recordings. */
  private readonly waiting: { resolve: (mp3: Blob) => void; reject: (error: Error) => void }[] = [];

  init(config: Mp3Config = {}): void {
    this.worker ??= this.startWorker();
    // `config` is spread last, so a sample rate given there replaces the context's own.
    this.post({ cmd: 'init', config: { sampleRate: this.context.sampleRate, ...config } });
  }

  startRecording(stream: MediaStream): void {
    const { context } = this;
    // Browsers may hold a context suspended until the user has acted on the page, and it delivers
    // no samples until resumed.
    if (context.state === 'suspended') {
      void context.resume();
    }
    const source = context.createMediaStreamSource(stream);
    const processor = context.createScriptProcessor(BUFFER_SIZE, 1, 1);
    const analyser = context.createAnalyser();
    processor.onaudioprocess = ({ inputBuffer }) =>
      this.post({ cmd: 'encode', buf: inputBuffer.getChannelData(0) });
    source.connect(analyser);
    source.connect(processor);
    // Some browsers call `onaudioprocess` only for a connected processor. Its output is never
    // written, so nothing is heard.
    processor.connect(context.destination);
    this.nodes = { source, processor, analyser };
  }

  stopRecording(): void {
    // Without a running recording this does nothing. The stream's tracks stay open; closing them
    // is left to the caller.
    if (this.nodes) {
      this.nodes.source.disconnect();
      this.nodes.processor.disconnect();
      this.nodes.processor.onaudioprocess = null;
      this.nodes = undefined;
    }
  }

  /** How loud the microphone is now, from 0 to 1. */
  getLevel(): number {
    // Without a recording the array is empty and the level 0; samples of -0.6 and 0.4 give 0.6.
    const samples = new Float32Array(this.nodes?.analyser.fftSize ?? 0);
    this.nodes?.analyser.getFloatTimeDomainData(samples);
    return samples.reduce((peak, sample) => Math.min(1, Math.max(peak, Math.abs(sample))), 0);
  }

  getMp3Blob(): Promise<Blob> {
    return new Promise((resolve, reject) => {
      if (this.worker) {
        this.waiting.push({ resolve, reject });
        this.post({ cmd: 'finish' });
      } else {
        reject(new Error('The MP3 encoder failed during the recording.'));
      }
    });
  }

  private get context(): AudioContext {
    this.madeContext ??= this.contexts.create(window);
    if (!this.madeContext) {
      throw new Error('This browser cannot process sound.');
    }
    return this.madeContext;
  }

  private startWorker(): Worker {
    const worker = this.workers.create();
    worker.onmessage = ({ data }: MessageEvent<Mp3WorkerMessage>) => {
      if (data.cmd === 'end') {
        this.waiting.shift()?.resolve(new Blob(data.buf, { type: 'audio/mp3' }));
      }
    };
    // The next recording starts another worker: this one may only have missed its code while offline.
    worker.onerror = event => {
      event.preventDefault();
      worker.terminate();
      this.worker = undefined;
      // The list is emptied too, or the next worker's first file would go to a promise already
      // rejected.
      this.waiting.splice(0).forEach(({ reject }) => reject(new Error('The MP3 encoder failed.')));
    };
    return worker;
  }

  private post(command: Mp3Command): void {
    this.worker?.postMessage(command);
  }
}
