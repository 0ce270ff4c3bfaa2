import { ChatPoll } from '@app/api/model/chat-poll';

export interface AnswerResult {
  answer: string;
  votes: number;
  /** A whole number. */
  percent: number;
  isHighest: boolean;
}

/** The poll once the user's own answer counts, until the server tells everybody's. */
export function withVote(poll: ChatPoll, answerIndex: number): ChatPoll {
  const { statistics } = poll;
  return {
    ...poll,
    responseItem: { answerIndex },
    statistics: statistics && {
      ...statistics,
      answeredCount: statistics.answeredCount + 1,
      aggregateResponses: statistics.aggregateResponses.map((votes, index) =>
        index === answerIndex ? votes + 1 : votes,
      ),
    },
  };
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
