/*
 * Shows which options are right, reusing the checkbox rows in their readonly form with the tick
 * bound to `isACorrectAnswer` instead of the learner's choice. The panel reports opening and
 * closing through `expanded`, and `isOpen` stores that. Both the header icon and the presence of
 * the rows depend on this one signal.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  ExpansionPanelComponent,
  ExpansionPanelHeaderComponent,
} from '@app/shared/layout/expansion-panel/expansion-panel.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AnswerOption } from './answer-options';
import { QuizMultipleChoiceItemComponent } from './quiz-multiple-choice-item.component';

/** The solution of a question with several right answers, folded away at first. */
@Component({
  selector: 'trelva-quiz-result-expansion-container',
  imports: [
    ExpansionPanelComponent,
    ExpansionPanelHeaderComponent,
    QuizMultipleChoiceItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-expansion-panel (expanded)="isOpen.set($event)">
      <trelva-expansion-panel-header>
        {{ 'item_4opt_correct_answer' | translate }}
        <trelva-svg-icon [icon]="isOpen() ? 'open-expander--small' : 'close-expander--small'" />
      </trelva-expansion-panel-header>
      @if (isOpen()) {
        <div role="group" [attr.aria-label]="'item_4opt_correct_answer' | translate">
          @for (option of options(); track option.index) {
            <trelva-quiz-multiple-choice-item
              readonly
              [option]="option.text"
              [checked]="option.isACorrectAnswer"
            />
          }
        </div>
      }
    </trelva-expansion-panel>
  `,
  styles: `
    @use 'option';

    trelva-expansion-panel-header {
      display: flex;
      align-items: center;
      gap: 8px;
      padding-block: 10px;
      color: var(--mat-sys-primary);
      font: var(--mat-sys-label-large);
    }

    div {
      @include option.list;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizResultExpansionContainerComponent {
  /**
   * Takes the full list, not just the right options: with 0 and 2 right out of four, rows 0 and 2
   * are ticked while 1 and 3 stay empty. `selectedByUser` is not read here.
   */
  readonly options = input.required<readonly AnswerOption[]>();

  /**
   * Starts closed, so the rows are not created until the panel first reports that it was opened.
   */
  protected readonly isOpen = signal(false);
}
