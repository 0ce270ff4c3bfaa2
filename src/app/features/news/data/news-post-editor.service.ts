/*
 * Ties the form of a news post to the server. `recordOf` tells a `RecordForm` how a post becomes
 * form values and how these become a message, with the media uploaded in between; `save` runs that
 * record and hands the resulting post to the store. `proposeTags` stands apart and only follows
 * the tag field's text.
 */
import { Injectable, Signal, inject } from '@angular/core';
import { MediaApiService } from '@app/api/media/media-api.service';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsMessageDTO } from '@app/api/model/news-message-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import {
  selectCurrentUserScreenNameAndAvatar,
  selectEnterpriseIdAndLogo,
  selectIsNewsCommentingEnabledByDefault,
  selectIsNewsReadConfirmationEnabledByDefault,
} from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { checkPlan } from '@app/shared/posts/post-editor/post-controls';
import { uploadPostMedia } from '@app/shared/posts/post-editor/upload-post-media';
import { Store } from '@ngrx/store';
import {
  EMPTY,
  Observable,
  catchError,
  debounceTime,
  distinctUntilChanged,
  map,
  of,
  startWith,
  switchMap,
  tap,
} from 'rxjs';
import { NewsActions } from '../state';
import {
  NewsPostForm,
  PostPrefillRequest,
  SHORTEST_TAG,
  mergeNewsPosts,
  toNewsMessage,
  toNewsPostFormValue,
} from './news-post-form';

/** Brings a post into the editor's form, and the form to the server. */
@Injectable({ providedIn: 'root' })
export class NewsPostEditorService {
  private readonly api = inject(NewsApiService);
  private readonly mediaApi = inject(MediaApiService);
  private readonly store = inject(Store);
  private readonly notices = inject(SnackBarNotificationService);

  readonly user = this.store.selectSignal(selectCurrentUserScreenNameAndAvatar);
  readonly enterprise = this.store.selectSignal(selectEnterpriseIdAndLogo);
  private readonly isConfirmationDefault = this.store.selectSignal(
    selectIsNewsReadConfirmationEnabledByDefault,
  );
  private readonly isCommentingDefault = this.store.selectSignal(selectIsNewsCommentingEnabledByDefault);

  /** The post that a page writes or changes. Call it where `inject()` works. */
  recordOf(form: NewsPostForm, record: Signal<NewsDTO | undefined>, prefill?: PostPrefillRequest) {
    return new RecordForm({
      form,
      record,
      // The company's defaults go in only when there is no post yet, and come first, so that a
      // value from `toNewsPostFormValue` under the same key wins. The commenting default is turned
      // round: enabled becomes `isDisableComments: false`.
      toValue: news => ({
        ...(!news && {
          isRequestReadConfirmation: this.isConfirmationDefault(),
          isDisableComments: !this.isCommentingDefault(),
        }),
        ...toNewsPostFormValue(news, this.enterprise().logo, this.user().avatar, prefill),
      }),
      merge: mergeNewsPosts,
      check: () => checkPlan(form.controls),
      unkept: 'all',
      // The message is built from what the upload emits, so a failed upload means that no message
      // is made.
      toBody: value =>
        uploadPostMedia(this.mediaApi, value.logo, value.attachedFiles).pipe(
          map(media => toNewsMessage(value, this.enterprise().id, media)),
        ),
      read: ({ messageId }) => this.api.getDetailsUsingGET(messageId),
      // Goes through the method below, not straight to the API, so that the check of the planned
      // time isn't passed by.
      update: (news, message) => this.update(news, message),
      create: message => this.api.createNewsUsingPOST(message),
      // Newest first, so a post created a moment ago is near the top of these 20.
      find: () =>
        this.api.named.listManagedNewsUsingGET({
          sortField: 'timestamp',
          order: 'DESC',
          page: 0,
          pageSize: 20,
        }),
      origin: ({ user, timestamp }) => ({ by: user.userId, at: timestamp }),
    });
  }

  /**
   * The caller has to subscribe. A save that ends without a value dispatches nothing.
   */
  save(record: ReturnType<this['recordOf']>): Observable<NewsDTO> {
    return record.save().pipe(tap(news => this.store.dispatch(NewsActions.newsSaved({ news }))));
  }

  /** Who was still planning when the post went out can't take it back from its readers by another time. */
  private update(news: NewsDTO, message: NewsMessageDTO): Observable<NewsDTO> {
    // A message with a time for a post without one is refused: a notice appears, and `EMPTY` ends
    // the stream with neither a value nor an error. A post that still has its time may get
    // another, or lose it.
    if (message.scheduleTimestamp && !news.scheduleTimestamp) {
      this.notices.error('cant_edit_after_post_published');
      return EMPTY;
    }
    return this.api.updateNewsUsingPOST(news.messageId, message);
  }

  /** The company's tags that fit what is being typed; nothing while they are looked for. */
  proposeTags(form: NewsPostForm): Observable<string[] | undefined> {
    // `switchMap` drops the answer to an older text. The error is caught inside it, so one failed
    // request gives an empty list and later typing still works; caught outside, it would end the
    // proposals. A text shorter than `SHORTEST_TAG` gives an empty list without a request, while
    // undefined means that the search is still running.
    return form.controls.tags.controls.inputText.valueChanges.pipe(
      debounceTime(APP_CONSTANTS.debounceInMs),
      distinctUntilChanged(),
      switchMap(text =>
        text && text.length >= SHORTEST_TAG
          ? this.api.proposeTagsUsingGET(text).pipe(
              catchError(() => of([])),
              startWith(undefined),
            )
          : of([]),
      ),
    );
  }
}
