/*
 * Shows the length of an audio file above a bordered box that holds its player. The directive on
 * the box supplies the seconds for that line through the template reference `duration`, and its
 * `ready` event is passed on. The player's `played` and `failed` events leave as `showNext` and
 * `failed`, so the component keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AudioPlayerComponent } from '@app/shared/media/audio-player/audio-player.component';
import { TimerPipe } from '@app/shared/text/pipes/timer.pipe';
import { MediaDurationDirective } from './media-duration.directive';

@Component({
  selector: 'trelva-quiz-audio',
  imports: [AudioPlayerComponent, MediaDurationDirective, TimerPipe, TranslatePipe],
  template: `
    <p class="details">{{ 'Duration' | translate }}{{ ':' | translate }} {{ duration.seconds() | timer }}</p>
    <div #duration="trelvaMediaDuration" trelvaMediaDuration (ready)="ready.emit()">
      <trelva-audio-player
        showTime
        [audioUrl]="audioUrl()"
        (played)="showNext.emit()"
        (failed)="failed.emit()"
      />
    </div>
  `,
  styles: `
    div {
      margin-block-start: 8px;
      padding: 8px 16px 8px 8px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizAudioComponent {
  readonly audioUrl = input.required<string>();

  readonly ready = output();
  /** Each time that it starts to play. */
  readonly showNext = output();
  /**
   * Passed straight on from the player; nothing in this template changes on a failure.
   */
  readonly failed = output();
}
