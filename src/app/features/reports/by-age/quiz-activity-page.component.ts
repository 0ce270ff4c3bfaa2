/*
 * Shows users grouped by how long ago they last played a quiz, and saves the same selection as a
 * file. The audience and the quiz picked in the filter flow into one computed filter; the age
 * report reads it for its counts and its lists, and the export reads it when it is called. The
 * export bar appears only once the audience yields a query.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { MAX_LISTED_USERS, timestamp } from '@app/core/rest/report-query';
import { ExportFormat, saveExport, upperCase } from '../export/export-file';
import { ReportAudience } from '../filters/report-audience';
import { ReportPageComponent } from '../common/report-page.component';
import { ReportsExportBarComponent } from '../export/reports-export-bar.component';
import { QuizFilterComponent } from '../quiz-filter/quiz-filter.component';
import { AgeReport } from './age-report';
import { AgeReportComponent } from './age-report.component';

/** How long ago each user last completed a quiz. */
@Component({
  selector: 'trelva-quiz-activity-page',
  imports: [
    AgeReportComponent,
    QuizFilterComponent,
    ReportPageComponent,
    ReportsExportBarComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-report-page heading="Quiz Activity" [audience]="audience">
      @if (audience.query()) {
        <trelva-reports-export-bar
          actions
          [missingChoice]="audience.missingChoice()"
          [downloadClicked]="exportReport"
        />
      }
      <trelva-quiz-filter
        filter
        hideQuizCategoryTab
        (quizChosen)="selectedQuiz.set($event)"
        (resetFilter)="selectedQuiz.set(undefined)"
      />
      <trelva-age-report heading="Last Play" dateHeader="Last Play" [report]="report">
        {{ 'report_quiz_activity_description' | translate }}
      </trelva-age-report>
    </trelva-report-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizActivityPageComponent {
  private readonly api = inject(ReportingApiService).named;

  protected readonly audience = new ReportAudience();
  protected readonly selectedQuiz = signal<number | undefined>(undefined);
  /**
   * Stays falsy until the audience has a query, whatever quiz is chosen. With quiz 7 chosen it
   * holds the audience's fields plus quizId 7; after a reset quizId is undefined again.
   */
  private readonly filter = computed(
    () => this.audience.query() && { quizId: this.selectedQuiz(), ...this.audience.query() },
  );
  protected readonly report = new AgeReport({
    query: this.filter,
    count: (buckets, filter) => this.api.getQuizPlayCountByBucketUsingGET({ buckets, ...filter }),
    list: async ({ start, end }, filter) => {
      const { results } = await this.api.getQuizPlaysByDateUsingGET({
        since: timestamp(start),
        to: timestamp(end),
        pageSize: MAX_LISTED_USERS,
        ...filter,
      });
      // The play time is added under lastDateTime, the field name the report is given whatever
      // kind of date it shows; the user's own fields stay beside it.
      return results.map(user => ({ ...user, lastDateTime: user.lastPlayDateTime }));
    },
    titles: [
      'Plays in the past 24 hours',
      'Plays between one day and one week ago',
      'Plays between one week and one month ago',
      'Plays between one and three months ago',
      'Plays more than three months ago',
    ],
  });

  /**
   * An arrow function, because the template hands it to the export bar as a value and a plain
   * method would lose its this there.
   */
  protected readonly exportReport = (format: ExportFormat) => {
    const query = { format: upperCase(format), ...this.filter() };
    // The promise goes back to the caller, so a failed export is the caller's to handle.
    return saveExport(this.api.exportQuizPlaysUsingGET(query), `quiz_activity.${format}`);
  };
}
