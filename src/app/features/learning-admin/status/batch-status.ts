import { AppPublicDTO, ContentStatus } from '@app/api/model/app-public-dto';
import { ModuleStatus } from '@app/api/model/learning-module-dto';
import { TextKey } from '@app/core/language/text-key';

/** The statuses that an administrator can give a content. */
export type TargetStatus = Extract<ContentStatus, 'PLAY' | 'CANCELLED' | 'SCHEDULED' | 'DRAFT'>;

export interface SelectedContent {
  id: number;
  externalId?: string;
  title: string;
  status: ContentStatus;
}

export interface SelectedModule {
  code?: string;
  title: string;
  status: ModuleStatus;
}

export interface BatchStatusDialogData {
  title: TextKey;
  description?: TextKey;
  contents?: SelectedContent[];
  modules?: SelectedModule[];
  secondaryButtonText?: TextKey;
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

export function buildBatchStatusDialogData(
  target: TargetStatus,
  contents: SelectedContent[],
): BatchStatusDialogData {
  return { ...STATUS_QUESTIONS[target], contents };
}

export function toSelectedContents(
  rows: readonly { learningContent: Pick<AppPublicDTO, 'appId' | 'externalId' | 'title' | 'status'> }[],
): SelectedContent[] {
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
