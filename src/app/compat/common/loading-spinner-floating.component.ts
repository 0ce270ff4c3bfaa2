import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';

/** The spinner on a tile above the middle of its positioned parent. */
@Component({
  selector: 'trelva-loading-spinner-floating',
  imports: [LoadingSpinnerComponent],
  template: '<trelva-loading-spinner hideText />',
  styles: `
    :host {
      position: absolute;
      inset: 0;
      z-index: 1;
      display: grid;
      place-items: center;
      width: 60px;
      height: 60px;
      margin: auto;
      border-radius: 8px;
      background: var(--mat-sys-surface);
      box-shadow: var(--mat-sys-level2);
      line-height: 0;

      --spinner-size: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingSpinnerFloatingComponent {}
