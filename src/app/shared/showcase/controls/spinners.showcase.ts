/*
 * Shows the loading and progress spinners, buttons that run asynchronous work, and the waiting
 * dialog. Timers take the place of real work: the button functions return observables for the
 * async click directive, while the export button subscribes through the waiting dialog service
 * itself.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { switchMap, throwError, timer } from 'rxjs';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { WaitingDialogService } from '@app/shared/feedback/loading-spinner-dialog/waiting-dialog.service';
import { ProgressSpinnerComponent } from '@app/shared/feedback/progress-spinner.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { StateComponent } from '../state.component';

/**
 * Progress values are fractions from 0 to 1. The value 0.999 tests the edge just before the end,
 * where rounding to whole percents would already give 100.
 */
@Component({
  selector: 'trelva-spinners-showcase',
  imports: [
    AsyncClickDirective,
    LoadingSpinnerComponent,
    MatButton,
    ProgressSpinnerComponent,
    StateComponent,
    SvgIconComponent,
  ],
  template: `
    <trelva-state name="loading">
      <trelva-loading-spinner />
      <trelva-loading-spinner hideText />
      <trelva-loading-spinner text="Preparing for download..." />
    </trelva-state>
    <trelva-state name="progress">
      @for (value of [0, 0.25, 0.62, 0.999, 1]; track value) {
        <trelva-progress-spinner [spinnerDiameter]="60" [spinnerValue]="value" />
      }
      <trelva-progress-spinner isColored [spinnerDiameter]="88" [spinnerValue]="0.25" />
      <trelva-progress-spinner
        [displayValue]="false"
        [spinnerDiameter]="20"
        [spinnerStrokeWidth]="3"
        [spinnerValue]="0.4"
      />
    </trelva-state>
    <trelva-state name="buttons that run something">
      <button matButton="filled" [trelvaAsyncClick]="wait">Save</button>
      <button matButton="outlined" [trelvaAsyncClick]="wait">Save</button>
      <button matButton [trelvaAsyncClick]="wait"><trelva-svg-icon icon="retry--small" /> Try again</button>
      <button matButton="filled" [trelvaAsyncClick]="fail">Fail</button>
      <button matButton="outlined" (click)="export()">Export</button>
    </trelva-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SpinnersShowcase {
  private readonly waiting = inject(WaitingDialogService);

  /**
   * A function and not a ready observable is bound, so each call gives a new timer of three
   * seconds.
   */
  protected readonly wait = () => timer(3000);
  /**
   * The half second before the error leaves time to see the busy state; throwError alone would
   * fail immediately. With no status given, the error response reports status 0.
   */
  protected readonly fail = () =>
    timer(500).pipe(switchMap(() => throwError(() => new HttpErrorResponse({}))));

  /**
   * The five second timer is the work being waited for. Its value is not used, so subscribe takes
   * no handler.
   */
  protected export(): void {
    this.waiting.waitFor(timer(5000)).subscribe();
  }
}
