/** What the commands of package.json have in common: running a tool, and building only when needed. */
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, mkdirSync, readFileSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';

export const BUILDS = {
  site: { command: ['node', 'tools/build.js'], page: 'dist/index.html' },
  // Only the development build has the showcase.
  showcase: {
    command: 'ng build -c development --source-map=false --output-path .cache/showcase'.split(' '),
    page: '.cache/showcase/browser/index.html',
  },
};

const environment = env => ({
  ...process.env,
  // Tests pass everywhere or nowhere, and in UTC a mistaken zone wouldn't show.
  TZ: 'Europe/Zurich',
  PATH: path.resolve('node_modules/.bin') + path.delimiter + process.env.PATH,
  NODE_OPTIONS: process.env.NODE_OPTIONS ?? '--max-old-space-size=6144',
  ...env,
});

/** Runs a tool of the project; true when it ended well. */
export const run = ([tool, ...args], env) =>
  spawnSync(tool, args, { stdio: 'inherit', env: environment(env) }).status === 0;

/** The same while others run: what it says comes in one piece at its end. */
export async function runAside([tool, ...args], env) {
  const child = spawn(tool, args, { stdio: ['ignore', 'pipe', 'pipe'], env: environment(env) });
  const said = [];
  child.stdout.on('data', data => said.push(data));
  child.stderr.on('data', data => said.push(data));
  const [status, signal] = await once(child, 'close');
  const output = Buffer.concat(said).toString() + (signal ? `Ended by ${signal}.` : '');
  return { hasPassed: status === 0, output };
}

/** All files in and below these folders; a file stands for itself. */
export const filesIn = (...places) =>
  places.flatMap(place =>
    statSync(place).isFile()
      ? [place]
      : readdirSync(place, { withFileTypes: true, recursive: true })
          .filter(entry => entry.isFile())
          .map(entry => path.join(entry.parentPath, entry.name)),
  );

function sourcesDigest() {
  const hash = createHash('sha1');
  for (const file of filesIn('src', 'angular.json', 'package-lock.json', 'tools/join-chunks.js').sort()) {
    if (!/\.(spec|harness)\.ts$/.test(file)) {
      hash.update(file).update(readFileSync(file));
    }
  }
  return hash.digest('hex');
}

/** Builds unless the last build was made from the same sources; ends the command when the build fails. */
export function ensureBuilt(name) {
  const { command, page } = BUILDS[name];
  const note = `.cache/${name}.built`;
  const sources = sourcesDigest();
  const state = () => `${sources} ${statSync(page).mtimeMs}`;
  if (existsSync(page) && existsSync(note) && readFileSync(note, 'utf8') === state()) {
    return;
  }
  rmSync(note, { force: true });
  // Types are `npm run check`'s business; without them a build takes half the work.
  if (!run(command, { NG_BUILD_TYPE_CHECK: '0', NG_BUILD_MAX_WORKERS: '2' })) {
    process.exit(1);
  }
  mkdirSync('.cache', { recursive: true });
  writeFileSync(note, state());
}
