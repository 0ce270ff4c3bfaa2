/*
 * Draws a previous and a next button and reports presses through two outputs. It holds no page
 * number: the parent decides through the inputs which way is open, and does the turning itself.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** Previous and next page, below a table. */
@Component({
  selector: 'trelva-table-pagination-button',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <button
      matIconButton
      type="button"
      [disabledInteractive]="keepsFocus()"
      [disabled]="!isPreviousAllowed()"
      [attr.aria-label]="previousLabel() | translate"
      (click)="isPreviousAllowed() && previousButtonPressed.emit()"
    >
      <trelva-svg-icon icon="previous--medium" size="small" />
    </button>
    <button
      matIconButton
      type="button"
      [disabledInteractive]="keepsFocus()"
      [disabled]="!isNextAllowed()"
      [attr.aria-label]="nextLabel() | translate"
      (click)="isNextAllowed() && nextButtonPressed.emit()"
    >
      <trelva-svg-icon icon="next--medium" size="small" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TablePaginationButtonComponent {
  /**
   * Left unset, it counts as not allowed and the button is disabled. The click handler tests it
   * again, because with keepsFocus a disabled button stays interactive and can still be clicked.
   */
  readonly isPreviousAllowed = input<boolean>();
  readonly isNextAllowed = input<boolean>();
  /**
   * A translation key, not finished text; the template translates it into the button's aria-label,
   * the only name an icon button has.
   */
  readonly previousLabel = input<TextKey>('previous_page');
  readonly nextLabel = input<TextKey>('next_page');
  /** A button that leads no further keeps the focus, where no table takes it over. */
  readonly keepsFocus = input(false, { transform: booleanAttribute });

  /**
   * Emits only while isPreviousAllowed is true, so the parent needn't check again.
   */
  readonly previousButtonPressed = output();
  readonly nextButtonPressed = output();
}
