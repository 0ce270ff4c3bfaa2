import { Injectable, inject } from '@angular/core';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { UserService } from '@app/core/session/user/user.service';

/** Small preferences that outlast reloads and sign-outs, kept apart for each server and user name. */
@Injectable({ providedIn: 'root' })
export class Settings {
  private name?: string;

  // Opened on first use, so that signing in needs none of the older pages' code. Another account
  // begins with a reload.
  constructor() {
    const { username } = inject(UserService).currentUser;
    if (username) {
      this.initialize(inject(Endpoint).activeEndpoint ?? '', username);
    }
  }

  initialize(server: string, username: string): void {
    this.name = `${server}::${username}`;
  }

  get<Value>(key: string): Value | undefined {
    return this.read()[key] as Value | undefined;
  }

  put(key: string, value: unknown): void {
    const entries = { ...this.read(), [key]: value };
    try {
      localStorage.setItem(this.storageKey(), JSON.stringify(entries));
    } catch {
      // The storage is full: the choice holds for this page only.
    }
  }

  remove(key: string): void {
    this.put(key, undefined);
  }

  info(): { id: string; size: number } {
    return { id: this.openName(), size: Object.keys(this.read()).length };
  }

  dispose(): void {
    if (this.name) {
      localStorage.removeItem(this.storageKey());
      this.name = undefined;
    }
  }

  /** Each time anew, since another tab may have written meanwhile. */
  private read(): Record<string, unknown> {
    const key = this.storageKey();
    try {
      return { ...JSON.parse(localStorage.getItem(key) ?? '{}') };
    } catch {
      return {};
    }
  }

  private storageKey(): string {
    return `settings.${this.openName()}`;
  }

  private openName(): string {
    if (!this.name) {
      throw new Error('Not initialized');
    }
    return this.name;
  }
}
