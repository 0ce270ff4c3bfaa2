/*
 * Shows a pair of buttons for moving through a quiz and emits the direction that was pressed.
 * Hiding and disabling are separate for each button and are set by the parent, which also does the
 * actual moving.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

export type Direction = 'previous' | 'next';

/** "Previous" and "Next" at the two ends of a row. Disabled, they still keep the keyboard's place. */
@Component({
  selector: 'trelva-quiz-navigation-buttons',
  imports: [MatButton, SvgIconComponent, TranslatePipe],
  template: `
    <button
      matButton="outlined"
      type="button"
      disabledInteractive
      [class.hidden]="previousHidden()"
      [disabled]="previousDisable()"
      (click)="previousDisable() || buttonClicked.emit('previous')"
    >
      <trelva-svg-icon icon="previous--medium" size="small" />
      {{ 'previous' | translate }}
    </button>
    <button
      matButton="filled"
      type="button"
      disabledInteractive
      [class.hidden]="nextHidden()"
      [disabled]="nextDisable()"
      (click)="nextDisable() || buttonClicked.emit('next')"
    >
      {{ 'next' | translate }}
      <trelva-svg-icon icon="next--medium" size="small" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      justify-content: space-between;
      gap: 8px;
    }

    .hidden {
      visibility: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizNavigationButtonsComponent {
  /**
   * Hiding uses visibility, so the button keeps its space. If it were removed, "Next" would slide
   * to the start of the row.
   */
  readonly previousHidden = input(false, { transform: booleanAttribute });
  /**
   * A disabled button stays interactive and can still receive clicks, so the template checks this
   * flag again before it emits.
   */
  readonly previousDisable = input(false, { transform: booleanAttribute });
  readonly nextHidden = input(false, { transform: booleanAttribute });
  readonly nextDisable = input(false, { transform: booleanAttribute });

  readonly buttonClicked = output<Direction>();
}
