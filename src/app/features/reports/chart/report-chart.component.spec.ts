/*
 * Checks when the chart component draws again, what its table offers, and how the server's points
 * are turned into chart points. The component tests run on a fake chart library that counts
 * drawings, so no real canvas drawing is needed.
 */
import { FakeCharts } from '@testing/charts';
import { openPage } from '@testing/page';
import { ReportDataset, toChartDataPoints } from './chart-data';
import { ReportChartComponent } from './report-chart.component';

/**
 * Gives consecutive days in March: the values 1, 2 become y 1 at 1.3.2024 and y 2 at 2.3.2024.
 */
const line = (label: string, ...values: number[]): ReportDataset => ({
  label,
  data: values.map((y, index) => ({ x: `${index + 1}.3.2024`, y })),
});

/**
 * The extra inputs are spread last, so a test can replace the line configuration with its own.
 */
async function open(chartDataset?: ReportDataset[], inputs = {}) {
  const charts = new FakeCharts();
  const page = await openPage(ReportChartComponent, {
    inputs: { chartId: 'chart', label: 'Posts', chartConfig: { type: 'line' }, chartDataset, ...inputs },
    providers: [charts.provider],
  });
  return { page, charts };
}

describe('a report chart', () => {
  it.each<[string, ReportDataset[] | undefined, ReportDataset[], number]>([
    ['the same points under another label', [line('A', 1, 2)], [line('B', 1, 2)], 2],
    ['another value', [line('A', 1, 2)], [line('A', 1, 3)], 2],
    ['a point less', [line('A', 1, 2)], [line('A', 1)], 2],
    ['a line more', [line('A', 1)], [line('A', 1), line('B', 1)], 2],
    ['bars that change places', [{ data: [1, 2] }], [{ data: [2, 1] }], 2],
    ['a first list that comes late', undefined, [line('A', 1)], 2],
  ])('given %s', async (_, before, after, drawings) => {
    // The first drawing happens on opening, even with undefined, which counts as an empty list.
    // The new input must then bring the count to exactly 2.
    const { page, charts } = await open(before);
    await page.setInputs({ chartDataset: after });
    expect(charts.drawings).toBe(drawings);
  });

  it('has its figures in a table, in which bars can be picked', async () => {
    const { page } = await open(
      [
        { label: 'Passed', data: [3, 4] },
        { label: 'Failed', data: [1, null] },
      ],
      {
        chartConfig: { type: 'bar', labels: ['Ann', 'Ben'] },
        isPickable: true,
        valueText: (n: number) => `${n}%`,
      },
    );
    // The table is deferred until the browser is idle, so it has to be waited for.
    await vi.waitFor(() => expect(page.texts('th')).toEqual(['Passed', 'Failed', 'Ann', 'Ben']));
    // The buttons run row by row: Ann's 3 and 1, then Ben's 4. His null gets no button.
    expect(page.texts('td button')).toEqual(['3%', '1%', '4%']);
  });

  it('runs from the oldest day, and keeps a bare date as that day', () => {
    // Each value is the place in the incoming list, newest first, so the expected 2, 1, 0 proves
    // the reversal.
    const points = ['2024-03-03', '2024-03-02T12:00:00', '2024-03-01'].map((timestamp, value) => ({
      timestamp,
      value,
    }));
    expect(toChartDataPoints(points)).toEqual([
      { x: '1.3.2024', y: 2 },
      { x: '2.3.2024', y: 1 },
      { x: '3.3.2024', y: 0 },
    ]);
  });
});
