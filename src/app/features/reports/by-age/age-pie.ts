import type { Context } from 'chartjs-plugin-datalabels';
import { ReportChartConfig, ReportDataset } from '../chart/chart-data';
import { colorTokens } from '../palette/color-tokens.data';
import { AgeSlice } from './age-report';

/** The alpha of the slices that are neither chosen nor pointed at: 60 %. */
const FAINT = '99';

/** In a narrower drawing the counts stand without their word, which its edge would cut off. */
const ROOM_FOR_WORDS = 560;

export interface AgePie {
  slices: AgeSlice[];
  names: string[];
  selected: number;
  /** "12 Users" */
  countText: (count: number) => string;
  /** Otherwise only the chosen slice has its count beside it. */
  showsAllCounts: boolean;
}

export function drawAgePie({ slices, names, selected, countText, showsAllCounts }: AgePie) {
  const colors = slices.map(({ color }) => color);
  const dataset: ReportDataset = {
    data: slices.map(({ count }) => count),
    backgroundColor: colors.map((color, index) => (index === selected ? color : color + FAINT)),
    hoverBackgroundColor: colors,
    borderColor: colorTokens.colors.snowflake,
    hoverBorderColor: colorTokens.colors.snowflake,
    offset: colors.map((_, index) => (index === selected ? 28 : 0)),
    hoverOffset: ({ dataIndex }) => (dataIndex === selected ? 28 : 20),
  };

  // Where thin slices lie side by side, their labels give way to the chosen one's.
  const display =
    (onAll: boolean) =>
    ({ dataIndex }: Context) =>
      !!slices[dataIndex]?.count && (dataIndex === selected || (onAll && 'auto'));
  const config: ReportChartConfig = {
    type: 'pie',
    labels: names,
    options: {
      layout: { padding: { top: 28, bottom: 28, left: 40, right: 40 } },
      plugins: {
        legend: { display: false },
        tooltip: { callbacks: { label: ({ parsed }: { parsed: number }) => countText(parsed) } },
        datalabels: {
          anchor: 'end',
          color: colorTokens.colors.night,
          padding: 0,
          font: ({ dataIndex }) => ({ weight: dataIndex === selected ? 'bold' : 'normal' }),
          labels: {
            share: {
              align: 'start',
              offset: ({ dataIndex }) => (dataIndex === selected ? 0 : 10),
              display: display(true),
              formatter: (_, { dataIndex }) => slices[dataIndex]?.percent,
            },
            count: {
              align: 'end',
              offset: ({ dataIndex }) => (dataIndex === selected ? 20 : 8),
              display: display(showsAllCounts),
              formatter: (count: number, { chart }) =>
                chart.width < ROOM_FOR_WORDS ? count : countText(count),
            },
          },
        },
      },
    },
  };
  return { config, datasets: [dataset] };
}
