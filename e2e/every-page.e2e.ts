/** Walks all pages of `every-page/pages.ts`. `PAGES=/reports npm run journeys -- every-page` walks some. */
import { settings } from '../src/app/core/start/settings';
import { PAGES, PLAIN_PAGE, ROLES, SIGN_IN_PAGES, fillIn, type Role } from './every-page/pages';
import { RECORD_PAGES } from './every-page/records';
import { keepRequiredFields } from './every-page/required-fields';
import { LONGEST_LANGUAGE, Walker, type Stop } from './every-page/walker';
import { PHONE, expect, signIn, test as base } from './support';

const SCREENS = { desktop: { viewport: { width: 1280, height: 800 } }, phone: PHONE };
/** German has the longest words. */
const SECOND_LANGUAGE = 'de-CH';

/**
 * `/reports?tab=2` gives `/reports`. Splitting yields at least one part, even for an empty text,
 * so the `!` holds.
 */
const pathOf = (address: string) => address.split('?')[0]!;

/**
 * A test gets a function and chooses role and language itself. What stands after `use` runs once
 * the test's body is done and checks the findings of the last walker made; a test that never calls
 * `start` has none to check.
 */
const test = base.extend<{ start: (role: Role, language: string) => Promise<[Walker, Stop[]]> }>({
  start: async ({ page, company, consoleErrors, request }, use) => {
    let walker: Walker | undefined;
    await use(async (role, language) => {
      const { username, ...records } = ROLES[role];
      const rest = 'http://localhost:3000/rest';
      const Host = `${company.id}.localhost:3000`;
      const { clientId: client_id, clientSecret: client_secret, scope } = settings.oauth;
      const form = {
        client_id,
        client_secret,
        scope,
        grant_type: 'password',
        username,
        password: company.password,
      };
      const tokens = await request.post(`${rest}/oauth2/token`, { form, headers: { Host } });
      const headers = {
        Host,
        Authorization: `Bearer ${((await tokens.json()) as { access_token: string }).access_token}`,
      };
      const roleplay = await request.post(`${rest}/apps/1109/roleplay_chatbot/play?moduleId=904`, {
        headers,
      });
      // An answer without a `lot` leaves 1 as the session, so that addresses naming a session can
      // still be filled in.
      const { lot } = (await roleplay.json()) as { lot?: { rolePlayChatChannelId: number } };
      const own: Record<string, unknown> = { ...records, session: lot?.rolePlayChatChannelId ?? 1 };
      await company.control('language', { username, language });

      // The outer variable makes this walker's findings reachable after `use`. The language has
      // been set on the server by now, which the check of `lang` after signing in relies on.
      walker = new Walker(page, company, language, consoleErrors.seen);
      await walker.watch();
      await signIn(page, company, username, PLAIN_PAGE);
      await expect(page.locator('html')).toHaveAttribute('lang', language);
      await page.mouse.move(0, 0);
      await walker.loadAllCode();
      await walker.visit({ name: PLAIN_PAGE, lands: PLAIN_PAGE });

      // Without the variable the pattern is empty and matches every address. It is tested on the
      // address as listed, before `fillIn`, so it can't select by a record's id.
      const wanted = PAGES.filter(({ address }) => new RegExp(process.env['PAGES'] ?? '').test(address));
      // The listed address stays on as the name in findings. Where a page has no landing place of
      // its own for this role, it must land on the path of its filled-in address.
      const stops = wanted.map(({ address: name, lands, ...requests }) => {
        const address = fillIn(name, own);
        return { name, address, ...requests, lands: lands?.[role] ?? pathOf(address) };
      });
      return [walker, stops];
    });
    expect(walker?.findings ?? []).toEqual([]);
  },
});

test.describe.configure({ timeout: 30 * 60_000 });

