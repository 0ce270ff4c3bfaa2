/*
 * Connects the post editor's form with the server, for new posts and existing ones. `recordOf`
 * hands a `RecordForm` the functions it needs: `toValue` fills the form from a post, `toBody`
 * uploads the media and builds the request, and `create` or `update` sends it. The service keeps
 * no post of its own; the form, the stream id and the record belong to the page that calls it.
 */
import { Injectable, Signal, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { MediaApiService } from '@app/api/media/media-api.service';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { selectCurrentUserScreenNameAndAvatar, selectEnterpriseIdAndLogo } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import {
  AttachmentItem,
  mergeAttachments,
  toStoredAttachment,
} from '@app/shared/files/upload-attachment/attachment-item';
import { formControl } from '@app/shared/forms/field/form-control';
import { fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import {
  DateAndTime,
  combineDateAndTime,
  toDateAndTime,
} from '@app/shared/pickers/planned-time/planned-time';
import { PLAN, checkPlan, createPostControls } from '@app/shared/posts/post-editor/post-controls';
import { NO_LOGO, PostLogo, getPostLogoType, toPostLogo } from '@app/shared/posts/post-editor/post-logo';
import { uploadPostMedia } from '@app/shared/posts/post-editor/upload-post-media';
import { Store } from '@ngrx/store';
import { EMPTY, map } from 'rxjs';

/**
 * A function and not a constant, so that each editor gets controls of its own.
 */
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
  private readonly notices = inject(SnackBarNotificationService);

  readonly user = this.store.selectSignal(selectCurrentUserScreenNameAndAvatar);
  readonly enterprise = this.store.selectSignal(selectEnterpriseIdAndLogo);

  /** The post that a page writes or changes. Call it where `inject()` works. */
  recordOf(form: StreamPostForm, streamId: Signal<number>, record: Signal<StreamPostDTO | undefined>) {
    // `streamId` is read inside the callbacks, at the time of each request, so a later change of
    // the signal is followed.
    return new RecordForm({
      form,
      record,
      // Without a post, the text fields and attachments are undefined and scheduling is off, while
      // the logo still gets a value from `logoOf`. A post that does exist must have its
      // `mediaAttachments` list, as the `?.` guards the post alone.
      toValue: post => {
        const planned = post?.scheduleTime ? parseServerTime(post.scheduleTime) : undefined;
        return {
          logo: this.logoOf(post),
          title: post?.title,
          message: post?.message,
          commentsDisabled: post?.commentsDisabled,
          mediaAttachments: post?.mediaAttachments.map(toStoredAttachment),
          isSchedulePostEnabled: !!planned,
          scheduledTimestampForm: planned && toDateAndTime(planned),
        };
      },
      merge: fields({ mediaAttachments: mergeAttachments }, PLAN),
      check: () => checkPlan(form.controls),
      unkept: 'all',
      // The uploads come first, because the body needs the icon and attachments that they return.
      // The date and time are merged into one UTC string: 14:00 at UTC+2 is sent as 12:00Z. With
      // scheduling switched off `scheduleTime` is undefined, whatever the date fields still hold.
      // The cast relies on a complete date and time whenever scheduling is on.
      toBody: ({ logo, mediaAttachments, isSchedulePostEnabled, scheduledTimestampForm, ...value }) =>
        uploadPostMedia(this.mediaApi, logo, mediaAttachments).pipe(
          map(({ icon, attachments }) => ({
            ...value,
            logo: icon,
            mediaAttachments: attachments,
            scheduleTime: isSchedulePostEnabled
              ? combineDateAndTime(scheduledTimestampForm as DateAndTime).toISOString()
              : undefined,
          })),
        ),
      read: ({ id }) => this.api.getStreamPostUsingGET(streamId(), id),
      update: ({ id, scheduleTime }, post) => {
        // A new time can't take it back from its readers.
        if (post.scheduleTime && !scheduleTime) {
          // `EMPTY` completes without a value, so no update is sent. This applies to a post that
          // has no stored time but is given one; a post still waiting may get another time or lose
          // it.
          this.notices.error('cant_edit_after_post_published');
          return EMPTY;
        }
        return this.api.updateStreamPostUsingPOST(streamId(), id, post);
      },
      create: post => this.api.createStreamPostUsingPOST(streamId(), post),
      // The scheduled posts arrive for all streams together, so those of other streams are
      // filtered out. Posts without a time are looked up on the first page of this stream.
      find: ({ scheduleTime }) =>
        scheduleTime
          ? this.api
              .getScheduledStreamPostsUsingGET()
              .pipe(map(posts => posts.filter(({ stream }) => stream.id === streamId())))
          : this.api.getStreamPostsUsingGET(streamId(), 0, APP_CONSTANTS.pageSize),
      origin: ({ author, timestamp }) => ({ by: author.userId, at: timestamp }),
    });
  }

  /** A new post begins with its author's picture. */
  private logoOf(post: StreamPostDTO | undefined): PostLogo {
    // Three outcomes: a new post gets the user's avatar, or no logo if there is none; an existing
    // post keeps its stored logo; an existing post without one stays without, and does not pick up
    // the avatar when edited.
    const { avatar } = this.user();
    if (!post) {
      return avatar ? toPostLogo(avatar, 'PROFILE') : NO_LOGO;
    }
    // Undefined if the enterprise has no logo. The post's logo is typed by handing its media id
    // over together with this one and the avatar's.
    const companyLogoId = this.enterprise().logo?.mediaUUID;
    return post.logo
      ? toPostLogo(post.logo, getPostLogoType(post.logo.mediaUUID, companyLogoId, avatar?.mediaUUID))
      : NO_LOGO;
  }
}
