/*
 * Presents a passed or failed test as a headline, an emblem and a sentence, with a button to move
 * on. One flag picks both texts, the icon and the emblem's colour. The component holds no state:
 * the button only emits, and the parent decides what comes next.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TakeFocusDirective } from '../ui/take-focus.directive';

/** The verdict of a test. */
@Component({
  selector: 'trelva-quiz-pass-fail',
  imports: [MatButton, SvgIconComponent, TakeFocusDirective, TranslatePipe],
  template: `
    <hgroup>
      <h2 trelvaTakeFocus>
        {{ (isPassed() ? 'quiz_result_passed' : 'quiz_result_didnt_pass') | translate }}
      </h2>
      <p>{{ title() }}</p>
    </hgroup>
    <span class="emblem" [class.passed]="isPassed()">
      <trelva-svg-icon size="xlarge" [icon]="isPassed() ? 'correct--large' : 'incorrect--large'" />
    </span>
    <p class="reading">
      {{ (isPassed() ? 'quiz_gathered_enough_points' : 'game_ended_failed') | translate }}
    </p>
    <button matButton="filled" type="button" (click)="showResult.emit()">{{ 'next' | translate }}</button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 24px;
      padding-block: 24px;
      text-align: center;
    }

    h2 {
      font: var(--mat-sys-headline-small);
    }

    hgroup p {
      color: var(--mat-sys-on-surface-variant);
    }

    .emblem {
      display: grid;
      place-items: center;
      width: 112px;
      height: 112px;
      border-radius: 50%;
      background: color-mix(in srgb, currentcolor 10%, transparent);
      color: var(--mat-sys-error);
      animation: arrive 500ms cubic-bezier(0.3, 1.6, 0.5, 1);
    }

    .passed {
      color: var(--success);
    }

    @keyframes arrive {
      from {
        scale: 0.4;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizPassFailComponent {
  /**
   * Sets the `passed` class on the emblem. `.passed` and `.emblem` are equally specific, so the
   * `.passed` rule has to stay below to win the colour. The pale background is mixed from
   * `currentcolor` and follows along.
   */
  readonly isPassed = input.required<boolean>();
  /**
   * Printed as given, unlike the other texts, which are translation keys.
   */
  readonly title = input.required<string>();

  /**
   * Fires on a click on the button; the verdict stays until the parent swaps it.
   */
  readonly showResult = output();
}
