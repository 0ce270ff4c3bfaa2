import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LoadingSpinnerComponent } from '../../loading-spinner/loading-spinner.component';
import { StateComponent } from '../state.component';

@Component({
  selector: 'trelva-spinners-showcase',
  imports: [LoadingSpinnerComponent, StateComponent],
  template: `
    <trelva-state name="loading">
      <trelva-loading-spinner />
      <trelva-loading-spinner hideText />
      <trelva-loading-spinner text="Preparing for download..." />
    </trelva-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SpinnersShowcase {}
