import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  TemplateRef,
  computed,
  effect,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatButtonToggle, MatButtonToggleGroup } from '@angular/material/button-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { IntersectionObserverDirective } from '@app/shared/lists/intersection-observer.directive';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { formControl } from '@app/shared/forms/field/form-control';

export interface FilterDropdownLoadEvent {
  /** Load from the first page, or the next one. */
  event: 'ValueChanged' | 'LoadMore';
  type: string | undefined;
  searchValue: string;
}

/**
 * The body of a filter menu: what kind of thing to filter by, a search, and the caller's list of
 * results. It shows no results itself, but tells what to load.
 */
@Component({
  selector: 'trelva-filter-dropdown',
  imports: [
    IntersectionObserverDirective,
    LoadingFailedComponent,
    LoadingSpinnerComponent,
    MatButton,
    MatButtonToggle,
    MatButtonToggleGroup,
    NgTemplateOutlet,
    SearchBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './filter-dropdown.component.html',
  styleUrl: './filter-dropdown.component.scss',
  host: { '[style.width]': 'width()', '[style.height]': 'height()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterDropdownComponent {
  readonly filterTypes = input<readonly string[]>([]);
  readonly defaultType = input<string>();
  /** The search field's placeholder for each kind. */
  readonly placeholder = input<Readonly<Partial<Record<string, string>>>>({});
  readonly isLoading = input<boolean>();
  /** The last load failed. Then only the user asks again, by a `LoadMore` for the page that is missing. */
  readonly hasFailed = input.required<boolean>();
  readonly hasMore = input(true);
  readonly filterListTemplate = input<TemplateRef<unknown> | null>(null);
  readonly showResetFilter = input(true);
  readonly resetText = input<TextKey>('news_feed_filters_reset_all');
  /** How long the user pauses before a search starts, in milliseconds. */
  readonly searchDelay = input<number>(APP_CONSTANTS.debounceInMs);
  readonly clearsSearchOnSwitch = input(false);
  readonly width = input('450px');
  readonly height = input('500px');

  readonly loadMore = output<FilterDropdownLoadEvent>();
  readonly resetFilter = output();
  readonly closeDropdown = output();

  protected readonly isLarge = isLargeScreen();
  protected readonly searchField = formControl('');
  private readonly search = linkedSignal(settledValue(this.searchField, undefined, this.searchDelay));
  protected readonly type = linkedSignal(() => this.defaultType());
  protected readonly searchPlaceholder = computed(() => this.placeholder()[this.type() ?? ''] ?? '');

  constructor() {
    effect(() => {
      const event = { event: 'ValueChanged', type: this.type(), searchValue: this.search() } as const;
      untracked(() => this.loadMore.emit(event));
    });
  }

  protected switchTo(type: string): void {
    this.type.set(type);
    if (this.clearsSearchOnSwitch()) {
      this.searchField.reset();
      this.search.set('');
    }
  }

  protected loadNextPage(): void {
    if (!this.isLoading()) {
      this.loadMore.emit({ event: 'LoadMore', type: this.type(), searchValue: this.searchField.value });
    }
  }
}
