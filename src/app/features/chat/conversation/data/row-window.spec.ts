/*
 * Checks which rows `rowWindow` draws and how much room it leaves for the others, written as one
 * line of text with the gaps in brackets.
 */
import { Gap, rowWindow } from './row-window';

/**
 * Each number is both the row and its height, 150 in all. Measured from the end, 50 spans 0 to 50
 * and 40 spans 50 to 90, so `lower < 60` draws just these two.
 */
const ROWS = [10, 20, 30, 40, 50];
const shown = (gap?: Gap<number>) => (gap ? [`(${gap.rows.join(' ')}: ${gap.height})`] : []);

describe('rowWindow', () => {
  it.each<[string, (row: number, lower: number, upper: number) => boolean, string]>([
    ['those at the end', (_, lower) => lower < 60, '(10 20 30: 60) 40 50'],
    ['those at the top', (_, __, upper) => upper > 120, '10 20 (30 40 50: 120)'],
    ['one apart from the others', (row, lower) => row === 20 || !lower, '(10: 10) 20 (30 40: 70) 50'],
    ['none', () => false, '(10 20 30 40 50: 150)'],
  ])('draws %s, and leaves the room of the rest', (_, isDrawn, expected) => {
    const { drawn, gapBelow } = rowWindow(ROWS, row => row, isDrawn);

    const parts = [...drawn.flatMap(({ row, gapAbove }) => [...shown(gapAbove), row]), ...shown(gapBelow)];
    expect(parts.join(' ')).toBe(expected);
  });
});
