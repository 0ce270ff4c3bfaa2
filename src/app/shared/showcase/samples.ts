import { Provider, signal } from '@angular/core';
import { UserService } from '@app/core/session/user/user.service';
import { Store } from '@ngrx/store';
import { of } from 'rxjs';

/** A picture that needs no server. */
export const PICTURE =
  'data:image/svg+xml,' +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" fill="#f0b48c"/><circle cx="32" cy="26" r="12" fill="#7a4a2e"/><path d="M8 64a24 22 0 0 1 48 0z" fill="#24566b"/></svg>',
  );

/** An image with transparent corners. */
export async function samplePhoto(name: string, type: string): Promise<File> {
  const canvas = new OffscreenCanvas(640, 480);
  const context = canvas.getContext('2d');
  if (context) {
    context.fillStyle = '#c98a5e';
    context.ellipse(320, 240, 300, 220, 0, 0, 2 * Math.PI);
    context.fill();
  }
  return new File([await canvas.convertToBlob({ type })], name, { type });
}

/** A document of one page with one line of text. */
export function samplePdf(text: string): string {
  const page = `BT /F 24 Tf 72 720 Td (${text}) Tj ET`;
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${page.length}>>stream\n${page}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  const body = objects.map((object, index) => `${index + 1} 0 obj\n${object}\nendobj\n`).join('');
  return `data:application/pdf;base64,${btoa(`%PDF-1.4\n${body}trailer<</Root 1 0 R/Size 6>>`)}`;
}

const STATE = {
  currentUser: { userId: 1, screenName: 'Elena Marti', permissions: { allowedToManageTeams: true } },
  currentEnterprise: {
    enterpriseId: 1,
    name: 'Harbour & Pine',
    frontendUrl: 'https://harbourandpine.example',
  },
};

/** Somebody is signed in for the controls, though not for the frame around the showcase. */
export const SIGNED_IN: Provider[] = [
  {
    provide: Store,
    useValue: {
      select: (selector: (state: typeof STATE) => unknown) => of(selector(STATE)),
      selectSignal: (selector: (state: typeof STATE) => unknown) => signal(selector(STATE)),
      dispatch: () => undefined,
    },
  },
  UserService,
];

/** A quiet hum of some seconds, as a WAV file. */
export function sampleTone(seconds: number): string {
  const rate = 8000;
  const bytes = new Uint8Array(44 + rate * seconds);
  const view = new DataView(bytes.buffer);
  bytes.set(new TextEncoder().encode('RIFF....WAVEfmt '));
  view.setUint32(4, bytes.length - 8, true);
  // Length of the format, PCM, one channel, rate, bytes a second, bytes a sample, bits.
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true);
  view.setUint16(22, 1, true);
  view.setUint32(24, rate, true);
  view.setUint32(28, rate, true);
  view.setUint16(32, 1, true);
  view.setUint16(34, 8, true);
  bytes.set(new TextEncoder().encode('data'), 36);
  view.setUint32(40, rate * seconds, true);
  for (let index = 44; index < bytes.length; index++) {
    bytes[index] = 128 + 12 * Math.sin((index * 2 * Math.PI * 220) / rate);
  }
  return URL.createObjectURL(new Blob([bytes], { type: 'audio/wav' }));
}
