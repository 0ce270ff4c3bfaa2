/*
 * Shows one comment and lets its reader like it, its author edit it, and those with the right
 * delete it. Likes and deletions are only emitted, for the parent to carry out. An edit is handled
 * here: its text lives in a named draft field, whose presence in `commentField` means that editing
 * is on. Starting, saving and stopping all pass through that signal, and a draft left over from
 * before is picked up on start.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  Injector,
  OnInit,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { CardHeaderComponent } from '../card-header/card-header.component';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { InternalLinkHandlerDirective } from '@app/shared/text/internal-link-handler/internal-link-handler.directive';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { LongPressDirective } from '@app/shared/layout/long-press.directive';
import { MenuEntry, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { LinkifyPipe } from '@app/shared/text/pipes/linkify.pipe';
import { PostTimePipe } from '@app/shared/text/pipes/post-time.pipe';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { NewsPostCommentsComponent } from './news-post-comments.component';
import { EditComment } from './post-comment';

/** One comment, with what its reader and its author do with it. */
@Component({
  selector: 'trelva-news-comment',
  imports: [
    AsyncPipe,
    CardHeaderComponent,
    InternalLinkHandlerDirective,
    LinkifyPipe,
    LongPressDirective,
    MatIconButton,
    NewsPostCommentsComponent,
    PostTimePipe,
    SvgIconComponent,
    TranslateMsgfmtDirective,
    TranslatePipe,
  ],
  templateUrl: './news-comment.component.html',
  styleUrl: './news-comment.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsCommentComponent implements OnInit {
  private readonly drafts = inject(DraftsService);
  private readonly injector = inject(Injector);
  private readonly menus = inject(MenuService);
  private readonly notices = inject(SnackBarNotificationService);

  readonly commentMessage = input.required<string>();
  readonly commentId = input.required<number>();
  readonly parentId = input.required<number>();
  readonly isCommentLiked = input(false);
  readonly likesCount = input(0);
  readonly author = input.required<UserProfileDTO>();
  readonly timestamp = input.required<string>();
  readonly isCommentAuthor = input(false);
  readonly hasDeletePermissions = input(false);
  /** A like is under way. */
  readonly isProcessing = input(false);
  /**
   * A function rather than an output, because `saveEdit` needs the result: it waits for the end of
   * the request and shows its failure.
   */
  readonly editComment = input.required<EditComment>();
  /** Under which the text being changed is kept. */
  readonly draftName = input.required<string>();

  readonly likeComment = output<{ parentId: number; commentId: number; isCommentLiked: boolean }>();
  readonly deleteComment = output<number>();
  /** `messageId` is the comment's. */
  readonly showLikeListDialog = output<{ parentId: number; messageId: number; likesCount: number }>();

  protected readonly isLarge = isLargeScreen();
  private readonly bar = viewChild(NewsPostCommentsComponent);
  /** There while the text is being changed. */
  protected readonly commentField = signal<FormControl<string> | undefined>(undefined);
  /**
   * Either right is enough for a menu, but they differ in what it offers: the right to delete
   * doesn't include editing.
   */
  protected readonly isChangeable = computed(() => this.isCommentAuthor() || this.hasDeletePermissions());

  /**
   * `openMenu` checks only for the author, who gets both entries; anyone else gets deletion alone.
   * It therefore counts on `isChangeable` being true.
   */
  protected readonly pressMenu = {
    openMenu: (origin: HTMLElement) => {
      const edit: MenuEntry = { text: 'edit', icon: 'edit--small', run: () => this.startEditing() };
      const remove: MenuEntry = {
        text: 'delete',
        icon: 'delete--small',
        isDanger: true,
        run: () => this.deleteComment.emit(this.commentId()),
      };
      void this.menus.open(origin, this.isCommentAuthor() ? [edit, remove] : [remove]);
    },
  };

  /**
   * Resumes an edit that was left unfinished. The draft is used as it stands, not overwritten with
   * the comment's text, and the focus stays where it is. The inputs it depends on have no values
   * before this hook.
   */
  ngOnInit(): void {
    if (this.isCommentAuthor() && this.drafts.hasText(this.draftName())) {
      this.commentField.set(this.drafts.textField(this.draftName()));
    }
  }

  protected startEditing(): void {
    const field = this.drafts.textField(this.draftName());
    // Overwrites whatever the draft held, so editing from the menu starts with the comment as it
    // now reads.
    field.setValue(this.commentMessage());
    this.commentField.set(field);
    // The bar appears only after `commentField` has been rendered, so the focus has to wait. The
    // injector is passed because this runs from a menu entry, outside an injection context.
    afterNextRender(() => this.bar()?.focus(), { injector: this.injector });
  }

  protected stopEditing(): void {
    // Must come before the signal is cleared, or there would be no field left to reset. Text left
    // in the draft would open the editor again in `ngOnInit`.
    this.commentField()?.reset();
    this.commentField.set(undefined);
  }

  protected saveEdit(field: FormControl<string>): void {
    const message = field.value.trim();
    // A text of nothing but spaces isn't sent and doesn't delete the comment: the editor just
    // stays open.
    if (!message) {
      return;
    }
    // No typing while the request runs. `finalize` enables the field however it ends, using the
    // parameter, since `commentField` is already empty after a success.
    field.disable();
    this.editComment()({ parentId: this.parentId(), commentId: this.commentId(), message })
      .pipe(finalize(() => field.enable()))
      .subscribe({
        // Waits for completion, so a request that emits no value closes the editor too. After an
        // error this isn't called, and the editor stays open with the text.
        complete: () => this.stopEditing(),
        error: error => this.notices.failure(error),
      });
  }

  protected like(): void {
    // Ignores presses while a like is under way, so a quick second press doesn't send the same
    // state twice.
    if (!this.isProcessing()) {
      const [parentId, commentId, isCommentLiked] = [
        this.parentId(),
        this.commentId(),
        this.isCommentLiked(),
      ];
      // Sends the state before the press: false means that the comment wasn't liked yet. Neither
      // the flag nor the count changes here; both come back through the inputs.
      this.likeComment.emit({ parentId, commentId, isCommentLiked });
    }
  }
}
