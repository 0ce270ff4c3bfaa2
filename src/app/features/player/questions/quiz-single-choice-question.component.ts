/*
 * Offers the options as radio buttons and marks them once answered. The right option gets its
 * check whether or not it was chosen, and a cross goes only to a chosen wrong one, so a right
 * choice shows one mark and a wrong choice two. The selection is read from `options`, and a new
 * choice only goes up as an event, so the parent has to pass updated options back.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { MatRadioButton, MatRadioGroup } from '@angular/material/radio';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AnswerOption } from './answer-options';

/** The options of a question with one right answer; once it is answered, with the right one and a wrong choice marked. */
@Component({
  selector: 'trelva-quiz-single-choice-question',
  imports: [MatRadioButton, MatRadioGroup, SvgIconComponent, TranslatePipe],
  template: `
    <mat-radio-group
      [attr.aria-label]="label()"
      [disabled]="isAnswered()"
      [value]="selected()"
      (change)="choose.emit($event.value)"
    >
      @for (option of options(); track option.index) {
        @let isRight = isAnswered() && option.isACorrectAnswer;
        @let isWrong = isAnswered() && option.selectedByUser && !option.isACorrectAnswer;
        <div [class.right]="isRight" [class.wrong]="isWrong">
          <mat-radio-button [value]="option.index">{{ option.text }}</mat-radio-button>
          @if (isRight) {
            <span role="img" [attr.aria-label]="'item_4opt_correct_answer' | translate">
              <trelva-svg-icon icon="circle-check-success--m.svg" />
            </span>
          } @else if (isWrong) {
            <span role="img" [attr.aria-label]="'wrong' | translate">
              <trelva-svg-icon icon="circle-cross-error--m.svg" />
            </span>
          }
        </div>
      }
    </mat-radio-group>
  `,
  styleUrl: './quiz-single-choice-question.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizSingleChoiceQuestionComponent {
  readonly options = input.required<readonly AnswerOption[]>();
  /**
   * Also disables the whole group, so no further choice can be made.
   */
  readonly isAnswered = input(false, { transform: booleanAttribute });
  /** Names the group for screen readers. */
  readonly label = input<string>();

  /**
   * Carries the value of the picked radio button, which is the option's `index`.
   */
  readonly choose = output<number>();

  /**
   * Index of the first chosen option, or undefined when there is none, which matches no button.
   * The search returns the option rather than its position, so a chosen option 0 is not mistaken
   * for no choice.
   */
  protected readonly selected = computed(() => this.options().find(option => option.selectedByUser)?.index);
}
