/*
 * Takes the posts, surveys and alerts of the feed and provides what the template needs to show
 * them as cards. It loads nothing itself: the lists and the loading state come in as inputs, and
 * wishes for more posts or another tag go out as outputs. The inputs about the user are gathered
 * in `reader`, from which the rights on each post are worked out. The paging inputs are gathered
 * in `pages`.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { EmergencyAlertDTO } from '@app/api/model/emergency-alert-dto';
import { NewsDTO } from '@app/api/model/news-dto';
import { PendingSurveyDTO } from '@app/api/model/pending-survey-dto';
import { RavlexSurveyDTO } from '@app/api/model/ravlex-survey-dto';
import type { selectCurrentUserInfo } from '@app/core/store';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { WindowedListComponent } from '@app/shared/lists/windowed-list/windowed-list.component';
import { WindowedRowDirective } from '@app/shared/lists/windowed-list/windowed-row.directive';
import { rightsOn } from '../data/card-rights';
import { NewsPermissions } from '../data/news-permissions';
import { NewsAlertPostComponent } from './news-alert-post.component';
import { NewsPostCardComponent } from './news-post-card.component';
import { NewsRavlexSurveyPostCardComponent } from './news-ravlex-survey-post-card.component';
import { NewsSurveyPostCardComponent } from './news-survey-post-card.component';

/** The cards of the feed. */
@Component({
  selector: 'trelva-news-list',
  imports: [
    NewsAlertPostComponent,
    NewsPostCardComponent,
    NewsRavlexSurveyPostCardComponent,
    NewsSurveyPostCardComponent,
    PagedListEndComponent,
    WindowedListComponent,
    WindowedRowDirective,
  ],
  templateUrl: './news-list.component.html',
  styleUrl: './news-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsListComponent {
  readonly newsList = input.required<readonly NewsDTO[]>();
  /**
   * Surveys and alerts are optional and default to empty lists, while the posts have to be given.
   */
  readonly surveyList = input<readonly PendingSurveyDTO[]>([]);
  readonly ravlexSurveyList = input<readonly RavlexSurveyDTO[]>([]);
  readonly alertList = input<readonly EmergencyAlertDTO[]>([]);
  readonly userNewsPermissions = input.required<NewsPermissions>();
  /**
   * The type is taken from the selector's result, so it changes along with the store.
   */
  readonly currentUser = input.required<ReturnType<typeof selectCurrentUserInfo>>();
  readonly hasMore = input(false);
  readonly pinnedEnterpriseNewsId = input<number>();
  readonly isGuestUser = input(false);
  readonly isGuestUserNewsInteractionEnabled = input(false);
  readonly isAutomaticTranslationsEnabled = input(false);
  readonly isLoading = input(false);
  /** The last page asked for didn't arrive. */
  readonly hasFailed = input(false);
  readonly isFilterLoading = input(false);
  readonly isFilterEnabled = input(false);
  readonly highlightedTag = input('');
  readonly isRavlexSurveyEnabled = input(false);

  readonly loadMore = output();
  readonly filterByTag = output<string>();

  /**
   * Gathers what the rights depend on besides the post. As a computed it is built once and shared
   * by the cards until one of these inputs changes.
   */
  private readonly reader = computed(() => ({
    userId: this.currentUser().userId,
    permissions: this.userNewsPermissions(),
    isGuest: this.isGuestUser(),
    isGuestInteractionAllowed: this.isGuestUserNewsInteractionEnabled(),
  }));
  /**
   * Makes the imported function available to the template, which sees only members of the class.
   * Inside the arrow function the bare name means the import, not this field, so it doesn't call
   * itself. Reading `reader` at the call lets the rights follow a change of user or permissions.
   */
  protected readonly rightsOn = (post: NewsDTO) => rightsOn(post, this.reader());

  /**
   * Puts the inputs into the form of a paged list. The signals are passed themselves, not their
   * values, so the object can be built once and still shows the current state.
   */
  protected readonly pages = {
    items: this.newsList,
    hasMore: this.hasMore,
    hasFailed: this.hasFailed,
    isLoading: this.isLoading,
    // Asks the parent for the next page.
    loadMore: () => {
      // While a page is loading, further requests are dropped, so reaching the end repeatedly asks
      // only once. A failure doesn't block it, so the page can be asked for again once loading has
      // ended.
      if (!this.isLoading()) {
        this.loadMore.emit();
      }
    },
  };
}
