/*
 * Ranks quizzes by their ratio of correct answers, ten to a page, and shows one of them below with
 * the questions of its current level. The audience, the chosen content and the minimum number of
 * answers flow into one computed filter, which serves both the paged list and its export. The
 * list's rows feed the opened quiz. `filter` has to stand before `list`, and `list` before `quiz`,
 * because each is read while the next one is built.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { AppConfig } from '@app/core/util/app-config';
import { ExportFormat, saveExport } from '../export/export-file';
import { PagedReport } from '../common/paged-report';
import { ReportAudience } from '../filters/report-audience';
import { ReportPageComponent } from '../common/report-page.component';
import { ContentChoice, contentQuery } from '../quiz-filter/content-choice';
import { ReportsQuizFilterComponent } from '../quiz-filter/reports-quiz-filter.component';
import { AnswerCounts, correctRatio, ratioColor } from './knowledge';
import { MinAnswersComponent, rememberedMinimum } from './min-answers.component';
import { OpenedQuizComponent } from './opened-quiz.component';
import { QuestionListComponent } from './question-list.component';
import { NEWEST_FIRST, OpenedQuiz, ratioBar } from './quiz-ranking';
import { QuizRankingComponent } from './quiz-ranking.component';

/** The share of correct answers, by quiz and by question. */
@Component({
  selector: 'trelva-knowledge-analysis-page',
  imports: [
    MinAnswersComponent,
    OpenedQuizComponent,
    QuestionListComponent,
    QuizRankingComponent,
    ReportPageComponent,
    ReportsQuizFilterComponent,
  ],
  template: `
    <trelva-report-page
      heading="Knowledge Retention (Percentage of questions answered correctly) [title]"
      [audience]="audience"
    >
      <trelva-reports-quiz-filter
        filter
        (itemSelected)="content.set($event)"
        (resetFilter)="content.set(undefined)"
      />
      <trelva-min-answers filter [(minimum)]="minAnswers" />
      <trelva-quiz-ranking
        heading="Knowledge Retention (Percentage of questions answered correctly) [subtitle]"
        [list]="list"
        [barOf]="barOf"
        [exportList]="exportList"
        [openedQuiz]="quiz"
      />
      <trelva-opened-quiz [quiz]="quiz" [exportQuiz]="exportQuiz">
        @if (quiz.level(); as level) {
          <trelva-question-list [questions]="level.questionStats" />
        }
      </trelva-opened-quiz>
    </trelva-report-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KnowledgeAnalysisPageComponent {
  private readonly reporting = inject(ReportingApiService).named;

  protected readonly audience = new ReportAudience();
  protected readonly content = signal<ContentChoice | undefined>(undefined);
  protected readonly minAnswers = rememberedMinimum();
  /**
   * Stays empty as long as the audience has no query. The sort order is part of it, so the list
   * and its export ask for the same order; page and page size are added only for the list.
   */
  private readonly filter = computed(() => {
    const whom = this.audience.query();
    return (
      whom && { ...whom, ...contentQuery(this.content()), minAnswers: this.minAnswers(), ...NEWEST_FIRST }
    );
  });
  /**
   * A change that touches the minimum loads without further delay. Other changes, and a filter
   * with none before it, wait for `AppConfig.debounceInMs`.
   */
  protected readonly list = new PagedReport({
    filter: this.filter,
    pageSize: 10,
    // The minimum's field has already waited for the last key.
    delay: (filter, before) =>
      before && before.minAnswers !== filter.minAnswers ? 0 : AppConfig.debounceInMs,
    load: (filter, page, pageSize) =>
      this.reporting.getQuizzesAnswersCountsUsingGET({ ...filter, page, pageSize }),
  });
  /**
   * It gets the `rows` function rather than its present value, so a new page also brings a new
   * first quiz. Content and minimum stay out of the request, as they only pick which quizzes are
   * listed.
   */
  protected readonly quiz = new OpenedQuiz(this.list.rows, this.audience, quizId =>
    this.reporting.getQuizAnswersCountsUsingGET({ quizId, ...this.audience.query() }),
  );

  /**
   * For 1 correct answer of 8 the ratio is 0.125, which gives the red `hsl(0, 100%, 60%)`. With no
   * answers the value is 0 and the text is left out, so the bar reads "N/A" and not "0%".
   */
  protected readonly barOf = (quiz: AnswerCounts) => {
    const bar = ratioBar(correctRatio(quiz));
    return { ...bar, color: ratioColor(bar.value) };
  };

  /**
   * The format is sent just as it comes, without the `upperCase()` of the duration and popularity
   * pages.
   */
  protected readonly exportList = (format: ExportFormat) => {
    const file = this.reporting.exportQuizzesAnswersCountsUsingGET({ ...this.filter(), format });
    return saveExport(file, `quizzes_answers_count.${format}`);
  };

  protected readonly exportQuiz = (format: ExportFormat) => this.quiz.exportAnswers(format);
}
