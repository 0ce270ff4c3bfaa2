/*
 * Loads news posts and keeps them in one map, from which `news` and the questions about pinned
 * posts are answered. Loaded posts enter through `add`, which decorates new ones and passes over
 * those already held; answers to edits, pins and comments go through `merge`, which rewrites the
 * held post. `initNews` and `refillNews` start the map anew and `getNextNews` continues it, while
 * `getFilteredNews` and `loadMatchingNews` fill the same map, so they replace what the feed
 * showed. Other operations go straight to `Rest` and leave the map alone.
 */
import { Injectable, inject } from '@angular/core';
import { NewsCommentDTO } from '@app/api/model/news-comment-dto';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsFilterDTO } from '@app/api/model/news-filter-dto';
import { NewsMessageDTO } from '@app/api/model/news-message-dto';
import { NewsWebclientDataDTO } from '@app/api/model/news-webclient-data-dto';
import { PendingSurveyDTO } from '@app/api/model/pending-survey-dto';
import { SharedTarget } from '@app/api/model/shared-target';
import { EventBusService } from '@app/core/events/event-bus.service';
import { TranslateService } from '@ngx-translate/core';
import { NewsApiService } from '../../api/news-api.service';
import { AppConfig } from '../../constants';
import { MediaTypeService, TypedMedia } from '@app/core/util/media-type.service';
import { Rest } from '../rest.service';
import { CommentIds, CommentText } from '../rest/news-operations';
import { TagsService } from './tags.service';

/**
 * A post with the fields that `decorate` fills in: the target's description and icon, and a type
 * for its media.
 */
export interface StoredPost extends NewsDTO {
  pinnedStatus?: NewsFilterDTO['pinnedStatus'];
  target: SharedTarget & { user?: { screenName: string }; description?: string; icon?: string };
  attachedMedia: TypedMedia[];
}

type FirstPage = NewsWebclientDataDTO & { privateProfile?: { mostUsedTags?: string[] } };
type Post = Pick<NewsDTO, 'messageId'>;

export type FeedFilter = Pick<
  NewsFilterDTO,
  'teamIds' | 'attachmentTypes' | 'tag' | 'enterpriseId' | 'authorId' | 'followingStatus'
> & { target?: string };

export interface ChosenTarget {
  type?: string;
  enterprises?: { enterpriseId: number }[];
  teams?: { teamId: number }[];
}

const { pageSize } = AppConfig;

/**
 * Returning `never` lets this stand in a `catch` without changing the type of the promise.
 */
function logAndPassOn(failure: unknown): never {
  console.error(failure);
  throw failure;
}

/** The older layer's news feed. A post stays the same object, so whoever shows it sees every change. */
@Injectable({ providedIn: 'root' })
export class NewsService {
  private readonly api = inject(NewsApiService);
  private readonly mediaTypes = inject(MediaTypeService);
  private readonly rest = inject(Rest);
  private readonly tags = inject(TagsService);
  private readonly translate = inject(TranslateService);
  /**
   * One when the enterprise names no limit; a limit of 0 stays 0, since `??` replaces only null
   * and undefined.
   */
  private readonly pinLimit = this.rest.enterprise?.maxPinnedNews ?? 1;
  /**
   * Keyed by `messageId`. A Map keeps the order of insertion, and `news` relies on that.
   */
  private readonly posts = new Map<number, StoredPost>();
  private mayHaveMore = true;

  pendingSurveys: PendingSurveyDTO[] = [];
  popularTags: string[] = [];
  scheduledNewsCount = 0;
  refillInProgress = false;

  readonly createNews = this.rest.createNews;
  readonly deleteNews = this.rest.deleteNews;
  readonly publishNews = this.rest.publishNews;
  readonly listScheduledNews = this.rest.listScheduledNews;
  readonly getNewsRead = this.rest.getNewsRead;
  readonly getNewsLikes = this.rest.getNewsLikes;
  readonly getNewsComments = this.rest.getNewsComments;
  readonly getNewsCommentLikes = this.rest.getNewsCommentLikes;

  constructor() {
    // `deleteNews` only asks the server; the post leaves the map when this event arrives.
    inject(EventBusService)
      .on('news-deleted')
      .subscribe(({ payload: messageId }) => this.posts.delete(messageId));
  }

  /** In the order in which they were loaded. */
  get news(): StoredPost[] {
    return [...this.posts.values()];
  }

  hasMoreNews(): boolean {
    return this.mayHaveMore;
  }

