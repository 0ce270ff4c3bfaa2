/*
 * Runs the whole filter on a test page with a fake server and checks what it reports to the feed,
 * and when. The tests act through clicks, harnesses and the `tagSelected` input, and move the
 * clock by hand to get past the pause before a report. Texts to click are translation keys, as the
 * page shows them untranslated.
 */
import { TestBed } from '@angular/core/testing';
import { MatCheckboxHarness } from '@angular/material/checkbox/testing';
import { MatRadioButtonHarness } from '@angular/material/radio/testing';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { NO_FILTER, NewsFilterData } from '../../data/news-filter';
import { NewsFilterService } from '../../data/news-filter.service';
import { NewsFilterContainerComponent } from './news-filter-container.component';

describe('the filter of the feed', () => {
  async function open() {
    const server = new FakeServer().on('/teams', () => []);
    const { fixture, loader, texts } = await openPage(NewsFilterContainerComponent, { server });
    const reported: NewsFilterData[] = [];
    // Collects every report in order, so that tests can also prove that none was sent.
    fixture.componentInstance.handleFilters.subscribe(filter => reported.push(filter));
    return {
      fixture,
      reported,
      loader,
      pills: () => texts('.pill.chosen'),
      choose: async (tag: string) => {
        fixture.componentRef.setInput('tagSelected', tag);
        await fixture.whenStable();
      },
      // Text starting with "." or "[" is used as a selector, anything else must equal the button's
      // trimmed text. The whole document is searched, since overlays lie outside the component.
      // With no match the click throws and the test fails.
      click: async (text: string) => {
        const buttons = [...document.querySelectorAll<HTMLElement>('button, .backdrop')];
        buttons
          .find(button => (/^[.[]/.test(text) ? button.matches(text) : button.textContent.trim() === text))!
          .click();
        await fixture.whenStable();
      },
      wait: (time: number) => vi.advanceTimersByTime(time),
    };
  }

  // The debounce of RxJS runs on `setInterval` and `Date`, so these are faked. `setTimeout` stays
  // real.
  beforeEach(() => vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] }));
  afterEach(() => vi.useRealTimers());

  it('reports changes in the bar together, once they have settled', async () => {
    const { choose, wait, reported, fixture } = await open();
    await choose('Shops');
    wait(900);
    await choose('People');
    // 1800 ms after the first change but only 900 after the second, which started the pause anew.
    // The next 200 bring it to 1100, past the limit of 1000.
    wait(900);
    expect(reported).toEqual([]);
    wait(200);
    expect(reported).toEqual([{ newsFilterData: { ...NO_FILTER, tag: 'People' }, mainFormHasValue: true }]);

    // A change that is still waiting when the component is destroyed must not be reported.
    await choose('');
    fixture.destroy();
    wait(2000);
    expect(reported).toHaveLength(1);
  });

  it('applies the card as a whole, or not at all', async () => {
    const { choose, click, wait, reported, pills } = await open();
    await choose('Shops');
    wait(1000);
    // Each row names how the card is left and all reports expected by then. The backdrop discards
    // the reset, so only the first report stands; applying adds one with an empty tag.
    for (const [end, filters] of [
      ['.backdrop', [['Shops', true]]],
      [
        'apply',
        [
          ['Shops', true],
          ['', false],
        ],
      ],
    ] as const) {
      await click('.trigger');
      await click('news_feed_filters_reset_all');
      expect(pills()).toEqual([]);
      await click(end);
      // Long enough for a delayed report to show up, which would make the list too long.
      wait(2000);
      expect(reported.map(one => [one.newsFilterData.tag, one.mainFormHasValue])).toEqual(filters);
    }
  });

  it('is cleared from outside, silently where the feed is loaded anyway', async () => {
    const { choose, wait, reported, pills, fixture } = await open();
    // The number counts all reports so far. In the first round only "Shops" is reported; in the
    // second "Shops" and the reset are, which makes 3.
    for (const [isSilent, reports] of [
      [true, 1],
      [false, 3],
    ] as const) {
      await choose('Shops');
      wait(1000);
      TestBed.inject(NewsFilterService).triggerReset(isSilent);
      await fixture.whenStable();
      wait(2000);
      expect(pills()).toEqual([]);
      expect(reported).toHaveLength(reports);
      // Puts the input back to empty, as the reset touches only the form. Otherwise choosing
      // "Shops" again would be no change of the input and would have no effect.
      await choose('');
    }
  });

  it('takes all kinds of files together as "all", and teams without a team as nothing', async () => {
    const { click, reported, loader } = await open();
    const attachments = () => reported.at(-1)?.newsFilterData.attachmentTypes;
    await click('.trigger');
    await click('attachments');
    await (await loader.getHarness(MatCheckboxHarness.with({ label: 'attachment_type_all' }))).check();
    await click('[aria-label=close]');
    await click('apply');
    expect(attachments()).toEqual(['ALL']);

    await click('.trigger');
    await click('attachments: attachment_type_all');
    // Unticking one type while "all" is set must leave the other five, in their fixed order.
    await (await loader.getHarness(MatCheckboxHarness.with({ label: 'attachment_type_word' }))).uncheck();
    await click('[aria-label=close]');
    await click('news_shared_with');
    const teams = { label: /shared_with_teams/ };
    // The server has no teams, so this option is chosen without any team and must count as no
    // target.
    await (await loader.getHarness(MatRadioButtonHarness.with(teams))).check();
    await click('[aria-label=close]');
    await click('apply');
    expect(attachments()).toEqual(['PDF', 'IMAGE', 'VIDEO', 'EXCEL', 'POWERPOINT']);
    expect(reported.at(-1)?.newsFilterData.target).toBe('');
  });
});
