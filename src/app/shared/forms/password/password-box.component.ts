/*
 * Keeps whether the characters are shown and turns that into the input type. The input itself is
 * projected: the caller's template binds its `type` to `type()` through a reference to this box,
 * so the button's click reaches the input that way. Because the input belongs to the caller's
 * template, the style that hides the browser's own reveal button needs `::ng-deep` to reach it.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The frame around a password input, with the button that shows its characters: `<input [type]="box.type()">`. */
@Component({
  selector: 'trelva-password-box',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    <span class="field-box" [class.invalid]="invalid()">
      <ng-content />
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

    :host ::ng-deep input::-ms-reveal {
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordBoxComponent {
  readonly invalid = input(false);
  /**
   * Locks the button alone; the projected input is disabled through its own control.
   */
  readonly isDisabled = input(false);

  /**
   * Starts hidden, and each box has its own state.
   */
  protected readonly showPassword = signal(false);
  /**
   * Public, unlike `showPassword`, because the template that projects the input reads it.
   */
  readonly type = computed(() => (this.showPassword() ? 'text' : 'password'));

  protected toggle(): void {
    this.showPassword.update(shown => !shown);
  }
}
