/*
 * Passes its inputs straight to a native video element, which keeps a black 16:9 box whatever the
 * shape of the film.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';

/** An uploaded video, in the browser's own player. */
@Component({
  selector: 'trelva-video',
  template: `
    <video
      controls
      playsinline
      preload="metadata"
      [src]="url()"
      [attr.poster]="poster()"
      [attr.controlslist]="allowDownload() ? null : 'nodownload'"
      [class.news]="isNewsMedia()"
    ></video>
  `,
  styles: `
    :host {
      display: block;
    }

    video {
      display: block;
      width: 100%;
      aspect-ratio: 16 / 9;
      background: #000;
    }

    .news {
      max-height: 540px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoComponent {
  readonly url = input.required<string>();
  readonly poster = input<string | null>();
  /**
   * When false, sets `controlslist="nodownload"`, which only hides the browser's button; the
   * address stays readable.
   */
  readonly allowDownload = input(true, { transform: booleanAttribute });
  /**
   * Caps the height: at 1200px wide, 16:9 would give 675px, but this stops at 540px.
   */
  readonly isNewsMedia = input(false, { transform: booleanAttribute });
}
