import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import type { Fault } from '../platform/core/faults';
import type { Frame } from '../platform/core/live';
import type { Delivery } from '../platform/core/outbox';
import type { LoginTokenKind } from '../platform/core/login-tokens';
import type { StoredAccount } from '../src/app/core/session/accounts/stored-account';
import { APP_CONSTANTS } from '../src/app/core/util/constants';
import { settings } from '../src/app/core/start/settings';

export { expect } from '@playwright/test';

const SERVER = 'http://localhost:3000';
const PASSWORDS: Record<string, string> = { harbourpine: 'espresso', bergblick: 'bergluft' };
const AXE = readFileSync('node_modules/axe-core/axe.min.js', 'utf8');

/** `test.use(PHONE)`: the journeys of a file or group on a small touch screen. */
export const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };

/** `for (const [screen, options] of SCREENS)`: journeys that run on both. */
export const SCREENS = Object.entries({ desktop: {}, phone: PHONE });

/** What the client says when a request fails without a reason of its own. */
export const SERVER_ERROR = 'There was a problem with your request.';

/** The page, or a part of it. */
export type Within = Page | Locator;

export const button = (within: Within, name: string) => within.getByRole('button', { name, exact: true });
export const link = (within: Within, name: string) => within.getByRole('link', { name, exact: true });
export const press = (within: Within, name: string) => button(within, name).click();
export const notice = (page: Page, hasText?: string) =>
  page.locator('trelva-snack-bar-notification', { hasText });

/** Opens the menu of this button and chooses an entry. */
export async function chooseFromMenu(opener: Locator, entry: string): Promise<void> {
  await opener.click();
  await opener.page().getByRole('menuitem', { name: entry, exact: true }).click();
}

