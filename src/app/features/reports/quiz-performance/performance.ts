import { HttpErrorResponse } from '@angular/common/http';
import {
  QuizPerformanceDataPoint,
  QuizPerformanceReportDTO,
  QuizPerformanceType,
} from '@app/api/model/quiz-performance-report-dto';

export const PERFORMANCE_TYPES = Object.values(QuizPerformanceReportDTO.QuizPerformanceTypeEnum);

/** Whether the details have a bar for each learning content or for each user. */
export type MetricType = 'quiz' | 'user';

export type PerformanceTotals = Record<QuizPerformanceType, number>;

/** A learning content or a user. */
export interface Subject {
  id: number;
  label: string;
}

export interface DetailsRow extends Subject {
  totals: PerformanceTotals;
}

/** One coloured part of a bar. */
export interface Segment extends Subject {
  type: QuizPerformanceType;
}

export interface SegmentDetailsRow extends Subject {
  lastActivityDate?: string;
  firstSuccessfulAttemptDate?: string;
}

/** An answer that lacks one of the types is a failed request. */
export function totalsOf(points: QuizPerformanceDataPoint[]): PerformanceTotals {
  const entries = PERFORMANCE_TYPES.map(type => {
    const total = points.find(({ quizPerformanceType }) => quizPerformanceType === type)?.total;
    if (typeof total !== 'number') {
      throw new HttpErrorResponse({ error: `The answer lacks ${type}.` });
    }
    return [type, total];
  });
  return Object.fromEntries(entries) as PerformanceTotals;
}
