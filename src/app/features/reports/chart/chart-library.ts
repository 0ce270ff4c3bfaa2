import { InjectionToken } from '@angular/core';
import type { ReportChartConfig, ReportDataset } from './chart-data';

/** One bar, slice or point. */
export interface ChartElement {
  datasetIndex: number;
  index: number;
}

export interface DrawnChart {
  show(datasets: readonly ReportDataset[]): void;
  elementAt(event: MouseEvent): ChartElement | undefined;
  destroy(): void;
}

export type DrawChart = (
  canvas: HTMLCanvasElement,
  config: ReportChartConfig,
  datasets: readonly ReportDataset[],
) => DrawnChart;

/** Loads the code that draws; it comes with the first chart. */
export const CHART_LIBRARY = new InjectionToken<() => Promise<DrawChart>>('CHART_LIBRARY', {
  factory: () => () => import('./draw-chart').then(m => m.drawChart),
});
