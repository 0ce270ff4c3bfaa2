import { Injectable, inject } from '@angular/core';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { UserService } from '../user/user.service';
import { NamedCache } from './named-cache';

/** Small preferences that outlast reloads and sign-outs, kept apart for each server and user name. */
@Injectable({ providedIn: 'root' })
export class Settings {
  private name?: string;

  // Opened on first use, so that signing in needs none of this. Another account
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
    return this.cache().get(key) as Value | undefined;
  }

  put(key: string, value: unknown): void {
    this.cache().put(key, value);
  }

  remove(key: string): void {
    this.put(key, undefined);
  }

  info(): { id: string; size: number } {
    return { id: this.openName(), size: this.cache().size };
  }

  dispose(): void {
    if (this.name) {
      this.cache().destroy();
      this.name = undefined;
    }
  }

  private cache(): NamedCache {
    return new NamedCache(localStorage, `settings.${this.openName()}`);
  }

  private openName(): string {
    if (!this.name) {
      throw new Error('Not initialized');
    }
    return this.name;
  }
}
