/*
 * Runs the menu behind a filter button without keeping the choice itself. The dropdown's events
 * reach `load`, which either sets `searched`, the query of the paged list, or asks that list for
 * more. The list fetches through the `search` input, and `shown` holds the options that fit the
 * current type. A choice or a reset closes the menu, puts the focus back on the button and then
 * tells the parent.
 */
import { CdkTrapFocus } from '@angular/cdk/a11y';
import { CdkConnectedOverlay, CdkOverlayOrigin } from '@angular/cdk/overlay';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import {
  FilterDropdownComponent,
  FilterDropdownLoadEvent,
} from '@app/shared/pickers/filter-dropdown/filter-dropdown.component';
import { FilterOption, FilterSearch } from './filter-option';

/** A button that names the choice, and opens a menu in which the server searches for another. */
@Component({
  selector: 'trelva-filter-menu',
  imports: [
    AvatarComponent,
    CdkConnectedOverlay,
    CdkOverlayOrigin,
    CdkTrapFocus,
    EmptyViewComponent,
    FilterDropdownComponent,
    OutdatedDirective,
    SvgIconComponent,
  ],
  templateUrl: './filter-menu.component.html',
  styleUrl: './filter-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterMenuComponent<
  Type extends string,
  Option extends FilterOption<Type> = FilterOption<Type>,
> {
  /** What is chosen here, and what has been chosen; both translated. */
  readonly label = input.required<string>();
  /**
   * Only a text to display: after `chosen` the parent has to pass in the new one.
   */
  readonly choice = input.required<string>();
  readonly filterTypes = input.required<readonly Type[]>();
  /** Without it the first is preselected. */
  readonly defaultType = input<Type>();
  readonly placeholder = input.required<Readonly<Partial<Record<Type, string>>>>();
  readonly search = input.required<FilterSearch<Type, Option>>();
  readonly searchDelay = input<number>(APP_CONSTANTS.debounceInMs);
  /**
   * The bare attribute counts as true.
   */
  readonly clearsSearchOnSwitch = input(false, { transform: booleanAttribute });
  readonly showReset = input(true);
  readonly resetText = input<TextKey>('news_feed_filters_reset_all');

  readonly chosen = output<Option>();
  readonly cleared = output();

  /**
   * Reads the element itself, whichever directive the name `origin` refers to in the template.
   */
  private readonly trigger = viewChild.required<unknown, ElementRef<HTMLElement>>('origin', {
    read: ElementRef,
  });
  protected readonly isOpen = signal(false);
  /**
   * Undefined while nothing is searched. Each search sets a new object, so the signal changes even
   * if type and text are the same as before.
   */
  private readonly searched = signal<{ type: Type; text: string } | undefined>(undefined);
  protected readonly options = new PagedList({
    query: this.searched,
    // `search` is a required input, which can't be read while the fields are being initialised.
    // Here it is read for each page.
    load: (page, { type, text }) => this.search()(type, text, page),
    // The id is enough, because one query asks for a single type; a team 7 and a user 7 don't
    // belong to the same search.
    key: (option: Option) => option.id,
  });
  /** The teams don't stand under "User" while the users are on their way. */
  protected readonly shown = computed(() =>
    this.options.items().filter(({ type }) => type === this.searched()?.type),
  );

  /**
   * A changed type or text begins a new search; every other event asks for the next page of the
   * current one. The cast relies on the dropdown returning one of `filterTypes`.
   */
  protected load({ event, type, searchValue }: FilterDropdownLoadEvent): void {
    if (event === 'ValueChanged') {
      this.searched.set({ type: type as Type, text: searchValue });
    } else {
      this.options.loadMore();
    }
  }

  /**
   * An output calls its listeners at once, so the menu is closed and the focus moved before the
   * parent can react.
   */
  protected choose(option: Option): void {
    this.leave();
    this.chosen.emit(option);
  }

  protected clear(): void {
    this.leave();
    this.cleared.emit();
  }

  /**
   * Dropping the search also empties `shown`, since no option has the type `undefined`. The focus
   * stays where it is, unlike in `leave`.
   */
  protected close(): void {
    this.isOpen.set(false);
    this.searched.set(undefined);
  }

  /** The keyboard is back on the page before a choice takes this button away. */
  private leave(): void {
    this.close();
    this.trigger().nativeElement.focus();
  }
}
