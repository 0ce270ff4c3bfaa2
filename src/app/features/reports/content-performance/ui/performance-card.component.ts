/*
 * Shows a content's performance on a card whose tabs switch between questions and users. The
 * content input is turned into measures, which decide whether there is a questions tab, whether
 * averages are shown and which columns the table gets. The users table belongs to this class and
 * not to the tab's view, and one answer of the server fills both its rows and the averages. An
 * effect watches the open tab: the first visit to the users makes them wanted, and each return
 * loads them again.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { map, tap } from 'rxjs';
import { LearningContentPerformanceDetailsDTO } from '@app/api/model/learning-content-performance-details-dto';
import { LearningContentUserDetailsDTO } from '@app/api/model/learning-content-user-details-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { ReportCardComponent } from '../../details/report-card.component';
import { toPercentageQuery } from '../../filters/percentage-filter';
import { reportTable } from '../../tables/report-table';
import { ReportTableComponent } from '../../tables/report-table.component';
import { ContentReport } from '../data/content-report';
import { measuresOf } from '../data/measures';
import { createUserFilters, userColumns } from '../data/user-columns';
import { PerformanceAveragesComponent } from './performance-averages.component';
import { PerformanceQuestionsExpandableComponent } from './performance-questions-expandable.component';

/** The questions and the users of a content. The users keep their filters, order and page behind the other tab. */
@Component({
  selector: 'trelva-performance-card',
  imports: [
    PerformanceAveragesComponent,
    PerformanceQuestionsExpandableComponent,
    ReportCardComponent,
    ReportTableComponent,
  ],
  template: `
    <trelva-report-card
      #card
      heading="performance"
      [tabs]="measures().answers ? ['questions', 'users'] : ['users']"
    >
      @if (card.tab() === 'questions') {
        <trelva-performance-questions-expandable />
      } @else {
        @if (measures().time) {
          <trelva-performance-averages [measures]="measures()" [averages]="averages()" />
        }
        <trelva-report-table [table]="users" [columns]="columns()" />
      }
    </trelva-report-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceCardComponent {
  private readonly reporting = inject(ReportingApiService).named;
  private readonly report = inject(ContentReport);

  readonly content = input.required<LearningContentPerformanceDetailsDTO>();

  private readonly card = viewChild(ReportCardComponent);
  private readonly filters = createUserFilters();
  /**
   * Goes from false to true once and never back. As `isWanted` it tells the table that its users
   * are needed.
   */
  private readonly wereUsersShown = signal(false);
  protected readonly measures = computed(() => measuresOf(this.content()));
  protected readonly columns = computed(() => userColumns(this.measures(), this.filters));
  protected readonly averages = signal<LearningContentUserDetailsDTO | undefined>(undefined);
  protected readonly users = reportTable({
    sortField: 'USERNAME',
    filters: this.filters,
    isWanted: this.wereUsersShown,
    // 'ALL' is a choice in the filter only, the request gets undefined in its place. The averages
    // are taken before `map` reduces the answer to its rows, so both come from the same request.
    load: ({ userName, completion, testPassed, correctPercentage }, page) =>
      this.reporting
        .getLearningContentUserDetailsUsingGET({
          ...this.report.query(),
          userName,
          completionFilter: completion === 'ALL' ? undefined : completion,
          testPassedFilter: testPassed === 'ALL' ? undefined : testPassed,
          ...toPercentageQuery('correctAnswerRate', correctPercentage),
          ...page,
        })
        .pipe(
          tap(answer => this.averages.set(answer)),
          map(answer => answer.learningContentPerformanceUserDetails),
        ),
    key: row => row.userProfile.userId,
  });

  constructor() {
    effect(() => {
      if (this.card()?.tab() === 'users') {
        // Untracked, so that the effect depends on the card and its tab alone. If it also followed
        // `wereUsersShown`, setting that to true would run the effect again and reload a list that
        // was only just asked for.
        untracked(() => (this.wereUsersShown() ? this.users.reload() : this.wereUsersShown.set(true)));
      }
    });
  }
}
