import { DecimalPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  OnDestroy,
  afterNextRender,
  booleanAttribute,
  computed,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { secondsToTimeParts } from '@app/core/util/time-parts';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '../svg-icon/svg-icon.component';
import { AudioSettings } from './audio-settings';

/** Seconds that a skip moves by. */
const SKIP = 30;

/**
 * Plays one audio. It keeps nothing itself: every change of position, speed or voice goes to its host,
 * which decides what to remember.
 */
@Component({
  selector: 'trelva-audio-player',
  imports: [DecimalPipe, MatIconButton, MatMenuModule, SvgIconComponent, TranslatePipe],
  templateUrl: './audio-player.component.html',
  styleUrl: './audio-player.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudioPlayerComponent implements OnDestroy {
  /** The audio that was started last, on the whole page. */
  private static latest?: HTMLAudioElement;

  readonly audioUrl = input.required<string>();
  readonly showTime = input(false, { transform: booleanAttribute });
  readonly autoplay = input(false, { transform: booleanAttribute });
  readonly enableTimeSkip = input(false, { transform: booleanAttribute });
  /** Its presence switches the settings menu on. */
  readonly audioSettings = input<AudioSettings>();
  readonly narratorVoices = input<Readonly<Record<string, string>>>({});

  readonly played = output();
  readonly failed = output();
  readonly saveSettings = output<AudioSettings>();

  private readonly element = viewChild.required<ElementRef<HTMLAudioElement>>('audio');

  protected readonly speeds = [0.25, 0.5, 0.75, 1, 1.25, 1.5, 1.75, 2];
  protected readonly voices = computed(() => Object.keys(this.narratorVoices()));
  protected readonly settings = linkedSignal(this.audioSettings);
  protected readonly source = linkedSignal(this.audioUrl);

  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly isPlaying = signal(false);
  protected readonly position = signal(0);
  private readonly length = signal(0);
  /** Never 0, so that the slider has a range before the audio is known. */
  protected readonly duration = computed(() => Math.max(0.01, Math.floor(this.length())));
  protected readonly remaining = computed(() => {
    const { hours, minutes, seconds } = secondsToTimeParts(Math.max(0, this.length() - this.position()));
    return hours === '00' ? `${minutes}:${seconds}` : `${hours}:${minutes}:${seconds}`;
  });

  constructor() {
    afterNextRender(() => {
      if (this.autoplay()) {
        this.play();
      }
    });
  }

  ngOnDestroy(): void {
    if (AudioPlayerComponent.latest === this.audio) {
      AudioPlayerComponent.latest = undefined;
    }
    // Until the audio has arrived it stands at 0, and not where the listener stopped the last time.
    const hasArrived = this.audio.readyState >= HTMLMediaElement.HAVE_METADATA;
    this.save({ pausedTime: hasArrived ? this.audio.currentTime : (this.settings()?.pausedTime ?? 0) });
  }

  /** Nobody can follow two at once. */
  protected silenceOther(): void {
    if (AudioPlayerComponent.latest !== this.audio) {
      AudioPlayerComponent.latest?.pause();
      AudioPlayerComponent.latest = this.audio;
    }
  }

  protected toggle(): void {
    if (this.isLoading()) {
      return;
    }
    if (this.hasFailed()) {
      // The click is the second attempt.
      this.audio.load();
    }
    if (this.audio.paused) {
      this.play();
    } else {
      this.audio.pause();
    }
  }

  protected seek(position: number): void {
    this.audio.currentTime = position;
    this.position.set(position);
  }

  protected skip(direction: 1 | -1): void {
    this.audio.currentTime += direction * SKIP;
  }

  protected chooseSpeed(playbackSpeed: number): void {
    this.audio.playbackRate = playbackSpeed;
    this.save({ playbackSpeed });
  }

  protected chooseVoice(narratorVoice: string): void {
    const address = this.narratorVoices()[narratorVoice] ?? this.source();
    if (address === this.source()) {
      // The same address doesn't make the browser begin anew.
      this.audio.load();
    }
    this.source.set(address);
    this.save({ narratorVoice, pausedTime: 0 });
  }

  protected startLoading(): void {
    this.isLoading.set(true);
    this.hasFailed.set(false);
    this.isPlaying.set(false);
    this.position.set(this.audio.currentTime);
    this.audio.playbackRate = this.settings()?.playbackSpeed ?? 1;
  }

  protected finishLoading(): void {
    this.isLoading.set(false);
    this.takeDuration();
  }

  protected showFailure(): void {
    this.isLoading.set(false);
    this.isPlaying.set(false);
    this.hasFailed.set(true);
    this.failed.emit();
  }

  protected showPlaying(): void {
    this.isPlaying.set(true);
    this.takeDuration();
  }

  protected showPaused(): void {
    this.isPlaying.set(false);
    this.save({ pausedTime: this.audio.currentTime });
  }

  protected follow(): void {
    this.position.set(this.audio.currentTime);
  }

  protected save(change: AudioSettings): void {
    const settings = { ...this.settings(), ...change };
    if (this.settings()) {
      this.settings.set(settings);
    }
    this.saveSettings.emit(settings);
  }

  private get audio(): HTMLAudioElement {
    return this.element().nativeElement;
  }

  private takeDuration(): void {
    // A recording without an index has no known length yet.
    if (Number.isFinite(this.audio.duration)) {
      this.length.set(this.audio.duration);
    }
  }

  private play(): void {
    // The browser refuses to start a sound before the first click on the page; the button stays.
    this.audio.play().catch(() => this.isPlaying.set(false));
  }
}
