const RATE = 8000;

/** A WAV file of tones, in hertz, that ring out for half a second each. */
export function chime(...tones: number[]): Buffer {
  const length = RATE / 2;
  const samples = Buffer.from(
    tones.flatMap(tone =>
      Array.from(
        { length },
        (_, at) => 128 + 60 * (1 - at / length) * Math.sin((2 * Math.PI * tone * at) / RATE),
      ),
    ),
  );
  const header = Buffer.alloc(44);
  header.write('RIFF');
  header.writeUInt32LE(36 + samples.length, 4);
  header.write('WAVEfmt ', 8);
  // The format's length; plain samples on one channel; samples and bytes a second; one byte, of 8 bits, each.
  [16, 0x1_0001, RATE, RATE, 0x8_0001].forEach((value, place) => header.writeUInt32LE(value, 16 + 4 * place));
  header.write('data', 36);
  header.writeUInt32LE(samples.length, 40);
  return Buffer.concat([header, samples]);
}
