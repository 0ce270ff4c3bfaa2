/*
 * Shows the post whose id stands in the route, and keeps it in step with the store. Loading starts
 * from the route: a new id, or opening the page anew, dispatches `loadNewsDetails`, and the result
 * comes back through the store's signals. When the socket is back the post is refreshed, and when
 * it is deleted the page gives way to the feed. Leaving the page tells the store so.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, computed, effect, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { afterNavigation } from '@app/core/util/after-navigation';
import { onOpenedAnew } from '@app/core/util/open-anew';
import {
  selectCurrentUserInfo,
  selectIsGuestUser,
  selectIsGuestUserNewsInteractionAllowed,
  selectNewsPermissions,
  selectRouteParams,
} from '@app/core/store';
import { socketBack } from '@app/core/events/socket-back';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { filter } from 'rxjs';
import { rightsOn } from '../data/card-rights';
import { NewsActions, selectIsNewsLoading, selectNewsDetails, selectPinnedEnterpriseNewsId } from '../state';
import { NewsPostCardComponent } from '../ui/news-post-card.component';

/** One post with its comments, at "/home/" and its id. */
@Component({
  selector: 'trelva-news-details',
  imports: [LoadingSpinnerComponent, MatButton, NewsPostCardComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './news-details.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsDetailsComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly routeParams = this.store.selectSignal(selectRouteParams);
  private readonly routeId = computed((): string | undefined => this.routeParams()['id']);

  protected readonly goBack = injectGoBack();
  protected readonly news = this.store.selectSignal(selectNewsDetails);
  protected readonly isLoading = this.store.selectSignal(selectIsNewsLoading);
  protected readonly pinnedEnterpriseNewsId = this.store.selectSignal(selectPinnedEnterpriseNewsId);
  private readonly user = this.store.selectSignal(selectCurrentUserInfo);
  protected readonly permissions = this.store.selectSignal(selectNewsPermissions);
  protected readonly isGuest = this.store.selectSignal(selectIsGuestUser);
  private readonly isGuestInteractionAllowed = this.store.selectSignal(
    selectIsGuestUserNewsInteractionAllowed,
  );
  /**
   * Stays undefined until the post has arrived. It is worked out again when the post, the user,
   * the permissions or the guest settings change.
   */
  protected readonly rights = computed(() => {
    const news = this.news();
    return (
      news &&
      rightsOn(news, {
        userId: this.user().userId,
        permissions: this.permissions(),
        isGuest: this.isGuest(),
        isGuestInteractionAllowed: this.isGuestInteractionAllowed(),
      })
    );
  });

  constructor() {
    // Run as an effect, it follows `routeId` and loads again when the router keeps this page and
    // merely changes the id. The route holds text, so '5' becomes 5 for the action.
    const load = () => {
      const id = this.routeId();
      if (id !== undefined) {
        this.store.dispatch(NewsActions.loadNewsDetails({ messageId: Number(id) }));
      }
    };
    effect(load);
    onOpenedAnew(load);
    inject(DestroyRef).onDestroy(() => this.store.dispatch(NewsActions.leaveNewsDetails()));
    socketBack()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.store.dispatch(NewsActions.refreshNews({ messageId: Number(this.routeId()) })));
    // Deletions of other posts pass through the same actions. The ids are compared as text because
    // the route's is a string. The redirect waits for a navigation that is under way, and replaces
    // the history entry so that "back" doesn't lead to the deleted post.
    inject(Actions)
      .pipe(
        ofType(NewsActions.newsDeleted),
        filter(({ messageId }) => String(messageId) === this.routeId()),
        afterNavigation(),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.router.navigateByUrl('/home', { replaceUrl: true }));
  }
}
