import { ContentType } from '@app/api/model/app-public-dto';

/** Translation keys, and names that are the same in every language. */
export const CONTENT_TYPE_LABELS: Partial<Record<ContentType, string>> = {
  TRELVA: 'quiz',
  XAPI: 'xAPI',
  SBL: 'SBL',
  TASKBASE: 'Taskbase',
  HTML: 'HTML',
  LTI: 'LTI',
  MANUAL_TASK: 'manual_task',
  ROLEPLAY_CHATBOT: 'roleplay_chatbot',
};
