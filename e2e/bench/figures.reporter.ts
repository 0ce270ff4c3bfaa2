import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter';

/** Ends `npm run bench` with every figure beside its limit. */
export default class FiguresReporter implements Reporter {
  private readonly lines: string[] = [];

  onTestEnd(test: TestCase, { annotations, status }: TestResult): void {
    const figures = annotations.filter(({ type }) => type === 'figure');
    this.lines.push(...figures.map(({ description = '' }) => description));
    if (status !== 'passed') {
      this.lines.push(`NOT MEASURED: ${test.title}`);
    }
  }

  onEnd(): void {
    console.log(`\n${this.lines.join('\n')}`);
  }
}
