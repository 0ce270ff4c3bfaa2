/*
 * Shows a paged, sortable and filterable table that runs on made-up users held in memory. The
 * filter form and the starting sort go into a TablePage, whose load callback gets the page number,
 * the sort and the filter values and answers with one page of rows. That callback does in the
 * browser what a list endpoint would do: it filters, sorts, cuts out 20 rows and delivers them
 * after a short delay. Nothing is fetched, and the list of users stays unchanged between loads.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatMenuModule } from '@angular/material/menu';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { delay, of } from 'rxjs';
import { formControl } from '@app/shared/forms/field/form-control';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { HeaderActionsComponent } from '@app/shared/layout/header-actions.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { SelectFilterComponent } from '@app/shared/lists/table-page/select-filter.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { NAMES } from '../sample-people';

/**
 * Builds 46 users, which at 20 rows a page gives two full pages and a last one of 6. The index
 * serves as userId, so ids run from 0 to 45 without gaps or duplicates.
 */
const USERS = Array.from({ length: 46 }, (_, userId) => {
  // The names repeat after the end of NAMES, so users 0 and 6 have the same one. The split expects
  // exactly one space between first and last name; a third word would be dropped, and the defaults
  // keep both parts strings if a piece is absent.
  const [firstname = '', lastname = ''] = (NAMES[userId % NAMES.length] ?? '').split(' ');
  // Every fifth user is suspended, starting with userId 4 and ending with 44: 9 suspended against
  // 37 active. The two status strings must stay spelled as in the statuses below, as load compares
  // them exactly.
  return { userId, firstname, lastname, status: userId % 5 === 4 ? 'Suspended' : 'Active' };
});

/**
 * The class is the default export because the showcase routes load it with a bare import(), which
 * the router unwraps by its default.
 */
@Component({
  selector: 'trelva-table-page-showcase',
  imports: [
    AvatarComponent,
    HeaderActionsComponent,
    MatButton,
    MatCheckbox,
    MatIconButton,
    MatMenuModule,
    MatSortHeader,
    MatTableModule,
    SearchBoxComponent,
    SelectFilterComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
  ],
  templateUrl: './table-page.showcase.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class TablePageShowcase {
  /**
   * The names firstname and lastname equal the property names in USERS, which is what lets load
   * use the active sort column directly as a field.
   */
  protected readonly columns = ['select', 'avatar', 'firstname', 'lastname', 'status', 'actions'];
  /**
   * Each value is what ends up in the status filter and is compared strictly with a user's status,
   * while text is the wording to show. A new status needs an entry here and users that carry it.
   */
  protected readonly statuses = [
    { value: '', text: 'All users' },
    { value: 'Active', text: 'Active users' },
    { value: 'Suspended', text: 'Suspended' },
  ];

  /**
   * The control names are the keys that load reads from query, so renaming one here means renaming
   * it there. This field must also stay above users, because field initialisers run from top to
   * bottom and users takes the form while it is being built.
   */
  protected readonly filters = new FormGroup({
    filter: new FormControl(''),
    status: formControl(''),
  });
  /**
   * Ties the starting sort, the filter form and the loader together. The sort starts with
   * lastname, which has to be a field that load can compare as text.
   */
  protected readonly users = new TablePage({
    sort: { active: 'lastname', direction: 'asc' },
    filters: this.filters,
    // Answers one request for rows. The order of steps matters: filtering and sorting cover all
    // users before the page is cut, so that a page is a slice of the whole result and not a sorted
    // piece of an unsorted one.
    load: ({ page, sort, query }) => {
      // The cast only satisfies the compiler and checks nothing at run time. The column must name
      // a text property of the user, since localeCompare is called on its value.
      const field = sort.active as 'firstname' | 'lastname';
      // A factor for the comparison result: 1 keeps the alphabetical order and -1 turns it round.
      // Anything other than 'asc' counts as descending.
      const order = sort.direction === 'asc' ? 1 : -1;
      // Both tests must pass. The search ignores case and looks through first and last name joined
      // by a space, so "na bau" finds Nina Baumann; a null search text is treated as an empty one,
      // which every name includes. A falsy status switches the status test off.
      const rows = USERS.filter(
        user =>
          `${user.firstname} ${user.lastname}`.toLowerCase().includes((query.filter ?? '').toLowerCase()) &&
          (!query.status || user.status === query.status),
      );
      // sort works in place, which is harmless to USERS only because filter has just made a new
      // array. Pages count from 0: page 2 takes the positions 40 to 59 and so yields the last 6 of
      // 46 rows, and a page past the end yields an empty array. Equal names keep their order by
      // userId, as the sort is stable, so rows don't move between pages. The delay of 300 ms
      // leaves time for a loading state to be seen.
      return of(
        rows.sort((a, b) => order * a[field].localeCompare(b[field])).slice(page * 20, (page + 1) * 20),
      ).pipe(delay(300));
    },
    // Identifies a row by its userId, as names won't do: 46 users share six of them.
    key: user => user.userId,
  });
}
