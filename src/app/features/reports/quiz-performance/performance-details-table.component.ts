/*
 * Lists what lies behind the segment chosen in the shared QuizPerformanceReport: users when the
 * bars stand for quizzes, contents when they stand for users. The rows are derived from the
 * report's list by computed signals, so a new segment, metric or page reaches the table without
 * further calls. Two effects run after rendering, one to move the focus and one to scroll, because
 * both need the finished DOM.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
} from '@angular/core';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { QuizPerformanceType } from '@app/api/model/quiz-performance-report-dto';
import { TextKey } from '@app/core/language/text-key';
import { objectAddress } from '@app/core/util/object-address';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { ReportSectionComponent } from '../common/report-section.component';
import { ReportsExportBarComponent } from '../export/reports-export-bar.component';
import { QuizListPagerComponent } from '../quiz-filter/quiz-list-pager.component';
import { MetricType } from './performance';
import { QuizPerformanceReport } from './quiz-performance-report';

/**
 * The outer key is the segment's type, the inner one the metric of the bars. Record makes the
 * compiler ask for a title for each pair.
 */
const TITLES: Record<QuizPerformanceType, Record<MetricType, TextKey>> = {
  QUIZ_NOT_STARTED: {
    quiz: 'performance_by_quiz_not_yet_started_title',
    user: 'performance_by_user_not_yet_started_title',
  },
  QUIZ_STARTED: {
    quiz: 'performance_by_quiz_in_progress_title',
    user: 'performance_by_user_in_progress_title',
  },
  LESSON_QUIZ_COMPLETED: {
    quiz: 'performance_by_quiz_completed_title',
    user: 'performance_by_user_completed_title',
  },
  TEST_FAILED: { quiz: 'performance_by_quiz_failed_title', user: 'performance_by_user_failed_title' },
  TEST_PASSED: { quiz: 'performance_by_quiz_passed_title', user: 'performance_by_user_passed_title' },
};

/** The users or contents behind the chosen part of a bar. */
@Component({
  selector: 'trelva-performance-details-table',
  imports: [
    AsyncPipe,
    MatTableModule,
    NgxDatePipe,
    QuizListPagerComponent,
    ReportSectionComponent,
    ReportsExportBarComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './performance-details-table.component.html',
  styles: `
    :host {
      scroll-margin-block: 16px;
    }

    .card.details {
      text-align: center;
    }

    table {
      overflow-wrap: anywhere;

      &[aria-busy='true'] {
        opacity: 0.5;
      }
    }

    :is(th, td) {
      padding-block: 6px;
    }

    .mat-mdc-row:nth-child(odd) {
      background: var(--mat-sys-background);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceDetailsTableComponent {
  protected readonly report = inject(QuizPerformanceReport);
  protected readonly list = this.report.segmentDetails;

  protected readonly titles = TITLES;
  protected readonly columns = ['label', 'date'];
  /**
   * A bar that stands for a quiz is made up of users, so the metric is the opposite of what is
   * listed.
   */
  protected readonly listsUsers = computed(() => this.report.metricType() === 'quiz');
  /**
   * Decides which date a row shows: the first successful attempt for completed or passed, the last
   * activity for the rest.
   */
  protected readonly isSuccess = computed(() => {
    const type = this.report.segment()?.type;
    return type === 'LESSON_QUIZ_COMPLETED' || type === 'TEST_PASSED';
  });
  protected readonly rows = computed(() =>
    this.list.rows().map(({ id, label, firstSuccessfulAttemptDate, lastActivityDate }) => ({
      label,
      address: this.listsUsers() && objectAddress('person', id),
      date: this.isSuccess() ? firstSuccessfulAttemptDate : lastActivityDate,
    })),
  );

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The keyboard follows a choice, and screen readers tell what has opened.
    afterRenderEffect(() => {
      // Reading segment() ties the effect to the choice. It does not read the rows, so a new page
      // alone leaves the focus where it is.
      const section = this.report.segment() && host.querySelector('section');
      // A section takes no focus by itself; -1 lets a script focus it without adding a stop for
      // the Tab key.
      section?.setAttribute('tabindex', '-1');
      // Scrolling is left to the effect below, which also waits for the rows.
      section?.focus({ preventScroll: true });
    });
    // Below ten bars it is out of sight, and only with its rows is the page long enough to show them.
    afterRenderEffect(() => {
      // The value is not used; the call makes the effect run again when the rows arrive.
      this.list.rows();
      if (this.report.segment()) {
        host.scrollIntoView();
      }
    });
  }
}
