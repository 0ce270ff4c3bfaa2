/** Installs what a fresh clone lacks: the packages, and for the browser tests Chromium. */
import { spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import path from 'node:path';

const run = (command, args) => spawnSync(command, args, { stdio: 'inherit' }).status === 0;

export function ensurePackages() {
  const installed = 'node_modules/.package-lock.json';
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs) {
    return;
  }
  console.log('Installing packages …');
  if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])) {
    throw new Error('npm ci failed; see its message above.');
  }
}

const BROWSERS = ['chromium', 'chromium-browser', 'google-chrome'];
/** The same browser without windows: its pages take little more than half the processor time. */
const WITHOUT_WINDOWS = 'chromium-headless-shell';

function findBrowser(...names) {
  const folders = (process.env.PATH ?? '').split(path.delimiter);
  return (
    process.env.CHROMIUM_PATH ??
    names.flatMap(name => folders.map(folder => path.join(folder, name))).find(file => existsSync(file))
  );
}

/** For timings, the browser that people have; for all else, the quickest. */
export const findChromium = ({ forTimings = false } = {}) =>
  forTimings ? findBrowser(...BROWSERS, WITHOUT_WINDOWS) : findBrowser(WITHOUT_WINDOWS, ...BROWSERS);

/** With `quickest`, installs the one without windows also beside another: all tests together are worth it. */
export function ensureChromium({ quickest = false } = {}) {
  const isMissing = quickest ? !findBrowser(WITHOUT_WINDOWS) : !findChromium();
  if (isMissing && process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium for the browser tests …');
    const install = name => run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', name]);
    run('apt-get', ['update', '-qq']);
    if (!install(WITHOUT_WINDOWS) && !findChromium()) {
      install('chromium');
    }
  }
  if (!findChromium()) {
    throw new Error('The browser tests need Chromium: install it, or name it in CHROMIUM_PATH.');
  }
}
