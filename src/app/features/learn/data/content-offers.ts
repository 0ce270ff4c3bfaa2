/*
 * Decides from a content's type, state and limits what a learner is offered: play, reset or
 * completion, and which details are shown. The card and the page read different DTOs under their
 * own conditions, but share hasScore. The functions only compute; the actions they return are
 * names that the caller has to carry out.
 */
import { ContentType } from '@app/api/model/app-public-dto';
import { ModuleContentDTO } from '@app/api/model/module-content-dto';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { ProgressAction } from './content-progress.service';

const RESETTABLE: ContentType[] = ['LTI', 'XAPI', 'HTML', 'TRELVA', 'MANUAL_TASK', 'ROLEPLAY_CHATBOT'];

/** Lessons earn no points, but an external task that counts as one does. */
export function hasScore(
  content: Pick<ModuleContentDTO, 'playStatus' | 'isLesson' | 'contentType'>,
): boolean {
  const isFinished = content.playStatus === 'DONE' || content.playStatus === 'REPEAT';
  // A finished lesson of type HTML gives false, one of type TASKBASE true.
  return isFinished && (!content.isLesson || content.contentType === 'TASKBASE');
}

/** What a content's card in its module shows and lets the learner do. */
export function cardOffers(content: ModuleContentDTO) {
  const { contentType, playStatus } = content;
  const isOpen = !content.isLocked && !content.bonusContentExpired;
  const isTask = contentType === 'MANUAL_TASK';
  const isPlayedRoleplay = contentType === 'ROLEPLAY_CHATBOT' && playStatus === 'REPEAT';
  let action: ProgressAction | undefined;
  // A manual task needs isOpen for either action: a locked one in REPEAT leaves action undefined.
  // A played roleplay gets its reset without that condition.
  if (isPlayedRoleplay || (isOpen && isTask && playStatus === 'REPEAT')) {
    action = 'reset_progress';
  } else if (isOpen && isTask && playStatus === 'START') {
    action = 'complete';
  }
  return {
    score: hasScore(content),
    details: !isPlayedRoleplay,
    action,
    play: isOpen && content.isPlayable && !isTask,
  };
}

/** The same for its own page. */
export function pageOffers(content: QuizPlayDetailsDTO) {
  const { contentType, playStatus } = content;
  const isOpen = !content.app.isLocked && content.isPlayable && !content.bonusContentExpired;
  const isTask = contentType === 'MANUAL_TASK';
  const isLesson = content.quizType === 'LESSON';
  const actions: ProgressAction[] = [];
  if (
    isLesson &&
    RESETTABLE.includes(contentType) &&
    content.playCount > 0 &&
    content.availableRepetitions === -1
  ) {
    // Goes in before complete, so a task to which both apply lists the reset first.
    actions.push('reset_progress');
  }
  if (isTask && playStatus === 'START') {
    actions.push('complete');
  }
  // Only actions and play depend on isOpen; a locked content can still show its best attempt,
  // media or leaderboard.
  return {
    actions: isOpen ? actions : [],
    play: isOpen && !isTask,
    opponents: content.playAgainstOpponent && !content.forceBotOpponents,
    questionsLeft: !isLesson && playStatus === 'CONTINUE',
    bestAttempt: hasScore({ playStatus, isLesson, contentType }),
    verdict: content.quizType === 'TEST' || contentType === 'TASKBASE',
    media: !isTask && contentType !== 'ROLEPLAY_CHATBOT' && !!content.includedMedia?.length,
    leaderboard: !isLesson && !!content.bestAttempt?.leaderboardEnabled,
  };
}
