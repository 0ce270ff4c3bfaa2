import { CdkScrollable } from '@angular/cdk/scrolling';
import {
  ANIMATION_MODULE_TYPE,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  inject,
  input,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatProgressBar } from '@angular/material/progress-bar';
import { TranslatePipe } from '@ngx-translate/core';
import { TablePaginationButtonComponent } from '../table-pagination-button.component';
import { TablePage } from './table-page';

/**
 * The card around a table: what stands in it before the table goes above it, the pages below.
 *
 *     <trelva-table-page [table]="users">
 *       <trelva-search-box [inputField]="filters.controls.filter" />
 *       <table mat-table [trelvaTableRows]="users">…</table>
 *     </trelva-table-page>
 */
@Component({
  selector: 'trelva-table-page',
  imports: [CdkScrollable, MatButton, MatProgressBar, TablePaginationButtonComponent, TranslatePipe],
  templateUrl: './table-page.component.html',
  styleUrl: './table-page.component.scss',
  host: { class: 'card compact' },
  // The progress bar moves although nothing else is animated.
  viewProviders: [{ provide: ANIMATION_MODULE_TYPE, useValue: 'BrowserAnimations' }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TablePageComponent {
  readonly table =
    input.required<
      Pick<
        TablePage<unknown>,
        'hasFailed' | 'hasMore' | 'isEmpty' | 'isLoading' | 'page' | 'retry' | 'showNext' | 'showPrevious'
      >
    >();
  readonly emptyMessage = input('no_data_found');

  constructor() {
    const card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      this.table().page();
      // The button for the next page is at the bottom, the page itself begins at the top.
      if (card.getBoundingClientRect().top < 0) {
        card.scrollIntoView();
      }
    });
  }
}
