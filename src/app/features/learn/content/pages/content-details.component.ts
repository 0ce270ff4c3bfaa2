/*
 * Keeps the state of one content and derives from it what the page offers, its address and its
 * leaderboard. The state starts with the route data and is replaced when a progress change for the
 * same content arrives. Buttons start such a change through a shared service; the new state comes
 * back by its stream of changes, which also triggers the announcement of unlocked contents.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router, RouterLink } from '@angular/router';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { selectCurrentUserId } from '@app/core/store';
import { objectAddress } from '@app/core/util/object-address';
import {
  QuizBestAttemptComponent,
  QuizPlayActionsComponent,
  QuizTitleDetailInfoComponent,
  UnlockResults,
  UnlockableContentDetailsCardComponent,
} from '@app/features/player';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { LearnersCardComponent } from '@app/shared/layout/learners-card/learners-card.component';
import { idInAddress, nearestRouteData } from '@app/shared/layout/route-data';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { pageOffers } from '../../data/content-offers';
import { ContentProgressService, ProgressAction } from '../../data/content-progress.service';
import { AvailableUntilComponent } from '../../ui/available-until.component';
import { ContentDurationComponent } from '../../ui/content-duration.component';
import { LearnerHeaderComponent } from '../../ui/learner-header.component';
import { ProgressButtonComponent } from '../../ui/progress-button.component';
import { PastSessionsComponent } from '../ui/past-sessions.component';
import { QuizDetailsLeaderboardComponent } from '../ui/quiz-details-leaderboard.component';
import { QuizDetailsMediaComponent } from '../ui/quiz-details-media.component';

/** What a learner sees of a content before playing it, and after. */
@Component({
  selector: 'trelva-content-details',
  imports: [
    AvailableUntilComponent,
    ContentDurationComponent,
    LearnerHeaderComponent,
    LearnersCardComponent,
    LoadingFailedComponent,
    PastSessionsComponent,
    ProgressButtonComponent,
    QuizBestAttemptComponent,
    QuizDetailsLeaderboardComponent,
    QuizDetailsMediaComponent,
    QuizPlayActionsComponent,
    QuizTitleDetailInfoComponent,
    ReadMoreComponent,
    RouterLink,
    TranslateMsgfmtDirective,
    TranslatePipe,
    UnlockableContentDetailsCardComponent,
  ],
  templateUrl: './content-details.component.html',
  styleUrl: './content-details.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentDetailsComponent {
  private readonly api = inject(QuizLogicApiService);
  private readonly progress = inject(ContentProgressService);
  private readonly unlockResults = inject(UnlockResults);
  private readonly router = inject(Router);

  protected readonly currentUserId = inject(Store).selectSignal(selectCurrentUserId);
  protected readonly moduleId = idInAddress('moduleId');
  /**
   * Writable, so a progress change can replace the details, and set anew whenever the route data
   * changes.
   */
  protected readonly details = linkedSignal(nearestRouteData<QuizPlayDetailsDTO>('details'));
  /**
   * Recomputed from the details, so buttons and blocks change together after a reset or
   * completion.
   */
  protected readonly offers = computed(() => pageOffers(this.details()));
  /**
   * For content 9 in module 5 this is /learn/5/content/9.
   */
  protected readonly address = computed(() =>
    objectAddress('content', this.details().quizId, this.moduleId()),
  );
  protected readonly leaderboard = new LoadedRecord({
    // Gives undefined when no leaderboard is offered. load takes app out of its argument, so it
    // needs real details to run.
    query: () => (this.offers().leaderboard ? this.details() : undefined),
    // The server puts an entry of its own before the ranks.
    load: ({ app }) => this.api.getLeaderBoardUsingGET(app.appId).pipe(map(entries => entries.slice(1))),
  });

  /**
   * An arrow function keeps its "this" when the template passes it on as a value. The result of
   * the update is returned to the caller, which can then wait for it.
   */
  protected readonly updateProgress = (action: ProgressAction) => {
    const { quizId: id, contentType } = this.details();
    return this.progress.update(action, { id, contentType }, this.moduleId());
  };

  constructor() {
    // takeUntilDestroyed without an argument needs the injection context, so the subscription
    // belongs in the constructor. It ends with the component.
    this.progress.changes.pipe(takeUntilDestroyed()).subscribe(changed => {
      // The learner may have gone on to another content meanwhile.
      this.details.update(shown => (shown.quizId === changed.quizId ? changed : shown));
      // Contents that are still locked are left out, and the list is undefined if the answer has
      // none. This runs even when the change belongs to a content no longer shown.
      this.unlockResults.announce(
        changed.unlockedLearningContent?.filter(content => !content.isLocked),
        this.moduleId(),
      );
    });
  }

  /**
   * The address begins with a slash, so the navigation is absolute: opponent 4 leads to
   * /learn/5/content/9/versus/4.
   */
  protected competeOpponent(userId: number): void {
    void this.router.navigate([this.address(), 'versus', userId]);
  }
}
