import { HttpClient } from '@angular/common/http';
import { ErrorHandler, Injectable, inject } from '@angular/core';
import { Observable, catchError, defer, map, of, shareReplay, switchMap, tap } from 'rxjs';
import { FIRST_ICONS } from './first-icons';
import type { Icon, IconName } from './icon-set';

export type IconSize = 'xsmall' | 'small' | 'medium' | 'large' | 'xlarge' | 'largest' | 'xlargest';

@Injectable({ providedIn: 'root' })
export class SvgService {
  private readonly errors = inject(ErrorHandler);
  private readonly http = inject(HttpClient);

  /** Drawings that came with the code that shows them. */
  private readonly atHand = new Map(Object.entries(FIRST_ICONS));
  /** A list shows the same few icons in every row: copying one costs far less than parsing it. */
  private readonly parsed = new Map<string, Node>();

  /** One download for all icons; a failed one is tried again by the next icon. */
  private readonly iconSet$ = defer(() => import('./icon-set')).pipe(
    tap({ error: (error: unknown) => this.errors.handleError(error) }),
    shareReplay(1),
  );

  /** Spares the most used icons the wait for all the others. */
  add(drawings: Partial<Record<IconName, string>>): void {
    Object.entries(drawings).forEach(([name, drawing]) => this.atHand.set(name, drawing));
  }

  /** A failure is reported, and the first icon tries again. */
  loadAhead(): void {
    this.iconSet$.subscribe({ error: () => undefined });
  }

  /** Answers at once when the drawing is at hand, so that an icon appears together with its text. */
  getDrawing(name: string): Observable<Node> {
    const known = this.parsed.get(name);
    return known ? of(known.cloneNode(true)) : this.getHtml(name).pipe(map(html => this.parse(name, html)));
  }

  /** Empty when there is no such icon, or it could not be loaded. */
  getHtml(name: string | undefined): Observable<string> {
    if (!name) {
      return of('');
    }
    const first = this.atHand.get(name);
    return (first ? of(first) : this.getIcon(name).pipe(switchMap(icon => this.draw(icon)))).pipe(
      catchError(() => of('')),
    );
  }

  getIcon(name: string): Observable<Icon | undefined> {
    return this.iconSet$.pipe(map(({ findIcon }) => findIcon(name)));
  }

  /** The size word of an alias, else the size of the file that is named. */
  getSize(name: string | undefined): IconSize {
    const word = /--(xlargest|xlarge|xsmall|largest|large|medium|small)\b/.exec(name ?? '')?.[1];
    const isSmall = /--s/.test(name ?? '') || name === 'leaderboard-small';
    return (word as IconSize | undefined) ?? (isSmall ? 'small' : 'medium');
  }

  private parse(name: string, html: string): Node {
    // The markup is the client's own: it comes from its icon files only.
    const drawing = document.createRange().createContextualFragment(html);
    if (html) {
      this.parsed.set(name, drawing.cloneNode(true));
    }
    return drawing;
  }

  private draw(icon: Icon | undefined): Observable<string> {
    return icon && icon.drawing === undefined
      ? this.http.get(icon.path, { responseType: 'text' })
      : of(icon?.drawing ?? '');
  }
}
