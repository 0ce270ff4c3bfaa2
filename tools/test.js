/**
 * `npm test`: every check, then one line that counts them.
 * `npm test -- unit e2e` runs only the named ones.
 */
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { totalmem } from 'node:os';
import { ensureChromium, ensurePackages } from './setup.js';
import { BUILDS, run, runAside } from './steps.js';

const UNIT_REPORT = '.cache/unit.json';
const E2E_REPORT = '.cache/e2e.json';

const fromUnit = () => {
  const report = JSON.parse(readFileSync(UNIT_REPORT, 'utf8'));
  return { passed: report.numPassedTests, failed: report.numFailedTests };
};
const fromE2e = () => {
  const { stats } = JSON.parse(readFileSync(E2E_REPORT, 'utf8'));
  return { passed: stats.expected, failed: stats.unexpected };
};

/** Each row is done from left to right, beside the other rows. */
const CHECKS = [
  [
    { name: 'format', command: 'prettier --check --log-level warn .' },
    { name: 'texts', command: 'node tools/texts.js' },
    { name: 'shapes', command: 'node tools/answer-shapes.js --check' },
    { name: 'types', command: 'tsc -p tsconfig.node.json' },
    { name: 'lint', command: 'eslint --max-warnings 0 .' },
  ],
  [
    {
      name: 'unit',
      command: `ng test --reporters=default --reporters=json --output-file=${UNIT_REPORT}`,
      count: fromUnit,
    },
  ],
  Object.values(BUILDS).map(({ command }) => ({ name: 'build', command: command.join(' ') })),
];
const JOURNEYS = {
  name: 'e2e',
  command: 'playwright test -c e2e/playwright.config.ts --project=journeys --workers=75%',
  count: fromE2e,
};
/** Bytes that three rows need between them. */
const ROOMY = 12e9;

const wanted = process.argv.slice(2);
const isWanted = ({ name }) => !wanted.length || wanted.includes(name);
const total = { passed: 0, failed: 0 };
const failedSteps = [];

function tally({ name, count }, hasPassed) {
  if (!hasPassed) {
    failedSteps.push(name);
  }
  let counted = { passed: hasPassed ? 1 : 0, failed: hasPassed ? 0 : 1 };
  try {
    counted = count?.() ?? counted;
  } catch {
    // No report: the step itself counts.
  }
  total.passed += counted.passed;
  // A step that ended badly counts as a failure even when its report lists none.
  total.failed += hasPassed ? counted.failed : Math.max(1, counted.failed);
}

async function check(row) {
  for (const step of row.filter(isWanted)) {
    const start = Date.now();
    const { hasPassed, output } = await runAside(step.command.split(' '));
    const seconds = Math.round((Date.now() - start) / 1000);
    console.log(`\n— ${step.name}: ${step.command} (${seconds} s)\n${output.trim()}`);
    tally(step, hasPassed);
  }
}

ensurePackages();
mkdirSync('.cache', { recursive: true });
[UNIT_REPORT, E2E_REPORT].forEach(report => rmSync(report, { force: true }));
if (totalmem() > ROOMY) {
  await Promise.all(CHECKS.map(check));
} else {
  await check(CHECKS.flat());
}
if (isWanted(JOURNEYS)) {
  ensureChromium({ quickest: true });
  console.log(`\n— ${JOURNEYS.name}: ${JOURNEYS.command}`);
  tally(JOURNEYS, run(JOURNEYS.command.split(' '), { E2E_REPORT }));
}
if (failedSteps.length) {
  console.log(`\nFailed: ${failedSteps.join(', ')}`);
}
console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
