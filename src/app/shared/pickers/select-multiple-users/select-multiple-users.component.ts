/*
 * Fits users to the general search select: it supplies the looks of chips and rows and turns
 * typing and scrolling into one kind of search change. Chosen users come in from the caller and
 * are marked among the results; additions and removals go out as events and change nothing here.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { SearchChangesEvent } from '../search-select/search-changes-event';
import { SearchSelectComponent, Selectable } from '../search-select/search-select.component';

/**
 * What chips and rows show of a user, the id to compare by, and the mark for one who can't be
 * taken away.
 */
export type SelectableUser = Pick<
  UserProfileDTO,
  'userId' | 'screenName' | 'avatar' | 'title' | 'role' | 'isOutOfOffice'
> &
  Selectable;

/** Chosen users as chips, and search results to choose from. Holds neither: the caller does. */
@Component({
  selector: 'trelva-select-multiple-users',
  imports: [AvatarComponent, SearchSelectComponent, TranslatePipe],
  template: `
    <trelva-search-select
      [itemSize]="60"
      [selectedItems]="users()"
      [selectedItemsTemplate]="chip"
      [selectedItemTooltip]="selectedUserTooltip()"
      [isOutdated]="isOutdated()"
      [selectableItems]="searchResults()"
      [selectableItemsTemplate]="row"
      [emptyStateMessage]="emptyStateMessage()"
      (addItem)="addUser.emit($event)"
      (removeItem)="removeUser.emit($event)"
      (inputChanges)="searchChanges.emit({ value: $event, page: 0, src: 'input' })"
      (scrollBottomReached)="searchChanges.emit({ value: $event, page: page(), src: 'scroll' })"
    />

    <ng-template #chip let-user="item">
      @if (user.role === guest) {
        ({{ 'guest' | translate }})
      }
      {{ user.screenName }}
    </ng-template>

    <ng-template #row let-user="item">
      <trelva-avatar
        size="small"
        showText
        isTruncateText
        [titleText]="user.screenName"
        [isTitleTextStrong]="chosenIds().has(user.userId)"
        [showGuestText]="user.role === guest"
        [secondaryText]="user.title"
        [logoUrl]="user.avatar?.tiny || user.avatar?.url"
        [isOutOfOffice]="!!user.isOutOfOffice"
      />
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectMultipleUsersComponent {
  /**
   * An added user appears as a chip once the caller has put them in here.
   */
  readonly users = input<readonly SelectableUser[]>([]);
  readonly selectedUserTooltip = input('');
  /**
   * Null or undefined before an answer, an empty list when nobody was found.
   */
  readonly searchResults = input<readonly SelectableUser[] | null>();
  /** They answer an earlier search. */
  readonly isOutdated = input(false);
  /** The next page, for the requests that scrolling makes. */
  readonly page = input(0);
  readonly emptyStateMessage = input('');

  readonly addUser = output<SelectableUser>();
  readonly removeUser = output<SelectableUser>();
  /**
   * A typed text starts again at page 0; a scroll carries the text in the field and the page given
   * above. The search text is emptied after each choice, since the search select does so unless
   * told otherwise.
   */
  readonly searchChanges = output<SearchChangesEvent>();

  /**
   * A template reaches only members of its class, hence the enum value as a field. Guests are
   * marked in the chips and in the rows.
   */
  protected readonly guest = UserProfileDTO.RoleEnum.GUEST_USER;
  /**
   * By id, because the same user may be one object among the chosen and another in the results.
   * Its rows get a strong title but remain in the list.
   */
  protected readonly chosenIds = computed(() => new Set(this.users().map(user => user.userId)));
}
