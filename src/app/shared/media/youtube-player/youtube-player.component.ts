/*
 * Plays a YouTube video in Angular's player component and passes the player's events on as
 * outputs. The id is derived from the inputs; while there is none, no player is rendered and the
 * host is hidden. The player is told not to load the script itself, because `YouTubeService` does
 * that once for the page. A script that doesn't load and an error of the player both end in
 * `failed`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { YouTubePlayer } from '@angular/youtube-player';
import { YouTubeService } from './youtube.service';

/** A YouTube video by its id or by a link to it. */
@Component({
  selector: 'trelva-youtube-player',
  imports: [YouTubePlayer],
  template: `
    @if (videoId(); as id) {
      <youtube-player
        disablePlaceholder
        suggestedQuality="default"
        [loadApi]="false"
        [videoId]="id"
        (ready)="ready.emit()"
        (error)="report($event)"
        (stateChange)="videoStateChange.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      aspect-ratio: 16 / 9;
      background: var(--mat-sys-surface-variant);
    }

    :host([hidden]) {
      display: none;
    }

    :host ::ng-deep :is(youtube-player, youtube-player > div, iframe) {
      display: block;
      width: 100% !important;
      height: 100% !important;
    }
  `,
  host: { '[hidden]': '!videoId()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YoutubePlayerComponent {
  private readonly youtube = inject(YouTubeService);

  readonly youtubeId = input('');
  readonly youtubeUrl = input('');

  readonly ready = output();
  readonly videoStateChange = output<YT.OnStateChangeEvent>();
  /** The video was removed or may not be shown here, or YouTube is out of reach. */
  readonly failed = output();

  /**
   * A link takes precedence over an id. If the link leads to no video, the result is undefined
   * even when `youtubeId` is set.
   */
  protected readonly videoId = computed(() =>
    this.youtubeUrl() ? this.youtube.parseVid(this.youtubeUrl()) : this.youtubeId(),
  );

  constructor() {
    const destroyRef = inject(DestroyRef);
    // The script may fail after the component is gone, and an output throws when it emits after
    // its destruction.
    this.youtube.loadPlayerApi().catch(() => destroyRef.destroyed || this.failed.emit());
  }

  protected report(event: YT.OnErrorEvent): void {
    console.error('The YouTube player reports error', event.data);
    this.failed.emit();
  }
}
