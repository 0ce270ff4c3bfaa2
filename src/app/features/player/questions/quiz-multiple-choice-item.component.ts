/*
 * Draws one checkbox with its label and at most one mark beside it. The mark is an image with a
 * translated label, so the judgement doesn't depend on seeing the icon.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatCheckbox } from '@angular/material/checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** One option with its box, and a mark that judges the learner's decision on it. */
@Component({
  selector: 'trelva-quiz-multiple-choice-item',
  imports: [MatCheckbox, SvgIconComponent, TranslatePipe],
  template: `
    <div>
      <mat-checkbox [checked]="checked()" [disabled]="readonly()" (change)="toggled.emit()">{{
        option()
      }}</mat-checkbox>
      @if (showCorrect() || showWrong()) {
        <span role="img" [attr.aria-label]="(showCorrect() ? 'correct' : 'wrong') | translate">
          <trelva-svg-icon
            [icon]="showCorrect() ? 'circle-check-success--m.svg' : 'circle-cross-error--m.svg'"
          />
        </span>
      }
    </div>
  `,
  styles: `
    @use 'option';

    div {
      @include option.row;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizMultipleChoiceItemComponent {
  readonly option = input.required<string>();
  readonly checked = input(false);
  /**
   * Disables the checkbox, so the learner can't change it and `toggled` stays silent.
   */
  readonly readonly = input(false, { transform: booleanAttribute });
  /**
   * Wins over `showWrong` if both are set; with neither, no mark is drawn.
   */
  readonly showCorrect = input(false);
  readonly showWrong = input(false);

  /**
   * Has no payload because the row doesn't know its index; the parent adds it where it binds the
   * event.
   */
  readonly toggled = output();
}
