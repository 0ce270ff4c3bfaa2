/*
 * Renders a button for a progress action: the action picks the label and the look, and a click
 * passes it to the function that the parent supplies.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton, MatButtonAppearance } from '@angular/material/button';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { ProgressAction } from '../data/content-progress.service';

/** One button for both actions, so that the keyboard's place stays when one gives way to the other. */
@Component({
  selector: 'trelva-progress-button',
  imports: [AsyncClickDirective, MatButton, TranslatePipe],
  template: `
    @let isReset = action() !== 'complete';
    <button
      type="button"
      [matButton]="isReset ? 'text' : appearance()"
      [class.danger]="isReset"
      [trelvaAsyncClick]="start"
    >
      {{ action() | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProgressButtonComponent {
  /**
   * Anything but 'complete' counts as a reset, which takes the text look and the danger class and
   * ignores the appearance input.
   */
  readonly action = input.required<ProgressAction>();
  readonly run = input.required<(action: ProgressAction) => Observable<unknown>>();
  readonly appearance = input<MatButtonAppearance>('filled');

  /**
   * An arrow function, since the template hands it over as a value; it reads both inputs when
   * called, so it runs the current action.
   */
  protected readonly start = () => this.run()(this.action());
}
