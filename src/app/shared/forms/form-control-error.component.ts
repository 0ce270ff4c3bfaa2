import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One line of error text. */
@Component({
  selector: 'trelva-form-control-error',
  template: '<span class="form-control-error">{{ errorMessage() }}</span>',
  styles: `
    .form-control-error {
      color: var(--mat-sys-error);
      font: var(--mat-sys-body-small);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormControlErrorComponent {
  /** Already translated. */
  readonly errorMessage = input<string | null>();
}
