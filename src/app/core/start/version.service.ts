import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { isInMobileShell } from '@app/core/mobile/platform';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { Observable, catchError, defer, forkJoin, map, of, share, tap } from 'rxjs';

export interface Version {
  /** "unknown" when the version file cannot be read. */
  webVersion: string;
  /** Empty texts in a browser. */
  shellAppInfo: { version: string; build: string };
}

@Injectable({ providedIn: 'root' })
export class VersionService {
  private readonly http = inject(HttpClient);
  private readonly plugins = inject(ShellPluginsService);

  /** Who asks while a request runs shares its answer. */
  private readonly version$ = defer(() =>
    forkJoin({
      webVersion: this.http.get('build-version.txt', { responseType: 'text' }).pipe(
        catchError((error: Error) => {
          console.error(`Could not fetch version information (${error.message})`);
          return of('unknown');
        }),
      ),
      shellAppInfo: defer(async () =>
        isInMobileShell() ? await this.plugins.getApp().getInfo() : { version: '', build: '' },
      ).pipe(map(({ version, build }) => ({ version, build }))),
    }),
  ).pipe(share());

  private running?: string;

  getVersion(): Observable<Version> {
    return this.version$;
  }

  /** The version that this page has started with: asked for until it is known, and not again. */
  getRunningVersion(): Observable<string> {
    const answer$ = this.version$.pipe(
      map(({ webVersion }) => webVersion.trim()),
      tap(version => (this.running = version === 'unknown' ? undefined : version)),
    );
    return defer(() => (this.running ? of(this.running) : answer$));
  }
}
