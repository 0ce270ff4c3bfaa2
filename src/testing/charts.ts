import { ReportChartConfig, ReportDataset, isPoint } from '@app/features/reports/chart/chart-data';
import { CHART_LIBRARY, DrawChart } from '@app/features/reports/chart/chart-library';

/** Tests have no canvas. With `providers: [charts.provider]` this keeps what would be drawn, by chart id. */
export class FakeCharts {
  readonly drawn = new Map<string, { config: ReportChartConfig; datasets: readonly ReportDataset[] }>();
  drawings = 0;

  readonly provider = { provide: CHART_LIBRARY, useValue: () => [this.draw] };

  /** Each dataset of a chart as its label, its colour and its values. */
  lines(chartId: string): unknown[][] | undefined {
    return this.drawn
      .get(chartId)
      ?.datasets.map(({ label, borderColor, data }) => [
        label,
        borderColor,
        ...data.map(point => (isPoint(point) ? point.y : point)),
      ]);
  }

  private readonly draw: DrawChart = ({ id }, config, first) => {
    const show = (datasets: readonly ReportDataset[]) => {
      this.drawings++;
      this.drawn.set(id, { config, datasets });
    };
    show(first);
    return { show, elementAt: () => undefined, destroy: () => void this.drawn.delete(id) };
  };
}
