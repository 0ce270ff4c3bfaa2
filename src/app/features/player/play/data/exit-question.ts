import { isRefused } from '@app/core/session/token-refresh.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { Observable, tap } from 'rxjs';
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
  /** From then on nothing speaks against leaving, and nobody has to answer any more. */
  until?: Observable<unknown>;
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
  const ask = ({ data, until }: ExitQuestion) => dialogs.open(QuizExitDialogComponent, { data, until });
  let isSettled = !question;
  const until = question?.until?.pipe(tap(() => (isSettled = true)));
  const answer = question && (await ask({ ...question, until }));
  if (answer === false) {
    question?.instead?.();
  }
  if (!(answer ?? isSettled)) {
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
  return !!(await ask({ data: EXIT_FAILED }));
}
