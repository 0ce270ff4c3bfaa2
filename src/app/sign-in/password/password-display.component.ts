import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A password input whose characters can be shown. Its caption is the caller's: `<label for="…">`. */
@Component({
  selector: 'trelva-password-display',
  imports: [ReactiveFormsModule, SvgIconComponent, TranslatePipe],
  template: `
    <span class="field-box" [class.invalid]="invalid()">
      <input
        autocapitalize="none"
        spellcheck="false"
        [id]="id()"
        [type]="showPassword() ? 'text' : 'password'"
        [formControl]="passwordField()"
        [placeholder]="placeholder() | translate"
        [autocomplete]="autocomplete()"
        [attr.aria-invalid]="invalid()"
        [attr.aria-describedby]="describedBy()"
      />
      <button
        type="button"
        [disabled]="isDisabled()"
        [attr.aria-label]="'show_password' | translate"
        [attr.aria-pressed]="showPassword()"
        (click)="toggle()"
      >
        <trelva-svg-icon [icon]="showPassword() ? 'hide--medium' : 'view--medium'" />
      </button>
    </span>
  `,
  styles: `
    :host {
      display: block;
    }

    input::-ms-reveal {
      display: none;
    }

    button {
      display: grid;
      place-items: center;
      width: 40px;
      padding: 0;
      border: 0;
      border-radius: inherit;
      background: none;
      color: var(--mat-sys-on-surface-variant);
      cursor: pointer;

      &:focus-visible {
        outline: 2px solid var(--mat-sys-primary);
        outline-offset: -4px;
      }

      &:disabled {
        cursor: not-allowed;
      }
    }
  `,
  // The id belongs to the input, so that a label finds it.
  host: { '[attr.id]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordDisplayComponent {
  readonly passwordField = input.required<FormControl<string>>();
  readonly id = input('');
  /** Translation key. */
  readonly placeholder = input('');
  readonly invalid = input(false);
  /** Locks the button that shows the characters; the input follows its control. */
  readonly isDisabled = input(false);
  /** Tells password managers whether to fill in the known password or to offer a new one. */
  readonly autocomplete = input<'current-password' | 'new-password'>('current-password');
  /** The id of the element that explains the field, its error for instance. */
  readonly describedBy = input<string>();

  protected readonly showPassword = signal(false);

  protected toggle(): void {
    this.showPassword.update(shown => !shown);
  }
}
