/*
 * Shows the current value of a percentage filter on a button and lets a dialog replace it. The
 * value lives in the form that the parent hands in: `value` follows that form for display, and the
 * dialog's answer is written back into it. There is no output, so a parent learns of a change from
 * its own form.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { PercentageProgressFilterDialogComponent } from '@app/shared/pickers/percentage-progress-filter-dialog/percentage-progress-filter-dialog.component';
import { NumericRangePipe } from '@app/shared/text/pipes/numeric-range.pipe';
import { PercentageFilterForm } from '../filters/percentage-filter';

/** Names a percentage filter in a table's filter row, and opens the dialog that changes it. */
@Component({
  selector: 'trelva-percentage-filter-button',
  imports: [NumericRangePipe, SvgIconComponent, TranslatePipe],
  template: `
    @if (value(); as value) {
      @let range = value.type | numericRange: value.percentage;
      <button
        type="button"
        aria-haspopup="dialog"
        [attr.aria-label]="(label() | translate) + ': ' + range"
        (click)="showProgressFilterDialog()"
      >
        <span class="ellipsis">{{ value.type === 'ALL' && !isLarge() ? (label() | translate) : range }}</span>
        <trelva-svg-icon icon="filter--small" />
      </button>
    }
  `,
  styles: `
    button {
      display: inline-flex;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
      width: 100%;
      height: 36px;
      padding-inline: 16px 12px;
      border: 0;
      border-radius: 8px;
      background: var(--mat-sys-surface-variant);
      color: var(--mat-sys-on-surface);
      font: var(--mat-sys-body-large);
      white-space: nowrap;
      cursor: pointer;
    }

    @media (min-width: 1194px) {
      button {
        width: 104px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PercentageFilterButtonComponent {
  private readonly dialogs = inject(DialogService);

  /**
   * Shared with the parent, which keeps ownership: this component changes the form's value but
   * never swaps the form.
   */
  readonly filter = input.required<PercentageFilterForm>();
  /** The header of its column. */
  readonly label = input.required<TextKey>();

  /**
   * Matters only while the type is 'ALL': a small screen then shows the label in place of the
   * range. The `aria-label` holds both in either case.
   */
  protected readonly isLarge = isLargeScreen();
  /**
   * Takes the input signal itself and not its value, because a required input can't be read yet
   * while the fields are being set up.
   */
  protected readonly value = controlSignal(this.filter, form => form.getRawValue());

  protected async showProgressFilterDialog(): Promise<void> {
    const chosen = await this.dialogs.open(PercentageProgressFilterDialogComponent, { data: this.value() });
    // Closing the dialog without a choice brings nothing back, and the filter stays as it was.
    if (chosen) {
      this.filter().setValue(chosen);
    }
  }
}
