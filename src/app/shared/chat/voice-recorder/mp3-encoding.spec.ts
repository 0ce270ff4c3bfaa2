/*
 * Drives `Mp3Encoding` through its messages: `init`, then `encode`, then `finish`. Two tests run
 * the real encoder and look at the bytes; the other uses a small fake that records the blocks it
 * is given.
 */
import { Mp3Encoder } from '@breezystack/lamejs';
import { Mp3Encoding } from './mp3-encoding';

describe('Mp3Encoding', () => {
  const bytesOf = (encoding: Mp3Encoding) =>
    encoding.handle({ cmd: 'finish' })!.buf.flatMap(chunk => [...new Uint8Array(chunk.buffer)]);

  it('makes one channel at 128 kbit/s, and starts each recording empty', () => {
    const encoding = new Mp3Encoding(Mp3Encoder);
    const second = Float32Array.from({ length: 48_000 }, (_, index) => Math.sin(index / 10));
    // The first round is never finished. Its chunks must be gone after the second `init`.
    for (let recording = 0; recording < 2; recording++) {
      encoding.handle({ cmd: 'init', config: { sampleRate: 48_000 } });
      encoding.handle({ cmd: 'encode', buf: second });
    }

    const bytes = bytesOf(encoding);

    // MPEG-1 layer III; 128 kbit/s at 48 kHz; mono.
    expect([bytes[0], bytes[1], bytes[2]! >> 2, bytes[3]! >> 6]).toEqual([0xff, 0xfb, 0b1001_01, 0b11]);
    // 128,000 bits are 16,000 bytes a second, so a leftover first round would give 2.
    expect(Math.round(bytes.length / 16_000)).toBe(1);
  });

  it('limits the samples and hands them over frame by frame', () => {
    const blocks: Int16Array[] = [];
    const encoding = new Mp3Encoding(
      class {
        /**
         * `push` returns the new length, so two blocks yield the bytes 1 and 2.
         */
        encodeBuffer = (block: Int16Array) => [blocks.push(block)];
        flush = () => [9];
      },
    );
    const buf = new Float32Array(1200);
    buf.set([-2, -1, -0.5, 0.5, 1, 2]);

    encoding.handle({ cmd: 'init', config: {} });
    encoding.handle({ cmd: 'encode', buf });

    expect(blocks.map(block => block.length)).toEqual([1152, 48]);
    // -2 is limited to -1 and becomes -32768; 0.5 gives 16383.5, which loses its fraction.
    expect([...blocks[0]!.slice(0, 6)]).toEqual([-32768, -32768, -16384, 16383, 32767, 32767]);
    expect(bytesOf(encoding)).toEqual([1, 2, 9]);
  });

  it('yields nothing for a recording without samples', () => {
    const encoding = new Mp3Encoding(Mp3Encoder);
    encoding.handle({ cmd: 'init', config: {} });

    expect(bytesOf(encoding)).toEqual([]);
  });
});
