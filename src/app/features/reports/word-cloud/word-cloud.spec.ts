/*
 * Checks how counted words become coloured steps, and how the word cloud page asks for them. The
 * first suite calls toCloudWords directly; the second opens the page against a FakeServer and
 * compares the requests it makes with what it shows. Its open() swaps the layout service for one
 * that places no word, so the words are read from the table. Date is frozen in that suite because
 * the expected ranges depend on today.
 */
import { MatSelectHarness } from '@angular/material/select/testing';
import { Rgb } from '@app/core/theme/colour';
import { ChipsInputHarness } from '@app/shared/forms/chips-input/chips-input.harness';
import { fakeIntersectionObserver } from '@testing/fake-intersection-observer';
import { FakeServer } from '@testing/fake-server';
import { openReport } from '@testing/reports';
import { reportPages as routes } from '../reports.routes';
import { toCloudWords } from './cloud-words';
import { WordLayoutService } from './word-layout.service';

const [CHATS, WORDS] = ['/channels/managed/list', '/wordcounts'];
const NO_DATA = 'No data to show with these filtering settings.';
const chat = (channelId: number, day?: string) => ({
  channelId,
  channelName: `Chat ${channelId}`,
  lastMessage: day && { timestamp: `${day}T12:00:00Z` },
});

describe('The words of a cloud', () => {
  const NAVY: Rgb = [32, 32, 96];
  const SAND: Rgb = [192, 192, 128];

  // With counts 1, 5 and 3 the highest takes step 10, the lowest step 1, and 3, halfway between
  // them, step 5. The words come back by falling count, whatever order they went in. Equal counts
  // leave no range to spread over, and both words get step 5 with the strongest colour.
  it.each<[string, Rgb, number[], string[]]>([
    [
      'fade from a dark colour to the lightest grey that can be read',
      NAVY,
      [1, 5, 3],
      ['10 #000080', '5 #747482', '1 #767676'],
    ],
    ['are darkened from a light one', SAND, [2, 1], ['10 #7a7a08', '1 #767676']],
    ['are all alike when their counts are', NAVY, [4, 4], ['5 #000080', '5 #000080']],
  ])('%s', (_, brand, counts, expected) => {
    const words = toCloudWords(
      counts.map(count => ({ word: 'tea', count })),
      brand,
    );
    expect(words.map(({ step, color }) => `${step} ${color}`)).toEqual(expected);
  });
});

describe('The word cloud', () => {
  const platform = (chats: object[]) =>
    new FakeServer().on(CHATS, () => chats).on(WORDS, () => [{ word: 'milk', count: 2 }]);

  async function open(server: FakeServer) {
    // No word finds room: the table has them all the same.
    const arrange = () => Promise.resolve([]);
    const providers = [{ provide: WordLayoutService, useValue: { arrange } }];
    const page = await openReport('/wordcloud', { routes, server, providers });
    return { ...page, chooser: await page.loader.getHarness(MatSelectHarness) };
  }

  // Months count from 0, so this is noon on 1 April 2024. Faking Date alone leaves the timers
  // running.
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 3, 1, 12) }));
  afterEach(() => vi.useRealTimers());

  // Chats 3 and 4 share the latest day, and the first of them is taken: 10 March less 28 days is
  // 11 February. Where no chat has a message, the first chat is taken and the 28 days count back
  // from today, to 4 March.
  it.each([
    [[chat(1), chat(2, '2024-01-05'), chat(3, '2024-03-10'), chat(4, '2024-03-10')], '3', '2024-02-11'],
    [[chat(1, '2022-01-29')], '1', '2022-01-01'],
    [[chat(1), chat(2)], '1', '2024-03-04'],
  ])(
    'begins with the chat written in last, four weeks before that: %#',
    async (chats, channelIds, startDate) => {
      const page = await open(platform(chats));

      expect(page.queries(WORDS)).toEqual([
        { channelIds, customFilterWords: '', startDate, endDate: '2024-04-01' },
      ]);
      expect(page.texts('trelva-word-cloud tbody :is(th, td)')).toEqual(['milk', '2']);
    },
  );

  it('asks for no words without chats, and tries again when they have failed', async () => {
    const page = await open(platform([]).fail(CHATS));
    expect(page.text()).toContain('server_error');

    page.server.heal(CHATS);
    await page.press('try_again');
    expect(await page.chooser.getValueText()).toBe('No team chats found');
    expect(page.text()).toContain(NO_DATA);
    expect(page.queries(WORDS)).toEqual([]);
  });

  it('offers more chats at the end of a full page, and sends them in the order of choice', async () => {
    const { scrollIntoView } = fakeIntersectionObserver({ isInView: false });
    const first = Array.from({ length: 20 }, (_, index) => chat(index + 1));
    const page = await open(platform(first).on('page=1', () => [chat(21)]));
    await page.chooser.open();
    scrollIntoView();
    const shown = [];
    // Chat 1 is already chosen on opening, so pressing it clears the choice and sends an empty
    // channelIds. Chat 21 then stands before Chat 2 in the request because it was pressed first.
    for (const name of ['Chat 1', 'Chat 21', 'Chat 2']) {
      await page.press(name);
      shown.push(await page.chooser.getValueText());
    }

    expect(shown).toEqual(['please_select', 'Chat 21', 'several']);
    expect(page.queries(WORDS).map(({ channelIds }) => channelIds)).toEqual(['1', '', '21', '21,2']);
    expect(page.queries(CHATS)).toEqual(
      ['0', '1'].map(number => ({ page: number, sortField: 'title', order: 'CHANNEL_TITLE_A_TO_Z' })),
    );
  });

  it('makes a filter word of each typed word, once, and shows no old cloud when the new one fails', async () => {
    const page = await open(platform([chat(1)]));
    const filter = await page.loader.getHarness(ChipsInputHarness);
    // A space ends a word: OAT is dropped as a repeat of oat whatever its case, and unfinis stays
    // out since nothing follows it.
    await page.type('word_cloud_custom_words_filter_text', 'a oat OAT unfinis');
    expect(await filter.getChips()).toEqual(['a', 'oat']);

    page.server.fail(WORDS);
    await filter.remove('a');
    await page.settle();
    expect(page.queries(WORDS).map(({ customFilterWords }) => customFilterWords)).toEqual([
      '',
      'a,oat',
      'oat',
    ]);
    expect(page.text('trelva-word-cloud')).toBeUndefined();
    expect(page.text()).toContain('server_error');
  });
});
