import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TokenStore } from '@app/core/session/token-store';
import { rehearse } from '@app/core/util/rehearse';
import { formControl } from '@app/shared/forms/field/form-control';
import { NewsCommentsService } from '../data/news-comments.service';
import { NewsPinningService } from '../data/news-pinning.service';
import { NewsPostService } from '../data/news-post.service';
import { NewsPostCardComponent } from './news-post-card.component';

/** Has what most posts have, and asks the server for nothing. */
const SAMPLE = {
  messageId: 0,
  title: '…',
  message: '<p>…</p>',
  tags: ['…'],
  attachedMedia: [
    { mediaUUID: '1', mime: 'image/', url: 'data:image/gif,' },
    { mediaUUID: '2', mime: 'application/', name: '…' },
  ],
  target: {},
  user: { userId: 0, screenName: '…' },
  timestamp: '2000-01-01T00:00:00Z',
  pinned: true,
  likesCount: 1,
  commentsCount: 1,
};

/** Makes the feed's first post faster, while a sign-in that leads there waits. */
export function rehearsePost(parent: EnvironmentInjector): void {
  if (parent.get(TokenStore).current) {
    // The code has come late: the real post is next.
    return;
  }
  // The real ones belong to an account, and nobody is signed in yet.
  const services = [
    { provide: NewsCommentsService, useValue: { threadOf: () => ({ field: formControl('') }) } },
    { provide: NewsPinningService, useValue: {} },
    { provide: NewsPostService, useValue: {} },
  ];
  const injector = createEnvironmentInjector(services, parent);
  rehearse(NewsPostCardComponent, injector, { news: SAMPLE });
  injector.destroy();
}
