import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordStrengthStatus } from './password-strength-status';

/** Each is also the key of its text; the first is not good enough. */
const LEVELS = ['too_short', 'weak', 'fair', 'strong'];

/** The verdict on a new password: one to three bars and a word, or only what is wrong with it. */
@Component({
  selector: 'trelva-password-policy',
  imports: [TranslatePipe],
  template: `
    @if (status(); as status) {
      @if (status.isValid && status.message) {
        <span class="bars" [class]="status.message" aria-hidden="true">
          @for (bar of [1, 2, 3]; track bar) {
            <span class="bar" [class.filled]="bar <= level()"></span>
          }
        </span>
      }
      <span [class.caution]="!status.isValid">{{ status.message | translate }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      font: var(--mat-sys-body-small);

      &:not(:empty) {
        margin-top: 6px;
      }
    }

    .bars {
      display: flex;
      flex: 1;
      gap: 4px;
    }

    .bar {
      flex: 1;
      height: 4px;
      border-radius: 2px;
      background: #f1f1f1;
    }

    .weak .filled {
      background: #ee4036;
    }

    .fair .filled {
      background: #ffca18;
    }

    .strong .filled {
      background: #95d459;
    }

    .caution {
      color: var(--mat-sys-error);
    }
  `,
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordPolicyComponent {
  readonly status = input<PasswordStrengthStatus>();

  protected readonly level = computed(() => LEVELS.indexOf(this.status()?.message ?? ''));
}
