/*
 * Shows the links page by page, narrowed by a search text and ordered by the query parameters of
 * the address. Search and sort meet in one computed query, which `PagedList` hands back to `load`
 * along with a page number. The menu of a link leads to the edit page or deletes the link after a
 * confirmation, and a deletion reloads the list. A `sort` event from outside the page opens the
 * same sort menu as its own trigger.
 */
import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { MatMenuTrigger } from '@angular/material/menu';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { WeblinkDTO } from '@app/api/model/weblink-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { selectCanManageEnterprise } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { formControl } from '@app/shared/forms/field/form-control';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SortByComponent } from '@app/shared/lists/sort-by/sort-by.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { injectEnterpriseId } from '../data/account.resolvers';
import { WeblinkCardComponent } from '../ui/weblink-card.component';

/**
 * The first entry doubles as the fallback for an unknown sort. `as const` keeps `field` and
 * `order` as literal types, which a plain array would widen to string.
 */
const SORTS = [
  { displayText: 'newest_first', field: 'TIMESTAMP', order: 'DESC' },
  { displayText: 'oldest_first', field: 'TIMESTAMP', order: 'ASC' },
  { displayText: 'title_asc', field: 'LINK_TEXT', order: 'ASC' },
  { displayText: 'title_desc', field: 'LINK_TEXT', order: 'DESC' },
] as const;

/** The company's links, which those who manage the company also keep here. */
@Component({
  selector: 'trelva-account-external-links',
  imports: [
    EmptyViewComponent,
    MatButton,
    MatMenuTrigger,
    MenuButtonComponent,
    OutdatedDirective,
    PagedListEndComponent,
    RouterLink,
    SearchBoxComponent,
    SortByComponent,
    SvgIconComponent,
    TranslatePipe,
    WeblinkCardComponent,
  ],
  templateUrl: './account-external-links.component.html',
  styles: `
    .list {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 8px;
    }

    .tools {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      gap: 8px;
      margin-block-end: 8px;
      --mat-sys-surface-variant: color-mix(in srgb, var(--mat-sys-outline-variant) 60%, transparent);

      &:empty {
        display: none;
      }

      a {
        flex: none;
      }
    }

    .menu {
      display: flex;
      margin: 4px -8px 0;
    }

    // Under the sort button of the bar.
    .sort-place {
      position: fixed;
      inset: 52px 8px auto auto;
    }

    @media (max-width: 1193px) {
      .page-header {
        min-height: 0;
        margin: 0;
      }

      trelva-sort-by {
        display: none;
      }
    }
  `,
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountExternalLinksComponent {
  private readonly enterprisesApi = inject(EnterprisesApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly enterpriseId = injectEnterpriseId();
  /**
   * The router's parameters emit as soon as they are subscribed to, which `requireSync` relies on;
   * in return the signal is never undefined, and `sort` can destructure it directly.
   */
  private readonly queryParams = toSignal(inject(ActivatedRoute).queryParams, { requireSync: true });
  /**
   * A required query throws when read before the view exists, so it is read inside the event
   * handler and not in the constructor itself.
   */
  private readonly sortTrigger = viewChild.required(MatMenuTrigger);

  protected readonly canManage = inject(Store).selectSignal(selectCanManageEnterprise);
  protected readonly sorts = SORTS;
  /**
   * Keeps the order in the address, so it survives a reload of the page.
   */
  protected readonly sort = computed(() => {
    // Each default applies by itself: `sortBy=LINK_TEXT` without an order is completed with DESC
    // and finds `title_desc`.
    const { sortBy = 'TIMESTAMP', sortOrder = 'DESC' } = this.queryParams();
    // Only a listed pair reaches the server. An unlisted field or order in the address falls back
    // to newest first.
    return SORTS.find(({ field, order }) => field === sortBy && order === sortOrder) ?? SORTS[0];
  });
  protected readonly searchField = formControl('');
  /**
   * The query reads this signal and not the field itself, so the list follows the settled text.
   */
  private readonly search = settledValue(this.searchField);

  /**
   * A change of either signal gives a new query object. The spread also brings `displayText`
   * along, which `load` leaves out when it picks its three values.
   */
  protected readonly links = new PagedList({
    query: computed(() => ({ search: this.search(), ...this.sort() })),
    // The arguments go by position, so `search`, `field` and `order` must keep this sequence.
    load: (page, { search, field, order }) =>
      this.enterprisesApi.getWeblinksUsingGET(
        this.enterpriseId,
        page,
        APP_CONSTANTS.pageSize,
        search,
        field,
        order,
      ),
    // The id identifies a link across pages and reloads, whatever its title or place in the list.
    key: link => link.id,
  });

  constructor() {
    inject(EventBusService)
      .on('sort')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.sortTrigger().openMenu());
  }

  /**
   * `run` closes over the id, so the menu needs no other reference to its link.
   */
  protected menuOf({ id }: WeblinkDTO): MenuEntries {
    return [
      { text: 'edit_link', icon: 'edit--small', link: ['/account/company-profile/external/edit', id] },
      { text: 'delete_link', icon: 'delete--small', isDanger: true, run: () => this.deleteLink(id) },
    ];
  }

  private deleteLink(linkId: number): void {
    // The key in `once` contains the id, so links 7 and 8 have different keys and deleting one is
    // not taken for deleting the other.
    this.rowActions
      .run({
        once: `delete link ${linkId}`,
        confirmDeletion: {
          title: 'delete_link',
          message: 'delete_link_msg',
          primaryButtonText: 'delete',
          secondaryButtonText: 'cancel',
        },
        // Passed as a function, so that building these options does not yet call the API.
        request: () => this.enterprisesApi.deleteWeblinkUsingPOST(this.enterpriseId, linkId),
      })
      .subscribe(() => this.links.reload());
  }
}
