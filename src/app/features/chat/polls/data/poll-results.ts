import { ChatPoll } from '@app/api/model/chat-poll';

export interface AnswerResult {
  answer: string;
  votes: number;
  /** A whole number. */
  percent: number;
  isHighest: boolean;
}

/** Each answer with its share of `total`, which is the sum of all votes unless given. */
export function pollResults(
  { item, statistics }: Pick<ChatPoll, 'item' | 'statistics'>,
  total?: number,
): AnswerResult[] {
  const counts = statistics?.aggregateResponses ?? [];
  const whole = total ?? counts.reduce((sum, count) => sum + count, 0);
  const highest = Math.max(0, ...counts);
  return (item?.options ?? []).map((answer, index) => {
    const votes = counts[index] ?? 0;
    return {
      answer,
      votes,
      percent: whole ? Math.round((votes / whole) * 100) : 0,
      isHighest: votes > 0 && votes === highest,
    };
  });
}
