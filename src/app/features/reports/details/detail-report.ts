import { Signal, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Observable, map } from 'rxjs';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { ExportSubject } from '../export/export-subject.component';
import { ReportExport } from '../export/report-export';
import { goneAudience } from '../filters/gone-audience';
import {
  ShareTargetFilter,
  ShareTargetFilterForm,
  createShareTargetFilter,
  reportLimits,
  toAudienceQuery,
} from '../filters/share-target-filter';
import { currentValue } from './current-value';

const SUBJECTS = {
  COURSE: {
    parameter: 'courseId',
    everybody: 'all_enrolled_users',
    overview: '/reports/learning-progress',
    messageType: 'COURSE_COMPLETION_RATE_REPORT_EXPORT_FINISHED',
    messageField: 'courseId',
  },
  MODULE: {
    parameter: 'moduleId',
    everybody: 'all_enrolled_users',
    overview: '/reports/learning-progress',
    messageType: 'MODULE_COMPLETION_RATE_REPORT_EXPORT_FINISHED',
    messageField: 'moduleId',
  },
  CONTENT: {
    parameter: 'contentId',
    everybody: 'all_shared_users',
    overview: '/reports/content-performance',
    messageType: 'LEARNING_CONTENT_PERFORMANCE_REPORT_EXPORT_FINISHED',
    messageField: 'learningContentId',
  },
} as const;

/** Whom a request is about. */
export interface ReportScope {
  teamId?: number;
  userId?: number;
  onlyReports: boolean;
}

/** What the export dialog of such a report starts from. */
export interface DetailExportData {
  subject: ExportSubject;
  shareTargetFilter: ShareTargetFilter;
}

/**
 * The report on the course, module or content in the address, for an audience. Its page provides it,
 * and the page's cards and tables share it.
 */
export abstract class DetailReport<Figures, Query> {
  protected readonly limits = reportLimits();

  readonly id: Signal<number>;
  /** Where back leads when the report was opened by its address. */
  readonly overview: string;
  readonly shareTargetFilter: ShareTargetFilterForm;
  readonly export: ReportExport;
  private readonly audience: Signal<ShareTargetFilter>;

  readonly isAboutOneUser = computed(() => this.audience().type === 'USER');
  protected readonly scope = computed((): ReportScope => ({
    ...toAudienceQuery(this.audience()),
    onlyReports: this.limits.onlyReports(),
  }));
  /** Gone from each change of the query until its answer: they never stand under another audience's name. */
  readonly figures = new LoadedRecord<Figures, Query>({
    query: () => this.query(),
    load: query => this.load(query),
    loaded: figures => this.title.set(this.titleOf(figures)),
  });
  /** It stays while the figures of another audience load. */
  readonly title = linkedSignal<number, string | undefined>({
    source: () => this.id(),
    computation: () => undefined,
  });

  /** For its page, whose tables ask by themselves. */
  readonly whenRefused = goneAudience({
    source: () => [this.type, this.id()],
    chosen: () => [this.audience()],
    drop: () => this.shareTargetFilter.reset(),
  });

  constructor(readonly type: keyof typeof SUBJECTS) {
    const { parameter, everybody, overview, messageType, messageField } = SUBJECTS[type];
    const id$ = inject(ActivatedRoute).paramMap.pipe(map(params => Number(params.get(parameter))));
    this.id = toSignal(id$, { requireSync: true });
    this.overview = overview;
    this.shareTargetFilter = createShareTargetFilter(everybody);
    this.audience = currentValue(this.shareTargetFilter);
    this.export = new ReportExport({
      messageType,
      isOwn: message => message[messageField] === this.id(),
      name: this.title,
    });
    effect(() => this.figures.isUnavailable() && untracked(this.whenRefused));
  }

  abstract openExportDialog(): unknown;

  /** Each change of what it reads loads the figures anew. */
  abstract query(): Query;

  protected abstract load(query: Query): Observable<Figures>;

  protected abstract titleOf(figures: Figures): string;

  protected exportData(): DetailExportData {
    return {
      subject: { type: this.type, id: this.id(), title: this.title() ?? '' },
      shareTargetFilter: this.audience(),
    };
  }
}
