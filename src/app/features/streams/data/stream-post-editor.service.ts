import { Injectable, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { MediaApiService } from '@app/api/media/media-api.service';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { selectCurrentUserScreenNameAndAvatar, selectEnterpriseIdAndLogo } from '@app/core/store';
import { AttachmentItem, toStoredAttachment } from '@app/shared/files/upload-attachment/attachment-item';
import { formControl } from '@app/shared/forms/field/form-control';
import { DateAndTime, combineDateAndTime } from '@app/shared/pickers/planned-time/planned-time';
import { confirmPlannedTime, createPostControls } from '@app/shared/posts/post-editor/post-controls';
import { NO_LOGO, PostLogo, getPostLogoType, toPostLogo } from '@app/shared/posts/post-editor/post-logo';
import { uploadPostMedia } from '@app/shared/posts/post-editor/upload-post-media';
import { Store } from '@ngrx/store';
import { EMPTY, Observable, map, switchMap } from 'rxjs';

export const streamPostForm = () =>
  new FormGroup({
    ...createPostControls(),
    mediaAttachments: formControl<AttachmentItem[]>([]),
    commentsDisabled: formControl(false),
  });

type StreamPostForm = ReturnType<typeof streamPostForm>;

/** Brings a post into the editor's form, and the form to the server. */
@Injectable({ providedIn: 'root' })
export class StreamPostEditorService {
  private readonly api = inject(StreamsApiService);
  private readonly mediaApi = inject(MediaApiService);
  private readonly store = inject(Store);

  readonly user = this.store.selectSignal(selectCurrentUserScreenNameAndAvatar);
  readonly enterprise = this.store.selectSignal(selectEnterpriseIdAndLogo);

  fill(form: StreamPostForm, post: StreamPostDTO | undefined): void {
    const { commentsDisabled, isSchedulePostEnabled } = form.controls;
    form.reset({
      logo: this.logoOf(post),
      ...(post && {
        title: post.title,
        message: post.message,
        commentsDisabled: post.commentsDisabled,
        mediaAttachments: post.mediaAttachments.map(toStoredAttachment),
      }),
    });
    isSchedulePostEnabled.setValue(!!post?.scheduleTime);
    // Whether a post takes comments is settled when it is written.
    if (post) {
      commentsDisabled.disable();
    }
  }

  save(form: StreamPostForm, streamId: number, postId: number | undefined): Observable<unknown> {
    if (!confirmPlannedTime(form.controls.scheduledTimestampForm)) {
      return EMPTY;
    }
    const { logo, mediaAttachments, isSchedulePostEnabled, scheduledTimestampForm, ...fields } =
      form.getRawValue();
    const scheduleTime = isSchedulePostEnabled
      ? combineDateAndTime(scheduledTimestampForm as DateAndTime).toISOString()
      : undefined;
    return uploadPostMedia(this.mediaApi, logo, mediaAttachments).pipe(
      map(({ icon, attachments }) => ({
        ...fields,
        logo: icon,
        mediaAttachments: attachments.map(({ mediaUUID }) => ({ mediaUUID })),
        scheduleTime,
      })),
      switchMap(body =>
        postId === undefined
          ? this.api.createStreamPostUsingPOST(streamId, body)
          : this.api.updateStreamPostUsingPOST(streamId, postId, body),
      ),
    );
  }

  /** A new post begins with its author's picture. */
  private logoOf(post: StreamPostDTO | undefined): PostLogo {
    const { avatar } = this.user();
    if (!post) {
      return avatar ? toPostLogo(avatar, 'PROFILE') : NO_LOGO;
    }
    const companyLogoId = this.enterprise().logo?.mediaUUID;
    return post.logo
      ? toPostLogo(post.logo, getPostLogoType(post.logo.mediaUUID, companyLogoId, avatar?.mediaUUID))
      : NO_LOGO;
  }
}
