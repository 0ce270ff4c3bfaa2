/*
 * Holds the shared vocabulary of batch changes: the selected rows, the data of the dialogs, the
 * question for each target status and the texts for refusals. List rows become SelectedContent
 * through toSelectedContents(), and buildBatchStatusDialogData() joins them with the question for
 * the target. REFUSALS serves the table of failed contents as well as refusalOf(), which falls
 * back to notSaved() when a failure has no code listed there.
 */
import { AppPublicDTO, ContentStatus } from '@app/api/model/app-public-dto';
import { ModuleStatus } from '@app/api/model/learning-module-dto';
import { QuizBatchStatusUpdateResultDTO } from '@app/api/model/quiz-batch-status-update-result-dto';
import { TextKey } from '@app/core/language/text-key';
import { errorCodeOf } from '@app/core/util/error-code';
import { notSaved } from '@app/shared/forms/not-saved';

/** The statuses that an administrator can give a content. */
export type TargetStatus = Extract<ContentStatus, 'PLAY' | 'CANCELLED' | 'SCHEDULED' | 'DRAFT'>;

export interface SelectedContent {
  /**
   * The content's appId; the requests for batch changes and deletions are made with it.
   */
  id: number;
  externalId?: string;
  title: string;
  status: ContentStatus;
}

/**
 * Has no id, as it is only shown; code takes the place that externalId has for a content.
 */
export interface SelectedModule {
  code?: string;
  title: string;
  status: ModuleStatus;
}

/**
 * Only the title is required, because the schedule dialog brings its own description and button
 * texts. The general dialog reads the optional texts from here.
 */
export interface BatchStatusDialogData {
  title: TextKey;
  description?: TextKey;
  /**
   * An empty array still counts as contents, so the dialog then shows an empty list.
   */
  contents?: SelectedContent[];
  /**
   * Shown only when contents is not set.
   */
  modules?: SelectedModule[];
  secondaryButtonText?: TextKey;
  /**
   * Translated like the other texts, so it must be a text key and not a finished label.
   */
  primaryButtonText?: TextKey;
  isDangerButton?: boolean;
  /** The user must tick a box before the button works. */
  needsConfirmation?: boolean;
}

/** What is asked before contents get a status. */
export const STATUS_QUESTIONS = {
  PLAY: {
    title: 'publish_content',
    description: 'publish_content_message',
    secondaryButtonText: 'cancel',
    primaryButtonText: 'publish',
  },
  CANCELLED: {
    title: 'unpublish_content',
    description: 'unpublish_content_message',
    secondaryButtonText: 'cancel',
    primaryButtonText: 'unpublish',
  },
  DRAFT: {
    title: 'remove_schedule',
    description: 'unschedule_content_message',
    secondaryButtonText: 'not_now',
    primaryButtonText: 'Remove',
    isDangerButton: true,
  },
  SCHEDULED: { title: 'schedule_content' },
} satisfies Record<TargetStatus, BatchStatusDialogData>;

/** Why the server didn't change a status, by its code. */
export const REFUSALS: Record<NonNullable<QuizBatchStatusUpdateResultDTO['errorCode']>, TextKey> = {
  NOT_ALLOW_PLAY_TO_DRAFT: 'batch_editing_error_not_allow_play_to_draft_message',
  NOT_ALLOW_CANCELLED_TO_DRAFT: 'batch_editing_error_not_allow_cancelled_to_draft_message',
  NOT_ALLOW_PLAY_TO_SCHEDULE: 'batch_editing_error_not_allow_play_to_schedule_message',
  NOT_ALLOW_CANCELLED_TO_SCHEDULE: 'batch_editing_error_not_allow_cancelled_to_schedule_message',
  NOT_ALLOW_DRAFT_TO_CANCELLED: 'batch_editing_error_not_allow_draft_to_cancelled_message',
  NOT_ALLOW_SCHEDULE_TO_CANCELLED: 'batch_editing_error_not_allow_schedule_to_cancelled_message',
  INVALID_LEARNING_CONTENT: 'batch_editing_error_invalid_content_message',
};

/** What a notice says of it. */
export const refusalOf = (failure: unknown): TextKey =>
  (REFUSALS as Partial<Record<string, TextKey>>)[errorCodeOf(failure) ?? ''] ?? notSaved(failure);

export function buildBatchStatusDialogData(
  target: TargetStatus,
  contents: SelectedContent[],
): BatchStatusDialogData {
  // Copies the question, so that the shared constant never holds a selection. SCHEDULED yields
  // only its title and the contents.
  return { ...STATUS_QUESTIONS[target], contents };
}

export function toSelectedContents(
  rows: readonly { learningContent: Pick<AppPublicDTO, 'appId' | 'externalId' | 'title' | 'status'> }[],
): SelectedContent[] {
  // Copies just these four fields and renames appId to id; order and duplicates are kept.
  return rows.map(({ learningContent: { appId, externalId, title, status } }) => ({
    id: appId,
    externalId,
    title,
    status,
  }));
}

/** "K-12 – Knife care": the company's own id, where there is one, stays on the title's line. */
export const codedTitle = (code: string | undefined, title: string) =>
  code ? `${code}\u00a0–\u00a0${title}` : title;
