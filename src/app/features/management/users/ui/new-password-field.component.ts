import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TextKey } from '@app/core/language/text-key';
import { shownErrors } from '@app/shared/forms/field/shown-errors';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { PasswordDisplayComponent } from '@app/shared/forms/password/password-display.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The password that an administrator gives somebody. What stands inside shows below it while it has no error. */
@Component({
  selector: 'trelva-new-password-field',
  imports: [FormControlErrorComponent, PasswordDisplayComponent, TranslatePipe],
  template: `
    <label for="new-password">{{ labelText() | translate }}</label>
    <trelva-password-display
      id="new-password"
      autocomplete="new-password"
      describedBy="new-password-notes"
      [passwordField]="control()"
      [invalid]="errors().length > 0"
    />
    <div id="new-password-notes">
      @for (error of errors(); track error) {
        <trelva-form-control-error [errorMessage]="error | translate" />
      } @empty {
        <ng-content />
      }
    </div>
  `,
  styles: ':host { display: block; }',
  host: { class: 'field' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewPasswordFieldComponent {
  readonly control = input.required<FormControl<string>>();
  readonly labelText = input<TextKey>('new_password');

  protected readonly errors = shownErrors(this.control, () => ({
    required: 'field_required',
    minlength: 'invalid_too_short',
  }));
}
