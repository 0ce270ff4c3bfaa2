import { WordCount } from '@app/api/reporting/word-counts.operations';
import { Rgb, fromHsl, readableOnWhite, toHex, toHsl } from '@app/core/theme/colour';

export const SIZE_STEPS = 10;

export interface CloudWord {
  text: string;
  weight: number;
  /** From 1 for the least used word to `SIZE_STEPS`. */
  step: number;
  color: string;
}

/** The most used first. Where all are used equally often, they are of middle size and in full colour. */
export function toCloudWords(counts: WordCount[], brand: Rgb): CloudWord[] {
  const ranked = [...counts].sort((one, other) => other.count - one.count);
  const max = ranked[0]?.count ?? 0;
  const spread = max - (ranked.at(-1)?.count ?? 0);
  return ranked.map(({ word, count }) => {
    const fade = spread ? (max - count) / spread : 0;
    const step = spread ? SIZE_STEPS - Math.round(fade * (SIZE_STEPS - 1)) : SIZE_STEPS / 2;
    return { text: word, weight: count, step, color: toHex(readableOnWhite(faded(brand, fade))) };
  });
}

/** From the fully saturated colour at 0 to a lighter grey at 1. */
function faded(brand: Rgb, fade: number): Rgb {
  const lift = Math.round(255 * fade * (isDark(brand) ? 0.6 : 0.2));
  const brightened = saturate(brand, 1).map(channel => Math.min(channel + lift, 255)) as Rgb;
  return saturate(brightened, -fade);
}

const isDark = ([red, green, blue]: Rgb) => 0.299 * red + 0.587 * green + 0.114 * blue < 128;

function saturate(rgb: Rgb, by: number): Rgb {
  const hsl = toHsl(rgb);
  return fromHsl({ ...hsl, saturation: hsl.saturation + by });
}
