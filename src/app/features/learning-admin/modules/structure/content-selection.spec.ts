/*
 * Runs ContentSelection through ticks, new lists and deletions, and compares the section and
 * content ids that remain for the batch change.
 */
import { ContentSelection } from './content-selection';

describe('what a batch change is about', () => {
  it.each<[string, (ticks: ContentSelection) => void, number[], number[]]>([
    ['a section that was never opened', ticks => ticks.tickSection(2, true), [2], []],
    ['some contents of a section', ticks => ticks.tickContent(1, 11, true), [], [11]],
    ['all contents of a section', ticks => [11, 12].forEach(id => ticks.tickContent(1, id, true)), [1], []],
    [
      'the module’s own list',
      ticks => (ticks.tickSection(-1, true), ticks.listContents(-1, [7, 8])),
      [-1],
      [7, 8],
    ],
    [
      'a ticked section with a new link',
      ticks => (
        ticks.tickSection(1, true),
        ticks.tickContent(1, 13, false),
        ticks.listContents(1, [11, 12, 13])
      ),
      [],
      [11, 12],
    ],
    [
      'a content that has left',
      ticks => (ticks.tickContent(1, 11, true), ticks.listContents(1, [12])),
      [],
      [],
    ],
    [
      'deleted sections',
      ticks => (ticks.tickSection(2, true), ticks.tickContent(1, 11, true), ticks.listSections([3])),
      [],
      [],
    ],
  ])('%s', (_, act, sectionIds, contentIds) => {
    const ticks = new ContentSelection();
    // Section 1 starts with 11 and 12 listed but unticked in every case, so ticking both ticks the
    // section too. Section 2 is never listed, which stands for one that was not opened.
    ticks.listContents(1, [11, 12]);
    // In the case of the new link, unticking 13 clears the section's box, so 11 and 12 go singly.
    act(ticks);
    expect(ticks.toIds()).toEqual({ sectionIds, contentIds });
  });
});
