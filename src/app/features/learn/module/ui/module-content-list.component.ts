/*
 * Shows the contents of a section or of a whole module, page by page, and keeps them in step with
 * tasks done anywhere in the module. The paged list holds what has been fetched, and the template
 * draws it a few cards at a time. After a change of progress the content concerned is corrected at
 * once; then the pages at hand are fetched again, and what has been opened or closed is taken over
 * from them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { ModuleContentDTO } from '@app/api/model/module-content-dto';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { drawnInBatches } from '@app/shared/lists/drawn-in-batches';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, Observable, catchError, forkJoin, map, switchMap, tap } from 'rxjs';
import { ContentProgressService } from '../../data/content-progress.service';
import { ModuleContentCardComponent } from './module-content-card.component';

const { pageSize } = APP_CONSTANTS;
/** About a screen of cards. A whole page at once would keep a modest phone busy for half a second. */
const CARDS_PER_FRAME = 5;

@Component({
  selector: 'trelva-module-content-list',
  imports: [MatButton, ModuleContentCardComponent, PagedListEndComponent, TranslatePipe],
  template: `
    @for (content of drawn(); track content.appId) {
      <trelva-module-content-card [content]="content" [moduleId]="moduleId()" />
    }
    <trelva-paged-list-end isOutside [list]="contents" />
    @if (contents.isEmpty()) {
      <p>{{ 'no_contents_available_message' | translate }}</p>
    } @else if (contents.hasMore() && !contents.hasFailed()) {
      <button matButton type="button" [class.busy]="contents.isLoading()" (click)="contents.loadMore()">
        {{ 'load_more' | translate }}
      </button>
    }
  `,
  styles: `
    @use '../../ui/learn';

    :host {
      @include learn.stack(12px);
    }

    // Room for the contents, so that the page can be scrolled to them before they are there.
    :host(.opens-first.awaited) {
      min-block-size: 60vh;
    }

    p,
    button {
      justify-self: center;
    }

    p {
      padding-block: 16px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
  host: { '[class.awaited]': '!contents.results() && !contents.hasFailed()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleContentListComponent {
  private readonly api = inject(LearningApiService);

  readonly moduleId = input.required<number>();
  /** Without one: the whole module. */
  readonly sectionId = input<number>();

  /**
   * The query names what the list is for, so another module or section calls for other contents.
   * The field drawn reads this one when it is initialised, so this must stay above it.
   */
  protected readonly contents = new PagedList({
    query: computed(() => ({ moduleId: this.moduleId(), sectionId: this.sectionId() })),
    load: page => this.load(page),
    key: content => content.appId,
  });

  protected readonly drawn = drawnInBatches(this.contents.items, CARDS_PER_FRAME);

  /**
   * The changed content is corrected before the reload, without waiting for the server. A newer
   * change replaces a reload under way. A failed one is caught inside switchMap, which leaves the
   * locks as they are and the subscription alive.
   */
  constructor() {
    // A task opens contents in every section, and a reset closes them. Their answers don't always tell.
    inject(ContentProgressService)
      .changes.pipe(
        tap(details => this.update(details)),
        switchMap(() => this.loadShown().pipe(catchError(() => EMPTY))),
        takeUntilDestroyed(),
      )
      .subscribe(shown => this.updateLocks(shown));
  }

  private load(page: number): Observable<ModuleContentDTO[]> {
    const [moduleId, sectionId] = [this.moduleId(), this.sectionId()];
    // Compared with undefined and not by truthiness, so that an id of 0 would still mean a
    // section.
    return sectionId === undefined
      ? this.api.getUserLearningModuleContentUsingGET(moduleId, page, pageSize)
      : this.api.getUserLearningSectionContentUsingGET(moduleId, sectionId, page, pageSize);
  }

  /** The contents of all pages at hand, as they are now. */
  private loadShown(): Observable<ModuleContentDTO[]> {
    // With a page size of 20, 22 contents mean pages 0 and 1. With none at hand forkJoin gets an
    // empty array and completes without a value, so updateLocks isn't called. If one page fails,
    // the others are dropped with it.
    const count = Math.ceil(this.contents.items().length / pageSize);
    return forkJoin(Array.from({ length: count }, (_, page) => this.load(page))).pipe(
      map(pages => pages.flat()),
    );
  }

  private updateLocks(shown: readonly ModuleContentDTO[]): void {
    const now = new Map(shown.map(content => [content.appId, content]));
    this.contents.edit(contents =>
      contents.map(content => {
        // A content that the reload no longer brings keeps its own values. Progress and playStatus
        // are not taken over, since the reload may lag behind what update has just set.
        const { isLocked, isPlayable } = now.get(content.appId) ?? content;
        return { ...content, isLocked, isPlayable };
      }),
    );
  }

  private update({ quizId, progress, playStatus }: QuizPlayDetailsDTO): void {
    // A list without this content keeps its items as they are; the change then concerns it just
    // for the locks.
    this.contents.edit(contents =>
      contents.map(content => (content.appId === quizId ? { ...content, progress, playStatus } : content)),
    );
  }
}
