import { GET } from '../core/operation';

export interface WordCount {
  word: string;
  count: number;
}

export const wordCountOperations = {
  /** Days as yyyy-MM-dd. The filter words are left out of the answer. */
  getWordCountsUsingGET: GET<WordCount[]>()(
    '/rest/reports/wordcounts',
    (channelIds: number[], customFilterWords: string[], startDate: string, endDate: string) => ({
      query: { channelIds, customFilterWords, startDate, endDate },
    }),
  ),
};
