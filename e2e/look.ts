/** `npm run look`: pictures of pages as somebody sees them, and what the console said meanwhile. */
import { SHOWCASE } from './playwright.config';
import { PHONE, TestCompany, signIn, test } from './support';

const words = JSON.parse(process.env['LOOK'] ?? '[]') as string[];
const [who = '', ...addresses] = words.filter(word => word !== '--tall');
const [username = '', companyId = 'harbourpine'] = who.split('/').reverse();
const SCREENS = { desktop: { viewport: { width: 1440, height: 900 } }, phone: PHONE };

for (const [name, screen] of Object.entries(SCREENS)) {
  test.describe(() => {
    const viewport = { ...screen.viewport, ...(words.includes('--tall') && { height: 2000 }) };
    test.use({ ...screen, viewport });

    test(name, async ({ page, consoleErrors }) => {
      test.setTimeout(0);
      const company = new TestCompany(`${companyId}--${name}`);
      await signIn(page, company, username);
      // All pages belong to one visit: some companies want the password again at the next.
      await page.addInitScript(
        account =>
          window === top && sessionStorage.setItem('marlune-visit', JSON.stringify({ accounts: [account] })),
        `${company.id}-${username}`,
      );
      for (const address of addresses) {
        await page.goto(address.startsWith('/showcase') ? SHOWCASE + address : address);
        await page
          .waitForURL(url => !/^\/(login|auth)\b/.test(url.pathname), { timeout: 15_000 })
          .catch(() => console.log(`${address} stays at the sign-in`));
        await page.waitForLoadState('networkidle');
        // Nothing tells when an unknown page is complete.
        await page.waitForTimeout(1200);
        const file = `.cache/look/${address.replace(/\W+/g, '-').replace(/^-|-$/g, '')}.${name}.png`;
        await page.screenshot({ path: file });
        const errors = consoleErrors.seen.splice(0).map(error => `\n  console: ${error}`);
        console.log(`${file} shows ${new URL(page.url()).pathname}${errors.join('')}`);
      }
    });
  });
}
