import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';

/** Stands in place of the posts when there are none, or none that the filter lets through. */
@Component({
  selector: 'trelva-news-empty-container',
  imports: [EmptyViewComponent],
  template: `
    @if (isFilterEnabled()) {
      <trelva-empty-view
        buttonText="reset_filters"
        caption="No results found"
        icon="illus-paper-loupe--xlgst.svg"
        (buttonClick)="resetFilter.emit()"
      />
    } @else {
      <trelva-empty-view caption="empty_newsfeed" icon="illus-doc--xlgst.svg" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsEmptyContainerComponent {
  readonly isFilterEnabled = input(false, { transform: booleanAttribute });
  readonly resetFilter = output();
}
