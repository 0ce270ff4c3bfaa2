import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A highlighted box around a note. */
@Component({
  selector: 'trelva-info-panel',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      border: 1px solid color-mix(in srgb, var(--warning) 30%, transparent);
      border-radius: 8px;
      background: color-mix(in srgb, var(--warning) 8%, var(--mat-sys-surface));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoPanelComponent {}
