/*
 * Lists the contents in a table that the server filters, sorts and pages. The controls in
 * `filters` are used twice: the form group hands their values to `load`, and the columns hand the
 * controls to the table's header. A change in a header thereby reaches the next request without
 * code in between. The title of a row leads to the report on that content.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentType } from '@app/api/model/app-public-dto';
import { LearningContentPerformanceDTO } from '@app/api/model/learning-content-performance-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { createPercentageFilter, toPercentageQuery } from '../../filters/percentage-filter';
import {
  ReportColumn,
  codeColumn,
  countColumn,
  createSearch,
  rateColumn,
  titleColumn,
} from '../../tables/report-column';
import { reportTable } from '../../tables/report-table';
import { ReportTableComponent } from '../../tables/report-table.component';
import { CONTENT_TYPE_LABELS } from '../data/content-type-labels';

/**
 * Choices for the type filter, with 'ALL' first because object entries keep their order: { value:
 * 'ALL', text: 'All' }, then { value: 'TRELVA', text: 'quiz' } and so on.
 */
const TYPES = Object.entries({ ALL: 'All', ...CONTENT_TYPE_LABELS }).map(([value, text]) => ({
  value,
  text,
}));

/** All contents, each with the share of its learners who have completed it. */
@Component({
  selector: 'trelva-content-performance-page',
  imports: [ReportTableComponent, TranslatePipe],
  template: `
    <section class="page page-full">
      <header class="page-header">
        <h1>{{ 'content_performance' | translate }}</h1>
      </header>
      <trelva-report-table [table]="table" [columns]="columns" />
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentPerformancePageComponent {
  private readonly reporting = inject(ReportingApiService).named;
  /**
   * Has to stand above `table` and `columns`, since fields are set from top to bottom and both
   * read it at once. The names of the two searches are also the names of the query parameters, as
   * `load` spreads them into the request.
   */
  private readonly filters = {
    learningContentId: createSearch(),
    learningContentTitle: createSearch(),
    contentType: new FormControl<ContentType | 'ALL'>('ALL', { nonNullable: true }),
    completionRate: createPercentageFilter(),
  };

  protected readonly table = reportTable({
    sortField: 'LEARNING_CONTENT_ID',
    filters: new FormGroup(this.filters),
    // 'ALL' exists only on this side: it becomes undefined, so no type is sent. Empty searches do
    // go along as empty strings.
    load: ({ contentType, completionRate, ...searches }, page) =>
      this.reporting.getLearningContentPerformanceUsingGET({
        ...searches,
        learningContentFilterType: contentType === 'ALL' ? undefined : contentType,
        ...toPercentageQuery('completionRate', completionRate),
        ...page,
      }),
    // The numeric `id` tells rows apart and makes the link; `learningContentId` is the code that
    // people see and search for.
    key: row => row.id,
  });
  protected readonly columns: ReportColumn<LearningContentPerformanceDTO>[] = [
    codeColumn('LEARNING_CONTENT_ID', row => row.learningContentId, this.filters.learningContentId),
    titleColumn(
      'LEARNING_CONTENT_TITLE',
      row => [row.learningContentTitle, 'content-performance', row.id],
      this.filters.learningContentTitle,
    ),
    {
      id: 'LEARNING_CONTENT_TYPE',
      header: 'type',
      // A type that has no label gives an undefined key, and its cell stays empty.
      cell: row => ({ as: 'label', key: CONTENT_TYPE_LABELS[row.quizContentType] }),
      filter: { by: 'choice', control: this.filters.contentType, options: TYPES },
    },
    countColumn('NUMBER_OF_MODULES', 'modules_count', row => row.numberOfModules),
    countColumn('SHARED_USERS', 'shared_users', row => row.sharedUsers),
    rateColumn('COMPLETION_RATE', row => row.completionRate, this.filters.completionRate),
  ];
}
