/*
 * Joins a `TablePage`, which supplies the rows, with a list of `ReportColumn`, which says how to
 * show, sort and filter them. The columns pass through `shown`, which depends on the screen size,
 * and `ids` follows from that.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SelectFilterComponent } from '@app/shared/lists/table-page/select-filter.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { PercentageFilterButtonComponent } from './percentage-filter-button.component';
import { ReportCellComponent } from './report-cell.component';
import { ReportColumn } from './report-column';

/** A paged table whose columns are data, each with its filter under its header. */
@Component({
  selector: 'trelva-report-table',
  imports: [
    MatSortHeader,
    MatTableModule,
    PercentageFilterButtonComponent,
    ReportCellComponent,
    SearchBoxComponent,
    SelectFilterComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './report-table.component.html',
  styleUrl: './report-table.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportTableComponent<Row, Query> {
  readonly table = input.required<TablePage<Row, Query>>();
  /**
   * `NoInfer` leaves it to `table` to fix the type of the rows. The columns are then checked
   * against that type and can't widen it to make a mismatch fit.
   */
  readonly columns = input.required<readonly ReportColumn<NoInfer<Row>>[]>();

  private readonly isLarge = isLargeScreen();
  /** On small screens the percentage beside a bar says enough. */
  protected readonly shown = computed(() =>
    this.columns().filter(({ look }) => this.isLarge() || look !== 'bar'),
  );
  /**
   * Taken from `shown`, not from `columns`, so a hidden bar is not listed either: RATE_BAR and
   * RATE become just RATE on a small screen. Ids must be unique, as `MatTable` refuses two columns
   * of one name.
   */
  protected readonly ids = computed(() => this.shown().map(({ id }) => id));
}
