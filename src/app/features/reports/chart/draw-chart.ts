/*
 * Draws charts with Chart.js behind the small interface that the rest of the reports use. Loading
 * the module registers the needed parts of the library once. Each call then copies the page's
 * theme into the library's defaults, creates the chart, and returns an object that can show other
 * datasets, find the element under the mouse, and destroy the chart.
 */
import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  ChartConfiguration,
  Legend,
  LineController,
  LineElement,
  LinearScale,
  PieController,
  PointElement,
  Tooltip,
} from 'chart.js';
import dataLabels from 'chartjs-plugin-datalabels';
import type { ReportChartType, ReportDataset } from './chart-data';
import type { DrawChart } from './chart-library';

// Chart.js knows only what is registered: a chart type or scale missing from these two lists
// throws an error when a chart asks for it.
Chart.register(LineController, BarController, PieController, LineElement, PointElement, BarElement);
Chart.register(ArcElement, CategoryScale, LinearScale, Legend, Tooltip);

/** Without its kinds the compiler compares it with those of all charts there are, which takes seconds. */
type Configuration = ChartConfiguration<ReportChartType, ReportDataset['data'], string>;

export const drawChart: DrawChart = (canvas, { type, labels, options }, datasets) => {
  // Comes before the chart is created, so that its first drawing already has the fonts and colours
  // of the page.
  takeTheme(getComputedStyle(canvas));
  // The library writes into what it is given, and collects the points' names in the labels.
  const dataOf = (lists: readonly ReportDataset[]) => ({
    labels: labels ? [...labels] : [],
    datasets: lists.map(list => ({ ...list, data: [...list.data] })),
  });
  // The caller's options are spread last and win over the three set here. The labels plugin is
  // passed to single charts and not registered, as registering would switch it on for all of them.
  const chart = new Chart(canvas, {
    type,
    data: dataOf(datasets),
    options: {
      animation: false,
      maintainAspectRatio: false,
      locale: document.documentElement.lang,
      ...options,
    },
    plugins: options?.plugins?.datalabels ? [dataLabels] : [],
  } as Configuration);

  return {
    show: lists => {
      chart.data = dataOf(lists);
      chart.update();
    },
    // With intersect set, a click beside the elements finds nothing, and the first entry of the
    // empty list is undefined.
    elementAt: event => chart.getElementsAtEventForMode(event, 'nearest', { intersect: true }, false)[0],
    destroy: () => chart.destroy(),
  };
};

/** A canvas knows no style sheets. */
function takeTheme(style: CSSStyleDeclaration): void {
  // These defaults are shared by all charts of the library, not kept per canvas.
  const { defaults } = Chart;
  defaults.font.family = style.fontFamily;
  defaults.color = style.getPropertyValue('--mat-sys-on-surface-variant');
  defaults.borderColor = style.getPropertyValue('--mat-sys-surface-variant');
  Object.assign(defaults.plugins.legend.labels, { usePointStyle: true, boxHeight: 7, padding: 16 });
  Object.assign(defaults.plugins.tooltip, {
    backgroundColor: style.getPropertyValue('--mat-sys-on-surface'),
    usePointStyle: true,
    boxPadding: 4,
    padding: 10,
  });
}
