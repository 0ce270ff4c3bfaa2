import { Injectable, inject } from '@angular/core';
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
import { confirmPlannedTime } from '@app/shared/posts/post-editor/post-controls';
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
  switchMap,
  tap,
} from 'rxjs';
import { NewsActions } from '../state';
import {
  NewsPostForm,
  PostPrefillRequest,
  SHORTEST_TAG,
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

  /** A new post begins with the company's settings. */
  fill(form: NewsPostForm, news: NewsDTO | undefined, prefill: PostPrefillRequest | undefined): void {
    const value = toNewsPostFormValue(news, this.enterprise().logo, this.user().avatar, prefill);
    form.reset({
      ...value,
      ...(!news && {
        isRequestReadConfirmation: this.isConfirmationDefault(),
        isDisableComments: !this.isCommentingDefault(),
      }),
    });
    form.controls.isSchedulePostEnabled.setValue(!!value.scheduleTimestamp);
  }

  save(form: NewsPostForm, messageId: number | undefined): Observable<NewsDTO> {
    const { attachedFiles, logo, scheduledTimestampForm } = form.controls;
    if (!confirmPlannedTime(scheduledTimestampForm)) {
      return EMPTY;
    }
    return uploadPostMedia(this.mediaApi, logo.getRawValue(), attachedFiles.value).pipe(
      map(media => toNewsMessage(form, this.enterprise().id, media)),
      switchMap(message =>
        messageId === undefined ? this.api.createNewsUsingPOST(message) : this.update(messageId, message),
      ),
      tap(news => this.store.dispatch(NewsActions.newsSaved({ news }))),
    );
  }

  /** Who was still writing when the post went out can't take it back from its readers by another time. */
  private update(messageId: number, message: NewsMessageDTO): Observable<NewsDTO> {
    const isOut$ = message.scheduleTimestamp
      ? this.api.getDetailsUsingGET(messageId).pipe(map(({ scheduleTimestamp }) => !scheduleTimestamp))
      : of(false);
    return isOut$.pipe(
      switchMap(isOut => {
        if (isOut) {
          this.notices.error('cant_edit_after_post_published');
          return EMPTY;
        }
        return this.api.updateNewsUsingPOST(messageId, message);
      }),
    );
  }

  /** The company's tags that fit what is being typed. */
  proposeTags(form: NewsPostForm): Observable<string[]> {
    return form.controls.tags.controls.inputText.valueChanges.pipe(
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
