/*
 * Pins the two ends, the middle and both quarters of the colour scale, and how given answers are
 * merged and ordered for the pie.
 */
import { answerSlices, ratioColor } from './knowledge';

describe('the knowledge analysis', () => {
  it.each([
    [0, 'hsl(0, 100%, 50%)'],
    [0.25, 'hsl(0, 100%, 70%)'],
    [0.5, 'hsl(0, 100%, 90%)'],
    [0.75, 'hsl(120, 60%, 45.9%)'],
    [1, 'hsl(120, 100%, 25.1%)'],
  ])('colours a ratio of %d %s', (ratio, color) => {
    expect(ratioColor(ratio)).toBe(color);
  });

  // "0,2" and "2,0" both read "A,C" and add up to 3 + 1 = 4. "1,3" equals the correct label, so
  // only `correctAnswersCount` speaks for it.
  it('names each given answer by its letters, the correct one first and once', () => {
    const question = {
      question: 'Which?',
      correctAnswerIndexes: [3, 1],
      correctAnswersCount: 7,
      answerFrequencyMap: { '0,2': 3, '1,3': 7, '4,5': 3, '-1': 2, '': 1, '1,11': 5, '2,0': 1 },
    };
    expect(answerSlices(question, key => key).map(Object.values)).toEqual([
      ['B,D', 7],
      ['A,C', 4],
      ['E,F', 3],
      ['TIMEOUT', 2],
      ['NONE', 1],
      ['B,L', 5],
    ]);
  });
});
