/*
 * Checks that messages are grouped into blocks that survive when a longer list is grouped again
 * with the earlier blocks at hand.
 */
import { said } from '../pages/conversation.harness';
import { RowBlock, rowBlocks } from './conversation-rows';

const messages = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => said(from + index));
const ids = (blocks: RowBlock[]) =>
  blocks.map(({ rows }) => rows.map(({ message }) => message.messageId).join(' '));

describe('rowBlocks', () => {
  it('leaves each message in its block when others come above and below, so that none is drawn anew', () => {
    const before = rowBlocks(messages(3, 10));

    const after = rowBlocks(messages(1, 15), before);

    expect(ids(before)).toEqual(['3 4 5 6 7 8', '9 10']);
    // The block of 9 and 10 fills up to six rows before 15 opens another, while 1 and 2 get a
    // block above.
    expect(ids(after)).toEqual(['1 2', '3 4 5 6 7 8', '9 10 11 12 13 14', '15']);
    expect(after.flatMap(({ rows }) => rows.filter(row => row.startsDay))).toMatchObject([
      { message: { messageId: 1 } },
    ]);
  });
});
