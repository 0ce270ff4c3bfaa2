/*
 * Shows the content's title and a line of details chosen by the step's pageType. The start page
 * gives the kind of quiz and the number of questions; attachments and choice questions give the
 * level's title and the place in the level. With no step, or another type, the line stays empty.
 * It is a polite, atomic live region, so a change is read out as a whole.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { QUIZ_TYPE_LABELS } from '../../data/content-kind';
import { QuizStep } from '../data/play-sequence';

/** The content's title, and below it where in the level the learner is. */
@Component({
  selector: 'trelva-progress-label',
  imports: [TranslateMsgfmtDirective, TranslatePipe],
  template: `
    <h1 class="ellipsis">{{ quiz().title }}</h1>
    <p class="details" aria-live="polite" aria-atomic="true">
      @switch (step()?.pageType) {
        @case ('START') {
          <span>{{ kinds[quiz().quizType] | translate }}</span>
          <span trelvaTranslateMsgfmt [translateParams]="{ questionCount: step()?.totalQuestionCount }"
            >quiz_question_count</span
          >
        }
        @case ('ATTACHMENT')
        @case ('SCQ')
        @case ('MCQ') {
          @if (levelTitle()) {
            <span class="ellipsis">{{ levelTitle() }}</span>
          }
          @if (questionNumber(); as number) {
            <span>{{ 'Question' | translate }}&nbsp;{{ number }}/{{ step()?.totalQuestionCount }}</span>
          } @else {
            <span>{{ 'attachment' | translate }}</span>
          }
        }
      }
    </p>
  `,
  styles: `
    :host {
      min-width: 0;
    }

    h1 {
      font: var(--mat-sys-title-medium);
    }

    p {
      display: flex;
      gap: 12px;
      white-space: nowrap;
    }

    @media (min-width: 1194px) {
      h1 {
        font: var(--mat-sys-title-large);
      }

      span + span {
        padding-inline-start: 12px;
        border-inline-start: 1px solid var(--mat-sys-outline-variant);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProgressLabelComponent {
  readonly quiz = input.required<Pick<QuizPlayDetailsDTO, 'title' | 'quizType'>>();
  /**
   * Left out of the line when it is missing or empty.
   */
  readonly levelTitle = input<string>();
  /** None while the level is being loaded. */
  readonly step = input<QuizStep>();

  /**
   * A template sees only members of its class, so the imported constant is passed on through one.
   */
  protected readonly kinds = QUIZ_TYPE_LABELS;
  /**
   * The index counts from 0, so index 3 gives 4. A step without an index gives -1 + 1 = 0, which
   * the template takes as "no question" and labels as an attachment; the first question gives 1
   * and is still shown as a number.
   */
  protected readonly questionNumber = computed(() => (this.step()?.currentQuestionIndex ?? -1) + 1);
}