  initNews(): Promise<void> {
    return this.refill(async () => {
      // Cleared before the request, so that a failed load leaves no surveys of an earlier one.
      this.pendingSurveys = [];
      const page: FirstPage = await this.rest.initNewsView(this.tags.filterTag);
      this.popularTags = [...(page.privateProfile?.mostUsedTags ?? [])];
      this.scheduledNewsCount = page.scheduledNewsCount ?? 0;
      this.pendingSurveys = page.pendingSurveys ?? [];
      return page.news;
    });
  }

  refillNews(): Promise<void> {
    return this.refill(() => this.rest.listAllNews(this.tags.filterTag));
  }

  async getNextNews(): Promise<void> {
    if (this.mayHaveMore) {
      // Pages count from 0. With a page size of 20, 40 held posts ask for page 2. After one
      // deletion 39 ask for page 1 again, and `add` skips the posts it already has.
      const page = Math.floor(this.posts.size / pageSize);
      const tag = this.tags.filterTag;
      const posts = await this.api.named.listNewsForUserUsingGET({
        tag,
        pinnedStatus: 'ALL',
        page,
        pageSize,
      });
      this.add(posts);
      // A short or empty page is the last. When the last page happens to be full, one more request
      // comes back empty and ends the loading.
      this.mayHaveMore = posts.length > 0 && posts.length % pageSize === 0;
    }
  }

  /**
   * Page 0 starts a new list, further pages extend it. The returned posts are the server's answer,
   * not the decorated objects in `news`.
   */
  async getFilteredNews({ target, teamIds, enterpriseId, ...filter }: FeedFilter, page: number) {
    if (page === 0) {
      this.empty();
    }
    // Only the ids that fit the target are sent: with 'TEAMS' a given `enterpriseId` is dropped,
    // and with any other target than these two both are.
    const audience = target === 'TEAMS' ? { teamIds } : target === 'ENTERPRISE' ? { enterpriseId } : {};
    const posts = await this.api.named.listNewsForUserUsingGET({ ...filter, ...audience, page, pageSize });
    this.add(posts);
    return posts;
  }

  async loadMatchingNews(messageIds: number[]): Promise<void> {
    // One failed request rejects the whole before the map is emptied, so the former posts stay.
    const posts = await Promise.all(messageIds.map(this.rest.getNews));
    this.empty();
    this.add(posts);
  }

  async editNews(messageId: number, post: NewsMessageDTO): Promise<void> {
    this.merge(await this.rest.editNews(messageId, post));
  }

  async markAsRead(messageId: number): Promise<void> {
    const answer = (await this.rest.markAsRead(messageId)) as NewsDTO | undefined;
    // The server may confirm without sending the post.
    Object.assign(this.posts.get(messageId) ?? {}, { markedAsRead: true });
    // Without an answer this does nothing and the mark set above remains; a post sent back
    // replaces all fields, that mark included.
    this.merge(answer);
  }

  /**
   * The direction follows from the post passed in, so an outdated copy sends the wrong request.
   * The stored post is not changed here.
   */
  likeUnlike({ messageId, userLikeTimestamp }: Pick<NewsDTO, 'messageId' | 'userLikeTimestamp'>) {
    return userLikeTimestamp ? this.rest.unlikeNews(messageId) : this.rest.likeNews(messageId);
  }

  likeUnlikeComment(comment: CommentIds & Pick<NewsCommentDTO, 'userLikeTimestamp'>) {
    return comment.userLikeTimestamp
      ? this.rest.unlikeNewsComment(comment)
      : this.rest.likeNewsComment(comment);
  }

  /**
   * Gives the answer back without merging it, unlike `pinNews` and `unpinNews` below.
   */
  pinUnpin({ messageId, pinned }: Pick<NewsDTO, 'messageId' | 'pinned'>) {
    return pinned ? this.rest.unpinNews(messageId) : this.rest.pinNews(messageId);
  }

  async pinNews(messageId: number, pinningEnd?: Date | string): Promise<void> {
    const end = pinningEnd ? { pinningEnd } : undefined;
    // A failure is logged and passed on before `merge`, so the held post keeps its former state.
    this.merge(await this.api.pinNewsUsingPOST(messageId, end).catch(logAndPassOn));
  }

  async unpinNews(messageId: number): Promise<void> {
    this.merge(await this.api.unpinNewsUsingPOST(messageId).catch(logAndPassOn));
  }

  followNewsComments({ messageId }: Post): Promise<void> {
    return this.api.followCommentsUsingPOST(messageId).catch(logAndPassOn);
  }

  unfollowNewsComments({ messageId }: Post): Promise<void> {
    return this.api.unfollowCommentsUsingPOST(messageId).catch(logAndPassOn);
  }

