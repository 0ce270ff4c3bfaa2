/*
 * Shows the contacts of the company in a virtual list with a search box above it. The text of the
 * box goes through `settledValue` into a `PagedList`, which fetches the pages; `contacts` then
 * filters out the current user, and the rows are drawn from that. The end of the list gets both
 * the pager and the number of visible rows, as the two counts can differ. The empty view needs
 * results, so a failed first request leaves the viewport and its end in place. Row positions are
 * calculated from `itemSize`, so it has to match the height of a row.
 */
import { ScrollingModule } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { ContactsApiService } from '@app/api/contacts/contacts-api.service';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UserService } from '@app/core/session/user/user.service';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { ResizeCheckViewportDirective } from '@app/shared/layout/resize-check-viewport.directive';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { VirtualListEndComponent } from '@app/shared/lists/paged-list/virtual-list-end.component';
import { map } from 'rxjs';
import { ContactListItemComponent } from '../contact-list-item/contact-list-item.component';

/** Everybody else in the company, to be searched. It fills the height that it is given. */
@Component({
  selector: 'trelva-contact-list',
  imports: [
    ContactListItemComponent,
    EmptyViewComponent,
    OutdatedDirective,
    ResizeCheckViewportDirective,
    ScrollingModule,
    SearchBoxComponent,
    VirtualListEndComponent,
  ],
  template: `
    <div class="search">
      <trelva-search-box hasClear [inputField]="searchField" [isFull]="isSideView()" />
    </div>
    @if (list.results() && !contacts().length) {
      <trelva-empty-view
        caption="Try to refine your query and try again."
        captionTitle="no_contacts_found"
        role="status"
      />
    } @else {
      <cdk-virtual-scroll-viewport
        itemSize="70"
        trelvaResizeCheckViewport
        [trelvaOutdated]="list.isOutdated()"
      >
        <trelva-contact-list-item
          *cdkVirtualFor="let contact of contacts(); trackBy: byId; last as isLast"
          [class.last]="isLast"
          [contact]="contact"
          [isChatEnabled]="isChatEnabled()"
        />
        <trelva-virtual-list-end [list]="list" [rows]="contacts().length" />
      </cdk-virtual-scroll-viewport>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      min-height: 0;
    }

    .search {
      padding: 8px 16px;
    }

    cdk-virtual-scroll-viewport {
      flex: 1;
    }

    trelva-contact-list-item:not(.last) {
      border-block-end: 1px solid var(--mat-sys-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactListComponent {
  private readonly api = inject(ContactsApiService);
  private readonly users = inject(UserService);

  /**
   * Only passed on to the search box, as its `isFull`.
   */
  readonly isSideView = input(false, { transform: booleanAttribute });
  readonly isChatEnabled = input(false, { transform: booleanAttribute });

  /**
   * Has to stand above `list`: fields are initialised in order, and `list` reads this one at once.
   */
  protected readonly searchField = new FormControl('');
  protected readonly list = new PagedList({
    query: settledValue(this.searchField),
    // Each entry of the answer wraps its contact, so the entries are unwrapped here and the pager
    // holds plain profiles. The control's value may be null, for instance after a reset, and is
    // then sent as an empty text. The current user is not removed at this point: a page of 20 has
    // to reach the pager as 20, even if 19 rows are shown.
    load: (page, text) =>
      this.api
        .listContactsUsingGET(text ?? '', page)
        .pipe(map(({ items }) => items.map(({ contact }) => contact))),
    // The same identity as in `byId`, so pager and rows agree on who is who.
    key: contact => contact.userId,
  });
  /** Left out only here: a page that holds the current user still counts as full. */
  protected readonly contacts = computed(() =>
    this.list.items().filter(({ userId }) => !this.users.isCurrentUserById(userId)),
  );
  /**
   * Matches rows by user id instead of by object, so that a contact that is fetched again as a new
   * object still counts as the same row. The index isn't used.
   */
  protected readonly byId = (_: number, { userId }: UserProfileDTO) => userId;
}
