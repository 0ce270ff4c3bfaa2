/*
 * Draws an ordered list with one numbered entry per step and reports which one the user clicks. It
 * keeps no state of its own: a click only emits, so the parent has to change `current` itself to
 * move on.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@ngx-translate/core';

/** The numbered steps of an editor, with the one that is open. */
@Component({
  selector: 'trelva-step-indicator',
  imports: [NgTemplateOutlet, TranslatePipe],
  template: `
    <ol>
      @for (step of steps(); track step; let index = $index) {
        <ng-template #label>
          <span class="number">{{ index + 1 }}</span> <span class="name">{{ step | translate }}</span>
        </ng-template>
        <li [class.passed]="index < current()" [attr.aria-current]="index === current() ? 'step' : null">
          @if (index < openableSteps()) {
            <button type="button" class="step" (click)="opened.emit(index)">
              <ng-container [ngTemplateOutlet]="label" />
            </button>
          } @else {
            <span class="step"><ng-container [ngTemplateOutlet]="label" /></span>
          }
        </li>
      }
    </ol>
  `,
  styleUrl: './step-indicator.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepIndicatorComponent {
  readonly steps = input.required<readonly TextKey[]>();
  /** From 0. */
  readonly current = input.required<number>();
  /** How many steps, from the first on, the user may open by themselves. */
  readonly openableSteps = input(0);

  /**
   * Carries the index from 0: a click on the step numbered 3 emits 2. Steps from `openableSteps`
   * on are plain text and can't emit.
   */
  readonly opened = output<number>();
}
