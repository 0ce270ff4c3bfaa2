import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { ObservableInput } from 'rxjs';
import { SearchChangesEvent } from './search-changes-event';

/** The body of a picker whose items the server searches: the text, the pages, waiting and trying again. */
@Component({
  selector: 'trelva-paged-picker',
  imports: [PagedListEndComponent],
  template: `
    <ng-content />
    <trelva-paged-list-end isOutside [list]="list" />
  `,
  styles: `
    :host {
      display: block;
      // Nothing around it moves when the results arrive.
      min-height: 300px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PagedPickerComponent<Item> {
  readonly search = input.required<(page: number, text: string) => ObservableInput<Item[]>>();
  /** The field that tells two items apart. */
  readonly itemKey = input.required<keyof Item>();

  private readonly text = signal('');
  protected readonly list = new PagedList<Item, string>({
    query: this.text,
    load: (page, text) => this.search()(page, text),
    key: item => item[this.itemKey()],
  });

  readonly results = this.list.results;
  readonly isOutdated = this.list.isOutdated;

  /** Loads what the user has typed, or scrolled to. */
  follow({ src, value }: SearchChangesEvent): void {
    if (src === 'input') {
      this.text.set(value);
    } else {
      this.list.loadMore();
    }
  }
}