  addNewsComment(messageId: number, comment: CommentText) {
    return this.reloadAfter(this.rest.addNewsComment(messageId, comment), messageId);
  }

  editComment(comment: CommentIds & CommentText) {
    return this.reloadAfter(this.rest.editNewsComment(comment), comment.parentId);
  }

  deleteComment(comment: CommentIds) {
    return this.reloadAfter(this.rest.deleteNewsComment(comment), comment.parentId);
  }

  /** Those pinned for the whole company. */
  getPinnedNews(): StoredPost[] {
    return this.news.filter(({ pinned, target }) => pinned && target.enterprise);
  }

  getOldestPinnedNews(): StoredPost | undefined {
    // Sorting in place is harmless, as `getPinnedNews` builds a new array. Comparing text gives
    // the order in time as long as the timestamps share one format. With nothing pinned the result
    // is undefined.
    return this.getPinnedNews().sort((a, b) => a.timestamp.localeCompare(b.timestamp))[0];
  }

  pinnedNewsLimitReached(): boolean {
    return this.getPinnedNews().length >= this.pinLimit;
  }

  setPostNewsTarget(target: ChosenTarget, post: Pick<NewsMessageDTO, 'enterpriseIds' | 'teamIds'>): void {
    const { type, teams = [], enterprises = [] } = target;
    if (type === 'team') {
      post.teamIds = teams.map(({ teamId }) => teamId);
    } else {
      // Any type but 'team' and 'enterprise' means the user's own enterprise. `flatMap` drops an
      // entry without an id, so without a session the list is empty rather than `[undefined]`.
      const chosen = type === 'enterprise' ? enterprises : [this.rest.enterprise];
      post.enterpriseIds = chosen.flatMap(enterprise => enterprise?.enterpriseId ?? []);
    }
  }

  private async refill(load: () => Promise<NewsDTO[]>): Promise<void> {
    // A second load during the first would empty and fill the same map, so it is rejected.
    if (this.refillInProgress) {
      throw new Error('loading already in progress');
    }
    this.refillInProgress = true;
    this.empty();
    // The flag falls on failure too, or no later refill could start. The posts were emptied
    // beforehand, so a failed load leaves an empty list.
    this.add(await load().finally(() => (this.refillInProgress = false)));
  }

  /** The comment is saved even when its post can't be read again. */
  private async reloadAfter(change: Promise<NewsCommentDTO>, messageId: number): Promise<NewsCommentDTO> {
    // The request is already under way when it gets here. If it fails, the rejection goes to the
    // caller and the post isn't read again.
    const comment = await change;
    this.merge(await this.rest.getNews(messageId).catch(() => undefined));
    return comment;
  }

  private empty(): void {
    this.posts.clear();
    this.mayHaveMore = true;
  }

  private add(posts: StoredPost[]): void {
    const rank = ({ pinned, pinnedStatus }: StoredPost) => (pinned || pinnedStatus === 'PINNED' ? 0 : 1);
    // Sorting is stable, so pinned posts move to the front and the rest keep the server's order:
    // a, pinned b, c become b, a, c. This holds within one batch; later batches go behind earlier
    // ones.
    for (const post of [...posts].sort((a, b) => rank(a) - rank(b))) {
      if (!this.posts.has(post.messageId)) {
        this.posts.set(post.messageId, this.decorate(post));
      }
    }
  }

  private merge(answer?: NewsDTO): void {
    const stored = answer && this.posts.get(answer.messageId);
    if (stored) {
      // Removing the fields first keeps one that the answer lacks from lingering, while the object
      // itself stays the same for those who show it. Answers for posts not held are ignored.
      Object.keys(stored).forEach(field => Reflect.deleteProperty(stored, field));
      Object.assign(stored, this.decorate(answer));
    }
  }

  private decorate(answer: StoredPost): StoredPost {
    // The copy keeps the stored post from sharing nested objects with the answer.
    const post = structuredClone(answer);
    const { enterprise, team, teams, user } = post.target;
    const several: string | undefined = teams && this.translate.instant('multiple_teams');
    // The first name found describes the target: enterprise, single team, the text for several
    // teams, then the user. A post to the single team Sales gets that team as its `teams`, "Sales"
    // as description and the user icon.
    return {
      ...post,
      attachedMedia: post.attachedMedia.map(this.mediaTypes.withType),
      target: {
        ...post.target,
        teams: team ? [team] : teams,
        description: enterprise?.name ?? team?.name ?? several ?? user?.screenName,
        icon: enterprise ? 'assets/images/ic-globe.svg' : 'assets/images/ic-user.svg',
      },
    };
  }
}
