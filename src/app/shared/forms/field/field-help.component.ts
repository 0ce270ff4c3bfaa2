import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatTooltipModule } from '@angular/material/tooltip';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The explanation of a field, behind an icon in its label. Loaded with the first field that has one. */
@Component({
  selector: 'trelva-field-help',
  imports: [MatTooltipModule, SvgIconComponent],
  template: `
    <button
      #tooltip="matTooltip"
      type="button"
      [matTooltip]="text()"
      [attr.aria-label]="text()"
      (click)="tooltip.show()"
    >
      <trelva-svg-icon icon="info--small" />
    </button>
  `,
  styles: `
    button {
      padding: 0;
      border: 0;
      border-radius: 50%;
      background: none;
      color: var(--mat-sys-on-surface-variant);
      cursor: help;
      pointer-events: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FieldHelpComponent {
  readonly text = input.required<string>();
}
