import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { ReviewsApiService } from '@app/api/reviews/reviews-api.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, finalize, of, switchMap, throwError } from 'rxjs';
import { OpenedRequest } from '../data/opened-request';
import { CoachingMediaComponent } from '../ui/coaching-media.component';
import { CoachingRatingFormComponent, GivenRating } from '../ui/coaching-rating-form.component';
import { CoachingReviewInfoComponent } from '../ui/coaching-review-info.component';

/** A request as its reviewer sees it, with the form to rate it. */
@Component({
  selector: 'trelva-received-request-details',
  imports: [CoachingMediaComponent, CoachingRatingFormComponent, CoachingReviewInfoComponent, TranslatePipe],
  template: `
    @let request = opened.value();
    <section class="page page-reading">
      <header class="page-header">
        <h1 class="title-in-bar">{{ 'review_details' | translate }}</h1>
      </header>
      <trelva-coaching-media [review]="request.review" />
      <trelva-coaching-review-info [request]="request" [isMyRequest]="false" />
      <trelva-coaching-rating-form
        [request]="request"
        [isMyRequest]="false"
        [isSubmitting]="submittingIds().includes(request.id)"
        (submitRating)="submitRating(request, $event)"
      />
    </section>
  `,
  styleUrl: './details.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceivedRequestDetailsComponent {
  private readonly reviewsService = inject(ReviewsApiService);
  private readonly notices = inject(SnackBarNotificationService);

  protected readonly opened = new OpenedRequest();
  /** The page stays when another request is opened, while the rating of the one before may be on its way. */
  protected readonly submittingIds = signal<number[]>([]);
  /** Of these the server's answer was lost, and perhaps nothing else. */
  private readonly unansweredIds = new Set<number>();

  submitRating({ id, review }: ReviewRatingDTO, rating: GivenRating): void {
    if (this.submittingIds().includes(id)) {
      return;
    }
    this.submittingIds.update(ids => [...ids, id]);
    const load = () => this.reviewsService.getReviewRequestUsingGET(review.id, id);
    const rate = () =>
      this.reviewsService.rateReviewUsingPOST(review.id, id, rating).pipe(
        // A rating that was accepted is saved, also when the answer doesn't show it.
        switchMap((rated: ReviewRatingDTO | null) => (rated?.submitTime ? of(rated) : load())),
        // It may be saved in spite of a failure: only the answer was lost, or another tab was faster.
        catchError((failure: unknown) =>
          load().pipe(
            catchError(() => throwError(() => failure)),
            switchMap(known => (known.submitTime ? of(known) : throwError(() => failure))),
          ),
        ),
      );
    const request = this.unansweredIds.has(id)
      ? load().pipe(switchMap(known => (known.submitTime ? of(known) : rate())))
      : rate();
    request
      .pipe(finalize(() => this.submittingIds.update(ids => ids.filter(other => other !== id))))
      .subscribe({
        next: rated => this.opened.update(rated),
        error: error => {
          this.unansweredIds.add(id);
          this.notices.failure(error);
        },
      });
  }
}
