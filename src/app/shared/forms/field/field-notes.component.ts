/*
 * Lays the error lines and the typed-length text side by side in one row. Errors come in as keys
 * and are translated here, since the line component below takes finished text.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormControlErrorComponent } from '../form-control-error.component';

/** The row under a text field: its error lines, and at the end how much was typed. */
@Component({
  selector: 'trelva-field-notes',
  imports: [FormControlErrorComponent, TranslatePipe],
  template: `
    <div class="errors">
      @for (error of errors(); track $index) {
        <trelva-form-control-error [errorMessage]="error | translate" />
      }
    </div>
    @if (counter()) {
      <!-- Read out on every key, it would drown what is typed. -->
      <span class="counter" aria-live="off">{{ counter() }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 16px;
      width: 100%;
    }

    .errors {
      display: grid;
      flex: 1;
    }

    .counter {
      white-space: nowrap;
      font-variant-numeric: tabular-nums;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FieldNotesComponent {
  /** Translation keys. */
  readonly errors = input<readonly string[]>([]);
  /**
   * Finished text such as "3 / 50", which `SimpleField` builds when a limit is set. Undefined or
   * empty text leaves the counter's element out.
   */
  readonly counter = input<string>();
}
