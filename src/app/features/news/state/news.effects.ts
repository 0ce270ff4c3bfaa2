import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NewsApiService } from '@app/api/news/news-api.service';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsWebclientDataDTO } from '@app/api/model/news-webclient-data-dto';
import { afterNavigation } from '@app/core/util/after-navigation';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EventBusService } from '@app/core/events/event-bus.service';
import { PendingWork } from '@app/core/events/pending-work';
import { selectEnterpriseId } from '@app/core/store';
import { ofCurrentAccount } from '@app/core/events/of-current-account';
import { socketBack } from '@app/core/events/socket-back';
import { UserService } from '@app/core/session/user/user.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  EMPTY,
  Observable,
  catchError,
  concatMap,
  filter,
  map,
  merge,
  mergeMap,
  of,
  range,
  reduce,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { EarlyFeed } from '../data/early-feed';
import { NewsFilter } from '../data/news-filter';
import { NewsFilterService } from '../data/news-filter.service';
import * as NewsActions from './news.actions';
import { findJoint } from './news.reducer';
import {
  selectCurrentNewsIds,
  selectIsFilterEnabled,
  selectNewsPage,
  selectNewsState,
} from './newsfeed.selectors';

const FIRST_PAGE = 0;
const { pageSize } = APP_CONSTANTS;
/** Until the posts stand again where the reader left them: new ones above must not push them away. */
const RETURNING_TIME = 300;
/** So many pages of new posts a return takes in above those that were shown. */
const MOST_NEW_PAGES = 5;

