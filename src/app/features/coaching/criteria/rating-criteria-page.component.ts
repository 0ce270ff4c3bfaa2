/*
 * Shows the rating criteria in a table and changes them one row at a time: a criterion can be
 * moved up or down, edited on its own page, or deleted. Moves and deletions run through the row
 * action service, and once one succeeds the list is loaded again, so the order on screen comes
 * from the server and is not worked out here. When a load is done, the keyboard focus is put back
 * close to where it was.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
} from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { ReviewRatingCriteriaApiService } from '@app/api/review-rating-criteria/review-rating-criteria-api.service';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { Criterion } from '../data/criteria-order';

/** The company's criteria in their order. The first, the overall one, stays as it is. */
@Component({
  selector: 'trelva-rating-criteria-page',
  imports: [
    EmptyViewComponent,
    MatButton,
    MatIconButton,
    MatTableModule,
    MenuButtonComponent,
    RecordStateComponent,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './rating-criteria-page.component.html',
  styles: `
    td {
      overflow-wrap: anywhere;
    }

    .mat-column-actions {
      white-space: nowrap;
    }

    .unused {
      visibility: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatingCriteriaPageComponent {
  private readonly api = inject(ReviewRatingCriteriaApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  protected readonly displayedColumns = ['criteria', 'actions'];
  /**
   * Matching rows by id lets a moved criterion keep its row element after a reload, and
   * keepKeyboard can then find the same button still connected.
   */
  protected readonly trackById = (_: number, { id }: Criterion) => id;
  protected readonly criteria = new LoadedRecord({
    load: () => this.api.getCriteriaUsingGET1(),
    loaded: () => this.keepKeyboard(),
  });
  private isMoving = false;

  /**
   * For id 7 the edit entry links to /management/rating-criteria/edit/7, while the delete entry
   * calls back into this component.
   */
  protected menuOf({ id }: Criterion): MenuEntries {
    return [
      { text: 'edit', icon: 'edit--small', link: ['/management/rating-criteria/edit', id] },
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.openDeleteCriteriaDialog(id) },
    ];
  }

  sortRatingCriteria(up: boolean, id: number): void {
    // Until the new order shows, a second step could take the overall criterion's place.
    if (this.isMoving || this.criteria.isLoading()) {
      return;
    }
    // Set before the request starts, so a second click returns early. On success reload() is
    // called before finalize clears the flag, and a failed move clears it too.
    this.isMoving = true;
    this.rowActions
      .run({
        once: `move criterion ${id}`,
        request: () => (up ? this.api.moveCriteriaUpUsingPOST(id) : this.api.moveCriteriaDownUsingPOST(id)),
      })
      .pipe(finalize(() => (this.isMoving = false)))
      .subscribe(() => this.criteria.reload());
  }

  openDeleteCriteriaDialog(id: number): void {
    this.rowActions
      .run({
        once: `delete criterion ${id}`,
        confirmDeletion: { title: 'delete_criteria', message: 'delete_criteria_warning_message' },
        request: () => this.api.deleteCriteriaUsingPOST(id),
      })
      .subscribe(() => this.criteria.reload());
  }

  /** A button loses the focus when its row moves, and at the list's ends it has no use any more. */
  private keepKeyboard(): void {
    // Only focus inside a table cell counts. With the focus elsewhere nothing is moved, so a load
    // doesn't pull the user away from another control.
    const button = this.host.querySelector<HTMLElement>('td :focus');
    if (!button) {
      return;
    }
    // This runs from a load callback, outside an injection context, so the injector has to be
    // passed along.
    afterNextRender(
      () => {
        // The pressed button comes first, then the menu button beside it, skipping one that is now
        // marked unused, since a hidden element can't take the focus. After a deletion the button
        // is no longer connected, the list is empty, and the first link of the page gets the
        // focus.
        const stays = button.isConnected
          ? [button, button.parentElement?.querySelector<HTMLElement>('[aria-haspopup]')]
          : [];
        (stays.find(one => !one?.classList.contains('unused')) ?? this.host.querySelector('a'))?.focus();
      },
      { injector: this.injector },
    );
  }
}
