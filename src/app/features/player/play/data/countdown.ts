import { signal } from '@angular/core';
import { getDurationInSeconds } from './scoring';

const TICK = 1000;

/** The seconds that are left for an answer. */
export class Countdown {
  private readonly left = signal<number | undefined>(undefined);
  private timer?: ReturnType<typeof setInterval>;

  /** Nothing before the start; after a stop it keeps its last value. */
  readonly remaining = this.left.asReadonly();

  start(seconds: number, timeOut: () => void): void {
    this.stop();
    this.left.set(seconds);
    const startTime = Date.now();
    this.timer = setInterval(() => {
      // By the clock, not by counting: a tab in the background gets fewer ticks.
      this.left.set(Math.max(0, seconds - getDurationInSeconds(startTime, Date.now())));
      if (!this.left()) {
        this.stop();
        timeOut();
      }
    }, TICK);
  }

  stop(): void {
    clearInterval(this.timer);
  }
}