/** Presses a button of the open dialog, and waits until the dialog has closed. */
export async function confirm(page: Page, name: string): Promise<void> {
  await button(page.getByRole('dialog'), name).last().click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

/** Searches in the picker of the open dialog and chooses the only hit, for each name. */
export async function pick(page: Page, ...names: string[]): Promise<void> {
  const dialog = page.getByRole('dialog');
  const hits = dialog.getByRole('grid', { name: 'Search results' }).getByRole('row');
  for (const name of names) {
    await dialog.getByRole('combobox').fill(name);
    await expect(hits).toHaveText([new RegExp(name)]);
    await hits.click();
  }
}

/** A fresh copy of a company, and what a test can make its server do. */
export class TestCompany {
  readonly password: string;

  constructor(readonly id: string) {
    this.password = PASSWORDS[id.split('--')[0]!]!;
  }

  /** Requests fail as described, until `heal`. */
  fail = (fault: Fault) => this.control('fail', fault);
  heal = () => this.control('heal');
  /** Lets requests go on that a `delay` holds up; later ones are held up again. */
  release = () => this.control('release');
  socket = (how: 'close' | 'break' | 'silence' | 'refuse', username?: string) =>
    this.control('socket', { how, username });
  /** Access tokens expire now; with `session`, the refresh tokens too. */
  expire = (username?: string, session = false) => this.control('expire', { username, session });
  /** Sends frames to somebody as they stand. */
  push = (username: string, ...frames: (Frame | string)[]) => this.control('push', { username, frames });

  /** Puts posts below those of the feed, or above them. */
  addPosts = (count: number, areNew = false) => this.control('posts', { count, areNew });

  /** Somebody without a browser writes in a chat. */
  write = (username: string, channelId: number, ...texts: string[]) =>
    this.control('write', { username, channelId, texts });
  addGroups = (username: string, count: number) => this.control('groups', { username, count });

  /** The mails and messages that went out, the latest first. */
  outbox = () => this.control('outbox') as Promise<Delivery[]>;

  async loginToken(username: string, kind: LoginTokenKind, claims?: object): Promise<string> {
    return ((await this.control('token', { username, kind, claims })) as { token: string }).token;
  }

  /** Any of the actions that the server’s areas offer to tests. */
  async control(action: string, body: object = {}): Promise<unknown> {
    const answer = await fetch(`${SERVER}/control/${this.id}/${action}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
    expect(answer.ok, `control ${action}: ${answer.status}`).toBe(true);
    return answer.json();
  }
}

/** The library that draws PDFs complains now and then when one is closed while it draws; nobody sees anything of it. */
const CLOSED_DOCUMENT =
  /Transport destroyed|Worker was (destroyed|terminated)|startCleanup: Page \d+ is currently rendering/;

interface Fixtures {
  /** Which company the test works in. */
  companyName: string;
  company: TestCompany;
  /** Opens a browser of their own for somebody and signs them in there. */
  enter: (username: string, address?: string) => Promise<Page>;
  /** Errors in the browser's console fail the test, except those allowed here. */
  allowError: (pattern: RegExp) => void;
  watch: (page: Page) => Page;
}

export const test = base.extend<Fixtures & { consoleErrors: { seen: string[]; allowed: RegExp[] } }>({
  companyName: ['harbourpine', { option: true }],

  company: async ({ companyName }, use) => {
    await use(new TestCompany(`${companyName}--${Math.random().toString(36).slice(2, 10)}`));
  },

  consoleErrors: async ({}, use) => {
    const errors = { seen: [] as string[], allowed: [CLOSED_DOCUMENT] };
    await use(errors);
    expect(
      errors.seen.filter(text => !errors.allowed.some(pattern => pattern.test(text))),
      'errors in the console',
    ).toEqual([]);
  },

  allowError: async ({ consoleErrors }, use) => {
    await use(pattern => void consoleErrors.allowed.push(pattern));
  },

  watch: async ({ consoleErrors }, use) => {
    await use(page => {
      page.on('pageerror', error => consoleErrors.seen.push(String(error)));
      page.on('console', message => {
        if (message.type() === 'error') {
          consoleErrors.seen.push(`${message.text()} ${message.location().url}`);
        }
      });
      return page;
    });
  },

  page: async ({ page, watch }, use) => {
    await use(watch(page));
  },

  enter: async ({ browser, company, watch }, use) => {
    const contexts: { close: () => Promise<void> }[] = [];
    await use(async (username, address = '/home') => {
      const context = await browser.newContext();
      contexts.push(context);
      const page = watch(await context.newPage());
      await signIn(page, company, username, address);
      return page;
    });
    await Promise.all(contexts.map(context => context.close()));
  },
});

/** Signs in through the form, as people do, and waits for the address they wanted. */
export async function signIn(page: Page, company: TestCompany, username: string, address = '/home') {
  await page.goto(`/login?redirect=${encodeURIComponent(address)}`);
  // The note on the latest release would stand in everybody's way.
  await page.evaluate(
    ([account, releaseNoteDate]) => localStorage.setItem(account, JSON.stringify({ releaseNoteDate })),
    [`${company.id}-${username}`, APP_CONSTANTS.releaseNoteInfo.releaseDate] as const,
  );
  await submitSignIn(page, company, username);
  await page.waitForURL(url => url.pathname === new URL(address, url).pathname);
}

/** On the sign-in page, wherever it leads. */
export async function submitSignIn(page: Page, company: TestCompany, username: string): Promise<void> {
  await page.getByLabel('Company ID', { exact: true }).fill(company.id);
  await page.getByLabel('Username or e-mail').fill(username);
  await page.getByLabel('Password', { exact: true }).fill(company.password);
  await page.getByRole('button', { name: 'Login' }).click();
}

/**
 * Signs somebody in at several companies as earlier visits have done: the next start takes them all over,
 * the first as the current account.
 */
export async function storeAccounts(page: Page, companies: TestCompany[], username: string): Promise<void> {
  await page.goto('/error/unavailable');
  const seenNote = JSON.stringify({ releaseNoteDate: APP_CONSTANTS.releaseNoteInfo.releaseDate });
  const now = Date.now();
  const accounts = companies.map(async ({ id: companyId, password }, index): Promise<StoredAccount> => {
    const { access_token: accessToken, refresh_token: refreshToken } = await page.evaluate(fetchTokens, {
      server: `http://${companyId}.localhost:3000`,
      client_id: settings.oauth.clientId,
      client_secret: settings.oauth.clientSecret,
      scope: settings.oauth.scope,
      grant_type: 'password',
      username,
      password,
    });
    const id = `${companyId}-${username}`;
    const lastLogin = now - index;
    return { id, companyId, username, accessToken, refreshToken, lastLogin, isSession: false };
  });
  await page.evaluate(
    ([stored, note]) => {
      stored.forEach(({ id }) => localStorage.setItem(id, note));
      localStorage.setItem('marlune-accounts', JSON.stringify(stored));
    },
    [await Promise.all(accounts), seenNote] as const,
  );
}

async function fetchTokens({ server, ...fields }: Record<string, string>) {
  const body = new URLSearchParams(fields);
  const answer = await fetch(`${server}/rest/oauth2/token`, { method: 'POST', body });
  return (await answer.json()) as { access_token: string; refresh_token: string };
}

export async function expectAccessible(page: Page, within = 'body'): Promise<void> {
  expect(await findBarriers(page, within), 'accessibility').toEqual([]);
}

/** Finds what keeps people with a screen reader, a keyboard or weak eyes out of this page. */
export async function findBarriers(page: Page, within = 'body'): Promise<string[]> {
  if (await page.evaluate(() => !('axe' in window))) {
    await page.evaluate(AXE);
  }
  return page.evaluate(async selector => {
    const { axe } = window as unknown as {
      axe: { run: (on: string, options: object) => Promise<{ violations: Violation[] }> };
    };
    // Colours are judged once they have faded in.
    document
      .getAnimations()
      .filter(({ effect }) => effect?.getTiming().iterations !== Infinity)
      .forEach(animation => animation.finish());
    return (await axe.run(selector, { resultTypes: ['violations'] })).violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .map(({ id, nodes }) => `${id}: ${nodes.map(node => node.html).join(' | ')}`);
  }, within);
}

interface Violation {
  id: string;
  impact: string;
  nodes: { html: string }[];
}
