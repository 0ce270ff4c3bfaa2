import { QuestionStats } from '@app/api/model/quiz-answers-report';
import { TextKey } from '@app/core/language/text-key';

export type AnswerCounts = Pick<QuestionStats, 'answersCount' | 'correctAnswersCount'>;

/** Nothing where nobody has answered. */
export function correctRatio({ answersCount, correctAnswersCount = 0 }: AnswerCounts): number | undefined {
  return answersCount ? correctAnswersCount / answersCount : undefined;
}

/** Red up to a half and green above it, the stronger the further away. */
export function ratioColor(ratio: number): string {
  const strength = Math.abs(2 * ratio - 1);
  const between = (pale: number, strong: number) => Math.round(10 * (pale + strength * (strong - pale))) / 10;
  return ratio > 0.5
    ? `hsl(120, ${between(20, 100)}%, ${between(66.7, 25.1)}%)`
    : `hsl(0, 100%, ${between(90, 50)}%)`;
}

/** The chosen options "0,2" read "A,C", in whichever order they were ticked. */
function answerLabel(key: string, translate: (key: TextKey) => string): string {
  const letterOf = (index: string) =>
    index === '-1' ? translate('TIMEOUT') : String.fromCharCode('A'.charCodeAt(0) + Number(index));
  return key ? key.split(',').map(letterOf).sort().join(',') : translate('NONE');
}

/** How often each answer was given; the correct one comes first. */
export function answerSlices(question: QuestionStats, translate: (key: TextKey) => string) {
  const { correctAnswerIndexes = [], correctAnswersCount = 0, answerFrequencyMap = {} } = question;
  const correct = {
    label: answerLabel(correctAnswerIndexes.join(','), translate),
    count: correctAnswersCount,
  };
  const others = new Map<string, number>();
  for (const [key, count] of Object.entries(answerFrequencyMap)) {
    const label = answerLabel(key, translate);
    others.set(label, (others.get(label) ?? 0) + count);
  }
  others.delete(correct.label);
  return [correct, ...[...others].map(([label, count]) => ({ label, count }))];
}
