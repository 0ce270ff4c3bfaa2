/**
 * `npm test`: every check, then one line that counts them.
 * `npm test -- unit e2e` runs only the named ones.
 */
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { ensureChromium, ensurePackages } from './setup.js';
import { BUILDS, run } from './steps.js';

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

const STEPS = [
  { name: 'format', command: 'prettier --check --log-level warn .' },
  { name: 'lint', command: 'eslint --max-warnings 0 .' },
  { name: 'types', command: 'tsc -p tsconfig.node.json' },
  { name: 'shapes', command: 'node tools/answer-shapes.js --check' },
  { name: 'texts', command: 'node tools/texts.js' },
  {
    name: 'unit',
    command: `ng test --reporters=default --reporters=json --output-file=${UNIT_REPORT}`,
    count: fromUnit,
  },
  ...Object.values(BUILDS).map(({ command }) => ({ name: 'build', command: command.join(' ') })),
  {
    name: 'e2e',
    command: 'playwright test -c e2e/playwright.config.ts --project=journeys',
    count: fromE2e,
    needs: ensureChromium,
  },
];

ensurePackages();
mkdirSync('.cache', { recursive: true });
const wanted = process.argv.slice(2);
const total = { passed: 0, failed: 0 };
for (const step of STEPS.filter(({ name }) => !wanted.length || wanted.includes(name))) {
  rmSync(step.name === 'unit' ? UNIT_REPORT : E2E_REPORT, { force: true });
  step.needs?.();
  console.log(`\n— ${step.name}: ${step.command}`);
  const hasFailed = !run(step.command.split(' '), { E2E_REPORT });
  let counted = { passed: hasFailed ? 0 : 1, failed: hasFailed ? 1 : 0 };
  try {
    counted = step.count?.() ?? counted;
  } catch {
    // No report: the step itself counts.
  }
  total.passed += counted.passed;
  // A step that ended badly counts as a failure even when its report lists none.
  total.failed += hasFailed ? Math.max(1, counted.failed) : counted.failed;
}
console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
