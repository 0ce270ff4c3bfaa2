/*
 * Shows the title of the post that the route names, and asks the store to load that post whenever
 * the id changes.
 */
import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { NewsActions, selectNewsDetails, selectRouteNewsId } from '../../state';

/** One post with its comments. */
@Component({
  selector: 'trelva-news-details',
  template: `
    <section class="page page-reading">
      <h1>{{ news()?.title }}</h1>
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsDetailsComponent {
  private readonly store = inject(Store);
  private readonly messageId = this.store.selectSignal(selectRouteNewsId);
  protected readonly news = this.store.selectSignal(selectNewsDetails);

  constructor() {
    effect(() => {
      const messageId = this.messageId();
      // Compared with undefined rather than tested for truth, so an id of 0 would load too. Until
      // the post arrives the heading stays empty.
      if (messageId !== undefined) {
        this.store.dispatch(NewsActions.loadNewsDetails({ messageId }));
      }
    });
  }
}
