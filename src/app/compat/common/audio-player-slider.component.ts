import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { MatSliderModule } from '@angular/material/slider';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, throttleTime } from 'rxjs';

const CHANGE_INTERVAL_MS = 200;

/** The place in a recording, for a caller that plays it itself, with a text below each end. */
@Component({
  selector: 'trelva-audio-player-slider',
  imports: [MatSliderModule, TranslatePipe],
  template: `
    <mat-slider step="0.01" [min]="min()" [max]="max() ?? 0">
      <input
        #handle
        matSliderThumb
        [attr.aria-label]="'playback_position' | translate"
        [attr.aria-valuetext]="textLeft()"
        [value]="place()"
        (input)="moves.next(handle.valueAsNumber)"
      />
    </mat-slider>
    <span>{{ textLeft() }}</span>
    <span>{{ textRight() }}</span>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto auto;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
      font-variant-numeric: tabular-nums;

      --mat-slider-hover-handle-color: var(--brand-deep);
    }

    mat-slider {
      grid-column: 1 / -1;
      width: auto;
    }

    span {
      margin-block-start: -8px;
      padding-inline: 8px;

      + span {
        text-align: end;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudioPlayerSliderComponent {
  readonly min = input(0);
  /** Absent until the recording's length is known. */
  readonly max = input<number>();
  readonly current = input(0);
  readonly textLeft = input<string>();
  readonly textRight = input<string>();

  /** The slider forgets a place beyond its end, so it is told again when the length is known. */
  protected readonly place = computed(() => Math.min(this.current(), this.max() ?? 0));
  protected readonly moves = new Subject<number>();

  /** Comes at intervals while the handle is dragged, and always with the place where it ends. */
  readonly sliderChange = outputFromObservable(
    this.moves.pipe(throttleTime(CHANGE_INTERVAL_MS, undefined, { leading: true, trailing: true })),
  );
}
