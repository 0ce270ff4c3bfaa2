import { Injectable, inject } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  CanDeactivate,
  CanDeactivateFn,
  Router,
  RouterStateSnapshot,
} from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { PlayableLot } from '@app/api/model/playable-lot';
import { ResponseLotListDTO } from '@app/api/model/response-lot-list-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { UnlockResults } from '../../unlock/unlock-results';
import { Departure, isReload } from './departure';
import { EXIT_QUIZ, ExitQuestion, mayExit } from './exit-question';
import { recordVisit } from './scoring';
import type { LevelPlay } from './level-play';
import type { QuizPlayPageComponent } from '../pages/quiz-play-page.component';
import type { QuizPlayService } from './quiz-play.service';

const unsentQuestion = ({ saved$ }: QuizPlayService): ExitQuestion => ({
  data: { ...EXIT_QUIZ, message: 'exit_quiz_unsent_answers' },
  until: saved$,
});

/**
 * Asks before a play is broken off and tells the server that it ends. The state of a navigation may hold
 * `bypassDialog`, to end the play without the question, or `bypassQuizGuard`, to leave the play alone.
 */
@Injectable({ providedIn: 'root' })
export class QuizPlayExitGuard implements CanDeactivate<QuizPlayPageComponent> {
  private readonly api = inject(QuizLogicApiService);
  private readonly bus = inject(EventBusService);
  private readonly departure = inject(Departure);
  private readonly dialogs = inject(DialogService);
  private readonly router = inject(Router);
  private readonly unlockResults = inject(UnlockResults);
  /** Of these the server's answer to the visit was lost, and perhaps nothing else. */
  private readonly unanswered = new WeakSet<LevelPlay>();

  async canDeactivate(
    page: QuizPlayPageComponent,
    _route: ActivatedRouteSnapshot,
    current: RouterStateSnapshot,
    next: RouterStateSnapshot,
  ): Promise<boolean> {
    const state = this.router.currentNavigation()?.extras.state ?? {};
    const { play, roleplay } = page;
    const isOver = !play.hasBegun() || !!play.level.value()?.refusal();
    if (next.url === current.url || isReload(next) || state['bypassQuizGuard'] || isOver) {
      return true;
    }
    const exit = exitOf(page, !!state['bypassDialog']);
    const question = {
      ask: play.isRoleplay() ? roleplay.exitQuestion() : { data: EXIT_QUIZ },
      finished: undefined,
      unsent: unsentQuestion(play),
    }[exit];
    return this.departure.decide(() =>
      mayExit(this.dialogs, question, () => this.endPlay(page, exit === 'finished')),
    );
  }

  private async endPlay({ play, layout }: QuizPlayPageComponent, isFinished: boolean): Promise<boolean> {
    const { details, moduleId, opponentId } = play.content();
    if (!moduleId) {
      return false;
    }
    // A content that never showed was not visited.
    const isVisit = isFinished && layout()?.externalContent()?.hasArrived();
    await firstValueFrom(this.api.terminateQuizPlayUsingPOST(details.quizId, moduleId));
    const shown = play.level.value();
    if (shown && isVisit && !(await this.isSaved(shown, play))) {
      const logic = await firstValueFrom(
        this.api.getNextPlayableLotUsingGET(details.quizId, opponentId, moduleId),
      );
      this.unanswered.add(shown);
      await this.submitResponseForIframe(logic, shown.userId, shown.secondsOnStep(), moduleId);
    }
    return true;
  }

  private async isSaved(level: LevelPlay, play: QuizPlayService): Promise<boolean> {
    return this.unanswered.has(level) && level.isSavedIn(await firstValueFrom(play.loadDetails()));
  }

  /** A framed content has no answers: its one item is recorded with the time that was spent on it. */
  private async submitResponseForIframe(
    { lot, opponentResponseLot }: PlayableLot,
    userId: number,
    duration: number,
    moduleId: number,
  ): Promise<void> {
    const [item] = lot.itemList;
    if (!item) {
      return;
    }
    const lotId = item.lotId ?? lot.lotId;
    const body: ResponseLotListDTO = {
      ...opponentResponseLot,
      lotId,
      userId,
      sequence: item.sequence,
      opponentResponseLotId: opponentResponseLot?.responseLotId,
      duration,
      responseItemList: [recordVisit(item, userId, duration)],
    };
    try {
      const result = await firstValueFrom(this.api.respondLotUsingPOST(item.gameId, lotId, body, moduleId));
      this.unlockResults.announce(result?.unlockedLearningContent, moduleId);
    } finally {
      this.bus.emit({ type: 'REFRESH_SIDENAV_CONTENT' });
    }
  }
}

/** A play against a chosen colleague is left freely, unless a finished level would be lost. */
export const UnsentAnswersGuard: CanDeactivateFn<QuizPlayPageComponent> = (
  { play },
  _route,
  _current,
  next,
) => {
  const dialogs = inject(DialogService);
  return (
    !play.hasUnsentAnswers() ||
    isReload(next) ||
    inject(Departure).decide(() => mayExit(dialogs, unsentQuestion(play), async () => true))
  );
};

/** How the play on this page ends: broken off, if the learner wants it so; done; or with answers that may be lost. */
export function exitOf({ play }: QuizPlayPageComponent, isDone = false): 'ask' | 'finished' | 'unsent' {
  if (play.hasUnsentAnswers()) {
    return 'unsent';
  }
  const { details, opponentId } = play.content();
  const isLesson = details.quizType === 'LESSON' && !play.isRoleplay();
  return isDone || isLesson || opponentId ? 'finished' : 'ask';
}
