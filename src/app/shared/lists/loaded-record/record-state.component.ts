/*
 * Shows at most one of three notices, chosen from the record's signals. The order of the branches
 * matters: an unavailable record has failed too, and has to be caught first so that no retry is
 * offered. When no branch applies the host is empty, and `:host:empty` hides it together with its
 * padding.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { LoadedRecord } from './loaded-record';

/** Stands above a record: shows that it is being loaded, is not available, or could not be loaded. */
@Component({
  selector: 'trelva-record-state',
  imports: [EmptyViewComponent, LoadingFailedComponent, LoadingSpinnerComponent],
  template: `
    @if (record().isUnavailable()) {
      <trelva-empty-view
        role="alert"
        icon="illus-paper-loupe-question--xlg.svg"
        captionTitle="page_not_available_caption_title"
        caption="page_not_available_caption"
        paddingY="none"
      />
    } @else if (record().hasFailed()) {
      <trelva-loading-failed [isBesideContent]="hasValue()" (retry)="record().reload()" />
    } @else if (record().isLoading() && !hasValue()) {
      <trelva-loading-spinner hideText />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 48px 24px;
    }

    :host(.beside-content) {
      padding-block: 16px;
    }

    :host:empty {
      display: none;
    }
  `,
  host: { '[class.beside-content]': 'hasValue()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecordStateComponent {
  readonly record =
    input.required<
      Pick<LoadedRecord<unknown>, 'hasFailed' | 'isLoading' | 'isUnavailable' | 'reload' | 'value'>
    >();

  /**
   * Compares with undefined, so a value of 0 or false counts as held too. It stays true when a
   * reload fails with 503, which puts the failure notice beside the content with less padding.
   */
  protected readonly hasValue = computed(() => this.record().value() !== undefined);
}
