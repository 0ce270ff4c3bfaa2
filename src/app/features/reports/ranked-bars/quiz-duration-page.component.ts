/*
 * Ranks quizzes by their `avgDurationRatio` and shows the same figure for each question of the
 * opened quiz's current level. Audience and minimum form the filter of the list, whose rows decide
 * which quiz is open at first. The opened quiz is loaded on its own, and its level then feeds the
 * second chart. As fields are initialised from top to bottom, `audience`, `filter`, `list` and
 * `quiz` must keep this order.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { ExportFormat, saveExport, upperCase } from '../export/export-file';
import { PagedReport } from '../common/paged-report';
import { ReportAudience } from '../filters/report-audience';
import { ReportPageComponent } from '../common/report-page.component';
import { BarListComponent } from './bar-list.component';
import { MinAnswersComponent, rememberedMinimum } from './min-answers.component';
import { OpenedQuizComponent } from './opened-quiz.component';
import { NEWEST_FIRST, OpenedQuiz, ratioBar } from './quiz-ranking';
import { QuizRankingComponent } from './quiz-ranking.component';

/** How much of the allowed time the answers take, by quiz and by question. */
@Component({
  selector: 'trelva-quiz-duration-page',
  imports: [
    BarListComponent,
    MinAnswersComponent,
    OpenedQuizComponent,
    QuizRankingComponent,
    ReportPageComponent,
  ],
  template: `
    <trelva-report-page heading="Quiz Time" [audience]="audience">
      <trelva-min-answers filter [(minimum)]="minAnswers" />
      <trelva-quiz-ranking
        heading="Quiz Time (Percentage of time spent answering) [subtitle]"
        [list]="list"
        [barOf]="barOf"
        [exportList]="exportList"
        [openedQuiz]="quiz"
      />
      <trelva-opened-quiz [quiz]="quiz" [exportQuiz]="exportQuiz">
        @if (questionBars().length) {
          <trelva-bar-list
            chartId="questionDurationChart"
            [label]="quiz.level()?.title ?? ''"
            [bars]="questionBars()"
          />
        }
      </trelva-opened-quiz>
    </trelva-report-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizDurationPageComponent {
  private readonly reporting = inject(ReportingApiService).named;

  protected readonly audience = new ReportAudience();
  protected readonly minAnswers = rememberedMinimum();
  /**
   * Without an audience query there is no filter at all, rather than one with only a minimum.
   */
  private readonly filter = computed(
    () => this.audience.query() && { ...this.audience.query(), minAnswers: this.minAnswers() },
  );
  /**
   * The sort order joins the filter only in `load`, so the export, which reads the bare filter, is
   * asked for without one.
   */
  protected readonly list = new PagedReport({
    filter: this.filter,
    pageSize: 10,
    load: (filter, page, pageSize) =>
      this.reporting.getQuizzesAnswersDurationUsingGET({ ...filter, ...NEWEST_FIRST, page, pageSize }),
  });
  /**
   * The minimum is not sent here, since it only decides which quizzes are listed.
   */
  protected readonly quiz = new OpenedQuiz(this.list.rows, this.audience, quizId =>
    this.reporting.getQuizAnswersDurationUsingGET({ quizId, ...this.audience.query() }),
  );
  /**
   * Empty until a level is there, which keeps the chart out of the card. An unknown ratio is
   * passed on as it is, so that question reads "N/A".
   */
  protected readonly questionBars = computed(() =>
    (this.quiz.level()?.questionStats ?? []).map(({ question, avgDurationRatio }) => ({
      title: question,
      ...ratioBar(avgDurationRatio),
    })),
  );

  /**
   * Unlike for a question, an unknown ratio becomes 0 here and reads "0%". A ratio may exceed 1:
   * 1.2 reads "120%".
   */
  protected readonly barOf = (quiz: { avgDurationRatio?: number | null }) =>
    ratioBar(quiz.avgDurationRatio ?? 0);

  /**
   * Only the query takes the format in capitals; the file's extension keeps it as it came.
   */
  protected readonly exportList = (format: ExportFormat) => {
    const query = { ...this.filter(), format: upperCase(format) };
    const file = this.reporting.exportQuizzesAnswersDurationUsingGET(query);
    return saveExport(file, `quizzes_answers_duration.${format}`);
  };

  /**
   * `exportAnswers()` sends the capitals and puts the file's extension back into lower case.
   */
  protected readonly exportQuiz = (format: ExportFormat) => this.quiz.exportAnswers(upperCase(format));
}
