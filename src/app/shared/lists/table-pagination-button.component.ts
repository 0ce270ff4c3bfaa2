import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** Previous and next page, below a table. */
@Component({
  selector: 'trelva-table-pagination-button',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <button
      matIconButton
      type="button"
      [disabled]="!isPreviousAllowed()"
      [attr.aria-label]="'previous_page' | translate"
      (click)="previousButtonPressed.emit()"
    >
      <trelva-svg-icon icon="previous--medium" size="small" />
    </button>
    <button
      matIconButton
      type="button"
      [disabled]="!isNextAllowed()"
      [attr.aria-label]="'next_page' | translate"
      (click)="nextButtonPressed.emit()"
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
  readonly isPreviousAllowed = input<boolean>();
  readonly isNextAllowed = input<boolean>();

  readonly previousButtonPressed = output();
  readonly nextButtonPressed = output();
}
