import { HttpErrorResponse, HttpStatusCode } from '@angular/common/http';
import { DestroyRef, Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  NEVER,
  Observable,
  Subject,
  Subscription,
  catchError,
  filter,
  finalize,
  first,
  forkJoin,
  map,
  of,
  repeat,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { LotResponseResultDTO } from '@app/api/model/lot-response-result-dto';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { selectCurrentUserId } from '@app/core/store';
import { isGone } from '@app/core/util/error-code';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { routeId } from '@app/shared/layout/route-data';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { LevelDraft, LevelPlay, hasEndedPlay } from './level-play';
import {
  QuizProceedAction,
  actionAfterSubmission,
  buildQuizSteps,
  getInternalQuizType,
} from './play-sequence';

/** Far longer than the server takes, and short enough for somebody who waits. */
const ANSWER_TIME_MS = 30_000;
/** Far longer than a busy server works on a submission. Until then the answers may still be saved. */
const SUBMISSION_TIME_MS = 300_000;
/** Between two looks whether they are. */
const LOOK_AGAIN_MS = 10_000;
/** The name under which the level on the page outlives it. */
const DRAFT = 'level';

/** The play on the page: loads one level after the other and submits their answers. Each play page has its own. */
@Injectable()
export class QuizPlayService {
  private readonly api = inject(QuizLogicApiService);
  private readonly bus = inject(EventBusService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly drafts = inject(DraftsService);
  private readonly notices = inject(SnackBarNotificationService);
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
    loaded: level => {
      this.hasBegun.set(true);
      this.restore(level);
      this.submitAtEnd(level);
    },
  });
  /** A content that is locked, or that could not be loaded, was never played. */
  readonly hasBegun = linkedSignal({ source: () => this.details().quizId, computation: () => false });
  readonly hasUnsentAnswers = computed(() => {
    const submission = this.level.value()?.submission();
    return submission === 'sending' || submission === 'failed';
  });
  readonly saved$ = toObservable(this.hasUnsentAnswers).pipe(filter(isUnsent => !isUnsent));

  private readonly skips = new Subject<QuizProceedAction>();
  /** Where a submitted level leads by itself. */
  readonly skipTo$ = this.skips.asObservable();
  private submitting?: Subscription;
  private looking?: Subscription;

  /** The client is about to load itself anew, as it has offered: the level goes on afterwards. */
  isRenewed = false;
  private draft = this.drafts.keep<LevelDraft>(DRAFT, () => this.toDraft());

  constructor() {
    this.bus
      .on('reload-accepted')
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.isRenewed = true));
    this.destroyRef.onDestroy(() => this.drafts.release(DRAFT));
  }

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

  /**
   * Perhaps the answers did arrive, and only the server's own answer got lost: a second try would count too. So it
   * waits until they are saved, or can't be any more. The content also tells why it takes none.
   */
  sendAgain(level: LevelPlay): void {
    if (level.submission() !== 'failed') {
      return;
    }
    level.submission.set('sending');
    this.looking?.unsubscribe();
    this.looking = this.loadDetails()
      .pipe(
        timeout(ANSWER_TIME_MS),
        repeat({ delay: LOOK_AGAIN_MS }),
        map(details => ({ isSaved: level.isSavedIn(details), isExpired: details.bonusContentExpired })),
        first(({ isSaved }) => isSaved || level.submission() !== 'sending' || !this.isUnderway(level)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: ({ isSaved, isExpired }) => {
          if (level.submission() !== 'sending') {
            return; // The answer that was missing has come after all.
          }
          if (isSaved) {
            this.leaveSaved(level);
          } else if (isExpired) {
            level.submission.set('expired');
          } else {
            this.submit(level);
          }
        },
        error: failure => level.fail(isGone(failure) ? 'withdrawn' : 'failed'),
      });
  }

  /** As they are now; those of the page are as old as it. */
  loadDetails(): Observable<QuizPlayDetailsDTO> {
    return this.api.getQuizPlayDetailsUsingGET(this.details().quizId, this.moduleId());
  }

  /**
   * Goes on when the page is left: answers that are on their way are not taken back. After a while the learner may
   * ask what became of them, but a late result still counts, and nothing is sent beside them.
   */
  private submit(level: LevelPlay): void {
    const { gameId, lotId } = level.logic.lot;
    const fail = () => level.fail('failed');
    level.submission.set('sending');
    level.sentAt = Date.now();
    const patience = timer(ANSWER_TIME_MS).subscribe(fail);
    this.submitting = this.api
      .respondLotUsingPOST(gameId, lotId, level.toSubmission(), this.moduleId())
      .pipe(
        // Only what stands before the server has given up.
        catchError(error =>
          error.status === HttpStatusCode.GatewayTimeout ? NEVER : throwError(() => error),
        ),
        timeout(SUBMISSION_TIME_MS),
        finalize(() => {
          patience.unsubscribe();
          this.bus.emit({ type: 'REFRESH_SIDENAV_CONTENT' });
        }),
      )
      .subscribe({ next: result => (result ? this.takeResult(level, result) : fail()), error: fail });
  }

  /** A page that was loaded anew can't see how the submission of the one before ends: it looks twice. */
  private isUnderway({ sentAt }: LevelPlay): boolean {
    return this.submitting ? !this.submitting.closed : Date.now() - sentAt < LOOK_AGAIN_MS;
  }

  /**
   * Who signs in again goes on, and so does who has taken the offer of a new version. Who else reloads the page begins
   * the level anew, unless it is finished and only waits to be sent.
   */
  private toDraft(): LevelDraft | undefined {
    const isKept = this.hasUnsentAnswers() || this.isRenewed || !this.drafts.isOwnerHere();
    return this.draft ?? (isKept ? this.level.value()?.toDraft() : undefined);
  }

  private restore(level: LevelPlay): void {
    if (this.draft) {
      level.restore(this.draft);
      this.draft = undefined;
      this.sendAgain(level);
    }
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
    if (action) {
      this.goOn(level, action);
    }
  }

  /** Its result is lost, but the content's own page shows where the learner stands. */
  private leaveSaved(level?: LevelPlay): void {
    this.submitting?.unsubscribe();
    level?.submission.set('sent');
    this.notices.success('answers_already_saved');
    this.goOn(level, 'EXIT');
  }

  private goOn(level: LevelPlay | undefined, action: QuizProceedAction): void {
    if (level === this.level.value()) {
      this.skips.next(action);
    }
  }

  private loadLevel(): Observable<LevelPlay> {
    const { details, moduleId, opponentId } = this.content();
    if (this.draft && hasEndedPlay(this.draft, details)) {
      this.draft = undefined;
      this.leaveSaved();
      return NEVER;
    }
    return forkJoin([
      this.api.getNextPlayableLotUsingGET(details.quizId, opponentId, moduleId),
      details.contentType === 'LTI' ? this.api.getLtiLaunchUsingGET(details.quizId) : of({}),
      // The route's own are as old as the first level.
      this.hasBegun() ? this.loadDetails() : of(details),
    ]).pipe(
      map(([logic, ltiLaunch, before]) => {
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
        return new LevelPlay(logic, steps, this.userId() ?? 0, before);
      }),
    );
  }
}
