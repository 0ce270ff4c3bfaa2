import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { interval, scan } from 'rxjs';
import { Mp3RecorderService } from './mp3-recorder.service';

const MILLISECONDS_PER_BAR = 80;
/** Enough for a wide window. */
const BARS = 120;

/** How loud the microphone has been, as bars in the text colour that move to the start edge. */
@Component({
  selector: 'trelva-live-waveform',
  template: `
    @for (level of levels(); track $index) {
      <span [style.height.%]="level * 100"></span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: row-reverse;
      align-items: center;
      gap: 10px;
      height: 40px;
      overflow: hidden;
      contain: strict;
    }

    span {
      flex: 0 0 5px;
      min-height: 5px;
      border-radius: 99px;
      background: currentcolor;
    }
  `,
  host: { 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveWaveformComponent {
  private readonly recorder = inject(Mp3RecorderService);

  /** The newest first. */
  protected readonly levels = toSignal(
    interval(MILLISECONDS_PER_BAR).pipe(
      scan((levels: number[]) => [this.recorder.getLevel(), ...levels.slice(0, BARS - 1)], []),
    ),
  );
}
