/*
 * Lists the options as checkboxes and, once answered, judges the decision on each one rather than
 * only the ticked ones. A decision is right when `selectedByUser` equals `isACorrectAnswer`, so a
 * wrong option left unticked gets the correct mark, and a right option that was missed gets the
 * wrong one. The selection isn't kept here: a click goes up as an index, and the parent has to
 * bring the change back through `options`.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { AnswerOption } from './answer-options';
import { QuizMultipleChoiceItemComponent } from './quiz-multiple-choice-item.component';
import { QuizResultExpansionContainerComponent } from './quiz-result-expansion-container.component';

/** The options of a question with several right answers; once it is answered, each judged, and the solution below. */
@Component({
  selector: 'trelva-multiple-choice',
  imports: [QuizMultipleChoiceItemComponent, QuizResultExpansionContainerComponent],
  template: `
    <div role="group" [attr.aria-label]="label()">
      @for (option of options(); track option.index) {
        @let isDecidedRight = option.selectedByUser === option.isACorrectAnswer;
        <trelva-quiz-multiple-choice-item
          [option]="option.text"
          [checked]="option.selectedByUser"
          [readonly]="isAnswered()"
          [showCorrect]="isAnswered() && isDecidedRight"
          [showWrong]="isAnswered() && !isDecidedRight"
          (toggled)="toggled.emit(option.index)"
        />
      }
    </div>
    @if (isAnswered()) {
      <trelva-quiz-result-expansion-container [options]="options()" />
    }
  `,
  styles: `
    @use 'option';

    :host,
    div {
      @include option.list;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultipleChoiceComponent {
  readonly options = input.required<readonly AnswerOption[]>();
  readonly isAnswered = input(false, { transform: booleanAttribute });
  /** Names the group for screen readers. */
  readonly label = input<string>();

  /**
   * Carries the option's index but not its new state, so the listener has to flip what it holds
   * for that index.
   */
  readonly toggled = output<number>();
}
