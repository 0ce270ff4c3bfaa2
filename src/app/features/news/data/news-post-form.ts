/*
 * Holds the shape of the news editor's form and the translation on either side of it. On the way
 * in, a loaded post, or else a handed-over media file and the author's image, becomes a partial
 * form value. On the way out, the raw value is joined with the uploaded icon and attachments to
 * make the message for the API. In between, a merge function reconciles the value as opened, as
 * edited and as stored by someone else. The value type is derived from the form itself, so these
 * functions follow the controls that are declared.
 */
import { FormGroup, Validators } from '@angular/forms';
import { MediaDTO } from '@app/api/model/media-dto';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsMessageDTO } from '@app/api/model/news-message-dto';
import { escapeHtml } from '@app/core/util/escape-html';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import {
  DateAndTime,
  combineDateAndTime,
  toDateAndTime,
} from '@app/shared/pickers/planned-time/planned-time';
import { PLAN, createPostControls } from '@app/shared/posts/post-editor/post-controls';
import { getPostLogoType, toPostLogo } from '@app/shared/posts/post-editor/post-logo';
import type { PostMedia } from '@app/shared/posts/post-editor/upload-post-media';
import { mergeTargets } from '@app/shared/pickers/share-target/share-target-form';
import type { SelectableTeam } from '@app/shared/pickers/select-multiple-teams/select-multiple-teams.component';
import {
  AttachmentItem,
  mergeAttachments,
  toStoredAttachment,
} from '@app/shared/files/upload-attachment/attachment-item';
import { formControl } from '@app/shared/forms/field/form-control';
import { Merge, entries, fields } from '@app/shared/forms/record/merge';

/** What another area hands over to be posted, as the navigation state `data`. */
export interface PostPrefillRequest {
  /**
   * Becomes the one attachment that the new post begins with.
   */
  media: MediaDTO;
  title?: string;
  /** Plain text. */
  description?: string;
}

/**
 * Used by the validator of the tag input and by the editor's lookup of tag proposals, so both
 * begin at the same length.
 */
export const SHORTEST_TAG = 3;

export type NewsPostForm = ReturnType<typeof newsPostForm>;
/**
 * Taken from getRawValue, which keeps disabled controls; `value` would drop the schedule and the
 * switches whenever they are locked.
 */
export type NewsPostFormValue = ReturnType<NewsPostForm['getRawValue']>;

/**
 * A new form is invalid until a target is chosen, since that starts empty and is required. An
 * empty tag input passes, because minLength ignores empty values, but one or two characters left
 * in it make the form invalid.
 */
export function newsPostForm() {
  return new FormGroup({
    ...createPostControls(),
    tags: new FormGroup({
      chipsItem: formControl<string[] | null>([]),
      inputText: formControl<string | null>('', Validators.minLength(SHORTEST_TAG)),
    }),
    attachedFiles: formControl<AttachmentItem[]>([]),
    isRequestReadConfirmation: formControl(false),
    isDisableComments: formControl(false),
    teams: formControl<readonly SelectableTeam[]>([]),
    target: formControl('', Validators.required),
    /** The time that the post was loaded with. */
    scheduleTimestamp: formControl<Date | null>(null),
    timestamp: formControl(''),
  });
}

/** Some things can't be changed once a post is out, and no time is needed for one that goes out at once. */
export function enableNewsPostForm(form: NewsPostForm, isPublished: boolean): void {
  const { controls } = form;
  // Has to come first: enabling a group enables its children too, and would undo the locks set
  // below.
  form.enable();
  if (isPublished) {
    controls.isRequestReadConfirmation.disable();
    controls.isDisableComments.disable();
  }
  // Disabled controls don't count towards validity, so an unfilled time can't block a post without
  // a schedule.
  if (!controls.isSchedulePostEnabled.value) {
    controls.scheduledTimestampForm.disable();
  }
}

