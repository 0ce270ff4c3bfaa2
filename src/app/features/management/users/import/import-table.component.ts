import { CdkVirtualScrollViewport, ScrollingModule } from '@angular/cdk/scrolling';
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  TemplateRef,
  afterRenderEffect,
  computed,
  contentChild,
  input,
  viewChild,
} from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { PhoneRowsDirective } from '@app/shared/lists/phone-rows/phone-rows.directive';
import { TranslatePipe } from '@ngx-translate/core';

export interface ImportColumn {
  title: TextKey;
  /** In pixels, and at least: where there is room, the columns share it. */
  width: number;
}

/**
 * A table for the thousands of rows of a spreadsheet, of which only those in view exist. The template
 * inside it gives the cells of one row, each with `role="cell"`. All rows are equally high, also on phones.
 */
@Component({
  selector: 'trelva-import-table',
  imports: [NgTemplateOutlet, PhoneRowsDirective, ScrollingModule, TranslatePipe],
  template: `
    <div
      cdkVirtualScrollingElement
      trelvaPhoneRows
      role="table"
      tabindex="0"
      [attr.aria-label]="labelText() | translate"
      [attr.aria-rowcount]="rows().length + 1"
      [style.--columns]="grid().columns"
      [style.--width.px]="grid().width"
    >
      <div role="row" class="head" aria-rowindex="1">
        @for (column of columns(); track column.title) {
          <span role="columnheader">{{ column.title | translate }}</span>
        }
      </div>
      <cdk-virtual-scroll-viewport
        role="rowgroup"
        minBufferPx="132"
        maxBufferPx="176"
        [itemSize]="rowHeight()"
      >
        <div
          *cdkVirtualFor="let row of rows(); let index = index"
          role="row"
          [attr.aria-rowindex]="index + 2"
        >
          <ng-container [ngTemplateOutlet]="cells()" [ngTemplateOutletContext]="{ $implicit: row }" />
        </div>
      </cdk-virtual-scroll-viewport>
    </div>
  `,
  styleUrl: './import-table.component.scss',
  host: { '[style.--rows]': 'rows().length', '[style.--row-height.px]': 'rowHeight()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImportTableComponent<Row> {
  readonly rows = input.required<readonly Row[]>();
  readonly columns = input.required<readonly ImportColumn[]>();
  readonly labelText = input.required<TextKey>();
  /** How many lines a row takes on a phone. */
  readonly lines = input.required<number>();

  protected readonly cells = contentChild.required(TemplateRef);
  private readonly viewport = viewChild.required(CdkVirtualScrollViewport);

  private readonly isLarge = isLargeScreen();
  protected readonly rowHeight = computed(() => (this.isLarge() ? 44 : 28 + 22 * this.lines()));

  protected readonly grid = computed(() => ({
    columns: this.columns()
      .map(({ width }) => `minmax(${width}px, ${width}fr)`)
      .join(' '),
    width: this.columns().reduce((sum, { width }) => sum + width, 0),
  }));

  constructor() {
    // Other rows make a table of another height, which is read from its top.
    afterRenderEffect(() => {
      this.rows();
      this.viewport().checkViewportSize();
      this.viewport().scrollable.getElementRef().nativeElement.scrollTop = 0;
    });
  }
}
