import { _IdGenerator } from '@angular/cdk/a11y';
import { CdkVirtualScrollViewport, ScrollingModule } from '@angular/cdk/scrolling';
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  TemplateRef,
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatChipGrid, MatChipsModule } from '@angular/material/chips';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatTooltipModule } from '@angular/material/tooltip';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, distinctUntilChanged, tap } from 'rxjs';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { formControl } from '@app/shared/forms/field/form-control';
import { ResizeCheckViewportDirective } from '@app/shared/layout/resize-check-viewport.directive';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

export interface Selectable {
  /** A chosen item that this user can't take away. */
  isPermanent?: boolean;
}

/**
 * Chooses several items from a list that is searched and loaded by the caller: it gets the items and
 * their looks, and is told what the user searches, adds, removes and scrolls to.
 */
@Component({
  selector: 'trelva-search-select',
  imports: [
    MatChipsModule,
    MatFormFieldModule,
    MatTooltipModule,
    NgTemplateOutlet,
    OutdatedDirective,
    ReactiveFormsModule,
    ResizeCheckViewportDirective,
    ScrollingModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './search-select.component.html',
  styleUrl: './search-select.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchSelectComponent<Item extends object> {
  private readonly injector = inject(Injector);

  /** Height of a row in pixels. */
  readonly itemSize = input(100);
  readonly maxItems = input(4);
  readonly selectedItems = input<readonly (Item | null | undefined)[]>([]);
  readonly selectedItemsTemplate = input<TemplateRef<{ item: Item }> | null>(null);
  readonly selectedItemTooltip = input('');
  /** Nothing before the first answer. */
  readonly selectableItems = input<readonly Item[] | null | undefined>([]);
  /** They answer an earlier search, and can't be chosen. */
  readonly isOutdated = input(false);
  readonly selectableItemsTemplate = input<TemplateRef<{ item: Item }> | null>(null);
  /** Only the list, nothing to choose. */
  readonly displayOnly = input(false, { transform: booleanAttribute });
  readonly resetInput = input(true, { transform: booleanAttribute });
  readonly emptyStateMessage = input('');

  protected readonly searchField = formControl('');

  readonly addItem = output<Item>();
  readonly removeItem = output<Item>();
  readonly inputChanges = outputFromObservable(
    this.searchField.valueChanges.pipe(
      debounceTime(APP_CONSTANTS.debounceInMs),
      tap(text => (this.searchedText = text)),
      distinctUntilChanged(),
    ),
  );
  readonly scrollBottomReached = output<string>();

  protected readonly chosenItems = computed(() => this.selectedItems().filter(item => item != null));
  protected readonly isPermanent = (item: Selectable) => !!item.isPermanent;
  /** The row that the arrow keys have reached. */
  protected readonly activeIndex = linkedSignal<unknown, number | undefined>({
    source: () => this.selectableItems()?.[0],
    computation: () => undefined,
  });

  private readonly chips = viewChild<unknown, ElementRef<HTMLElement>>(MatChipGrid, { read: ElementRef });
  private readonly viewport = viewChild(CdkVirtualScrollViewport);
  private firstRow = 0;
  /** What is typed beyond it is still to be searched for. */
  private searchedText = '';

  protected readonly listId = inject(_IdGenerator).getId('trelva-search-select-');
  protected readonly rowId = (index: number) => `${this.listId}-${index}`;

  constructor() {
    const firstItem = computed(() => this.selectableItems()?.[0]);
    afterRenderEffect(() => {
      // Other results begin at their top; a further page leaves the list where it is.
      firstItem();
      this.viewport()?.scrollToIndex(0);
    });
    afterRenderEffect(() => {
      // A tall list may have room for more than one page, and then there is nothing to scroll.
      const height = (this.selectableItems()?.length ?? 0) * this.itemSize();
      const viewport = this.viewport();
      if (viewport && this.displayOnly() && height && height <= viewport.getViewportSize()) {
        this.scrollBottomReached.emit(this.searchField.value);
      }
    });
  }

  protected choose(item: Item): void {
    this.addItem.emit(item);
    if (this.resetInput()) {
      this.searchField.setValue('');
      // Among the rows that still stand there, the next one can be chosen at once.
      this.searchedText = '';
    }
    afterNextRender(() => this.showLastChip(), { injector: this.injector });
  }

  private showLastChip(): void {
    const chips = this.chips()?.nativeElement;
    if (chips) {
      chips.scrollTop = chips.scrollHeight;
    }
  }

  protected leaveSearch(): void {
    this.activeIndex.set(undefined);
    this.searchField.setValue('');
  }

  protected scrollTo(firstRow: number): void {
    if (firstRow === this.firstRow) {
      return;
    }
    this.firstRow = firstRow;
    const count = this.selectableItems()?.length;
    if (count && this.viewport()?.getRenderedRange().end === count) {
      this.scrollBottomReached.emit(this.searchField.value);
    }
  }

  protected moveByKey(event: KeyboardEvent): void {
    const items = this.selectableItems() ?? [];
    const active = this.activeIndex();
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step && items.length) {
      event.preventDefault();
      this.activate(Math.min(Math.max((active ?? -1) + step, 0), items.length - 1));
    } else if (event.key === 'Enter') {
      // Never sends the form around it.
      event.preventDefault();
      const item = active === undefined ? undefined : items[active];
      if (item && !this.isOutdated() && this.searchField.value === this.searchedText) {
        this.choose(item);
      }
    } else if (event.key === 'Escape' && (this.searchField.value || event.repeat)) {
      // The next press closes the dialog around it.
      event.stopPropagation();
      this.leaveSearch();
    }
  }

  private activate(index: number): void {
    this.activeIndex.set(index);
    const viewport = this.viewport();
    const top = index * this.itemSize();
    const offset = viewport?.measureScrollOffset() ?? 0;
    const height = viewport?.getViewportSize() ?? 0;
    if (top < offset || top + this.itemSize() > offset + height) {
      viewport?.scrollToOffset(top < offset ? top : top + this.itemSize() - height);
    }
  }
}
