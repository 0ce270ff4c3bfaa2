/*
 * Draws one filter control below a column title and picks the control by the kind of filter it is
 * given. It keeps no filter value of its own: the FormControl inside the filter goes straight to
 * the date picker, the search box or the select, so the code that made the control reads the
 * user's choice from it. Without a filter, the template renders nothing.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TextKey } from '@app/core/language/text-key';
import { today } from '@app/core/util/today';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { FilterOption, SelectFilterComponent } from '@app/shared/lists/table-page/select-filter.component';
import { DatePickerComponent } from '@app/shared/pickers/date-picker/date-picker.component';

/**
 * The kind fixes the value type of the control and the extra fields beside it, and the template's
 * switch narrows by it. A kind without a case there would leave its column blank.
 */
export type ColumnFilter =
  | { kind: 'day'; control: FormControl<Date | null> }
  | { kind: 'text'; control: FormControl<string>; label: TextKey }
  | { kind: 'status'; control: FormControl<string>; options: readonly FilterOption<string>[] };

/** The filters of a table, by the names of the columns that have one. */
export type ColumnFilters = Partial<Record<string, ColumnFilter>>;

/** What stands below the title of a column: a day in the past, a text to search for, or a status. */
@Component({
  selector: 'trelva-column-filter',
  imports: [DatePickerComponent, SearchBoxComponent, SelectFilterComponent],
  template: `
    @if (filter(); as filter) {
      @switch (filter.kind) {
        @case ('day') {
          <trelva-date-picker
            class="quiet"
            placeholder="filter_date"
            [inputDate]="filter.control"
            [maximumDate]="today()"
          />
        }
        @case ('text') {
          <trelva-search-box
            isNarrow
            placeholder="Search"
            [inputField]="filter.control"
            [labelText]="filter.label"
          />
        }
        @case ('status') {
          <trelva-select-filter labelText="status" [control]="filter.control" [options]="filter.options" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    trelva-search-box {
      width: auto;
    }

    @media (min-width: 1194px) {
      trelva-select-filter {
        width: 112px;
      }
    }

    @media (min-width: 1400px) {
      trelva-select-filter {
        width: 132px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ColumnFilterComponent {
  /**
   * Optional, because ColumnFilters is partial: a column without an entry passes undefined.
   */
  readonly filter = input<ColumnFilter>();

  /**
   * Kept uncalled, so that the template asks for the day when it is checked and not once at
   * creation.
   */
  protected readonly today = today;
}
