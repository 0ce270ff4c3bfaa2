import { defineConfig } from '@playwright/test';
import { existsSync } from 'node:fs';
import { findChromium } from '../tools/setup.js';

/** The built client in dist/, served by the stand-in server itself. */
const CLIENT = 'http://localhost:4300';
/** The development build, for the pages that only it has. */
export const SHOWCASE = 'http://localhost:4301';

const browser = (executablePath?: string) => ({
  executablePath,
  args: [
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
    '--disable-quic',
    '--use-fake-device-for-media-stream',
    // Without windows, nobody could be asked for the microphone.
    '--use-fake-ui-for-media-stream',
  ],
});

const forTimings = { launchOptions: browser(findChromium({ forTimings: true })) };

const standIn = (url: string, options: string) => ({
  command: `npx tsx platform/main.ts ${options} --client-port ${new URL(url).port}`,
  cwd: '..',
  url,
});

export default defineConfig({
  testDir: '.',
  projects: [
    { name: 'journeys', testMatch: '*.e2e.ts' },
    { name: 'yardstick', testMatch: 'yardstick.ts', use: forTimings },
    // Each run begins with the yardstick, whatever else it measures.
    {
      name: 'bench',
      testMatch: '*.bench.ts',
      dependencies: ['yardstick'],
      timeout: 300_000,
      use: forTimings,
    },
    { name: 'look', testMatch: 'look.ts' },
    { name: 'pictures', testMatch: 'pictures.ts' },
  ],
  outputDir: '../test-results',
  fullyParallel: true,
  workers: 4,
  // Machines that build are often busy: what a test waits for may take its time.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  forbidOnly: !!process.env['CI'],
  reporter: [['list'], ['json', { outputFile: `../${process.env['E2E_REPORT'] ?? '.cache/e2e.json'}` }]],
  use: {
    baseURL: CLIENT,
    viewport: { width: 1440, height: 900 },
    locale: 'en-US',
    timezoneId: 'Europe/Zurich',
    actionTimeout: 30_000,
    screenshot: 'only-on-failure',
    launchOptions: browser(findChromium()),
  },
  webServer: [
    standIn(CLIENT, '--client dist'),
    ...(existsSync('.cache/showcase/browser/index.html')
      ? [standIn(SHOWCASE, '--port 3001 --client .cache/showcase/browser --no-policy')]
      : []),
  ],
});
