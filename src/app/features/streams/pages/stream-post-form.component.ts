/*
 * Edits a new or an existing post of a stream in one form. The fields build on each other in the
 * order in which they are declared: the route's data and the form go into the record, the record
 * goes into the draft, and the page saves through the record. An effect ties the draft to the post
 * and stream in the address. A deletion arrives as an event, goes through the service for posts,
 * and leaves the page without the question about unsaved changes.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { objectAddress } from '@app/core/util/object-address';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { PageToReload } from '@app/shared/dialogs/unsaved-changes/hold-reload';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { idInAddress, routeData } from '@app/shared/layout/route-data';
import { DateTimeScheduleComponent } from '@app/shared/posts/post-editor/date-time-schedule.component';
import { NewsChangeAvatarComponent } from '@app/shared/posts/post-editor/news-change-avatar.component';
import { POST_FILE_TYPES } from '@app/shared/posts/post-editor/post-controls';
import { PostDraft } from '@app/shared/posts/post-editor/post-draft';
import {
  getPostFailureMessageKey,
  getPostSuccessMessageKey,
} from '@app/shared/posts/post-editor/post-messages';
import { proposeSchedule } from '@app/shared/posts/post-editor/propose-schedule';
import { RichTextEditorComponent } from '@app/shared/text/rich-text-editor/rich-text-editor.component';
import { TranslatePipe } from '@ngx-translate/core';
import { StreamPostEditorService, streamPostForm } from '../data/stream-post-editor.service';
import { StreamPostService } from '../data/stream-post.service';

/** Writes a post in a stream, or changes one. */
@Component({
  selector: 'trelva-stream-post-form',
  imports: [
    DateTimeScheduleComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    MatButton,
    MatSlideToggle,
    NewsChangeAvatarComponent,
    ReactiveFormsModule,
    RichTextEditorComponent,
    TranslatePipe,
    UploadAttachmentComponent,
  ],
  templateUrl: './stream-post-form.component.html',
  styles: '.hint-box { overflow-wrap: anywhere; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamPostFormComponent implements PageWithForm, PageToReload {
  protected readonly editor = inject(StreamPostEditorService);
  private readonly posts = inject(StreamPostService);
  private readonly streamId = idInAddress('streamId');

  protected readonly post = routeData<StreamPostDTO | undefined>('post');
  /** The time that the post was planned for when it was opened. */
  protected readonly scheduleTime = computed(() => {
    // A new post and a post without a planned time both give null.
    const time = this.post()?.scheduleTime;
    return time ? parseServerTime(time) : null;
  });

  protected readonly isLarge = isLargeScreen();
  protected readonly maxTitleLength = APP_CONSTANTS.postTitleMaxLength;
  protected readonly acceptedFiles = POST_FILE_TYPES;

  protected readonly form = streamPostForm();
  private readonly isScheduled = this.form.controls.isSchedulePostEnabled;
  /**
   * Takes the toggle and the time control out of the form, so the form has to be declared above
   * it.
   */
  protected readonly minDate = proposeSchedule(
    this.isScheduled,
    this.form.controls.scheduledTimestampForm,
    this.scheduleTime,
  );
  /**
   * Gets the signals of the stream and the post, not their values at this moment.
   */
  private readonly record = this.editor.recordOf(this.form, this.streamId, this.post);
  protected readonly draft = new PostDraft(this.form, 'mediaAttachments', this.record);
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    // Worked out when it is called, from the time the post was opened with and the toggle as it
    // stands then. A planned post whose toggle was switched off is announced as created, not as
    // updated, since it goes out with this saving.
    success: () => getPostSuccessMessageKey(this.post()?.id, this.scheduleTime(), this.isScheduled.value),
    // The id tells a failed change from a failed first saving, where it is undefined.
    error: failure => getPostFailureMessageKey(this.post()?.id, failure),
    backTo: objectAddress('stream', this.streamId()),
  });

  constructor() {
    // Runs again when the route brings another post or stream.
    effect(onCleanup => {
      const [post, streamId] = [this.post(), this.streamId()];
      // What is called in here may read signals of its own. Untracked, these don't make the effect
      // run again; it depends on the two values above alone.
      untracked(() => {
        // Whether a post takes comments is settled when it is written.
        if (post) {
          // A disabled control drops out of the form's value in Angular, yet the setting has to be
          // sent: the spec expects commentsDisabled in the saved post.
          this.form.controls.commentsDisabled.disable();
        }
        // The key keeps drafts apart by post and stream, for example "post 42 of stream 7"; a new
        // post has an empty id in it. What keep returns is run before the next run of the effect
        // and when the page is destroyed.
        onCleanup(this.draft.keep(`post ${post?.id ?? ''} of stream ${streamId}`));
      });
    });
    // The bus can outlive this page, so the subscription ends with it. Without an argument
    // takeUntilDestroyed needs an injection context, which the constructor is.
    inject(EventBusService)
      .on('delete')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.deleteStreamPost());
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * Asks the draft about new files, not the form about changes, so this can be false while
   * isFormDirty is true.
   */
  losesByReload(): boolean {
    return this.draft.hasNewFiles();
  }

  protected deleteStreamPost(): void {
    // The event carries no post and may come while a new one is written, when there is nothing to
    // delete.
    const post = this.post();
    if (!post) {
      return;
    }
    // The toggle as it stands in the form picks the message, saved or not.
    const success = this.isScheduled.value
      ? 'scheduled_post_deleted_successfully'
      : 'post_deleted_successfully';
    this.posts.delete(post, success).subscribe(() => {
      // Has to come before leaving: the form may hold changes, and a dirty form would bring up the
      // question whether to give them up. This runs once the post is gone, so a failed or declined
      // deletion leaves the changes marked.
      this.form.markAsPristine();
      // Gets the address of the deleted post itself. The spec expects the user to arrive at its
      // stream, whether the editor was opened from the post or loaded anew.
      this.page.leaveDeleted(objectAddress('streamPost', post.id, post.stream.id));
    });
  }
}
