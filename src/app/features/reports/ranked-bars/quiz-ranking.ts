import { computed, inject, linkedSignal } from '@angular/core';
import { QuizAnswersReport } from '@app/api/model/quiz-answers-report';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { toPercent, writePercent } from '../percent';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { saveExport } from '../export/export-file';
import { ReportAudience } from '../filters/report-audience';

export const NEWEST_FIRST = { sortCriteria: 'creationDate', order: 'DESC' } as const;

export interface RankedQuiz {
  id: number;
  title: string;
}

export interface RankedBar {
  /** Of a bar that can be opened. */
  id?: number;
  title: string;
  value: number;
  /** The value as it is written beside the bar; without one it reads "N/A". */
  text?: string;
  color?: string;
}

export const quizTitle = ({ id, title }: RankedQuiz) => title || `Quiz #${id}`;

/** A bar for a ratio from 0 to 1, which may be unknown. */
export const ratioBar = (ratio: number | null | undefined) => ({
  value: ratio ?? 0,
  text: typeof ratio === 'number' ? writePercent(toPercent(ratio)) : undefined,
});

/** The quiz that is open below a ranking: the first of each page, until another is chosen. */
export class OpenedQuiz {
  private readonly reporting = inject(ReportingApiService).named;

  /** What the reader has asked for, if anything. */
  readonly chosen = linkedSignal({
    source: () => this.listed(),
    computation: (): { id: number } | undefined => undefined,
  });
  readonly id = computed(() => (this.chosen() ?? this.listed()[0])?.id);
  readonly record = new LoadedRecord({ query: this.id, load: (quizId: number) => this.load(quizId) });
  readonly levels = computed(() => this.record.value()?.levelStats ?? []);
  readonly levelIx = linkedSignal({ source: this.levels, computation: () => 0 });
  readonly level = computed(() => this.levels().at(this.levelIx()));

  constructor(
    private readonly listed: () => RankedQuiz[],
    private readonly audience: ReportAudience,
    private readonly load: (quizId: number) => Promise<QuizAnswersReport>,
  ) {}

  /** `format` in the letter case in which it is sent. */
  async exportAnswers(format: string): Promise<void> {
    const quizId = this.id();
    if (quizId !== undefined) {
      const file = this.reporting.exportQuizAnswersUsingGET({ quizId, format, ...this.audience.query() });
      await saveExport(file, `quiz_answers.${format.toLowerCase()}`);
    }
  }
}
