import { computed, signal } from '@angular/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { LotResponseResultDTO } from '@app/api/model/lot-response-result-dto';
import { LotDetailsDTO } from '@app/api/model/lot-details-dto';
import { PlayableLot } from '@app/api/model/playable-lot';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { ResponseItem, ResponseLotListDTO } from '@app/api/model/response-lot-list-dto';
import { QuizProceedAction, QuizStep } from './play-sequence';
import { checkAnswer, getDurationInSeconds, recordVisit, totalPoints } from './scoring';

/** Why the server will never take the answers: the content is gone, or its time is over. */
export type Refusal = 'withdrawn' | 'expired';

/** What is needed to go on with a level on a new page. */
export interface LevelDraft {
  lotId: number;
  answers: readonly ResponseItem[];
  before: QuizPlayDetailsDTO;
  /** All is answered and was sent: perhaps it is saved. */
  isSent: boolean;
  /** When that was, if nobody knows yet what became of it. */
  sentAt?: number;
}

/** Whether these answers were the last that a content lacked. The server offers its first level again then. */
export const hasEndedPlay = ({ before, isSent }: LevelDraft, { quizId, playCount }: QuizPlayDetailsDTO) =>
  isSent && quizId === before.quizId && playCount > before.playCount;

/** One level while it is played: where the learner is, what they have answered, and what came of it. */
export class LevelPlay {
  private readonly stepIndex = signal(0);
  private readonly answers = signal<readonly ResponseItem[]>([]);
  private shownAt = Date.now();
  /** When the answers were sent last, on this page or the one before it. */
  sentAt = 0;

  readonly currentStep = computed<QuizStep>(() => this.steps[this.stepIndex()] ?? { pageType: 'END' });
  readonly isLastStep = computed(() => this.steps[this.stepIndex() + 1]?.pageType === 'END');
  readonly currentAnswer = computed(() => this.answerTo(this.currentStep()));
  readonly userPoints = computed(() => totalPoints(this.answers()));
  /** Only for the questions that the learner has answered too. */
  readonly opponentPoints = computed(() =>
    totalPoints(this.steps.filter(step => this.answerTo(step)).map(step => step.opponentResponse)),
  );

  readonly submission = signal<'none' | 'sending' | 'failed' | 'sent' | Refusal>('none');
  readonly submitResponse = signal<LotResponseResultDTO | undefined>(undefined);
  readonly refusal = computed(() => {
    const submission = this.submission();
    return submission === 'withdrawn' || submission === 'expired' ? submission : undefined;
  });
  /** Set where the submitted level leads on by itself, without showing its results. */
  readonly skipTo = signal<QuizProceedAction | undefined>(undefined);
  /** What the last page of the level shows. */
  readonly outcome = computed(() => {
    if (this.submission() === 'failed') {
      return 'unsent';
    }
    if (this.refusal()) {
      return 'refused';
    }
    if (this.skipTo()) {
      return this.skipTo() === 'EXIT' ? 'completed' : 'awaited';
    }
    return this.submitResponse() ? 'result' : 'awaited';
  });

  constructor(
    readonly logic: PlayableLot,
    private readonly steps: readonly QuizStep[],
    readonly userId: number,
    /** The content as it was before this level. */
    private before: QuizPlayDetailsDTO,
  ) {}

  /** Nothing until something is answered, nor once the answers are saved or can't be any more. */
  toDraft(): LevelDraft | undefined {
    const answers = this.answers();
    return answers.length && this.submission() !== 'sent' && !this.refusal()
      ? {
          lotId: this.logic.lot.lotId,
          answers,
          before: this.before,
          isSent: this.submission() !== 'none',
          sentAt: this.submission() === 'sending' ? this.sentAt : undefined,
        }
      : undefined;
  }

  /** Goes on after the last answer. Where that was the level's last, nobody knows whether they were sent. */
  restore({ lotId, answers, before, sentAt = 0 }: LevelDraft): void {
    if (lotId !== this.logic.lot.lotId) {
      return;
    }
    this.before = before;
    this.sentAt = sentAt;
    this.answers.set(answers);
    const place = this.steps.findIndex(step => step.questionData && !this.answerTo(step));
    this.stepIndex.set(place < 0 ? this.steps.length - 1 : place);
    this.submission.set(place < 0 ? 'failed' : 'none');
  }

  /** Between the level's first page and its last. */
  isUnderway(): boolean {
    return !['START', 'END', 'IFRAME'].includes(this.currentStep().pageType);
  }

  /** Since the current step is shown. */
  secondsOnStep(): number {
    return getDurationInSeconds(this.shownAt, Date.now());
  }

  /** Without `chosen` the time has run out. Of an answer and a time-out that meet, the first counts. */
  answer(chosen?: readonly number[]): void {
    this.record(item => checkAnswer(item, this.userId, this.secondsOnStep(), chosen));
  }

  /** Goes on, though never past an open question or past the end. */
  proceedToNextStep(): void {
    const { pageType } = this.currentStep();
    if (pageType === 'ATTACHMENT') {
      this.record(item => recordVisit(item, this.userId, this.secondsOnStep()));
    }
    if (pageType === 'START' || this.currentAnswer()) {
      this.stepIndex.update(index => index + 1);
      this.shownAt = Date.now();
    }
  }

  /** A late failure says nothing about answers that have arrived meanwhile, or can't any more. */
  fail(outcome: 'failed' | Refusal): void {
    this.submission.update(state => (state === 'sending' ? outcome : state));
  }

  toSubmission(): ResponseLotListDTO {
    const { lot, opponentResponseLot } = this.logic;
    return {
      lotId: lot.lotId,
      userId: this.userId,
      sequence: lot.sequence,
      opponentResponseLotId: opponentResponseLot?.responseLotId,
      responseItemList: [...this.answers()],
    };
  }

  /** Whether its answers have reached the server, as the content shows now. */
  isSavedIn({ playCount, lastAttemptLevels = [] }: QuizPlayDetailsDTO): boolean {
    const answersOf = (levels: readonly LotDetailsDTO[] = []) =>
      JSON.stringify(levels.map(({ responseLot }) => responseLot));
    const isAnswered = lastAttemptLevels.some(
      ({ lot, responseLot }) => lot.lotId === this.logic.lot.lotId && responseLot,
    );
    return (
      playCount > this.before.playCount ||
      (isAnswered && answersOf(lastAttemptLevels) !== answersOf(this.before.lastAttemptLevels))
    );
  }

  private record(toAnswer: (item: ItemPublicDTO) => ResponseItem): void {
    const step = this.currentStep();
    if (step.questionData && !this.currentAnswer()) {
      const answer = toAnswer(step.questionData);
      this.answers.update(answers => [...answers, answer]);
    }
  }

  private answerTo({ questionData }: QuizStep): ResponseItem | undefined {
    return this.answers().find(({ itemId }) => itemId === questionData?.itemId);
  }
}