for (const [screen, options] of Object.entries(SCREENS)) {
  test.describe(screen, () => {
    test.use(options);

    for (const role of Object.keys(ROLES) as Role[]) {
      test(`every page is in order for the ${role}`, async ({ start }) => {
        const [walker, stops] = await start(role, LONGEST_LANGUAGE);
        for (const stop of stops) {
          await walker.leave();
          await walker.visit(stop);
        }
      });
    }

    test('every page tells when the server fails, and offers a way on', async ({ start, company }) => {
      const [walker, stops] = await start('administrator', SECOND_LANGUAGE);
      // `lands` is dropped because a page whose requests fail may rightly end elsewhere, such as
      // on `/error`.
      for (const { lands: _, ...stop } of stops) {
        // What a page needs before it opens fails first; then that is spared, and the rest fails.
        const spared: string[] = [];
        for (let isOpen = false; !isOpen;) {
          await company.heal();
          await walker.leave();
          // `needed` leaves out paths of earlier rounds but not repeats within one round. A path
          // that failed twice in a round therefore stands here twice and gets two single-use
          // rules.
          for (const path of spared) {
            await company.fail({ path, times: 1 });
          }
          await company.fail({ path: '/rest/oauth2/' });
          await company.fail({ path: '/rest/', status: 500 });
          const sight = await walker.visit(
            spared.length ? { ...stop, name: `${stop.name} (once open)` } : stop,
          );
          const needed = walker.failed.map(({ url }) => url).filter(url => !spared.includes(url));
          // A round is the last when nothing new failed, when the page got past the plain page and
          // `/error`, or when six paths are spared. Each other round adds at least one path, so a
          // stop takes seven rounds at most, with 0 to 6 paths spared.
          isOpen =
            !needed.length || spared.length > 5 || !(sight.isPlainPage || sight.address.startsWith('/error'));
          spared.push(...needed);
        }
      }
    });

    test('every page shows that it waits for a slow server', async ({ start, company }) => {
      const [walker, stops] = await start('administrator', SECOND_LANGUAGE);
      for (const stop of stops) {
        await walker.leave();
        // Set only after `leave` and healed before the next one, so that the delay falls on the
        // visit alone.
        await company.fail({ path: '/rest/', delay: 10_000 });
        await walker.visitSlowly(stop);
        await company.heal();
      }
    });

    test('every page makes do with the required fields of its answers', async ({ start, page }) => {
      const [walker, stops] = await start('administrator', SECOND_LANGUAGE);
      // Comes after `start`, so signing in and loading the code still get whole answers.
      await keepRequiredFields(page);
      for (const { lands: _, ...stop } of stops) {
        await walker.leave();
        await walker.visit(stop);
      }
      // Handlers may still be running when the walk ends. This doesn't wait for them, and swallows
      // what they throw afterwards.
      await page.unrouteAll({ behavior: 'ignoreErrors' });
    });

    test('every page before the client is in order', async ({ browser, company, consoleErrors, watch }) => {
      // This test doesn't use `start`, so nothing else checks its walkers. Collecting the findings
      // lets the walk go on to the remaining pages before it fails.
      const findings: string[] = [];
      // The default for `lands` is taken before `fillIn`, so an address whose path itself gets
      // filled in needs its own `lands`.
      for (const { address, lands = pathOf(address), token, owedBy } of SIGN_IN_PAGES) {
        const username = owedBy ?? ROLES.user.username;
        await company.control('language', { username, language: LONGEST_LANGUAGE });
        const own = {
          company: company.id,
          username,
          token: token && (await company.loginToken(username, token)),
        };
        // A page made by the browser gets a context of its own, so no session carries over from
        // the address before. Closing the page ends that context too.
        const page = watch(await browser.newPage({ locale: LONGEST_LANGUAGE }));
        const walker = new Walker(page, company, LONGEST_LANGUAGE, consoleErrors.seen);
        await walker.watch();
        // Returns as soon as the answer begins to arrive; the waits below do the rest.
        await page.goto(fillIn(address, own), { waitUntil: 'commit' });
        if (owedBy) {
          // The values go in by position: company in field 0, username in 1, password in 2. The
          // order must follow that of the form.
          for (const [place, text] of [company.id, username, company.password].entries()) {
            await page.locator('form input').nth(place).fill(text);
          }
          await page.keyboard.press('Enter');
        }
        await expect(page).toHaveURL(url => url.pathname === lands, { timeout: 60_000 });
        if (lands === '/login') {
          await page.getByRole('combobox').selectOption(LONGEST_LANGUAGE);
        }
        await page.locator(`html[lang=${LONGEST_LANGUAGE}] main`).waitFor({ timeout: 60_000 });
        await walker.visit({ name: address, lands });
        findings.push(...walker.findings);
        await page.close();
      }
      expect(findings).toEqual([]);
    });
  });
}

