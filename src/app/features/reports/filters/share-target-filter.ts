import { Signal, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { selectIsOnlyTeamAdmin, selectIsRestrictedReporting } from '@app/core/store';
import { Store } from '@ngrx/store';

export type AudienceType = 'TEAM' | 'USER';

/** Whose teams and users are offered: those who have a module, course or content, or the company's. */
export type ReportSourceType = 'MODULE' | 'COURSE' | 'CONTENT' | 'ENGAGEMENT';

/** The audience of a report. */
export interface ShareTargetFilter {
  type: 'ALL' | AudienceType;
  id: number | null;
  /** For "ALL" a translation key. */
  name: string;
}

export type ShareTargetFilterForm = FormGroup<{
  [Field in keyof ShareTargetFilter]: FormControl<ShareTargetFilter[Field]>;
}>;

/** A reset brings back everybody, under the name that the report has for them. */
export function createShareTargetFilter(
  everybody: 'all_users' | 'all_enrolled_users' | 'all_shared_users',
  chosen?: ShareTargetFilter,
): ShareTargetFilterForm {
  const form = new FormGroup({
    type: new FormControl<ShareTargetFilter['type']>('ALL', { nonNullable: true }),
    id: new FormControl<number | null>(null),
    name: new FormControl<string>(everybody, { nonNullable: true }),
  });
  form.patchValue(chosen ?? {});
  return form;
}

export function toAudienceQuery({ type, id }: ShareTargetFilter): { teamId?: number; userId?: number } {
  return id === null || type === 'ALL' ? {} : type === 'TEAM' ? { teamId: id } : { userId: id };
}

/** What narrows all reports of this user and company. Call it where `inject()` works. */
export function reportLimits(): Record<'onlyReports' | 'isRestrictedReport', Signal<boolean>> {
  const store = inject(Store);
  return {
    onlyReports: store.selectSignal(selectIsOnlyTeamAdmin),
    isRestrictedReport: store.selectSignal(selectIsRestrictedReporting),
  };
}
