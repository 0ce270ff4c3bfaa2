/*
 * Offers the calculation modes as a group of toggle buttons and hands the chosen one back through
 * a two-way model. The parent's value decides which button is pressed; a click writes the button's
 * value to the model, which tells the parent.
 */
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { MatButtonToggle, MatButtonToggleGroup } from '@angular/material/button-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { TitleCasePipe } from '@app/shared/text/pipes/title-case.pipe';
import { CalculationMode, MODE_TEXTS } from '../data/engagement';

@Component({
  selector: 'trelva-calculation-mode-filter',
  imports: [MatButtonToggle, MatButtonToggleGroup, TitleCasePipe, TranslatePipe],
  template: `
    <mat-button-toggle-group
      hideSingleSelectionIndicator
      [value]="mode()"
      [attr.aria-label]="'calculation_mode' | translate"
      (change)="mode.set($event.value)"
    >
      @for (option of options; track option[0]) {
        <mat-button-toggle [value]="option[0]">{{ option[1] | translate | titleCase }}</mat-button-toggle>
      }
    </mat-button-toggle-group>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalculationModeFilterComponent {
  /**
   * Required, so a parent has to bind a mode before the group can be drawn.
   */
  readonly mode = model.required<CalculationMode>();

  /**
   * Pairs of mode and text key, in the order of MODE_TEXTS: the first half is the button's value,
   * the second its label.
   */
  protected readonly options = Object.entries(MODE_TEXTS);
}
