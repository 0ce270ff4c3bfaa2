/*
 * Joins a comment thread to the list that shows it and the bar that writes to it. The thread,
 * passed in by the parent, holds the comments, the loading state and the field, and most events of
 * the list go straight to its methods. This component adds the timing: it opens the thread on
 * start, places the focus once rendered, and locks the field while a comment is being sent.
 */
import {
  ChangeDetectionStrategy,
  Component,
  OnInit,
  afterRenderEffect,
  booleanAttribute,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { selectCurrentUserInfo } from '@app/core/store';
import { isToldOfNews, onOpenedAnew } from '@app/core/util/open-anew';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { notSaved } from '@app/shared/forms/not-saved';
import { Store } from '@ngrx/store';
import { finalize } from 'rxjs';
import { NewsCommentsListComponent } from './news-comments-list.component';
import { NewsPostCommentsComponent } from './news-post-comments.component';
import { CommentThread } from './post-comment';

/** The comments of a post and the bar to write one. It loads them when it appears. */
@Component({
  selector: 'trelva-comments-section',
  imports: [NewsCommentsListComponent, NewsPostCommentsComponent],
  template: `
    <trelva-news-comments-list
      [commentList]="thread().comments()"
      [currentUserId]="user().userId"
      [editComment]="thread().edit"
      [hasDeletePermissions]="mayDeleteAll()"
      [loadingState]="thread().loadingState()"
      [totalComments]="totalComments()"
      (deleteComment)="thread().delete($event)"
      (likeComment)="thread().toggleLike($event.commentId, $event.isCommentLiked)"
      (loadPrevious)="thread().load($event)"
      (showLikeListDialog)="thread().showLikers($event.messageId, $event.likesCount)"
    />
    @if (mayWrite()) {
      <trelva-news-post-comments
        [avatar]="user().avatar"
        [commentField]="thread().field"
        [screenName]="user().screenName ?? ''"
        (addNewComment)="send()"
        (closeComments)="closed.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommentsSectionComponent implements OnInit {
  private readonly rowActions = inject(RowActionService);

  readonly thread = input.required<CommentThread>();
  readonly totalComments = input(0);
  readonly mayWrite = input(true, { transform: booleanAttribute });
  readonly mayDeleteAll = input(false, { transform: booleanAttribute });
  /** It was opened to write, not to read: the field takes the focus. */
  readonly isForWriting = input(false, { transform: booleanAttribute });

  readonly closed = output();

  /**
   * Undefined while `mayWrite` is false, as the template then has no bar.
   */
  private readonly bar = viewChild(NewsPostCommentsComponent);
  protected readonly user = inject(Store).selectSignal(selectCurrentUserInfo);

  constructor() {
    // Injected here because the callback below runs later, when `inject()` no longer works.
    const router = inject(Router);
    // Whoever presses the open page in the menu keeps the earlier comments they have come to.
    onOpenedAnew(() => isToldOfNews(router) && this.thread().open());
    let isFirst = true;
    // Runs after rendering, when the bar exists, and again when a signal it has read changes. If
    // comments are loading at first, that run sets the focus and the one after loading keeps the
    // field in view.
    const opening = afterRenderEffect(() => {
      const bar = this.isForWriting() ? this.bar() : undefined;
      if (isFirst) {
        bar?.focus();
      } else {
        // The comments have arrived above the field and pushed it down.
        bar?.stayInView();
      }
      isFirst = false;
      // Once nothing is loading the effect ends, so pages loaded later don't move the view.
      if (this.thread().loadingState() !== 'loading') {
        opening.destroy();
      }
    });
  }

  /**
   * Not in the constructor, where the required `thread` can't be read yet.
   */
  ngOnInit(): void {
    this.thread().open();
  }

  protected send(): void {
    // Taken once, so the field that is disabled is also the one enabled again, even if another
    // thread is passed in meanwhile. `add` is called without its object and mustn't rely on
    // `this`.
    const { name, field, add } = this.thread();
    const message = field.value.trim();
    if (message) {
      // Blocks typing during the request. `finalize` enables the field after success and failure
      // alike, but only a result resets it: after an error the text is still there to send again.
      field.disable();
      this.rowActions
        .run({ once: name, request: () => add(message), error: notSaved })
        .pipe(finalize(() => field.enable()))
        .subscribe(() => field.reset());
    }
  }
}
