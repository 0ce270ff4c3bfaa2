export interface Mp3Config {
  /** In Hz. */
  sampleRate?: number;
  /** In kbit/s. */
  bitRate?: number;
  debug?: boolean;
}

/** What the page tells the worker. */
export type Mp3Command =
  { cmd: 'init'; config?: Mp3Config } | { cmd: 'encode'; buf: Float32Array } | { cmd: 'finish' };

/** The worker's answer to "finish": the file in pieces. */
export interface Mp3Reply {
  cmd: 'end';
  buf: Int8Array<ArrayBuffer>[];
}

export type Mp3WorkerMessage = Mp3Command | Mp3Reply;

interface Encoder {
  encodeBuffer(samples: Int16Array): ArrayLike<number>;
  flush(): ArrayLike<number>;
}

export type EncoderClass = new (channels: number, sampleRate: number, bitRate: number) => Encoder;

/** The samples of one MP3 frame. */
const FRAME = 1152;

/** The worker's work: turns the samples of one recording after the other into MP3. */
export class Mp3Encoding {
  private encoder?: Encoder;
  private chunks: Int8Array<ArrayBuffer>[] = [];
  private config: Mp3Config = {};

  constructor(private readonly Encoder: EncoderClass) {}

  handle(message: Mp3WorkerMessage): Mp3Reply | undefined {
    if (message.cmd === 'init') {
      this.start(message.config);
    } else if (message.cmd === 'encode') {
      this.encode(message.buf);
    }
    return message.cmd === 'finish' ? this.finish() : undefined;
  }

  private start(config: Mp3Config = { debug: true }): void {
    this.config = config;
    this.encoder = new this.Encoder(1, config.sampleRate || 44_100, config.bitRate || 128);
    this.chunks = [];
    this.log('MP3 conversion worker initialized');
  }

  private encode(samples: Float32Array): void {
    const whole = Int16Array.from(samples, sample =>
      sample < 0 ? Math.max(sample, -1) * 32_768 : Math.min(sample, 1) * 32_767,
    );
    for (let start = 0; this.encoder && start < whole.length; start += FRAME) {
      this.chunks.push(Int8Array.from(this.encoder.encodeBuffer(whole.subarray(start, start + FRAME))));
    }
  }

  private finish(): Mp3Reply {
    // Without a single sample the encoder would still write a silent frame.
    const rest = this.chunks.length ? this.encoder?.flush() : undefined;
    this.log('Sending finished command');
    return { cmd: 'end', buf: [...this.chunks.splice(0), Int8Array.from(rest ?? [])] };
  }

  private log(text: string): void {
    if (this.config.debug) {
      console.debug(text);
    }
  }
}
