import { Directive, ElementRef, inject, output, signal } from '@angular/core';

/** Knows the length of the audio or video inside its element. */
@Directive({ selector: '[trelvaMediaDuration]', exportAs: 'trelvaMediaDuration' })
export class MediaDurationDirective {
  readonly seconds = signal(0);

  /** The medium has arrived far enough to be played. */
  readonly ready = output();

  constructor() {
    // A medium's events don't bubble, but they can be met on their way down.
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener(
      'durationchange',
      ({ target }) => {
        const { duration } = target as HTMLMediaElement;
        this.seconds.set(Number.isFinite(duration) ? duration : 0);
        this.ready.emit();
      },
      { capture: true },
    );
  }
}