@Injectable()
export class NewsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(NewsApiService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly router = inject(Router);
  private readonly bus = inject(EventBusService);
  private readonly users = inject(UserService);
  private readonly store = inject(Store);
  private readonly filters = inject(NewsFilterService);
  private readonly earlyFeed = inject(EarlyFeed);
  private readonly work = inject(PendingWork);
  private readonly afterNavigation = afterNavigation<Action>();
  private readonly state = this.store.selectSignal(selectNewsState);
  private readonly page = this.store.selectSignal(selectNewsPage);
  private readonly enterpriseId = this.store.selectSignal(selectEnterpriseId);
  private readonly shownIds = this.store.selectSignal(selectCurrentNewsIds);
  private readonly isFilterEnabled = this.store.selectSignal(selectIsFilterEnabled);

  /** Alerts and surveys come with this page only: a filter that is chosen meanwhile doesn't stop it. */
  readonly loadNewsfeed$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsActions.loadNewsfeed, NewsActions.returnToNewsfeed),
      switchMap(({ type }) => {
        const isReturn = type === NewsActions.returnToNewsfeed.type;
        return (isReturn ? timer(RETURNING_TIME) : of(0)).pipe(
          switchMap(() => {
            const answer$ = this.earlyFeed.load();
            if (isReturn) {
              return answer$.pipe(switchMap(answer => this.withShownPosts(answer)));
            }
            return this.shownIds().length ? this.work.track('load', answer$) : answer$;
          }),
          map(answer => NewsActions.loadNewsfeedSuccess({ ...answer, isReturn })),
          catchError(() => (isReturn ? EMPTY : of(NewsActions.loadNewsfeedFailure()))),
          takeUntil(this.actions$.pipe(ofType(NewsActions.loadNewsDetails))),
        );
      }),
    ),
  );

  readonly nextNewsPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsActions.nextNewsPage),
      switchMap(() =>
        this.api.named.listNewsForUserUsingGET({ page: this.page(), pageSize }).pipe(
          map(news => NewsActions.nextNewsPageSuccess({ news })),
          catchError(() => of(NewsActions.nextNewsPageFailure())),
          this.untilReplaced(),
          // A list that starts over has other pages.
          takeUntil(this.actions$.pipe(ofType(NewsActions.loadNewsfeedSuccess))),
        ),
      ),
    ),
  );

  readonly loadNewsfeedWithFilter$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsActions.loadNewsfeedWithFilter),
      switchMap(({ newsFilterData }) =>
        this.api.named
          .listNewsForUserUsingGET({
            ...toQuery(newsFilterData, this.enterpriseId()),
            page: this.page(),
            pageSize,
          })
          .pipe(
            map(news => NewsActions.loadNewsfeedWithFilterSuccess({ news })),
            catchError((error: unknown) => {
              this.notices.failure(error, 'server_error');
              return of(NewsActions.loadNewsfeedWithFilterFailure());
            }),
            this.untilReplaced(),
          ),
      ),
    ),
  );

  readonly refreshNews$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsActions.refreshNews),
      switchMap(({ messageId }) =>
        (messageId === undefined
          ? this.loadShownPages()
          : this.api.getDetailsUsingGET(messageId).pipe(map(post => [post]))
        ).pipe(
          mergeMap(news => [
            NewsActions.refreshNewsSuccess({ news }),
            ...(messageId === undefined ? this.findMissed(news) : []),
          ]),
          catchError(() => EMPTY),
          this.untilReplaced(),
        ),
      ),
    ),
  );

  /**
   * Who was elsewhere when the line broke comes back to pages that have missed something. What a filter has left
   * takes in nothing new by itself.
   */
  readonly refreshOnReturn$ = createEffect(() => {
    const loaded$ = this.actions$.pipe(ofType(NewsActions.loadNewsfeedSuccess));
    return merge(
      socketBack().pipe(switchMap(() => loaded$.pipe(take(1)))),
      loaded$.pipe(filter(({ isReturn }) => !!isReturn && this.isFilterEnabled())),
    ).pipe(map(() => NewsActions.refreshNews({})));
  });

  readonly loadNewsDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsActions.loadNewsDetails),
      switchMap(({ messageId }) =>
        this.api.getDetailsUsingGET(messageId).pipe(
          map(news =>
            news.deletedOn
              ? NewsActions.loadNewsDetailsError()
              : NewsActions.loadNewsDetailsSuccess({ news }),
          ),
          catchError(() => of(NewsActions.loadNewsDetailsError())),
          this.untilReplaced(),
        ),
      ),
    ),
  );

  /** It takes the place of the post's own page only: whoever is on the way to another gets there. */
  readonly loadNewsDetailsError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NewsActions.loadNewsDetailsError),
        switchMap(action => of(action).pipe(this.afterNavigation, this.untilReplaced())),
        tap(() => void this.router.navigateByUrl('/error/unavailable', { replaceUrl: true })),
      ),
    { dispatch: false },
  );

  readonly websocketNewsDeleted$ = createEffect(() =>
    this.bus.on('NEWS_DELETED').pipe(
      ofCurrentAccount(),
      map(({ payload: { messageId = 0 } }) => deleted(messageId)),
    ),
  );

  readonly websocketUpdateNewsLikeStatus$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsActions.wsLikeOrUnlikeNews),
      ofCurrentAccount(),
      map(({ messageId, userLikeTimestamp, likesCount }) =>
        NewsActions.updateNewsLikeStatus({ messageId, userLikeTimestamp, likesCount }),
      ),
    ),
  );

  readonly updateFollowNewsStatus$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsActions.wsToggleFollowNews),
      ofCurrentAccount(),
      map(({ messageId, followingComments }) =>
        NewsActions.updateFollowNewsStatus({ messageId, followingComments }),
      ),
    ),
  );

  readonly websocketNewsReadChanged$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsActions.wsReadNews),
      ofCurrentAccount(),
      map(({ senderId, messageId, readCount, unreadCount }) =>
        this.users.isCurrentUserById(senderId)
          ? NewsActions.updateNewsReadStatus({ messageId, readCount, unreadCount, markedAsRead: true })
          : NewsActions.updateNewsReadCount({ messageId, readCount, unreadCount }),
      ),
    ),
  );

  /**
   * The first page, and when the posts on the screen can't go on below it, those that follow as far as they reach:
   * whoever returns finds them in their place. After a very long absence the feed starts over.
   */
  private withShownPosts(answer: NewsWebclientDataDTO): Observable<NewsWebclientDataDTO> {
    const shown = new Set(this.shownIds());
    const isShown = ({ messageId, pinned }: NewsDTO) => !pinned && shown.has(messageId);
    const lastPage = this.page() + MOST_NEW_PAGES;

    const loadOn = (news: NewsDTO[], latest: NewsDTO[], page: number): Observable<NewsDTO[]> => {
      const isPast = news.some(isShown) && !latest.some(isShown);
      const isLast = latest.length < pageSize || page > lastPage;
      if (isPast || isLast || this.isFilterEnabled() || findJoint(news, this.state()) >= 0) {
        return of(news);
      }
      return this.api.named
        .listNewsForUserUsingGET({ page, pageSize })
        .pipe(switchMap(next => loadOn([...news, ...next], next, page + 1)));
    };
    return loadOn(answer.news, answer.news, FIRST_PAGE + 1).pipe(map(news => ({ ...answer, news })));
  }

  /** One after the other, those in which the posts on the screen stand now. */
  private loadShownPages() {
    const filters = this.isFilterEnabled() ? toQuery(this.filters.current, this.enterpriseId()) : {};
    // After a deletion the next page to load may be among them.
    const pages = Math.max(this.page(), Math.ceil(this.shownIds().length / pageSize));
    return range(FIRST_PAGE, pages).pipe(
      concatMap(page => this.api.named.listNewsForUserUsingGET({ ...filters, page, pageSize })),
      reduce((news, page) => [...news, ...page]),
    );
  }

  /** What others have posted or deleted without a word: pinned posts, which stand above all, don't tell. */
  private findMissed(news: NewsDTO[]): Action[] {
    const shown = this.shownIds();
    const ids = news.map(({ messageId }) => messageId);
    const lastShown = news.findLastIndex(({ messageId, pinned }) => !pinned && shown.includes(messageId));
    // Below the last post on the screen others may follow; above it they are new, and may have pushed some out.
    const hasNew = ids.slice(0, lastShown < 0 ? undefined : lastShown).some(id => !shown.includes(id));
    const end = lastShown === ids.length - 1 ? shown.indexOf(ids[lastShown] ?? 0) : undefined;
    // When all below the pinned posts is new, what was shown there only stands further down.
    const isAllNew = lastShown < 0 && !news.at(-1)?.pinned;
    const missing = isAllNew ? [] : shown.slice(0, end).filter(id => !ids.includes(id));
    return [...missing.map(deleted), ...(hasNew ? [NewsActions.newPostsFound()] : [])];
  }

  /** The feed and a post's own page take turns: an answer that comes after the turn is late. */
  private untilReplaced<T>() {
    return (answer$: Observable<T>) =>
      answer$.pipe(
        takeUntil(
          this.actions$.pipe(
            ofType(
              NewsActions.loadNewsfeed,
              NewsActions.updateNewsfeedWithFilter,
              NewsActions.returnToNewsfeed,
              NewsActions.loadNewsDetails,
              NewsActions.leaveNewsDetails,
            ),
          ),
        ),
      );
  }
}

const deleted = (messageId: number) =>
  NewsActions.wsNewsDeleted({ messageId, deletedOn: new Date().toISOString() });

function toQuery(
  { target, teams, attachmentTypes, tag, author, following }: NewsFilter,
  enterpriseId?: number,
) {
  return {
    teamIds: target === 'TEAMS' ? teams.map(({ teamId }) => teamId) : undefined,
    enterpriseId: target === 'ENTERPRISE' ? enterpriseId : undefined,
    attachmentTypes,
    tag,
    authorId: author?.userId,
    followingStatus: following,
  };
}
