/*
 * Shows a sent request to its author and lets a request that hasn't been rated yet be deleted.
 * After a deletion the store is told first, so that the list can drop the request, and only then
 * does the page consider leaving. It goes back to the list only if the deleted request is still
 * the one selected. OpenedRequest supplies the request shown, and the buttons and the rating
 * depend on its submitTime.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Router } from '@angular/router';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { ReviewsApiService } from '@app/api/reviews/reviews-api.service';
import { afterNavigation } from '@app/core/util/after-navigation';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, finalize, tap } from 'rxjs';
import { SENT_LIST_ADDRESS } from '../data/list-sources';
import { OpenedRequest } from '../data/opened-request';
import { CoachingActions, selectSelectedReviewRatingId } from '../state';
import { CoachingMediaComponent } from '../ui/coaching-media.component';
import { CoachingRatingFormComponent } from '../ui/coaching-rating-form.component';
import { CoachingReviewInfoComponent } from '../ui/coaching-review-info.component';

/** A request as its author sees it: waiting, or with its rating. */
@Component({
  selector: 'trelva-review-details',
  imports: [
    CoachingMediaComponent,
    CoachingRatingFormComponent,
    CoachingReviewInfoComponent,
    MatButton,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @let request = opened.value();
    <section class="page page-reading">
      <header class="page-header">
        <h1 class="title-in-bar">{{ 'request_details' | translate }}</h1>
        @if (!request.submitTime) {
          <span class="tag">
            <trelva-svg-icon icon="pending--small" />
            {{ 'waiting_for_review' | translate }}
          </span>
          <button matButton class="danger" [class.busy]="isDeleting()" (click)="deleteReview(request)">
            <trelva-svg-icon icon="delete--small" />
            {{ 'delete' | translate }}
          </button>
        }
      </header>
      <trelva-coaching-media [review]="request.review" />
      <trelva-coaching-review-info [request]="request" />
      @if (request.submitTime) {
        <trelva-coaching-rating-form [request]="request" />
      }
    </section>
  `,
  styleUrl: './details.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewDetailsComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly reviewsService = inject(ReviewsApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly afterNavigation = afterNavigation<unknown>();

  /**
   * Read when a deletion is done, to see whether the user has opened another request in the
   * meantime.
   */
  private readonly selectedId = this.store.selectSignal(selectSelectedReviewRatingId);
  protected readonly opened = new OpenedRequest();
  /**
   * Guards deleteReview against a second start and marks the button as busy.
   */
  protected readonly isDeleting = signal(false);

  /**
   * Takes the request from the click, so a deletion keeps its target even if the page shows
   * another one before the answer arrives. Here id belongs to the rating and review.id to the
   * review, and the server call needs both.
   */
  deleteReview({ id, review, reviewer }: ReviewRatingDTO): void {
    if (this.isDeleting()) {
      return;
    }
    // The order of the operators matters. The dispatch comes first and happens even if the user
    // has moved on; the selection is compared after the afterNavigation step. If request 7 is
    // deleted while 12 has been opened, 7 is reported as deleted but the page stays on 12.
    this.rowActions
      .run({
        once: `delete review request ${id}`,
        confirmDeletion: {
          title: 'delete_request',
          message: 'delete_review_msg',
          messageParams: { title: review.title, reviewer: reviewer.screenName },
        },
        // The flag is set in here and not before run(), so it stays false as long as no request is
        // made, for instance while the confirmation is open. finalize clears it on success,
        // failure and unsubscribing alike, so the button doesn't stay busy after an error.
        request: () => {
          this.isDeleting.set(true);
          return this.reviewsService
            .deleteReviewUsingPOST1(review.id, id)
            .pipe(finalize(() => this.isDeleting.set(false)));
        },
      })
      .pipe(
        tap(() => this.store.dispatch(CoachingActions.reviewRatingDeleted({ reviewRatingId: id }))),
        this.afterNavigation,
        filter(() => this.selectedId() === id),
      )
      .subscribe(
        () =>
          void this.router.navigate([SENT_LIST_ADDRESS], {
            queryParamsHandling: 'preserve',
            replaceUrl: true,
          }),
      );
  }
}
