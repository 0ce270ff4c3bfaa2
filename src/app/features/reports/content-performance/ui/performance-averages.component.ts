/*
 * Shows up to three averages for the users of a content. The time card is always there, while
 * points and correct answers depend on `measures`. Less than a minute is worded in seconds; from
 * 60 on the value is divided by 60, because the duration pipe is given minutes: 3660 becomes 61
 * and reads '1 hour 1 minute'. A time of 0 is shown as a dash, like an unknown one.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LearningContentUserDetailsDTO } from '@app/api/model/learning-content-user-details-dto';
import { RatePipe } from '../../percent';
import { DurationFormatPipe } from '@app/shared/text/pipes/duration-format.pipe';
import { ReportMetricCardComponent } from '../../filters/report-metric-card.component';
import { Measures } from '../data/measures';

/** The figures above the users of a content; dashes until they are known. */
@Component({
  selector: 'trelva-performance-averages',
  imports: [AsyncPipe, DurationFormatPipe, RatePipe, ReportMetricCardComponent, TranslatePipe],
  template: `
    @let seconds = averages()?.averageTimeSpent ?? 0;
    @let time =
      seconds < 60 ? seconds + ' ' + ('seconds' | translate) : (seconds / 60 | durationFormat: false | async);
    <trelva-report-metric-card
      [primaryMetricValue]="seconds ? time : '-'"
      [metricName]="'average_time_spent' | translate"
    />
    @if (measures().points) {
      <trelva-report-metric-card
        [primaryMetricValue]="points()"
        [metricName]="'average_points' | translate"
      />
    }
    @if (measures().answers) {
      <trelva-report-metric-card
        [primaryMetricValue]="(averages()?.correctAnswerRate | rate) || '-'"
        [metricName]="'users_answered_all_correctly' | translate"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px 16px;

      @media (min-width: 600px) {
        grid-template-columns: repeat(3, 1fr);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceAveragesComponent {
  readonly measures = input.required<Measures>();
  /**
   * Undefined until the users have loaded; the cards keep their places meanwhile.
   */
  readonly averages = input<LearningContentUserDetailsDTO>();

  /**
   * A dash stands only where average and total are both 0 or missing. With 0 of 30 the total is
   * enough to give '0/30', so a group without a single point differs from one without figures.
   */
  protected readonly points = computed(() => {
    const { averagePoints = 0, totalPoints = 0 } = this.averages() ?? {};
    return averagePoints || totalPoints ? `${averagePoints}/${totalPoints}` : '-';
  });
}
