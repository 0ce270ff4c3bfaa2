/**
 * `npm run check -- FOLDER…`: formats those folders, then checks their lint, types, templates, texts and
 * unit tests. Only they and what they import are compiled.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { ensurePackages } from './setup.js';
import { filesIn, run } from './steps.js';

const places = process.argv.slice(2).map(place => path.relative('.', place));
if (!places.length) {
  console.error('Name what to check: npm run check -- src/app/features/news platform');
  process.exit(2);
}
ensurePackages();

// A template is checked through its component.
const files = [
  ...new Set(filesIn(...places).map(file => file.replace(/\.component\.html$/, '.component.ts'))),
];
const inClient = files.filter(file => /^src\/.*\.ts$/.test(file));
const inNode = files.filter(file => /^(platform|e2e|tools)\/.*\.ts$/.test(file));
const specs = inClient.filter(file => file.endsWith('.spec.ts'));

/** A project like `base` that holds only these files. */
function project(name, base, members) {
  const file = `.cache/check.${name}.json`;
  mkdirSync('.cache', { recursive: true });
  const config = { extends: `../${base}`, files: members.map(member => `../${member}`), include: [] };
  writeFileSync(file, JSON.stringify(config));
  return file;
}
const declarations = filesIn('src').filter(file => file.endsWith('.d.ts'));
const client = project('client', 'tsconfig.spec.json', [
  ...inClient,
  ...declarations,
  'src/testing/setup.ts',
]);
const node = project('node', 'tsconfig.node.json', inNode);
const LINT_PROJECTS = [inClient.length && client, inNode.length && node].filter(Boolean).join();

const steps = {
  format: ['prettier', '--write', '--log-level', 'warn', '--ignore-unknown', ...places],
  shapes: inClient.length && ['node', 'tools/answer-shapes.js'],
  texts: files.some(file => file.startsWith('src/')) && ['node', 'tools/texts.js'],
  types: inNode.length && ['tsc', '-p', node],
  // The tests' build checks types and templates too.
  'types and templates': inClient.length && !specs.length && ['ngc', '-p', client, '--noEmit'],
  'types, templates and tests': specs.length && [
    ...['ng', 'test', '--progress=false', '--ts-config', client],
    ...specs.flatMap(spec => ['--include', spec]),
  ],
  lint: ['eslint', '--max-warnings', '0', '--no-warn-ignored', '--no-error-on-unmatched-pattern', ...places],
};

const failed = Object.entries(steps)
  .filter(([, command]) => command && !run(command, { LINT_PROJECTS }))
  .map(([name]) => name);
console.log(failed.length ? `\nFailed: ${failed.join('; ')}` : '\nAll checks passed.');
process.exitCode = failed.length ? 1 : 0;
