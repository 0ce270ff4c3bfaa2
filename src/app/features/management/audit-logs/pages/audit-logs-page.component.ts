/*
 * Lists the audit entries page by page, with filters for texts, period, action and type. The
 * `filters` form feeds both `dateErrors`, which names what is wrong with the period, and
 * `entries`, which asks the server. `isComplete` tells whether the filters can be sent, and `load`
 * translates them into the server's parameters.
 */
import { AsyncPipe, LowerCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { AuditTrailApiService } from '@app/api/audit-trail/audit-trail-api.service';
import { AuditTrailEntry } from '@app/api/model/audit-trail-entry';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { today } from '@app/core/util/today';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { FilterOption, SelectFilterComponent } from '@app/shared/lists/table-page/select-filter.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { DateRangePickerComponent } from '@app/shared/pickers/date-range-picker.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TitleCasePipe } from '@app/shared/text/pipes/title-case.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { endOfDay, startOfDay } from 'date-fns';
import { sortOrder } from '../../data/sort-order';
import { AuditActorComponent } from '../audit-actor.component';
import { ACTION_LABELS, OBJECT_TYPE_LABELS } from '../audit-labels.data';

/**
 * Translates the error keys of Material's date pickers into text keys. The two range errors share
 * an entry, so a reversed period is reported once even if both fields carry an error.
 */
const DATE_ERRORS = [
  { text: 'invalid_date', errors: ['matDatepickerParse'] },
  { text: 'date_cannot_be_in_the_future', errors: ['matDatepickerMax'] },
  { text: 'end_date_cannot_be_before_start_date', errors: ['matStartDateInvalid', 'matEndDateInvalid'] },
];

/**
 * Puts "All" before the labels, which keep the order of their record. `Object.keys` answers plain
 * strings, so the cast restores the names that the record's type knows.
 */
const optionsOf = <Value extends string>(labels: Record<Value, string>): FilterOption<Value | 'ALL'>[] => [
  { value: 'ALL', text: 'All' },
  ...(Object.keys(labels) as Value[]).map(value => ({ value, text: labels[value] })),
];
/**
 * 'ALL' exists only in the menus; as undefined it leaves the parameter out of the request.
 */
const chosen = <Value>(value: Value | 'ALL') => (value === 'ALL' ? undefined : value);

/** Who did what to which object, and when. */
@Component({
  selector: 'trelva-audit-logs',
  imports: [
    AsyncPipe,
    AuditActorComponent,
    DateRangePickerComponent,
    FormControlErrorComponent,
    LowerCasePipe,
    MatSortHeader,
    MatTableModule,
    NgxDatePipe,
    RouterLink,
    SearchBoxComponent,
    SelectFilterComponent,
    TablePageComponent,
    TableRowsDirective,
    TitleCasePipe,
    TranslatePipe,
  ],
  templateUrl: './audit-logs-page.component.html',
  styleUrl: './audit-logs-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AuditLogsPageComponent {
  private readonly auditApi = inject(AuditTrailApiService);

  /**
   * `sortField` below knows ID, DATE, ACTOR and OBJECT. A sort header on ACTION or TYPE would send
   * a value that the cast there hides from the type checker.
   */
  protected readonly columns = ['ID', 'DATE', 'ACTOR', 'ACTION', 'TYPE', 'OBJECT'];
  protected readonly actions = optionsOf(ACTION_LABELS);
  protected readonly types = optionsOf(OBJECT_TYPE_LABELS);
  protected readonly today = today;

  /**
   * `id`, `actor` and `object` reach the server under these very names through `...texts` in
   * `load`. A control added here is sent along as well, unless `load` takes it out.
   */
  protected readonly filters = new FormGroup({
    id: formControl(''),
    startDate: new FormControl<Date | null>(null),
    endDate: new FormControl<Date | null>(null),
    actor: formControl(''),
    action: formControl<AuditTrailEntry['action'] | 'ALL'>('ALL'),
    type: formControl<AuditTrailEntry['objectType'] | 'ALL'>('ALL'),
    object: formControl(''),
  });
  /**
   * Looks at both date controls for each text, so an error on either side is enough, and the
   * messages keep the order of `DATE_ERRORS`.
   */
  protected readonly dateErrors = controlSignal(
    () => this.filters,
    ({ controls: { startDate, endDate } }) =>
      DATE_ERRORS.filter(({ errors }) =>
        errors.some(error => startDate.hasError(error) || endDate.hasError(error)),
      ).map(({ text }) => text),
  );

  protected readonly entries = new TablePage({
    sort: { active: 'DATE', direction: 'desc' },
    filters: this.filters,
    // The negations compare whether the dates are set: both or neither is complete. With 3/1/2024
    // as the start and no end this is `false === true`, so nothing is asked.
    isComplete: () => this.filters.valid && !this.filters.value.startDate === !this.filters.value.endDate,
    // The period covers whole local days: 3/1/2024 to 3/2/2024 runs from midnight on the first to
    // 23:59:59.999 on the second. With the bare end date, a picker's midnight, the entries of the
    // last day would be missing.
    load: ({ page, sort, query: { startDate, endDate, action, type, ...texts } }) =>
      this.auditApi.named.getAuditTrailsUsingGET({
        ...texts,
        startDate: startDate ? startOfDay(startDate) : undefined,
        endDate: endDate ? endOfDay(endDate) : undefined,
        action: chosen(action),
        objectType: chosen(type),
        sortField: sort.active as 'ID' | 'DATE' | 'ACTOR' | 'OBJECT',
        order: sortOrder(sort),
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    key: entry => entry.id,
  });
}
