import { CdkScrollable } from '@angular/cdk/scrolling';
import {
  ANIMATION_MODULE_TYPE,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { MatProgressBar } from '@angular/material/progress-bar';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { TranslatePipe } from '@ngx-translate/core';
import { TablePaginationButtonComponent } from '../table-pagination-button.component';
import { SortMenuComponent } from './sort-menu.component';
import { TablePage } from './table-page';

/**
 * The card around a table: what stands in it before the table goes above it, the pages below.
 *
 *     <trelva-table-page [table]="users">
 *       <trelva-search-box [inputField]="filters.controls.filter" />
 *       <table mat-table [trelvaTableRows]="users">…</table>
 *     </trelva-table-page>
 *
 * Filters stand under their columns in a second header row, which needs no column definitions:
 *
 *     <tr *matHeaderRowDef="[]" class="filters">
 *       @for (column of columns; track column) { <td>@if (column === 'status') {…}</td> }
 *     </tr>
 *
 * On small screens the filters stand above rows that have no columns: a cell with the class `row-name` or
 * `row-fact` speaks for itself there, any other follows its title (see `PhoneRowsDirective`).
 */
@Component({
  selector: 'trelva-table-page',
  imports: [
    CdkScrollable,
    LoadingFailedComponent,
    MatProgressBar,
    SortMenuComponent,
    TablePaginationButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './table-page.component.html',
  styleUrl: './table-page.component.scss',
  host: { class: 'card compact', '(focusin)': 'focused = $event.target' },
  // The progress bar moves although nothing else is animated.
  viewProviders: [{ provide: ANIMATION_MODULE_TYPE, useValue: 'BrowserAnimations' }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TablePageComponent {
  readonly table =
    input.required<
      Pick<
        TablePage<unknown>,
        | 'hasFailed'
        | 'hasMore'
        | 'isEmpty'
        | 'isLoading'
        | 'page'
        | 'retry'
        | 'rows'
        | 'showNext'
        | 'showPrevious'
      >
    >();
  readonly emptyMessage = input('no_data_found');

  private readonly rowsBox = viewChild.required<ElementRef<HTMLElement>>('rowsBox');
  protected readonly card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly isLarge = isLargeScreen();
  protected focused: EventTarget | null = null;

  constructor() {
    afterRenderEffect(() => {
      this.table().page();
      this.table().hasFailed();
      // The button for the next page is at the bottom; the page itself, or its failure, begins at the top.
      if (this.card.getBoundingClientRect().top < 0) {
        this.card.scrollIntoView();
      }
    });
    afterRenderEffect(() => {
      this.table().rows();
      this.table().hasFailed();
      this.keepFocus();
    });
  }

  /** When the button that had the focus is gone with its row, or leads no further, the table takes over. */
  private keepFocus(): void {
    const { focused } = this;
    const isGone =
      focused instanceof HTMLElement && (!focused.isConnected || focused.matches(':disabled, [inert] *'));
    if (isGone && (document.activeElement === document.body || document.activeElement === focused)) {
      this.rowsBox().nativeElement.focus({ preventScroll: true });
    }
  }
}
