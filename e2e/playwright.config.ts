import { defineConfig } from '@playwright/test';
import { findChromium } from '../tools/setup.js';

/** The built client in dist/, served by the stand-in server itself. */
const CLIENT = 'http://localhost:4300';
/** The development build, for the pages that only it has. */
export const SHOWCASE = 'http://localhost:4301';

export default defineConfig({
  testDir: '.',
  testMatch: '*.e2e.ts',
  outputDir: '../test-results',
  fullyParallel: true,
  workers: 4,
  // Machines that build are often busy: what a test waits for may take its time.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  retries: 2,
  forbidOnly: !!process.env['CI'],
  reporter: [['list'], ['json', { outputFile: `../${process.env['E2E_REPORT'] ?? '.cache/e2e.json'}` }]],
  use: {
    baseURL: CLIENT,
    viewport: { width: 1440, height: 900 },
    locale: 'en-US',
    timezoneId: 'Europe/Zurich',
    trace: 'retain-on-failure',
    launchOptions: {
      executablePath: findChromium(),
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--disable-quic',
      ],
    },
  },
  webServer: [
    {
      command: 'npx tsx platform/main.ts --client dist --client-port 4300',
      cwd: '..',
      url: CLIENT,
      reuseExistingServer: false,
    },
    {
      command: 'npx tsx platform/main.ts --port 3001 --client .cache/showcase/browser --client-port 4301',
      cwd: '..',
      url: SHOWCASE,
      reuseExistingServer: false,
    },
  ],
});
