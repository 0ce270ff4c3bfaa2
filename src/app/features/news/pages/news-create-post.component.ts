/*
 * Joins the form of a post to the parts that load, save, keep and delete it. The route's data
 * supplies the post, or none for a new one, and the history state may supply a prefill; both go
 * into `record`, which `page` saves and `draft` uses as well. An effect sets which controls are
 * enabled whenever the route's data changes. The fields build on each other, so `form` has to be
 * initialized before `record`, and `record` before `draft`.
 */
import { AsyncPipe, Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { NewsDTO } from '@app/api/model/news-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EventBusService } from '@app/core/events/event-bus.service';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { ChipsInputComponent } from '@app/shared/forms/chips-input/chips-input.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { InfoPanelComponent } from '@app/shared/feedback/info-panel.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { DateTimeScheduleComponent } from '@app/shared/posts/post-editor/date-time-schedule.component';
import { NewsChangeAvatarComponent } from '@app/shared/posts/post-editor/news-change-avatar.component';
import {
  getPostFailureMessageKey,
  getPostSuccessMessageKey,
} from '@app/shared/posts/post-editor/post-messages';
import { POST_FILE_TYPES } from '@app/shared/posts/post-editor/post-controls';
import { PostDraft } from '@app/shared/posts/post-editor/post-draft';
import { proposeSchedule } from '@app/shared/posts/post-editor/propose-schedule';
import { RichTextEditorComponent } from '@app/shared/text/rich-text-editor/rich-text-editor.component';
import { ShareTargetComponent } from '@app/shared/pickers/share-target/share-target.component';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { PageToReload } from '@app/shared/dialogs/unsaved-changes/hold-reload';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { routeData } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';
import { NewsPostAudience } from '../data/news-post-audience';
import { NewsPostEditorService } from '../data/news-post-editor.service';
import { PostPrefillRequest, enableNewsPostForm, newsPostForm } from '../data/news-post-form';
import { NewsPostService } from '../data/news-post.service';

/** Writes a post or changes one. With `readOnly` in the route's data it only shows one from the archive. */
@Component({
  selector: 'trelva-news-create-post',
  imports: [
    AsyncPipe,
    ChipsInputComponent,
    DateTimeScheduleComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    InfoPanelComponent,
    MatButton,
    MatSlideToggle,
    NewsChangeAvatarComponent,
    NgxDatePipe,
    ReactiveFormsModule,
    RichTextEditorComponent,
    ShareTargetComponent,
    TranslatePipe,
    UploadAttachmentComponent,
  ],
  templateUrl: './news-create-post.component.html',
  styleUrl: './news-create-post.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsCreatePostComponent implements PageWithForm, PageToReload {
  protected readonly editor = inject(NewsPostEditorService);
  private readonly posts = inject(NewsPostService);
  private readonly readOnly = routeData<boolean | undefined>('readOnly');
  /**
   * Read once, while the page is being created. The history state can be null, and `data` is
   * missing unless another area handed something over.
   */
  private readonly prefill = (inject(Location).getState() as { data?: PostPrefillRequest } | null)?.data;

  protected readonly news = routeData<NewsDTO | undefined>('news');
  protected readonly isReadOnly = computed(() => !!this.readOnly());
  /**
   * A post is out once it exists and has no `scheduleTimestamp`. A new post is therefore not
   * published, nor is one that is still planned for 2098.
   */
  protected readonly isPublished = computed(() => !!this.news() && !this.news()?.scheduleTimestamp);
  protected readonly publishedOn = computed(() => parseUtcTimestamp(this.news()?.timestamp ?? ''));

  protected readonly isLarge = isLargeScreen();
  protected readonly maxTags = APP_CONSTANTS.maxTags;
  protected readonly maxTitleLength = APP_CONSTANTS.postTitleMaxLength;
  protected readonly acceptedFiles = POST_FILE_TYPES;

  protected readonly form = newsPostForm();
  /**
   * Takes the signal `news` itself rather than its present value, so the record isn't tied to the
   * post that was there at construction.
   */
  private readonly record = this.editor.recordOf(this.form, this.news, this.prefill);
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.editor.save(this.record),
    // A function, so the text is chosen from the form as it stands when the message is needed. A
    // planned post saved with scheduling switched off is announced as created, not as updated.
    success: () =>
      getPostSuccessMessageKey(
        this.news()?.messageId,
        this.form.controls.scheduleTimestamp.value,
        this.form.controls.isSchedulePostEnabled.value,
      ),
    error: failure => getPostFailureMessageKey(this.news()?.messageId, failure),
    backTo: routeData<string | undefined>('backTo')() ?? '/home',
  });
  protected readonly minDate = proposeSchedule(
    this.form.controls.isSchedulePostEnabled,
    this.form.controls.scheduledTimestampForm,
    () => this.form.controls.scheduleTimestamp.value,
  );
  /**
   * `chipsItem` can be missing, which counts as no tags. Reaching the maximum is enough: with a
   * maximum of 3, the third tag already makes this true.
   */
  protected readonly hasAllTags = controlSignal(
    () => this.form.controls.tags,
    tags => (tags.value.chipsItem?.length ?? 0) >= APP_CONSTANTS.maxTags,
  );
  protected readonly proposedTags = toSignal(this.editor.proposeTags(this.form), { initialValue: [] });
  protected readonly audience = new NewsPostAudience(this.form);
  protected readonly draft = new PostDraft(this.form, 'attachedFiles', this.record);

  constructor() {
    effect(onCleanup => {
      // Read outside `untracked`, so that these three are what the effect depends on. Signals read
      // while the form is switched or the draft is set up don't make it run again.
      const [news, isReadOnly, isPublished] = [this.news(), this.isReadOnly(), this.isPublished()];
      untracked(() => {
        if (isReadOnly) {
          this.form.disable();
        } else {
          enableNewsPostForm(this.form, isPublished);
          // `keep` returns the function that ends the keeping. It runs before the effect's next
          // run and when the page is destroyed, so two drafts aren't kept at a time. The key is
          // 'post 5' for post 5, while all new posts share 'post ' without a number.
          onCleanup(this.draft.keep(`post ${news?.messageId ?? ''}`));
        }
      });
    });
    // `takeUntilDestroyed` without an argument needs an injection context, so this belongs in the
    // constructor.
    inject(EventBusService)
      .on('delete')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.deleteNewsPost());
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * Text outlives a reload as a draft, newly chosen files don't. Other unsaved changes therefore
   * don't hold a reload back.
   */
  losesByReload(): boolean {
    return this.draft.hasNewFiles();
  }

  protected deleteNewsPost(): void {
    // A new post has no id and an archived one is just shown, so the event does nothing for them.
    const messageId = this.news()?.messageId;
    if (messageId === undefined || this.isReadOnly()) {
      return;
    }
    const success = this.form.controls.isSchedulePostEnabled.value
      ? 'scheduled_post_deleted_successfully'
      : 'post_deleted_successfully';
    this.posts.delete(messageId, success).subscribe(() => {
      // Has to come before leaving: a form that is still dirty would bring up the question about
      // unsaved changes for a post that no longer exists.
      this.form.markAsPristine();
      this.page.leaveDeleted(`/home/${messageId}`);
    });
  }
}
