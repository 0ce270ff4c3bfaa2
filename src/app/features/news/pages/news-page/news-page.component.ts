/*
 * Shows the titles of the posts that the store holds as the newsfeed. Creating the page requests
 * the feed, and the template follows the store through a signal, so no subscription has to be
 * ended.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { NewsActions, selectNewsfeed } from '../../state';

/** The feed at "/home". */
@Component({
  selector: 'trelva-news-page',
  template: `
    <section class="page page-reading">
      @for (post of feed().news; track post.messageId) {
        <h2>{{ post.title }}</h2>
      }
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPageComponent {
  private readonly store = inject(Store);
  protected readonly feed = this.store.selectSignal(selectNewsfeed);

  constructor() {
    this.store.dispatch(NewsActions.loadNewsfeed());
  }
}
