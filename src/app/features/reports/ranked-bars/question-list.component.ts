/*
 * Turns the questions of one level into rows with a ratio and marked options, and lets one row at
 * a time unfold its options and a pie of the given answers. The rows are derived anew from the
 * input, while the open row is kept only as an index. That index means nothing for another list,
 * so it is cleared whenever the input changes.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { QuestionStats } from '@app/api/model/quiz-answers-report';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { RatePipe } from '../percent';
import { AnswerPieComponent } from './answer-pie.component';
import { correctRatio } from './knowledge';

/** How well the questions of a level are answered. One at a time opens to show the answers that were given. */
@Component({
  selector: 'trelva-question-list',
  imports: [AnswerPieComponent, RatePipe, SvgIconComponent, TranslatePipe],
  template: `
    <div class="row heads" aria-hidden="true">
      <span>{{ 'Question' | translate }}</span>
      <span class="correct">{{ 'Correct answer(s)' | translate }}</span>
      <span class="rate">{{ '% correct' | translate }}</span>
    </div>
    @for (row of rows(); track $index) {
      @let isOpen = $index === questionIx();
      <button
        type="button"
        class="row"
        [class.well-known]="(row.ratio ?? 0) >= 0.5"
        [attr.aria-expanded]="isOpen"
        (click)="questionIx.set(isOpen ? undefined : $index)"
      >
        <span class="question">{{ row.stats.question }}</span>
        <span class="correct">
          <span class="visually-hidden">{{ 'Correct answer(s)' | translate }}</span>
          @for (option of row.options; track $index) {
            @if (option.isCorrect) {
              <span class="option">{{ option.text }}</span>
            }
          }
        </span>
        <span class="visually-hidden">{{ '% correct' | translate }}</span>
        <span class="rate">{{ (row.ratio | rate) || ('N/A' | translate) }}</span>
        <trelva-svg-icon [icon]="isOpen ? 'open-expander--small' : 'close-expander--small'" />
      </button>
      @if (isOpen) {
        <div class="given">
          <ol type="A">
            @for (option of row.options; track $index) {
              <li>
                @if (option.isCorrect) {
                  <strong>{{ option.text }}</strong>
                } @else {
                  {{ option.text }}
                }
              </li>
            }
          </ol>
          @if (row.stats.answersCount) {
            <trelva-answer-pie [question]="row.stats" />
          }
        </div>
      }
    }
  `,
  styleUrl: './question-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionListComponent {
  /**
   * Pass the same array for as long as the level stays the same: a new array, even with equal
   * content, closes the open row.
   */
  readonly questions = input.required<QuestionStats[]>();

  /**
   * Undefined means that all rows are closed. Being a single index, it closes the former row when
   * another is opened, and a click on the open row sets it back to undefined.
   */
  protected readonly questionIx = linkedSignal({
    source: this.questions,
    // The new questions are not looked at; that they changed is enough to close the row.
    computation: (): number | undefined => undefined,
  });
  /**
   * `correctAnswerIndexes` count from 0, so [1, 2] marks the second and third options. Where the
   * indexes are missing no option is marked, and missing options give an empty list. A question
   * without answers has no ratio: it reads "N/A" and does not count as well known.
   */
  protected readonly rows = computed(() =>
    this.questions().map(stats => ({
      stats,
      ratio: correctRatio(stats),
      options: (stats.options ?? []).map((text, index) => ({
        text,
        isCorrect: !!stats.correctAnswerIndexes?.includes(index),
      })),
    })),
  );
}
