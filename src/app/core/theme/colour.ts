/** Red, green and blue from 0 to 255. */
export type Rgb = [red: number, green: number, blue: number];

const toRgb = (hex: string) => [0, 2, 4].map(at => parseInt(hex.slice(at, at + 2), 16)) as Rgb;

export const toHex = (rgb: Rgb) => `#${rgb.map(channel => channel.toString(16).padStart(2, '0')).join('')}`;

/** Reads any colour that a style sheet may hold; none for another text. */
export function parseColour(text: string | null | undefined): Rgb | undefined {
  const hex = /^\s*#([\da-f]{6})\s*$/i.exec(text ?? '')?.[1];
  return hex ? toRgb(hex) : askBrowser(text ?? '');
}

/** Company settings hold six digits; only the configuration may name its colours in another way. */
function askBrowser(text: string): Rgb | undefined {
  const probe = document.createElement('i');
  probe.style.color = `color-mix(in srgb, ${text}, ${text})`;
  if (!probe.style.color) {
    return undefined;
  }
  document.body.append(probe);
  const { color } = getComputedStyle(probe);
  probe.remove();
  const channels = /^color\(srgb (\S+) (\S+) ([^ )]+)/.exec(color)?.slice(1).map(Number);
  return channels?.map(channel => Math.round(Math.min(Math.max(channel, 0), 1) * 255)) as Rgb | undefined;
}

/** The hue goes round in sixths, from 0 to 6; the others run from 0 to 1. */
interface Hsl {
  hue: number;
  saturation: number;
  lightness: number;
}

export function toHsl(rgb: Rgb): Hsl {
  const [red, green, blue] = rgb.map(channel => channel / 255) as Rgb;
  const max = Math.max(red, green, blue);
  const min = Math.min(red, green, blue);
  const range = max - min;
  const lightness = (max + min) / 2;
  const saturation = range && range / (1 - Math.abs(2 * lightness - 1));
  let hue = 0;
  if (range) {
    hue =
      max === red
        ? ((green - blue) / range + 6) % 6
        : max === green
          ? (blue - red) / range + 2
          : (red - green) / range + 4;
  }
  return { hue, saturation, lightness };
}

/** What lies beyond 0 or 1 counts as that. */
export function fromHsl({ hue, ...amounts }: Hsl): Rgb {
  const within = (amount: number) => Math.min(Math.max(amount, 0), 1);
  const lightness = within(amounts.lightness);
  const reach = within(amounts.saturation) * Math.min(lightness, 1 - lightness);
  return [0, 8, 4].map(offset => {
    const angle = (offset + hue * 2) % 12;
    return Math.round((lightness - reach * Math.max(-1, Math.min(angle - 3, 9 - angle, 1))) * 255);
  }) as Rgb;
}

/** Darkens a colour until text in it has a contrast of 4.5:1 on white. */
export function readableOnWhite(rgb: Rgb): Rgb {
  const [red, green, blue] = rgb
    .map(channel => channel / 255)
    .map(part => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4)) as Rgb;
  const luminance = 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  // All channels alike, so that a pale colour doesn't become a strong one.
  return 1.05 / (luminance + 0.05) >= 4.5
    ? rgb
    : readableOnWhite(rgb.map(channel => Math.floor(0.99 * channel)) as Rgb);
}

/** Adds so many percentage points to the lightness of the colour, within black and white. */
export function shade(rgb: Rgb, points: number): Rgb {
  const hsl = toHsl(rgb);
  return fromHsl({ ...hsl, lightness: hsl.lightness + points / 100 });
}
