/*
 * Joins two sources: the server's bookmarks and the order of ids that the shared state service
 * holds for the content's frame. Loading goes in two steps, first the stored annotations, then the
 * bookmarks. Clicking a row sends a position in that order back to the state service, which also
 * tells which bookmark is current. After a deletion the list follows from a new order or from the
 * reload event on the bus.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIconButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { LearningContentAnnotationsApiService } from '@app/api/learning-content-annotations/learning-content-annotations-api.service';
import { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import {
  AnnotationsService,
  QuizExternalContentHtmlService,
  StoredAnnotationsService,
  findContentFrame,
} from '@app/features/player';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { DrawerComponent } from '../ui/drawer.component';
import { playedContentId } from './played-content-id';

/** The bookmarks of the content that is playing, in the order in which they stand in it. */
@Component({
  selector: 'trelva-bookmark-drawer',
  imports: [
    DrawerComponent,
    EmptyViewComponent,
    MatIconButton,
    RecordStateComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-drawer #drawer heading="bookmarks">
      <div class="list">
        <trelva-record-state [record]="areDrawn() ? bookmarks : drawn" />
        @if (shown().length) {
          <ul>
            @for (bookmark of shown(); track bookmark.id) {
              <li>
                <button
                  type="button"
                  class="row"
                  [id]="'bookmark-' + bookmark.id"
                  [attr.aria-current]="bookmark.id === currentId()"
                  (click)="drawer.revealContent(); scrollToBookmark(bookmark)"
                >
                  <span>{{ bookmark.selectedText }}</span>
                </button>
                <button
                  matIconButton
                  type="button"
                  class="delete"
                  [attr.aria-label]="'delete_bookmark' | translate"
                  [attr.aria-describedby]="'bookmark-' + bookmark.id"
                  (click)="deleteBookmark(bookmark, $event)"
                >
                  <trelva-svg-icon icon="delete--medium" />
                </button>
              </li>
            }
          </ul>
        } @else if (bookmarks.value() && !bookmarks.hasFailed()) {
          <trelva-empty-view icon="illus-doc--xlgst.svg" caption="no_bookmarks_yet" />
        }
      </div>
    </trelva-drawer>
  `,
  styles: `
    @use 'text';
    @use './drawer';

    li {
      display: flex;
      align-items: center;
      padding-inline-end: calc(var(--gutter) - 10px);
    }

    .row {
      min-height: 64px;

      span {
        @include text.lines(2);
      }
    }

    li .delete {
      flex: none;
      color: var(--mat-sys-error);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookmarkDrawerComponent {
  private readonly annotations = inject(AnnotationsService);
  private readonly api = inject(LearningContentAnnotationsApiService);
  private readonly state = inject(QuizExternalContentHtmlService);

  /** Only what the frame has drawn can be listed. */
  protected readonly drawn = inject(StoredAnnotationsService).list;
  /**
   * The failure has to be checked as well, since a failed load is no longer loading either. While
   * this is false, the template shows the state of drawn in place of that of the bookmarks.
   */
  protected readonly areDrawn = computed(() => !this.drawn.isLoading() && !this.drawn.hasFailed());
  /**
   * Keeps the function, not its result, so that what reads it follows an order that arrives later.
   */
  private readonly order = this.state.getBookmarksOrder;
  private readonly contentId = playedContentId();
  protected readonly bookmarks = new LoadedRecord({
    // Gives no id until the annotations are drawn.
    query: () => (this.areDrawn() ? this.contentId() : undefined),
    load: contentId => this.api.getAnnotationsListUsingGET(contentId, '', ['BOOKMARK']),
  });
  /** One that the frame has no marker for leads nowhere, and is left out. */
  protected readonly shown = computed(() =>
    this.order().flatMap(id => this.bookmarks.value()?.find(bookmark => bookmark.id === id) ?? []),
  );
  /**
   * Nodes count from 1, the array from 0: with the order [3, 8, 1] and currentNode 3, the id is 1.
   * A currentNode of 0 gives undefined, which marks no row.
   */
  protected readonly currentId = computed(() => this.order()[this.state.getNodeNumber().currentNode - 1]);

  constructor() {
    // Without an argument takeUntilDestroyed needs the constructor's injection context; it ends
    // the subscription with the component.
    inject(EventBusService)
      .on('REFRESH_BOOKMARK_SIDENAV_CONTENT')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.bookmarks.reload());
  }

  protected scrollToBookmark({ id }: LearningContentAnnotationDTO): void {
    // The position is that in the frame's order, not the row's: with [3, 8, 1] and no bookmark 8
    // loaded, the second row leads to node 3.
    this.state.goToBookmark(this.order().indexOf(id) + 1);
  }

  /**
   * A key press comes with a detail of 0 and a single click with 1, so both delete.
   */
  protected deleteBookmark(bookmark: LearningContentAnnotationDTO, { detail: clicks }: MouseEvent): void {
    // The second click of a double click meets the row that has moved up.
    if (clicks < 2) {
      // The flag goes onto a copy, so the loaded entry stays unchanged. The row is not removed
      // here: it goes when the order drops its id or a reload no longer brings it.
      this.annotations.delete({ ...bookmark, bookmark: true }, findContentFrame());
    }
  }
}
