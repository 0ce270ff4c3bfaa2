/*
 * Runs the page on which a post is written, edited, deleted or merely shown. An effect follows the
 * route's data: it fills the form from the post, or from defaults for a new one, then either
 * disables it or unlocks it and lays a kept draft on top. Saving goes through FormPage, which
 * calls back into this class to upload the media first and then create or update the post.
 * Deleting is started by an event from the bus, asks first, and leaves the page by a route that
 * avoids the deleted post. Signals derived from single controls feed the audience, tag and file
 * displays.
 */
import { AsyncPipe, Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
  DestroyRef,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { ActivatedRoute, Router } from '@angular/router';
import { MediaApiService } from '@app/api/media/media-api.service';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EventBusService } from '@app/core/events/event-bus.service';
import {
  selectCanManageNewsOrPostTeamNews,
  selectCanOnlyPostEnterpriseNews,
  selectCurrentUserScreenNameAndAvatar,
  selectEnterpriseIdAndLogo,
  selectIsNewsCommentingEnabledByDefault,
  selectIsNewsReadConfirmationEnabledByDefault,
} from '@app/core/store';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { ChipsInputComponent } from '@app/shared/forms/chips-input/chips-input.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { InfoPanelComponent } from '@app/shared/feedback/info-panel.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { DateTimeScheduleComponent } from '@app/shared/posts/post-editor/date-time-schedule.component';
import { NewsChangeAvatarComponent } from '@app/shared/posts/post-editor/news-change-avatar.component';
import { getPostSuccessMessageKey } from '@app/shared/posts/post-editor/post-success-message';
import { proposeSchedule } from '@app/shared/posts/post-editor/propose-schedule';
import { uploadPostMedia } from '@app/shared/posts/post-editor/upload-post-media';
import { RichTextEditorComponent } from '@app/shared/text/rich-text-editor/rich-text-editor.component';
import { ShareTargetComponent } from '@app/shared/pickers/share-target/share-target.component';
import type { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, Observable, catchError, debounceTime, distinctUntilChanged, map, of, switchMap } from 'rxjs';
import { PostDraft, restoreDraft, toDraft } from '../../data/news-post-draft';
import {
  PostPrefillRequest,
  SHORTEST_TAG,
  newsPostForm,
  toNewsMessage,
  toNewsPostFormValue,
} from '../../data/news-post-form';
import { NewsActions } from '../../state';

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
  host: { '(window:beforeunload)': 'keepFiles($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsCreatePostComponent implements PageWithForm {
  private readonly api = inject(NewsApiService);
  private readonly media = inject(MediaApiService);
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogs = inject(DialogService);
  private readonly drafts = inject(DraftsService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly routeData = toSignal(inject(ActivatedRoute).data);
  /**
   * Comes from the state of the browser's history entry, which is null when nothing was handed
   * over.
   */
  private readonly prefill = (inject(Location).getState() as { data?: PostPrefillRequest } | null)?.data;
  /**
   * The router only knows its current navigation while that is running, so this has to be read
   * during construction. leaveDeleted needs it much later.
   */
  private readonly cameFrom = this.router.currentNavigation()?.previousNavigation?.finalUrl?.toString();

  protected readonly news = computed(() => this.routeData()?.['news'] as NewsDTO | undefined);
  protected readonly isReadOnly = computed(() => this.routeData()?.['readOnly'] === true);
  /**
   * A post is out when it exists and has no planned time, so a new post counts as unpublished.
   */
  protected readonly isPublished = computed(() => !!this.news() && !this.news()?.scheduleTimestamp);
  protected readonly publishedOn = computed(() => parseUtcTimestamp(this.news()?.timestamp ?? ''));

  protected readonly user = this.store.selectSignal(selectCurrentUserScreenNameAndAvatar);
  protected readonly enterprise = this.store.selectSignal(selectEnterpriseIdAndLogo);
  protected readonly canShareWithEnterprise = this.store.selectSignal(selectCanManageNewsOrPostTeamNews);
  protected readonly hasOnlyOwnTeams = this.store.selectSignal(selectCanOnlyPostEnterpriseNews);
  private readonly isConfirmationDefault = this.store.selectSignal(
    selectIsNewsReadConfirmationEnabledByDefault,
  );
  private readonly isCommentingDefault = this.store.selectSignal(selectIsNewsCommentingEnabledByDefault);

  protected readonly isLarge = isLargeScreen();
  protected readonly maxTags = APP_CONSTANTS.maxTags;
  protected readonly maxTitleLength = APP_CONSTANTS.postTitleMaxLength;
  protected readonly acceptedFiles =
    '.doc, .docx, .xls, .xlsx, .ppt, .pptx, .pdf, .webm, .jpg, .png, .jpeg, .webp, .gif, .mp4, .mov';

  protected readonly form = newsPostForm();
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.save(),
    // A function, so the message depends on the post and the switch at the time of the call rather
    // than at construction.
    success: () =>
      getPostSuccessMessageKey(
        this.news()?.messageId,
        this.form.controls.scheduleTimestamp.value,
        this.form.controls.isSchedulePostEnabled.value,
      ),
    saved: news => this.store.dispatch(NewsActions.newsSaved({ news })),
    backTo: '/home',
  });
  /**
   * The loaded time is handed over as a function because the form is still empty here; the effect
   * in the constructor fills it later.
   */
  protected readonly minDate = proposeSchedule(
    this.form.controls.isSchedulePostEnabled,
    this.form.controls.scheduledTimestampForm,
    () => this.form.controls.scheduleTimestamp.value,
  );
  protected readonly hasAllTags = controlSignal(
    () => this.form.controls.tags,
    tags => (tags.value.chipsItem?.length ?? 0) >= APP_CONSTANTS.maxTags,
  );
  private readonly teams = controlSignal(
    () => this.form.controls.teams,
    ({ value }) => value,
  );
  /**
   * An empty target is invalid from the start, so it's only reported as missing once the user has
   * dealt with the control. shareWith marks it as touched for this purpose.
   */
  private readonly target = controlSignal(
    () => this.form.controls.target,
    ({ value, invalid, dirty, touched }) => ({ value, isMissing: invalid && (dirty || touched) }),
  );
  protected readonly audience = computed((): ShareTargetSelection => ({
    teams: this.teams() ?? [],
    users: [],
    target: this.target()?.value ?? '',
  }));
  protected readonly isAudienceMissing = computed(() => !!this.target()?.isMissing);
  private readonly attached = controlSignal(
    () => this.form.controls.attachedFiles,
    ({ value }) => value.map(({ name }) => name),
  );
  /** Chosen before the page was loaded anew, which files don't outlive. */
  private readonly lostFiles = signal<string[]>([]);
  /**
   * Files are matched by name, and adding one again takes it off the list: with a.pdf and b.png
   * lost, attaching a new b.png leaves "a.pdf".
   */
  protected readonly missingFiles = computed(() =>
    this.lostFiles()
      .filter(name => !this.attached()?.includes(name))
      .join(', '),
  );
  /**
   * Has to stay below `form`, as fields are initialized in order and proposeTags reads the form at
   * once.
   */
  protected readonly proposedTags = toSignal(this.proposeTags(), { initialValue: [] });
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Set from the opening of the dialog until the user declines or the request fails. After a
   * success it stays set, so further delete events do nothing.
   */
  private isDeleting = false;

  constructor() {
    effect(onCleanup => {
      // This and the read-only flag are read outside `untracked`, so the form is filled anew when
      // the route brings another post to the same component.
      const news = this.news();
      const isReadOnly = this.isReadOnly();
      // fill also reads the user, the enterprise and the defaults from the store. If these were
      // tracked, a change to any of them would reset the form and discard what the author has
      // typed.
      untracked(() => this.fill(news));
      if (isReadOnly) {
        this.form.disable();
        return;
      }
      // Enabling comes before lock, which disables single controls again, and the draft comes
      // after the fill, whose reset would wipe it out.
      this.form.enable();
      this.lock();
      // The id keeps drafts apart: post 7 uses "post 7", while a new post has the name without a
      // number.
      const draftName = `post ${news?.messageId ?? ''}`;
      const draft = this.drafts.keep<PostDraft>(draftName, () => toDraft(this.form));
      if (draft) {
        restoreDraft(this.form, draft);
        this.lostFiles.set(draft.missingFiles);
      }
      // Runs before the effect's next pass and on destruction, so the draft of the previous post
      // is let go before another is kept.
      onCleanup(() => this.drafts.release(draftName));
    });
    // Without an argument takeUntilDestroyed needs an injection context, which the constructor
    // provides.
    inject(EventBusService)
      .on('delete')
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.deleteNewsPost());
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  protected shareWith({ teams, target }: ShareTargetSelection): void {
    const { controls } = this.form;
    // Comes before the comparison, so that a selection closed without a choice still shows the
    // audience as missing.
    controls.target.markAsTouched();
    // Teams are compared by reference, so a new array counts as a change even with the same teams
    // in it. The dirty flag is set by hand because patchValue leaves it alone.
    if (target !== controls.target.value || teams !== controls.teams.value) {
      controls.target.markAsDirty();
      this.form.patchValue({ teams, target });
    }
  }

  protected async deleteNewsPost(): Promise<void> {
    const news = this.news();
    if (!news || this.isReadOnly() || this.isDeleting) {
      return;
    }
    // Set before the first await, so a second event that arrives while the dialog is open returns
    // above.
    this.isDeleting = true;
    const isSure = await this.dialogs.open(() =>
      import('../../ui/delete-dialog/news-delete-dialog.component').then(m => m.NewsDeleteDialogComponent),
    );
    if (!isSure) {
      this.isDeleting = false;
      return;
    }
    // Not tied to the component's lifetime: if the user leaves in the meantime, the store and the
    // user still hear of the result.
    this.api.deleteNewsUsingPOST(news.messageId).subscribe({
      next: () => this.leaveDeleted(news.messageId),
      error: (error: unknown) => {
        this.isDeleting = false;
        this.notices.failure(error);
      },
    });
  }

  /** New files don't outlive a reload as the text does. */
  protected keepFiles(event: Event): void {
    const { attachedFiles, logo } = this.form.getRawValue();
    const isWriting = this.form.dirty && this.drafts.isOwnerHere();
    // A file without a `mediaUUID` exists only in this page, as does a newly picked logo image.
    // Preventing the default makes the browser ask before it leaves; text alone doesn't trigger
    // this.
    if (isWriting && (logo.imageFile || attachedFiles.some(({ mediaUUID }) => !mediaUUID))) {
      event.preventDefault();
    }
  }

  private fill(news: NewsDTO | undefined): void {
    const value = toNewsPostFormValue(news, this.enterprise().logo, this.user().avatar, this.prefill);
    // Reset also clears the dirty and touched flags, so a freshly filled form counts as unchanged.
    // The defaults apply to new posts only, and the commenting one is inverted, as the control
    // says whether comments are disabled.
    this.form.reset({
      ...value,
      ...(!news && {
        isRequestReadConfirmation: this.isConfirmationDefault(),
        isDisableComments: !this.isCommentingDefault(),
      }),
    });
    // For a new post the value has no planned time, so this turns the switch off. The effect calls
    // lock afterwards, which reads the switch.
    this.form.controls.isSchedulePostEnabled.setValue(!!value.scheduleTimestamp);
  }

  /** Some things can't be changed once a post is out, and no time is needed for one that goes out at once. */
  private lock(): void {
    const { controls } = this.form;
    if (this.isPublished()) {
      controls.isRequestReadConfirmation.disable();
      controls.isDisableComments.disable();
    }
    if (!controls.isSchedulePostEnabled.value) {
      controls.scheduledTimestampForm.disable();
    }
  }

  private save(): Observable<NewsDTO> {
    const { attachedFiles, logo, scheduledTimestampForm } = this.form.controls;
    // The time may have passed since it was chosen.
    scheduledTimestampForm.updateValueAndValidity();
    // When no schedule is wanted the group is disabled, and a disabled group is never invalid, so
    // such posts pass. Otherwise EMPTY ends the save before anything is uploaded or sent.
    if (scheduledTimestampForm.invalid) {
      scheduledTimestampForm.markAsDirty();
      return EMPTY;
    }
    // Undefined stands for a new post and leads to the create request below; any id leads to an
    // update.
    const messageId = this.news()?.messageId;
    // The upload goes first, because the message needs the media it yields.
    return uploadPostMedia(this.media, logo.getRawValue(), attachedFiles.value).pipe(
      map(media => toNewsMessage(this.form, this.enterprise().id, media)),
      switchMap(message =>
        messageId === undefined
          ? this.api.createNewsUsingPOST(message)
          : this.api.updateNewsUsingPOST(messageId, message),
      ),
    );
  }

  private leaveDeleted(messageId: number): void {
    const message = this.form.controls.isSchedulePostEnabled.value
      ? 'scheduled_post_deleted_successfully'
      : 'post_deleted_successfully';
    // Done before navigating, since the guard on unsaved changes runs on the way out and the edits
    // to a deleted post no longer matter.
    this.form.markAsPristine();
    this.store.dispatch(NewsActions.newsDeleted({ messageId }));
    this.notices.success(message);
    // The user may have left while the request was running. The store and the notice are served by
    // then, and navigating now would pull them away from another page.
    if (this.destroyRef.destroyed) {
      return;
    }
    // Going back to the deleted post's own page would lead nowhere: for post 7 that is "/home/7".
    // The feed opens instead and replaces the editor's history entry.
    if (this.cameFrom === `/home/${messageId}`) {
      void this.router.navigateByUrl('/home', { replaceUrl: true });
    } else {
      this.page.goBack();
    }
  }

  private proposeTags(): Observable<string[]> {
    // switchMap drops the answer to an older text when a newer one arrives. A text of two
    // characters empties the list without a request, three characters send one. catchError sits on
    // the inner request, because on the outer stream the first failure would end all later
    // proposals.
    return this.form.controls.tags.controls.inputText.valueChanges.pipe(
      debounceTime(APP_CONSTANTS.debounceInMs),
      distinctUntilChanged(),
      switchMap(text =>
        text && text.length >= SHORTEST_TAG
          ? this.api.proposeTagsUsingGET(text).pipe(catchError(() => of([])))
          : of([]),
      ),
    );
  }
}
