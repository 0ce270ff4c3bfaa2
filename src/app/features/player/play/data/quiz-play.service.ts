import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { Observable, Subject, finalize, forkJoin, map, of } from 'rxjs';
import { LotResponseResultDTO } from '@app/api/model/lot-response-result-dto';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { selectCurrentUserId } from '@app/core/store';
import { routeId } from '@app/shared/layout/route-data';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { LevelPlay } from './level-play';
import {
  QuizProceedAction,
  actionAfterSubmission,
  buildQuizSteps,
  getInternalQuizType,
} from './play-sequence';

/** The play on the page: loads one level after the other and submits their answers. Each play page has its own. */
@Injectable()
export class QuizPlayService {
  private readonly api = inject(QuizLogicApiService);
  private readonly bus = inject(EventBusService);
  private readonly route = inject(ActivatedRoute);
  private readonly userId = inject(Store).selectSignal(selectCurrentUserId);

  /** Each new value of the route's details starts the play anew. */
  readonly content = toSignal(
    this.route.data.pipe(
      map(data => ({
        details: data['details'] as QuizPlayDetailsDTO,
        moduleId: routeId(this.route.snapshot, 'moduleId') || undefined,
        opponentId: routeId(this.route.snapshot, 'opponentId') || undefined,
      })),
    ),
    { requireSync: true },
  );
  readonly details = computed(() => this.content().details);
  readonly moduleId = computed(() => this.content().moduleId);
  readonly isRoleplay = computed(() => this.details().contentType === 'ROLEPLAY_CHATBOT');
  readonly isPlayedBefore = linkedSignal(() => !!this.details().hasBeenPlayedAtLeastOnce);
  private readonly scheme = computed(() =>
    getInternalQuizType(this.details().contentType, this.details().quizType),
  );

  private readonly round = signal(0);
  readonly level = new LoadedRecord({
    query: () => ({ content: this.content(), round: this.round() }),
    load: () => this.loadLevel(),
    loaded: level => this.submitAtEnd(level),
  });
  readonly hasUnsentAnswers = computed(() => {
    const submission = this.level.value()?.submission();
    return submission === 'sending' || submission === 'failed';
  });

  private readonly skips = new Subject<QuizProceedAction>();
  /** Where a submitted level leads by itself. */
  readonly skipTo$ = this.skips.asObservable();

  proceedToNextStep(): void {
    const level = this.level.value();
    if (level) {
      level.proceedToNextStep();
      this.submitAtEnd(level);
    }
  }

  goNextLevel(): void {
    this.round.update(round => round + 1);
  }

  repeat(): void {
    this.isPlayedBefore.set(true);
    this.goNextLevel();
  }

  /** Goes on when the page is left: answers that are on their way are not taken back. */
  submit(level: LevelPlay): void {
    if (level.submission() === 'sending') {
      return;
    }
    const { gameId, lotId } = level.logic.lot;
    level.submission.set('sending');
    this.api
      .respondLotUsingPOST(gameId, lotId, level.toSubmission(), this.moduleId())
      .pipe(finalize(() => this.bus.emit({ type: 'REFRESH_SIDENAV_CONTENT' })))
      .subscribe({
        next: result => (result ? this.takeResult(level, result) : level.submission.set('failed')),
        error: () => level.submission.set('failed'),
      });
  }

  private submitAtEnd(level: LevelPlay): void {
    if (level.currentStep().pageType === 'END' && level.submission() === 'none') {
      this.submit(level);
    }
  }

  private takeResult(level: LevelPlay, result: LotResponseResultDTO): void {
    const action = actionAfterSubmission(this.scheme(), result);
    level.submission.set('sent');
    level.submitResponse.set(result);
    level.skipTo.set(action);
    if (action && level === this.level.value()) {
      this.skips.next(action);
    }
  }

  private loadLevel(): Observable<LevelPlay> {
    const { details, moduleId, opponentId } = this.content();
    return forkJoin([
      this.api.getNextPlayableLotUsingGET(details.quizId, opponentId, moduleId),
      details.contentType === 'LTI' ? this.api.getLtiLaunchUsingGET(details.quizId) : of({}),
    ]).pipe(
      map(([logic, ltiLaunch]) => {
        if (logic.lot.lotId === undefined) {
          throw new HttpErrorResponse({ error: 'The answer holds no level.' });
        }
        const opponentResponses = logic.opponentResponseLot?.responseItemList;
        const steps = buildQuizSteps(
          details,
          this.scheme(),
          logic.lot.itemList,
          opponentResponses,
          ltiLaunch,
        );
        return new LevelPlay(logic, steps, this.userId() ?? 0);
      }),
    );
  }
}
