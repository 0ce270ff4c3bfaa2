/*
 * Shows a label with the current binning mode, and makes the mode a menu button as soon as there
 * are at least two to choose from. A click on a menu item writes the mode back through the two-way
 * binding, so the parent holds the same value.
 */
import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { BinningMode } from '../data/binning';

/** Chooses between days, weeks and months, where the range leaves a choice. */
@Component({
  selector: 'trelva-binning-mode-selector',
  imports: [MatButton, MatMenuModule, SvgIconComponent, TranslatePipe],
  template: `
    @let mode = currentMode() | translate;
    {{ label() | translate }}
    @if (availableModes().length > 1) {
      <button
        matButton
        type="button"
        [matMenuTriggerFor]="menu"
        [attr.aria-label]="(label() | translate) + ' ' + mode"
      >
        {{ mode }}
        <trelva-svg-icon iconPositionEnd icon="dropdown--small" />
      </button>
    } @else {
      {{ mode }}
    }
    <mat-menu #menu="matMenu" xPosition="before">
      @for (option of availableModes(); track option) {
        <button
          mat-menu-item
          type="button"
          role="menuitemradio"
          [attr.aria-checked]="option === currentMode()"
          (click)="currentMode.set(option)"
        >
          {{ option | translate }}
        </button>
      }
    </mat-menu>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 4px;
      min-height: 40px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BinningModeSelectorComponent {
  readonly label = input.required<TextKey>();
  /**
   * With one mode, or none, the current mode stands as plain text. The modes serve as translation
   * keys too, so a new one needs a text of its own.
   */
  readonly availableModes = input.required<BinningMode[]>();
  /**
   * Nothing checks it against the available modes: a value outside that list is still shown, but
   * no menu item is then marked as checked.
   */
  readonly currentMode = model.required<BinningMode>();
}
