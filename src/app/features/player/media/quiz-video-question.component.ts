/*
 * Plays a video in the browser's own player, with its length above it. The duration directive sits
 * on the video element itself and supplies both the seconds and the `ready` event. Media events
 * drive the one piece of state, `hasFailed`: an error swaps video and length for a message with a
 * retry button, and the next load brings them back.
 */
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { TimerPipe } from '@app/shared/text/pipes/timer.pipe';
import { MediaDurationDirective } from './media-duration.directive';

@Component({
  selector: 'trelva-quiz-video-question',
  imports: [MatButton, MediaDurationDirective, TimerPipe, TranslatePipe],
  template: `
    <p class="details" [hidden]="hasFailed()">
      {{ 'Duration' | translate }}{{ ':' | translate }} {{ duration.seconds() | timer }}
    </p>
    <video
      #video
      #duration="trelvaMediaDuration"
      trelvaMediaDuration
      controls
      playsinline
      preload="metadata"
      [hidden]="hasFailed()"
      [src]="videoUrl()"
      [attr.poster]="videoPoster() || null"
      [attr.controlslist]="allowDownload() ? null : 'nodownload'"
      (ready)="ready.emit()"
      (play)="showNext.emit()"
      (loadstart)="hasFailed.set(false)"
      (error)="hasFailed.set(true); failed.emit()"
    ></video>
    @if (hasFailed()) {
      <p role="alert">
        {{ 'loading_failed' | translate }}
        <button matButton type="button" (click)="video.load()">{{ 'try_again' | translate }}</button>
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }

    video {
      width: 100%;
      aspect-ratio: 16 / 9;
      border-radius: 8px;
      background: var(--mat-sys-on-surface);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizVideoQuestionComponent {
  readonly videoUrl = input.required<string>();
  /**
   * An empty string is turned into null in the template, which removes the attribute.
   */
  readonly videoPoster = input<string>();
  /**
   * False asks the browser, through `controlslist`, to leave the download button out of its
   * controls.
   */
  readonly allowDownload = input(true);

  readonly ready = output();
  /** Each time that it starts to play. */
  readonly showNext = output();
  readonly failed = output();

  /**
   * Set by `error` and cleared by `loadstart`, which a retry or a new address sets off. The video
   * is hidden rather than removed, because the retry button calls `load()` on that same element.
   */
  protected readonly hasFailed = signal(false);
}
