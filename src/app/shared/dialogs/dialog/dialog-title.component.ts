/*
 * Shows a dialog's translated title beside an icon that closes the surrounding dialog through
 * Material's mat-dialog-close, so the dialog needs no handler for it. isLocked disables this icon
 * only; Escape and clicks beside the dialog are governed by BaseDialog.setLocked.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The first row of every dialog: its title, and the icon that closes it. */
@Component({
  selector: 'trelva-dialog-title',
  imports: [MatDialogClose, MatDialogTitle, MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ text() | translate }}</h2>
    <button
      matIconButton
      [disabled]="isLocked()"
      [mat-dialog-close]="closeResult()"
      [aria-label]="'close' | translate"
    >
      <trelva-svg-icon icon="close--small" size="medium" />
    </button>
  `,
  host: { class: 'dialog-header' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogTitleComponent {
  readonly text = input.required<string>();
  /** While the dialog must stay open. */
  readonly isLocked = input(false);
  /**
   * What the dialog closes with when the icon is pressed. DialogService answers undefined for the
   * default empty string and passes other values on.
   */
  readonly closeResult = input<unknown>('');
}
