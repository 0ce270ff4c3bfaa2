import type { Locator, Page, Response } from '@playwright/test';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, readdirSync } from 'node:fs';
import path from 'node:path';
import { findBarriers, test, type TestCompany } from '../support';
import { awaitSign, lookAround, readPage, settle, watchWork, type Sight } from './in-browser';
import { PLAIN_PAGE, REFUSED, STAYS, UNAVAILABLE } from './pages';

/** How long a page may take on a busy machine. Only a page with a fault is waited for so long. */
const PATIENCE = 60_000;

const TEXTS = 'src/assets/i18n';
const textsOf = (file: string) =>
  JSON.parse(readFileSync(`${TEXTS}/${file}`, 'utf8')) as Record<string, string>;
const lengthOf = (file: string) => Object.values(textsOf(file)).join('').length;

export const LONGEST_LANGUAGE = readdirSync(TEXTS)
  .reduce((longest, file) => (lengthOf(file) > lengthOf(longest) ? file : longest))
  .split('.')[1]!;

/** A key, a place in a text that was not filled, or a value that is none. */
const NO_TEXT =
  /^[a-z]+(_[a-z0-9]+)+$|\{\{|(?<!\$)\{\w+(\}|, \w+,)|\b(undefined|null|NaN|Invalid Date)\b|\[object /i;

/** The files that the client can come to load. The build also leaves some that nothing asks for. */
function codeFiles(from = 'index.html', found = new Set<string>()): Set<string> {
  for (const file of readFileSync(`dist/${from}`, 'utf8').match(/\b(main|chunk)-[\w-]{8}\.js/g) ?? []) {
    if (!found.has(file)) {
      codeFiles(file, found.add(file));
    }
  }
  return found;
}

/** A token that has run out is renewed, and nobody waits for the stamp of the learning time. */
const hasFailed = (response: Response) =>
  response.status() >= 400 &&
  response.status() !== 401 &&
  ['xhr', 'fetch'].includes(response.request().resourceType()) &&
  !response.url().endsWith('/rest/apps/track');

export interface Stop {
  name: string;
  /** Without one, the page that is open. */
  address?: string;
  /** Where the visit has to end. Without it, any end will do that tells of what failed. */
  lands?: string;
  asksAhead?: RegExp;
  refreshes?: RegExp;
}

/** Opens one page after the other in a running client, and notes all that is wrong with them. */
export class Walker {
  readonly findings: string[] = [];
  /** The requests of this visit that the server did not fulfil. */
  failed: { status: number; url: string }[] = [];
  /** How long a fault has to stay: what comes over the socket is not announced. */
  patience = PATIENCE;
  private unknown: string[] = [];
  private readonly texts: Record<string, string>;
  private readonly exit: Locator;

  constructor(
    private readonly page: Page,
    private readonly company: TestCompany,
    language: string,
    private readonly consoleErrors: string[],
  ) {
    this.texts = textsOf(`common.${language}.json`);
    this.exit = page.getByRole('dialog').locator('mat-dialog-actions button').last();
    page.on('response', response => {
      const { pathname, search } = new URL(response.url());
      if (response.headers()['x-unknown-request']) {
        this.unknown.push(`${response.request().method()} ${pathname}`);
      } else if (hasFailed(response)) {
        this.failed.push({ status: response.status(), url: pathname + search });
      }
    });
  }

  /** Before the client is opened. */
  async watch(): Promise<void> {
    await this.page.addInitScript(watchWork);
  }

  /** Nothing in a page tells that code is on its way. With all of it there, a page at rest is complete. */
  async loadAllCode(): Promise<void> {
    const files = [...codeFiles()];
    await this.page.evaluate(
      `Promise.all(${JSON.stringify(files)}.map(file => import('/' + file))).then(() => 0)`,
    );
  }

  /** Returns to the plain page, so that the next one is made anew. */
  async leave(): Promise<void> {
    const { page } = this;
    const plainPage = page.locator('trelva-admin-page');
    await page.evaluate(settle, { address: PLAIN_PAGE, patience: PATIENCE });
    if (!(await plainPage.isVisible())) {
      await plainPage.or(this.exit).first().waitFor();
      await this.exitPlay();
      await plainPage.waitFor();
      await page.evaluate(settle, { patience: PATIENCE });
    }
    await this.closeNotice();
    await page.evaluate(() => (window.walk.hadNotice = false));
    this.failed = [];
  }

  /** Only a play that has begun may ask before it is left. */
  private async exitPlay(): Promise<void> {
    if (await this.exit.isVisible()) {
      // Without the pointer, which would rest on something of every later page.
      await this.exit.dispatchEvent('click');
      await this.page.evaluate(settle, { patience: PATIENCE });
    }
  }

  /** Goes on to another page from the one that is open, and reads it. */
  async follow(address: string): Promise<string[]> {
    await this.page.evaluate(settle, { address, patience: PATIENCE });
    await this.exitPlay();
    return this.page.evaluate(readPage);
  }

  async visit(stop: Stop): Promise<Sight> {
    // Once the walk has failed, it only has to tell the rest.
    const end = Date.now() + this.patience / (this.findings.length ? 20 : 1);
    let { address } = stop;
    let sight: Sight;
    let faults: string[];
    do {
      const isAtRest = await this.page.evaluate(settle, { address, patience: PATIENCE });
      address = undefined;
      sight = await this.page.evaluate(lookAround);
      // It would leave in the middle of the scan.
      await this.closeNotice();
      faults = [
        ...(isAtRest ? [] : ['never comes to rest']),
        ...sight.faults,
        ...sight.texts.filter(text => this.isNoText(text)).map(text => `shows "${text}"`),
        ...this.judgeOutcome(sight, stop),
        ...(await this.scan(sight)).map(barrier => `is not accessible: ${barrier}`),
      ];
    } while (faults.length && Date.now() < end);

    // The browser logs each failed request too; those have been judged, but for missing pictures.
    const isJudged = (error: string) =>
      /^Failed to load resource.* status of \d+.*\/rest\//.test(error) &&
      !(stop.lands && error.includes('/rest/media'));
    faults.push(
      ...this.unknown.splice(0).map(request => `asks what the server doesn't know: ${request}`),
      ...this.consoleErrors
        .splice(0)
        .filter(error => !isJudged(error))
        .map(error => `logs an error: ${error}`),
    );
    this.findings.push(...[...new Set(faults)].map(fault => `${stop.name} ${fault.slice(0, 400)}`));
    return sight;
  }

  /** Opens a page whose server keeps everybody waiting, and notes each answer that came without a sign before it. */
  async visitSlowly({ name, address, asksAhead, refreshes }: Stop): Promise<void> {
    let seen = await this.page.evaluate(awaitSign, address);
    while (seen !== 'rest') {
      if (seen.includes('/rest/') && !asksAhead?.test(seen) && !refreshes?.test(seen)) {
        this.findings.push(`${name} shows nothing while it waits for ${new URL(seen).pathname}`);
      }
      await this.company.release();
      seen = await this.page.evaluate(awaitSign, undefined);
    }
  }

  /** A key of one word is told from a word by the language, in which it is no text. */
  private isNoText(text: string): boolean {
    const isKey = /^[a-z]/.test(text) && Object.hasOwn(this.texts, text);
    return NO_TEXT.test(text) || (isKey && !Object.values(this.texts).includes(text));
  }

  private judgeOutcome(sight: Sight, { lands, asksAhead }: Stop): string[] {
    const faults: string[] = [];
    const failed = this.failed.filter(({ url }) => !asksAhead?.test(url));
    const failures = failed.map(({ status, url }) => `${status} ${url}`).join(', ');
    const hasStayed = sight.isPlainPage && lands !== PLAIN_PAGE;
    if ((hasStayed || failures) && !sight.hasMessage && !sight.hasNotice) {
      faults.push(`says nothing about its failure: ${failures}`);
    }
    if (!lands) {
      return failures && !sight.hasWayOn ? [...faults, 'offers no way on'] : faults;
    }
    const opened = failures && sight.address !== UNAVAILABLE ? REFUSED : sight.address;
    const landed = hasStayed ? STAYS : opened;
    // On a large screen, a page with tabs goes on to the first of them.
    if (landed !== lands && !landed.startsWith(`${lands}/`)) {
      faults.push(`lands wrong: "${landed}" instead of "${lands}" ${failures}`);
    }
    if (this.failed.some(({ status }) => status !== 403 && status !== 404)) {
      faults.push(`is answered with an error: ${failures}`);
    }
    return faults;
  }

  /** The scan takes longer than all else. What was found free of barriers is noted for all workers. */
  private async scan({ markup }: Sight): Promise<string[]> {
    const same = markup.replaceAll(this.company.id, '').replace(/blob:[^"]+|\d+/g, '');
    const digest = createHash('sha1').update(`${this.page.viewportSize()?.width}${same}`).digest('hex');
    const note = path.join(test.info().project.outputDir, 'accessible', digest);
    if (existsSync(note)) {
      return [];
    }
    const barriers = await findBarriers(this.page);
    if (!barriers.length) {
      mkdirSync(note, { recursive: true });
    }
    return barriers;
  }

  private closeNotice(): Promise<void> {
    return this.page.evaluate(() =>
      document.querySelector<HTMLElement>('trelva-snack-bar-notification .close')?.click(),
    );
  }
}
