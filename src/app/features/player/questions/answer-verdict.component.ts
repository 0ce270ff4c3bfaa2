/*
 * Shows a verdict as an icon beside a translated word. The icon, the word and the `correct` class
 * on the host, which swaps the error colour for the success one, all follow `isCorrect`, so they
 * can't contradict each other.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** Right or wrong, in a sign and in words. */
@Component({
  selector: 'trelva-answer-verdict',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    <trelva-svg-icon size="medium" [icon]="isCorrect() ? 'correct--large' : 'incorrect--large'" />
    <span [class.visually-hidden]="hideText()">
      {{ (isCorrect() ? (isMultiple() ? 'all_correct' : 'correct') : 'wrong') | translate }}
    </span>
  `,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      align-items: center;
      gap: 4px;
      color: var(--mat-sys-error);
      font: var(--mat-sys-title-small);
    }

    :host(.correct) {
      color: var(--success);
    }
  `,
  host: { '[class.correct]': 'isCorrect()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnswerVerdictComponent {
  readonly isCorrect = input.required<boolean>();
  /**
   * Changes the wording of a right answer only: 'all_correct' instead of 'correct'. A wrong one
   * reads 'wrong' either way.
   */
  readonly isMultiple = input(false);
  /**
   * Hides the words by class and keeps them in the DOM.
   */
  readonly hideText = input(false, { transform: booleanAttribute });
}
