/*
 * Shows one of two icons for a status and uses one translated label as both the tooltip and the
 * accessible name.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The keys are the values that the status input accepts and also the CSS classes that colour the
 * icon, so a further status needs an entry here and a class in the styles.
 */
const SIGNS = {
  done: { icon: 'success--medium', label: 'completed' },
  late: { icon: 'warning--medium', label: 'you_are_behind_schedule' },
} as const;

/** A section's tick or warning, which says in words what it means. */
@Component({
  selector: 'trelva-status-icon',
  imports: [MatTooltip, SvgIconComponent, TranslatePipe],
  template: `
    @let label = sign().label | translate;
    <span role="img" [class]="status()" [attr.aria-label]="label" [matTooltip]="label">
      <trelva-svg-icon [icon]="sign().icon" />
    </span>
  `,
  styles: `
    span {
      display: flex;
    }

    .done {
      color: var(--success);
    }

    .late {
      color: var(--warning);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusIconComponent {
  readonly status = input.required<keyof typeof SIGNS>();

  /**
   * Follows the input: 'late' gives the warning icon and its label.
   */
  protected readonly sign = computed(() => SIGNS[this.status()]);
}
