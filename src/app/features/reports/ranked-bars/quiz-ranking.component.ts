/*
 * Draws one page of a `PagedReport` as bars and passes turns of the pager back to it. What a bar
 * shows is left to the page through `barOf`, so one component serves ratios and counts alike. The
 * choice of a title is written into the shared `OpenedQuiz`, whose id in turn marks the open bar.
 * Each click sets a new object, so even a second click on the same title is noticed as a choice,
 * though the id stays the same.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { ExportFormat } from '../export/export-file';
import { PagedReport } from '../common/paged-report';
import { ReportSectionComponent } from '../common/report-section.component';
import { ReportsExportBarComponent } from '../export/reports-export-bar.component';
import { QuizListPagerComponent } from '../quiz-filter/quiz-list-pager.component';
import { BarListComponent } from './bar-list.component';
import { OpenedQuiz, RankedBar, RankedQuiz, quizTitle } from './quiz-ranking';

/** A page of quizzes with a bar for each. */
@Component({
  selector: 'trelva-quiz-ranking',
  imports: [
    BarListComponent,
    QuizListPagerComponent,
    ReportSectionComponent,
    ReportsExportBarComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-report-section [heading]="heading()" [record]="list().record" [isEmpty]="!bars().length">
      @if (bars().length && exportList()) {
        <trelva-reports-export-bar actions [downloadClicked]="exportList()" />
      }
      @if (bars().length) {
        <trelva-bar-list
          chartId="quizRankingChart"
          [attr.aria-busy]="list().record.isLoading()"
          [label]="heading() | translate"
          [bars]="bars()"
          [scale]="scale()"
          [openedId]="openedQuiz()?.id()"
          (opened)="openedQuiz()?.chosen?.set({ id: $event })"
        />
      }
      <trelva-quiz-list-pager
        [page]="list().page()"
        [pageSize]="list().pageSize"
        [total]="list().total()"
        (turned)="list().turnBy($event)"
      />
    </trelva-report-section>
  `,
  styles: '[aria-busy=true] { opacity: 0.5; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizRankingComponent<Quiz extends RankedQuiz, Filter> {
  readonly heading = input.required<TextKey>();
  /**
   * The component keeps no copy of the rows: page, total and loading state are all read from here.
   */
  readonly list = input.required<PagedReport<Quiz, Filter>>();
  /**
   * Called within a computed, so signals that it reads also cause the bars to be built again.
   */
  readonly barOf = input.required<(quiz: Quiz) => Omit<RankedBar, 'title'>>();
  /**
   * Has to fit what `barOf` returns: "ratio" for shares, "count" for whole numbers.
   */
  readonly scale = input<'ratio' | 'count'>('ratio');
  /** For a page with several exports; an only one stands beside the page's title. */
  readonly exportList = input<(format: ExportFormat) => Promise<void>>();
  /** With it, each title opens its quiz. */
  readonly openedQuiz = input<OpenedQuiz>();

  /**
   * A bar gets an id only if there is an opened quiz to receive it; otherwise the id is undefined
   * and the title cannot be opened. A quiz without a title appears as "Quiz #2", for example.
   */
  protected readonly bars = computed(() =>
    this.list()
      .rows()
      .map(quiz => ({ id: this.openedQuiz() && quiz.id, title: quizTitle(quiz), ...this.barOf()(quiz) })),
  );
}
