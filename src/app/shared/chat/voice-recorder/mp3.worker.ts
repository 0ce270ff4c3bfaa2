import { EncoderClass, Mp3Encoding, Mp3WorkerMessage } from './mp3-encoding';

// The encoder is under the LGPL. It is served unchanged, as a file of its own that can be replaced.
const encoderAddress = new URL('assets/mp3-encoder/lamejs.js', location.href).href;
const encoding = import(encoderAddress).then(
  ({ Mp3Encoder }: { Mp3Encoder: EncoderClass }) => new Mp3Encoding(Mp3Encoder),
);

// What arrives before the encoder waits for it, in its order.
addEventListener('message', ({ data }: MessageEvent<Mp3WorkerMessage>) => {
  encoding
    .then(ready => {
      const reply = ready.handle(data);
      if (reply) {
        postMessage(reply);
      }
    })
    // The page hears of reported errors, but not of rejected promises.
    .catch(reportError);
});
