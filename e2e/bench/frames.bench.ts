/*
 * Measures how fast annotations and search hits appear in a very long content inside a frame. The
 * test makes up the content and its annotations, and puts a script into the host page that notes,
 * by message key, how long each answer took to be drawn. `timeOf` fetches these times from the
 * window of that frame. The number of annotations and hits is checked as well, so a fast but
 * incomplete result doesn't pass.
 */
import type { Page } from '@playwright/test';
import { ARTICLE, contentOf } from '../frames.support';
import { expect, signIn, test } from '../support';
import { figure, median } from './measure';

const WORDS =
  'the ripe cherry dries in sun and shade before a careful roaster browns its sugars slowly'.split(' ');
/** 2,000 paragraphs of 50 words. */
const PARAGRAPHS = Array.from({ length: 2000 }, (_, place) => {
  // Squares vary the order without chance, so each run has the same text: paragraph 1 begins with
  // words 1, 2, 5 and 10, "ripe cherry sun careful". With "Paragraph", its number and the last
  // word, the 47 make 50.
  const words = Array.from({ length: 47 }, (_, at) => WORDS[(place + at * at) % WORDS.length]);
  // Every tenth paragraph ends in "espresso", 200 in all, and the other 1,800 in "coffee". Neither
  // is among the words above, so the searches below know their hits.
  return { lead: `Paragraph ${place} ${words.join(' ')} `, last: place % 10 ? 'coffee' : 'espresso' };
});

/** 300, spread over the content: highlights, notes and bookmarks in turn. */
function annotations() {
  // Where a paragraph begins in the text of the whole content, which starts with this heading.
  let textOffset = 'Article'.length;
  // Goes through all paragraphs and filters afterwards, because the offset must also grow by those
  // without an annotation. Three of every twenty remain: 40, 41 and 42 do, and 40 gets a note, as
  // 40 % 3 is 1.
  return PARAGRAPHS.map(({ lead, last }, id) => {
    const container = { html: '', text: lead + last, tagName: 'P', nodeValue: lead };
    const position = {
      startOffset: 0,
      endOffset: 40,
      startContainer: container,
      endContainer: container,
      textOffset,
    };
    textOffset += lead.length + last.length;
    const kind = [{ highlighted: true }, { highlighted: true, comment: 'Note' }, { bookmark: true }][id % 3];
    const record = {
      id,
      learningContentId: 1102,
      selectedText: lead.slice(0, 40),
      position: JSON.stringify(position),
    };
    return { ...record, ...kind };
  }).filter(({ id }) => id % 20 < 3);
}

/** In the host page: from the client's last message with this key, or the content's load, to the frame that shows it. */
function watchHostPage(): void {
  const times: Record<string, number> = {};
  Object.assign(window, { times });
  let loadedAt = 0;
  // A load event doesn't bubble. Listening in the capture phase is what lets the document hear
  // that of the frame inside it.
  document.addEventListener('load', () => (loadedAt = performance.now()), true);
  addEventListener('message', ({ data }) => {
    const { key } = JSON.parse(String(data)) as { key: string };
    const start = key === 'MARLUNE_ANNOTATION_LOADED' ? loadedAt : performance.now();
    // The callback runs before the frame is drawn and the timer after it, so the drawing is
    // included. A later message with the same key replaces the time.
    requestAnimationFrame(() => setTimeout(() => (times[key] = performance.now() - start)));
  });
}

async function timeOf(page: Page, key: string): Promise<number> {
  const host = page.frames().find(frame => frame.url().endsWith('marlune-frame.html'))!;
  // Polls until there is a time, and sets it to 0 as it takes it, so the next call waits for a new
  // one instead of reading the old.
  const time = await host.waitForFunction(name => {
    const { times } = window as unknown as { times: Record<string, number> };
    const found = times[name];
    times[name] = 0;
    return found;
  }, key);
  return (await time.jsonValue())!;
}

test('a content of 100,000 words with 300 annotations', async ({ page, company }) => {
  const body = PARAGRAPHS.map(({ lead, last }) => `<p>${lead}<em>${last}</em></p>`).join('');
  await company.control('article', { contentId: 1102, body });
  const json = annotations();
  await page.route(/1102\/annotations\?/, route =>
    route.fulfill({ json, headers: { 'Access-Control-Allow-Origin': '*' } }),
  );
  // Passes the function on as source text, so it can't use anything declared outside it. It runs
  // anew on each load, before the page's own scripts, and so survives the reloads below.
  await page.addInitScript(`if (location.pathname.endsWith('marlune-frame.html')) (${watchHostPage})()`);
  await signIn(page, company, 'jonas.keller', ARTICLE);

  const drawn = await median(3, async () => {
    await page.reload();
    await expect(page.getByRole('link', { name: 'Notebook' })).toBeVisible();
    const time = await timeOf(page, 'MARLUNE_ANNOTATION_LOADED');
    await expect(contentOf(page).locator('.annotation--first, .bookmark')).toHaveCount(300);
    return time;
  });
  figure('frame: 300 annotations drawn, after the load of 100,000 words', drawn, 500);

  await page.getByRole('button', { name: 'Search in content' }).click();
  for (const [word, hits] of [
    ['espresso', 200],
    ['coffee', 1800],
  ] as const) {
    await page.getByRole('searchbox', { name: 'Search in content' }).fill(word);
    figure(
      `frame: a search with ${hits} hits in 100,000 words`,
      await timeOf(page, 'MARLUNE_SEARCH_INPUT'),
      300,
    );
    // Confirms the hits, and that this search is done before the next word is filled in.
    await expect(page.locator('trelva-content-toolbar').getByRole('status')).toHaveText(`1/${hits}`);
  }
});
