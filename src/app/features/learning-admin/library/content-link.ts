import { AppPublicDTO, ContentType } from '@app/api/model/app-public-dto';

export const CONTENT_LIBRARY = '/management/learners/content-library';

/** The types that are written in the step editor; all others belong to the quiz editor. */
const STEP_EDITOR_TYPES = ['MANUAL_TASK', 'TASKBASE', 'ROLEPLAY_CHATBOT'] as const;

export type StepEditorType = (typeof STEP_EDITOR_TYPES)[number];

export const isStepEditorType = (type: unknown): type is StepEditorType =>
  STEP_EDITOR_TYPES.includes(type as StepEditorType);

/** For `routerLink` and `queryParams`, or for an entry of a menu. */
export interface ContentLink {
  link: (string | number)[];
  queryParams: Record<string, string | number>;
}

/** Where a content is edited. */
export function editorLink({
  appId,
  contentType: type,
}: Pick<AppPublicDTO, 'appId' | 'contentType'>): ContentLink {
  return isStepEditorType(type)
    ? { link: [CONTENT_LIBRARY, 'edit-new', appId], queryParams: { type } }
    : { link: [CONTENT_LIBRARY, 'edit'], queryParams: { mode: 'edit', type, appId } };
}

/** Where a new content of a type begins. */
export function creationLink(type: ContentType): ContentLink {
  return isStepEditorType(type)
    ? { link: [CONTENT_LIBRARY, 'create-new'], queryParams: { type } }
    : { link: [CONTENT_LIBRARY, 'create'], queryParams: { mode: 'create', type } };
}
