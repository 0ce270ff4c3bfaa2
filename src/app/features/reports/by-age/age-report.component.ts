/*
 * Hands an AgeReport and its texts to the template, and writes the users' times as calendar days.
 * Loading and the choice of a slice lie in the AgeReport that is passed in, so the component has
 * no state of its own to keep in step.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { isValid } from 'date-fns';
import { calendarDay } from '@app/core/rest/report-query';
import { dayOfBin } from '../chart/chart-data';
import { ReportSectionComponent } from '../common/report-section.component';
import { AgeChartComponent } from './age-chart.component';
import { AgeReport } from './age-report';

/** The two cards of a report by age: the pie with the explanation that is put in here, and the chosen slice's users. */
@Component({
  selector: 'trelva-age-report',
  imports: [AgeChartComponent, ReportSectionComponent, RouterLink, TranslatePipe],
  templateUrl: './age-report.component.html',
  styleUrl: './age-report.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgeReportComponent<Query> {
  readonly report = input.required<AgeReport<Query>>();
  readonly heading = input.required<TextKey>();
  readonly dateHeader = input.required<TextKey>();
  /**
   * The transform lets the bare attribute, without a value, switch it on.
   */
  readonly showsAllCounts = input(false, { transform: booleanAttribute });

  /**
   * Users without a time fall back to an empty text, which makes no valid day and so shows as a
   * dash.
   */
  protected dayOf(time = ''): string {
    const day = dayOfBin(time);
    return isValid(day) ? calendarDay(day) : '—';
  }
}
