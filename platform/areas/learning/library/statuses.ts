/*
 * Changes the status of contents, one at a time or in a batch. Every route ends in changeStatus,
 * which checks the start time, the step from the present status and whether the content can be
 * played, and only then writes the status and the audit entry. It returns a code for a change that
 * isn't allowed: the single routes turn it into a 400, the batch into a failed row among the
 * others. Management code calls it too.
 */
import type { ContentStatus } from '../../../../src/app/api/model/app-public-dto';
import type { QuizBatchStatusUpdateDTO } from '../../../../src/app/api/model/quiz-batch-status-update-dto';
import type { QuizBatchStatusUpdateResultDTO } from '../../../../src/app/api/model/quiz-batch-status-update-result-dto';
import { quizManagementOperations } from '../../../../src/app/api/quiz-management/quiz-management.operations';
import { answer, type Route } from '../../../core/area';
import type { Call } from '../../../core/call';
import { refuse } from '../../../core/refusal';
import { audit } from '../../audit/trail';
import type { Content } from '../model';
import { managedContent, managedLearning, statusOf } from './records';

type Refused = QuizBatchStatusUpdateResultDTO['errorCode'];

/** By the wanted status, then by the present one. */
const REFUSED: Partial<Record<ContentStatus, Partial<Record<ContentStatus, Refused>>>> = {
  PLAY: {},
  DRAFT: { PLAY: 'NOT_ALLOW_PLAY_TO_DRAFT', CANCELLED: 'NOT_ALLOW_CANCELLED_TO_DRAFT' },
  SCHEDULED: { PLAY: 'NOT_ALLOW_PLAY_TO_SCHEDULE', CANCELLED: 'NOT_ALLOW_CANCELLED_TO_SCHEDULE' },
  CANCELLED: { DRAFT: 'NOT_ALLOW_DRAFT_TO_CANCELLED', SCHEDULED: 'NOT_ALLOW_SCHEDULE_TO_CANCELLED' },
};

export const statusRoutes: Route[] = answer(quizManagementOperations, {
  // The cast checks nothing; a status without an entry in REFUSED is turned down by changeStatus.
  changeStatusUsingPOST: call => changeOne(call, call.query.text('status') as ContentStatus),
  scheduleUsingPOST: call => changeOne(call, 'SCHEDULED', call.query.text('startTimestamp')),
  changeStatusBatchUsingPOST: call => {
    const { contents } = managedLearning(call);
    const { quizIds = [], newStatus, startTimestamp } = call.body<QuizBatchStatusUpdateDTO>();
    // A refused change fails only its own row. A missing status or a start that isn't in the
    // future ends the whole request instead. A missing start becomes the text "undefined", which
    // is no date and so fails for SCHEDULED, while other statuses ignore it.
    return quizIds.map((id): QuizBatchStatusUpdateResultDTO => {
      const content = contents.get(id);
      const errorCode = content
        ? changeStatus(call, content, newStatus ?? refuse(400), String(startTimestamp))
        : 'INVALID_LEARNING_CONTENT';
      const { title = String(id), externalId } = content ?? {};
      return { id, title, externalId, status: errorCode ? 'FAILED' : 'SUCCESSFUL', errorCode };
    });
  },
});

function changeOne(call: Call, status: ContentStatus, start?: string): void {
  const errorCode = changeStatus(call, managedContent(call), status, start);
  if (errorCode) {
    refuse(400, { errorCode });
  }
}

/** Changes the status, or answers why not. */
export function changeStatus(call: Call, content: Content, status: ContentStatus, start = ''): Refused {
  const isPlanned = status === 'SCHEDULED';
  // Written as a negation so that an unreadable date, whose comparison with NaN is false, is
  // refused too.
  if (isPlanned && !(Date.parse(start) > Date.now())) {
    refuse(400);
  }
  // The present status is the computed one: a scheduled content whose time has come counts as PLAY
  // and can't go back to DRAFT. The empty PLAY entry is needed, because a status without one ends
  // in 400.
  const refused = (REFUSED[status] ?? refuse(400))[statusOf(content)];
  if (refused) {
    return refused;
  }
  if ((isPlanned || status === 'PLAY') && !canBePlayed(content)) {
    return 'INVALID_LEARNING_CONTENT';
  }
  // Any status but SCHEDULED clears the start, so no old date stays behind.
  Object.assign(content, { status, startTimestamp: isPlanned ? start : undefined });
  audit(call, 'STATUS_CHANGED', 'LEARNING_CONTENT', content.title, { appId: content.appId, status });
  return undefined;
}

/** An editor that was left halfway leaves a content that nobody could play. */
function canBePlayed(content: Content): boolean {
  switch (content.contentType) {
    case 'TRELVA':
      // The length is checked first because every is true for an empty list.
      return content.levels.length > 0 && content.levels.every(({ itemList }) => itemList.length > 0);
    case 'SBL':
      return !!content.scenario;
    case 'TASKBASE':
      return !!(content.taskbaseContentDTO ?? content.launchUrl);
    case 'ROLEPLAY_CHATBOT':
      return !!content.roleplayChatbotDTO?.evaluationPrompt;
    default:
      // Other types, such as imported HTML and XAPI packages, have no further condition here.
      return true;
  }
}
