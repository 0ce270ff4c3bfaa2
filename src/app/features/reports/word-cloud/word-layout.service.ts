import { Injectable } from '@angular/core';
import CloudLayout from 'd3-cloud';
import { CloudWord, SIZE_STEPS } from './cloud-words';

export const CLOUD_WIDTH = 750;
export const CLOUD_HEIGHT = 400;
export const CLOUD_FONT_WEIGHT = 600;

const SMALLEST = 14;
/** The largest words are this share of the cloud's width high. */
const LARGEST = 0.08;
/** After so many words without room the cloud is full: each search for a place goes through all of it. */
const MOST_MISSES = 10;

/** Its place is that of the middle of its baseline, seen from the middle of the cloud. */
export interface PlacedWord extends CloudWord {
  x: number;
  y: number;
  size: number;
}

/** Packs words around the first of them. It measures them on a canvas. */
@Injectable({ providedIn: 'root' })
export class WordLayoutService {
  async arrange(words: CloudWord[], width: number, font: string): Promise<PlacedWord[]> {
    const letters = words.map(({ text }) => text).join('');
    // Without the font, both the measuring and the drawing fall back on the same other one.
    await document.fonts.load(`${CLOUD_FONT_WEIGHT} 1em ${font}`, letters).catch(() => undefined);

    const layout = new CloudLayout().size([width, CLOUD_HEIGHT]).overflow(false);
    const largest = Math.max(width * LARGEST, 2.5 * SMALLEST);
    const placed: PlacedWord[] = [];
    for (const [index, word] of words.entries()) {
      if (index - placed.length >= MOST_MISSES) {
        break;
      }
      const wanted = SMALLEST + ((largest - SMALLEST) * (word.step - 1)) / (SIZE_STEPS - 1);
      // A long word is drawn smaller rather than not at all.
      const size = Math.floor(Math.max(Math.min(wanted, (1.4 * width) / word.text.length), SMALLEST));
      const sprite = layout.getSprite(word.text, { font, size, weight: CLOUD_FONT_WEIGHT, padding: 3 });
      const place = sprite && layout.place(sprite, { x: 0, y: 0 });
      if (place) {
        placed.push({ ...word, size, x: place.x, y: place.y });
      }
    }
    return placed;
  }
}
