import { isRefused } from '@app/core/session/token-refresh.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { QuizExitDialogComponent, QuizExitDialogData } from '../ui/quiz-exit-dialog.component';

export const EXIT_QUIZ: QuizExitDialogData = {
  title: 'exit_quiz',
  message: 'exit_quiz_confirmation',
  primaryButtonText: 'exit',
  secondaryButtonText: 'not_now',
};
const EXIT_FAILED: QuizExitDialogData = {
  title: 'exit_quiz',
  message: 'exit_quiz_failed',
  primaryButtonText: 'exit_anyway',
  secondaryButtonText: 'stay',
};

export interface ExitQuestion {
  data: QuizExitDialogData;
  /** What its second button does, besides staying. */
  instead?: () => void;
}

/**
 * Asks, then ends the play. Where the server can't end it, the learner is told and may leave all the same. Whose
 * session has ended stays: they are asked to sign in, and come back to this page.
 */
export async function mayExit(
  dialogs: DialogService,
  question: ExitQuestion | undefined,
  endPlay: () => Promise<boolean>,
): Promise<boolean> {
  const ask = (data: QuizExitDialogData) => dialogs.open(QuizExitDialogComponent, { data });
  const answer = question ? await ask(question.data) : true;
  if (answer === false) {
    question?.instead?.();
  }
  if (!answer) {
    return false;
  }
  try {
    if (await endPlay()) {
      return true;
    }
  } catch (failure) {
    if (isRefused(failure)) {
      return false;
    }
  }
  return !!(await ask(EXIT_FAILED));
}
