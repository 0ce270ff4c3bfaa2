/*
 * Collects the figures that tests leave as annotations and prints them together when the run ends.
 */
import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter';

/** Ends `npm run bench` with every figure beside its limit, and says whether they count. */
export default class FiguresReporter implements Reporter {
  private readonly lines: string[] = [];
  private isMachineFit = false;

  onTestEnd(test: TestCase, { annotations, status }: TestResult): void {
    const figures = annotations
      .filter(({ type }) => type === 'figure')
      .map(({ description = '' }) => description);
    this.lines.push(...figures);
    // Figures taken before a failure stay in the table, with this line after them.
    if (status !== 'passed') {
      this.lines.push(`NOT MEASURED: ${test.title}`);
    }
    // One good figure of this test is enough. If it didn't run, the warning is printed too.
    if (test.title === 'yardstick') {
      this.isMachineFit = figures.some(line => line.startsWith('ok'));
    }
  }

  onEnd(): void {
    console.log(`\n${this.lines.join('\n')}`);
    if (!this.isMachineFit) {
      console.log('\nThis machine is too slow or too busy: the figures DO NOT COUNT.');
    }
  }
}
