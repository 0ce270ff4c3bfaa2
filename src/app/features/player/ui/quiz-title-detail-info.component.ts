/*
 * Writes a line about a quiz from its play details, with an optional title above. The line
 * consists of a tag for the kind, the number of levels and questions, and the repetitions left,
 * and each part drops out when it does not apply. A lesson shows no size, and therefore no
 * separator before its repetitions either.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { QUIZ_TYPE_LABELS } from '../data/content-kind';

/** What kind of content this is, how large, and how often it may still be repeated. */
@Component({
  selector: 'trelva-quiz-title-detail-info',
  imports: [TranslateMsgfmtDirective, TranslatePipe],
  template: `
    @let content = quiz();
    @if (isShowTitle()) {
      <h2>{{ content.title }}</h2>
    }
    <p>
      @if (labels[content.quizType]; as kind) {
        <span class="tag brand">{{ kind | translate }}</span>
      }
      @if (content.quizType !== 'LESSON') {
        <span class="size">
          @if (content.totalCount > 0) {
            <span trelvaTranslateMsgfmt [translateParams]="{ levelCount: content.totalCount }"
              >quiz_level_count</span
            >&nbsp;-
          }
          <span trelvaTranslateMsgfmt [translateParams]="{ questionCount: content.questionCount || 0 }"
            >quiz_question_count</span
          >
        </span>
      }
      @if (repetitions()) {
        <span class="repetitions">
          @if (content.quizType !== 'LESSON') {
            <span class="separator" aria-hidden="true">|</span>
          }
          @if (repetitions() > 0) {
            <span trelvaTranslateMsgfmt [translateParams]="{ availableRepetitions: repetitions() }"
              >quiz_repetition_left</span
            >
          } @else if (repetitions() === -1) {
            {{ 'quiz_unlimited_repetitions' | translate }}
          }
        </span>
      }
    </p>
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }

    h2 {
      overflow-wrap: anywhere;
    }

    p {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px 8px;
      overflow: hidden;
      color: var(--mat-sys-on-surface-variant);
    }

    .size {
      margin-inline-end: 12px;
    }

    .repetitions {
      display: flex;
    }

    // It stands in the gap before its text, and so is cut off where that begins a line.
    .separator {
      flex: none;
      width: 20px;
      margin-inline-start: -20px;
      text-align: center;
      color: var(--mat-sys-outline);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizTitleDetailInfoComponent {
  /**
   * With totalCount 3 and questionCount 12 the size reads as 3 levels and 12 questions. A
   * totalCount of 0 leaves out the levels and the dash, while a missing questionCount is shown as
   * 0.
   */
  readonly quiz = input.required<QuizPlayDetailsDTO>();
  readonly isShowTitle = input(false, { transform: booleanAttribute });

  /**
   * Makes the imported table reachable for the template, which sees only members of the class. A
   * quiz type without an entry gets no tag.
   */
  protected readonly labels = QUIZ_TYPE_LABELS;
  /**
   * Folds the permission and the number into one value: 0 hides the whole part, a positive number
   * is shown as what is left, and -1 reads as unlimited. If repetition is not allowed the result
   * is 0 even when availableRepetitions is 2, so the template need not check the permission
   * itself.
   */
  protected readonly repetitions = computed(() =>
    this.quiz().isRepetitionAllowed ? this.quiz().availableRepetitions : 0,
  );
}
