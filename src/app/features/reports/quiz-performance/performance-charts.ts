import type { Scale } from 'chart.js';
import { colorTokens } from '../palette/color-tokens.data';
import { PaletteResolver } from '../palette/palette-resolver';

const palette = new PaletteResolver(colorTokens.palette, colorTokens.colors);

export const CHART_TEXT = { color: palette.getColor('text--default').value, font: { size: 14 } };

/** Of its row's height. */
export const BAR_SHARE = { categoryPercentage: 1, barPercentage: 0.4 };

/** About the width of a letter of `CHART_TEXT`, in pixels. */
const LETTER_WIDTH = 7.5;
/** What the names may take of a chart's width. */
const NAMES_SHARE = 0.38;

/** A name in one or two lines of at most `room` letters, parted at a blank where there is one. */
export function nameLines(name: string, room: number): string[] {
  if (name.length <= room) {
    return [name];
  }
  const blank = name.lastIndexOf(' ', room);
  const end = blank > 0 ? blank : room;
  const rest = name.slice(end).trim();
  return [name.slice(0, end), rest.length > room ? `${rest.slice(0, room - 1)}…` : rest];
}

/** The axis that names horizontal bars. A canvas would cut off the beginning of a long name. */
export const namesAxis = {
  grid: { display: false },
  ticks: {
    ...CHART_TEXT,
    autoSkip: false,
    callback(this: Scale, index: string | number) {
      const room = Math.floor((this.chart.width * NAMES_SHARE) / LETTER_WIDTH);
      return nameLines(this.getLabelForValue(Number(index)), room);
    },
  },
};
