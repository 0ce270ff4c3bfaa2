/*
 * Shows the translation of one fixed key in the theme's small label type, and breaks even a long
 * word rather than let it overflow.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-powered-by',
  imports: [TranslatePipe],
  template: `<p>{{ 'powered_by' | translate }}</p>`,
  styles: `
    :host {
      display: block;
      font: 400 var(--mat-sys-label-small-size) / var(--mat-sys-label-small-line-height)
        var(--mat-sys-label-small-font);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoweredByComponent {}
