import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordBoxComponent } from './password-box.component';

/** A password input whose characters can be shown. Its caption is the caller's: `<label for="…">`. */
@Component({
  selector: 'trelva-password-display',
  imports: [PasswordBoxComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <trelva-password-box #box [invalid]="invalid()" [isDisabled]="isDisabled()">
      <input
        autocapitalize="none"
        spellcheck="false"
        data-cy="changePasswordInput"
        [id]="id()"
        [attr.name]="name()"
        [attr.aria-required]="isRequired() || null"
        [type]="box.type()"
        [formControl]="passwordField()"
        [placeholder]="placeholder() | translate"
        [autocomplete]="autocomplete()"
        [attr.aria-invalid]="invalid()"
        [attr.aria-describedby]="describedBy()"
      />
    </trelva-password-box>
  `,
  styles: ':host { display: block; }',
  // The id belongs to the input, so that a label finds it.
  host: { '[attr.id]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordDisplayComponent {
  readonly passwordField = input.required<FormControl<string>>();
  readonly id = input('');
  readonly name = input<string>();
  /** Tells screen readers; the rule itself is the control's. */
  readonly isRequired = input(false);
  /** Translation key. */
  readonly placeholder = input('');
  readonly invalid = input(false);
  /** Locks the button that shows the characters; the input follows its control. */
  readonly isDisabled = input(false);
  /** Tells password managers whether to fill in the known password or to offer a new one. */
  readonly autocomplete = input<'current-password' | 'new-password'>('current-password');
  /** The id of the element that explains the field, its error for instance. */
  readonly describedBy = input<string>();
}