test('going from record to record, every page shows what a fresh visit shows', async ({
  context,
  company,
  consoleErrors,
  watch,
}) => {
  const readAll = async (...addresses: string[]) => {
    const page = watch(await context.newPage());
    // Otherwise the tree of teams is still on its way to the next one.
    await page.emulateMedia({ reducedMotion: 'reduce' });
    const walker = new Walker(page, company, 'en-US', consoleErrors.seen);
    await walker.watch();
    await signIn(page, company, ROLES.administrator.username, PLAIN_PAGE);
    await walker.loadAllCode();
    const read: string[][] = [];
    // One after the other in the same page, so that each record is opened over what the last one
    // left behind.
    for (const address of addresses) {
      read.push(await walker.follow(address));
    }
    return read;
  };
  // May be a fraction, which `slice` cuts off: of 5 entries, 2.5 gives the first two and the last
  // three, with none lost or doubled.
  const middle = RECORD_PAGES.length / 2;
  const [fresh, ...halves] = await Promise.all([
    readAll(...RECORD_PAGES.map(({ other }) => other)),
    // Two share the way, which is mostly waiting. The feed brings posts whose comments are still to be loaded.
    ...[RECORD_PAGES.slice(0, middle), RECORD_PAGES.slice(middle)].map(half =>
      readAll('/home', ...half.flatMap(({ one, other }) => [one, other, one])),
    ),
  ]);
  // Drops each half's reading of `/home`. What remains is three readings per entry, in the order
  // of `RECORD_PAGES`.
  const walked = halves.flatMap(([, ...read]) => read);
  // For entry 2, reading 6 is `one`, 7 is `other` and 8 is `one` again.
  const first = (index: number) => walked[3 * index];
  // `other` is held against its fresh reading, and the return to `one` against the first reading
  // of it, which has no other yardstick.
  expect(walked).toEqual(fresh.flatMap((other, index) => [first(index), other, first(index)]));
});

test('the walk notices each kind of fault', async ({ start, page, company }) => {
  const [walker] = await start('user', LONGEST_LANGUAGE);
  walker.patience = 0;
  await company.fail({ path: '/rest/contacts', status: 500 });
  // Only prepares the change; the loop below carries it out. The markup replaces the earlier
  // case's, while cases that show nothing run on what the last one left.
  const show = (markup: string) => () =>
    page.locator('trelva-admin-page').evaluate((plain, html) => void (plain.innerHTML = html), markup);
  // `fetch` also resolves for an error status, so the call doesn't throw, and the 0 stands in for
  // a response that couldn't be handed back to the test.
  const ask = (path: string) => () =>
    page.evaluate(url => fetch(url).then(() => 0), `http://${company.id}.localhost:3000/rest/${path}`);
  // The third item is spread last over the stop, so `lands: undefined` really removes the expected
  // landing place.
  const cases: [() => Promise<unknown>, string, Partial<Stop>?][] = [
    [show(''), 'is blank'],
    [show('Text <div class="card"></div>'), 'has an empty card'],
    [show('try_again'), 'shows "try_again"'],
    [show('<p title="By undefined">Text</p>'), 'shows "By undefined"'],
    [show('Text <button></button>'), 'is not accessible: button-name'],
    [show('<p style="width: 2000px">Text</p>'), 'is wider than the screen'],
    [show('<p aria-busy="true">Text</p>'), 'keeps loading'],
    [show('Text'), 'lands wrong', { lands: '/home' }],
    [() => page.evaluate(() => console.error('Broken')), 'logs an error: Broken'],
    [ask('no-such-thing'), "asks what the server doesn't know: GET /rest/no-such-thing"],
    [ask('contacts/list'), 'says nothing about its failure'],
    [show('Text'), 'is answered with an error: 500'],
    [show('<p role="alert">Failed</p>'), 'offers no way on', { lands: undefined }],
  ];
  // `splice(0)` empties the findings after each case, so a case can't pass on an earlier one's
  // finding and the check after `use` meets an empty list. Further findings beside the expected
  // one are allowed.
  for (const [spoil, finding, stop] of cases) {
    await spoil();
    await walker.visit({ name: 'It', lands: PLAIN_PAGE, ...stop });
    expect(walker.findings.splice(0)).toContainEqual(expect.stringContaining(`It ${finding}`));
  }
});
