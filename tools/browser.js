/**
 * The commands that drive the built client in a browser. Each builds first, if the sources have changed.
 *
 *   npm run journeys -- [FILE…] [-g TITLE]              the browser tests
 *   npm run bench -- [NAME…]                            the timings, each beside its limit
 *   npm run look -- [COMPANY/]USER ADDRESS… [--tall]    pictures of pages on both screen sizes
 *   npm run pictures                                    the pictures of the README
 */
import { readFileSync } from 'node:fs';
import { ensureChromium, ensurePackages } from './setup.js';
import { ensureBuilt, filesIn, run } from './steps.js';

const [project, ...args] = process.argv.slice(2);
if (project === 'look' && args.length < 2) {
  console.error('Name somebody and some pages: npm run look -- elena.marti /home /search');
  process.exit(2);
}

function needsShowcase() {
  if (project === 'look' || project === 'pictures') {
    return args.some(address => address.startsWith('/showcase'));
  }
  const all = filesIn('e2e').filter(file => file.endsWith(project === 'bench' ? '.bench.ts' : '.e2e.ts'));
  // An option's value names no file: the 2 of `--workers 2` is found in every "e2e".
  const names = args.filter((word, place) => !word.startsWith('-') && !/^-[^=]*$/.test(args[place - 1]));
  const named = all.filter(file => names.some(name => file.includes(name)));
  return (named.length ? named : all).some(file => readFileSync(file, 'utf8').includes('SHOWCASE'));
}

const OPTIONS = {
  journeys: args,
  bench: ['--workers=1', '--reporter=list,./e2e/bench/figures.reporter.ts', ...args],
  look: ['--reporter=dot'],
  pictures: ['--reporter=dot'],
};

ensurePackages();
ensureChromium();
ensureBuilt('site');
if (needsShowcase()) {
  ensureBuilt('showcase');
}
const command = ['playwright', 'test', '-c', 'e2e/playwright.config.ts', `--project=${project}`];
process.exitCode = run([...command, ...OPTIONS[project]], { LOOK: JSON.stringify(args) }) ? 0 : 1;
