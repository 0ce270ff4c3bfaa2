import { Injectable, signal } from '@angular/core';

/** Whether the client has started far enough to show its header and menu. */
@Injectable({ providedIn: 'root' })
export class ShellStateService {
  private readonly ready = signal(false);
  readonly isReady = this.ready.asReadonly();

  /** Called once, at the end of the start. */
  setReady(): void {
    this.ready.set(true);
  }
}
