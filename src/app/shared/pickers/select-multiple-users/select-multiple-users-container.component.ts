import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { UsersApiService } from '@app/api/users/users-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SearchChangesEvent } from '../search-select/search-changes-event';
import { SelectMultipleUsersComponent, SelectableUser } from './select-multiple-users.component';

/** The choice of users with its search. The caller holds the chosen users. */
@Component({
  selector: 'trelva-select-multiple-users-container',
  imports: [PagedListEndComponent, SelectMultipleUsersComponent],
  template: `
    <trelva-select-multiple-users
      emptyStateMessage="no_data_found"
      [users]="users()"
      [selectedUserTooltip]="selectedUserTooltip()"
      [searchResults]="results()"
      (addUser)="addUser.emit($event)"
      (removeUser)="removeUser.emit($event)"
      (searchChanges)="load($event)"
    />
    <trelva-paged-list-end isOutside [list]="list" />
  `,
  styles: `
    :host {
      display: block;
      // Nothing around it moves when the results arrive.
      min-height: 300px;
    }
  `,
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

  private readonly search = signal('');
  protected readonly list = new PagedList({
    query: this.search,
    load: (page, search) =>
      this.usersApi.getListUsersSearchSimpleUsingGET(
        undefined,
        undefined,
        undefined,
        undefined,
        search,
        'lastname',
        'asc',
        undefined,
        page,
        APP_CONSTANTS.pageSize,
      ),
    key: user => user.userId,
  });
  protected readonly results = computed(() =>
    this.list.results()?.filter(user => user.userId !== this.filterUserId()),
  );

  protected load({ src, value }: SearchChangesEvent): void {
    if (src === 'input') {
      this.search.set(value);
    } else {
      this.list.loadMore();
    }
  }
}
