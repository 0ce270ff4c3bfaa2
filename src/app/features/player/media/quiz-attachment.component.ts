/*
 * Shows an attachment in the view for its kind, and offers a link or a file when it can't be
 * played. The kind sets the starting values of `isAwaited` and `hasFailed`; then the events of the
 * players and a timer move them, and the template follows `hasFailed`. `started` comes from
 * playing, from opening a document, and from an effect for images and failures. It can be emitted
 * more than once for the same attachment.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { QuizImageComponent } from '@app/shared/media/quiz-image.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { VimeoService } from '@app/shared/media/vimeo.service';
import { YoutubePlayerComponent } from '@app/shared/media/youtube-player/youtube-player.component';
import { YouTubeService } from '@app/shared/media/youtube-player/youtube.service';
import { MediaKind, mediaKindOf } from './media-kind';
import { QuizAudioComponent } from './quiz-audio.component';
import { QuizDocumentsComponent } from './quiz-documents.component';
import { QuizVideoQuestionComponent } from './quiz-video-question.component';
import { VimeoPlayerComponent } from './vimeo-player.component';

/**
 * Being listed here decides the fallback: these kinds get a link to the portal, the others the
 * file. The name is put into the translated label of that link.
 */
const PORTALS: Partial<Record<MediaKind, string>> = { youtube: 'YouTube', vimeo: 'Vimeo' };
/**
 * Nothing reports `ready` for these kinds, so waiting for it would mark each of them as failed
 * when the time is up.
 */
const WITHOUT_PLAYER: readonly MediaKind[] = ['image', 'document'];
const YOUTUBE_PLAYING = 1;
/** What is out of reach may say nothing: a medium that isn't there by then counts as failed, until it comes. */
const ARRIVAL_TIME_MS = 10_000;

/** The medium or document of an item, in the view that fits it; one that can't be played, as a link or a file. */
@Component({
  selector: 'trelva-quiz-attachment',
  imports: [
    MatButton,
    QuizAudioComponent,
    QuizDocumentsComponent,
    QuizImageComponent,
    QuizVideoQuestionComponent,
    SvgIconComponent,
    TranslatePipe,
    VimeoPlayerComponent,
    YoutubePlayerComponent,
  ],
  template: `
    @let media = attachment();
    @let url = media.url ?? '';
    @switch (kind()) {
      @case ('audio') {
        <trelva-quiz-audio
          [audioUrl]="url"
          (ready)="takePlayer()"
          (showNext)="start()"
          (failed)="hasFailed.set(true)"
        />
      }
      @case ('video') {
        <trelva-quiz-video-question
          [videoUrl]="url"
          [videoPoster]="media.large"
          [allowDownload]="isLarge()"
          (ready)="takePlayer()"
          (showNext)="start()"
          (failed)="hasFailed.set(true)"
        />
      }
      @case ('youtube') {
        <trelva-youtube-player
          [class.failed]="hasFailed()"
          [youtubeUrl]="url"
          (ready)="takePlayer()"
          (videoStateChange)="$event.data === playing && start()"
          (failed)="hasFailed.set(true)"
        />
      }
      @case ('vimeo') {
        <trelva-vimeo-player
          [class.failed]="hasFailed()"
          [vimeoUrl]="url"
          (ready)="takePlayer()"
          (played)="start()"
          (failed)="hasFailed.set(true)"
        />
      }
      @case ('image') {
        @if (hasFailed()) {
          <p role="alert">{{ 'loading_failed' | translate }}</p>
        } @else {
          <trelva-quiz-image [logoUrl]="media.large || url" (failed)="hasFailed.set(true)" />
        }
      }
    }
    @if (portal(); as portal) {
      @if (hasFailed()) {
        <p role="alert">{{ 'loading_failed' | translate }}</p>
        <a matButton="outlined" target="_blank" rel="noopener noreferrer" [href]="url">
          {{ 'watch_on_portal' | translate: { portal } }}
          <trelva-svg-icon icon="external-link--small" />
        </a>
      }
    } @else if (kind() === 'document' || hasFailed()) {
      <trelva-quiz-documents [file]="url" [mime]="media.mime" [name]="media.name" (opened)="started.emit()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }

    .failed {
      display: none;
    }

    a {
      justify-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizAttachmentComponent {
  private readonly vimeo = inject(VimeoService);
  private readonly youtube = inject(YouTubeService);

  readonly attachment = input.required<MediaDTO>();

  /** The learner has begun to listen, to watch or to read, or there is nothing to begin with. */
  readonly started = output();

  /**
   * The template reaches only members of the class, not the constants of the module.
   */
  protected readonly playing = YOUTUBE_PLAYING;
  protected readonly isLarge = isLargeScreen();
  protected readonly kind = computed(() => mediaKindOf(this.attachment()));
  protected readonly portal = computed(() => PORTALS[this.kind()]);
  /**
   * Starts again from the kind when that changes, and can be written in between, as `takePlayer`
   * does.
   */
  private readonly isAwaited = linkedSignal(() => !WITHOUT_PLAYER.includes(this.kind()));
  /**
   * The address is checked only for kinds with a portal, so audio starts as not failed. A YouTube
   * attachment whose address is refused starts as failed, and its link shows at once instead of
   * after ten seconds.
   */
  protected readonly hasFailed = linkedSignal(() => !!this.portal() && !this.leadsToVideo());

  constructor() {
    effect(onCleanup => {
      if (this.isAwaited()) {
        // A player that is ready after 3 seconds ends the waiting, and the cleanup stops the timer
        // with 7 left. One that is ready after 12 has been marked as failed by then, and
        // `takePlayer` takes that back.
        const timer = setTimeout(() => this.hasFailed.set(true), ARRIVAL_TIME_MS);
        onCleanup(() => clearTimeout(timer));
      }
    });
    effect(() => {
      // An image has nothing to press play on, and a failed medium must not hold the learner up.
      // For an image `hasFailed` isn't even read, so an image that fails later doesn't emit a
      // second time.
      if (this.kind() === 'image' || this.hasFailed()) {
        this.started.emit();
      }
    });
  }

  /**
   * A late player can still get here because a failed one stays in the page: those of the portals
   * are only hidden by the `failed` class.
   */
  protected takePlayer(): void {
    this.isAwaited.set(false);
    this.hasFailed.set(false);
  }

  protected start(): void {
    // A medium that plays hasn't failed, whatever was noted before, so the fallback goes away
    // again.
    this.hasFailed.set(false);
    this.started.emit();
  }

  private leadsToVideo(): boolean {
    const url = this.attachment().url ?? '';
    // Every kind but YouTube is checked as Vimeo, so this may be asked only once `portal` is known
    // to be set.
    return this.kind() === 'youtube' ? this.youtube.validURL(url) : this.vimeo.validURL(url);
  }
}
