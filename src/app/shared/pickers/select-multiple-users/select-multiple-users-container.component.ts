/*
 * Joins the choice of users to a server search, sorted by last name. Search changes go up to the
 * paged picker, which loads pages through the function here; its results pass through a filter for
 * one user before they are offered. The chosen users stay with the caller, who hears of additions
 * and removals.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { UsersApiService } from '@app/api/users/users-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { SelectMultipleUsersComponent, SelectableUser } from './select-multiple-users.component';
import { PagedPickerComponent } from '../search-select/paged-picker.component';

/** The choice of users with its search. The caller holds the chosen users. */
@Component({
  selector: 'trelva-select-multiple-users-container',
  imports: [PagedPickerComponent, SelectMultipleUsersComponent],
  template: `
    <trelva-paged-picker #picker itemKey="userId" [search]="search">
      <trelva-select-multiple-users
        emptyStateMessage="no_data_found"
        [users]="users()"
        [selectedUserTooltip]="selectedUserTooltip()"
        [searchResults]="offered()"
        [isOutdated]="picker.isOutdated()"
        (addUser)="addUser.emit($event)"
        (removeUser)="removeUser.emit($event)"
        (searchChanges)="picker.follow($event)"
      />
    </trelva-paged-picker>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectMultipleUsersContainerComponent {
  private readonly usersApi = inject(UsersApiService);

  readonly users = input<readonly SelectableUser[]>([]);
  readonly selectedUserTooltip = input('');
  /** Is never offered; as a rule the current user. */
  readonly filterUserId = input<number | null>();

  readonly addUser = output<SelectableUser>();
  readonly removeUser = output<SelectableUser>();

  /**
   * Needed in the class because the results are filtered here; it can't be read before the view
   * exists.
   */
  private readonly picker = viewChild.required<PagedPickerComponent<SelectableUser>>('picker');
  /**
   * Filters after loading, so a page of 20 may show 19 rows while the picker's own list keeps all
   * 20. Before the first answer the result stays undefined and isn't mistaken for an empty one.
   */
  protected readonly offered = computed(() =>
    this.picker()
      .results()
      ?.filter(user => user.userId !== this.filterUserId()),
  );

  /**
   * The sorting is the same for each page, so that further pages continue the order of those
   * before.
   */
  protected readonly search = (page: number, filter: string) =>
    this.usersApi.named.getListUsersSearchSimpleUsingGET({
      filter,
      sortField: 'lastname',
      order: 'asc',
      page,
      pageSize: APP_CONSTANTS.pageSize,
    });
}