/** What the editor begins with: the post to edit, else what is known of the new one. */
export function toNewsPostFormValue(
  news: NewsDTO | undefined,
  companyLogo: MediaDTO | undefined,
  profileImage: MediaDTO | undefined,
  prefill: PostPrefillRequest | undefined,
): Partial<NewsPostFormValue> {
  if (news) {
    const { enterprise, team, teams = [] } = news.target;
    // Without an icon there is no type either, and the `logo` key is then left out of the value
    // below.
    const type = news.icon
      ? getPostLogoType(news.icon.mediaUUID, companyLogo?.mediaUUID, profileImage?.mediaUUID)
      : undefined;
    // The planned time also drives the switch and the date and time fields: with one, the switch
    // is on and the fields are filled; without, the switch is off and the fields' key is absent.
    const planned = news.scheduleTimestamp ? parseUtcTimestamp(news.scheduleTimestamp) : null;
    // The enterprise wins over teams, and a single `team` over the list: a target with team A and
    // teams B and C gives just A, and an enterprise target gives no teams at all.
    return {
      title: news.title,
      message: news.message,
      tags: { chipsItem: news.tags, inputText: '' },
      attachedFiles: news.attachedMedia.map(toStoredAttachment),
      isRequestReadConfirmation: news.markAsReadEnabled,
      isDisableComments: news.commentsDisabled,
      target: enterprise ? 'ENTERPRISE' : 'TEAMS',
      teams: enterprise ? [] : team ? [team] : teams,
      ...(news.icon && type && { logo: toPostLogo(news.icon, type) }),
      scheduleTimestamp: planned,
      isSchedulePostEnabled: !!planned,
      ...(planned && { scheduledTimestampForm: toDateAndTime(planned) }),
      timestamp: news.timestamp,
    };
  }
  // With neither a prefill nor a profile image this is an empty object, which leaves the form's
  // content to its own reset.
  return {
    ...(prefill && {
      title: prefill.title ?? '',
      message: toParagraphs(prefill.description ?? ''),
      attachedFiles: [toStoredAttachment(prefill.media)],
    }),
    ...(profileImage && { logo: toPostLogo(profileImage, 'PROFILE') }),
  };
}

/**
 * Turns each line that isn't empty into a paragraph. For the lines "a", "" and "b" the result is
 * two paragraphs, as the empty line stays an empty string and vanishes in the join. Escaping comes
 * before wrapping, so that the paragraph tags themselves stay intact.
 */
function toParagraphs(text: string): string {
  return text
    .split(/\r?\n/)
    .map(line => line && `<p>${escapeHtml(line)}</p>`)
    .join('');
}

/**
 * Target and teams get a merge of their own in mergeNewsPosts, which is spread last and so
 * overrides what comes out here for the same keys.
 */
const mergeFields = fields<NewsPostFormValue>(
  { tags: fields({ chipsItem: entries() }), attachedFiles: mergeAttachments },
  PLAN,
);

/** An author's changes on top of a colleague's. */
export const mergeNewsPosts: Merge<NewsPostFormValue> = (opened, edited, stored) => ({
  ...mergeFields(opened, edited, stored),
  ...mergeTargets(opened, edited, stored),
});

/** The post as it is sent. */
export function toNewsMessage(
  value: NewsPostFormValue,
  enterpriseId: number | undefined,
  { icon, attachments }: PostMedia,
): NewsMessageDTO {
  // Decides which one of `enterpriseIds` and `teamIds` is sent, never both. The id is compared
  // with undefined, so an id of 0 would still count as known.
  const isForEnterprise = value.target === 'ENTERPRISE' && enterpriseId !== undefined;
  return {
    messageType: 'NEWS_ATTACHMENTS',
    ...(icon && { iconDTO: icon }),
    title: value.title,
    message: value.message,
    tags: value.tags.chipsItem ?? [],
    attachedMediaDTO: attachments,
    commentsDisabled: value.isDisableComments,
    markAsReadEnabled: value.isRequestReadConfirmation,
    ...(isForEnterprise
      ? { enterpriseIds: [enterpriseId] }
      : { teamIds: value.teams.map(({ teamId }) => teamId) }),
    ...(value.isSchedulePostEnabled && {
      scheduleTimestamp: combineDateAndTime(value.scheduledTimestampForm as DateAndTime).toISOString(),
    }),
  };
}
