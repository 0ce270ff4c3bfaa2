/*
 * Collects a file, texts, criteria and reviewers in a form and creates a review request from them.
 * Saving runs in two steps: the file is uploaded first, and the resulting media goes into the body
 * of the request. FormPage starts the saving through send and calls showInList when it is done,
 * which leads to the list of sent requests. A cancel ends whichever of the two steps is under way.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { Router } from '@angular/router';
import { MediaApiService } from '@app/api/media/media-api.service';
import { NewReview, ReviewDTO } from '@app/api/model/review-dto';
import { ReviewsApiService } from '@app/api/reviews/reviews-api.service';
import { CreateOnce } from '@app/core/rest/create-once';
import { selectCurrentUserId, selectIsGuestUser } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { uploadOnce } from '@app/shared/files/upload-media-if-needed';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { routeData } from '@app/shared/layout/route-data';
import { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';
import { ShareTargetLinkComponent } from '@app/shared/pickers/share-target/share-target-link.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, Subject, map, of, switchMap, takeUntil } from 'rxjs';
import { Criterion, inCriteriaOrder } from '../data/criteria-order';
import { SENT_LIST_ADDRESS, sortOrderIn } from '../data/list-sources';
import { createRequestForm, toNewReview } from '../data/request-form';
import { CoachingActions } from '../state';
import { CoachingPendingUploadComponent } from '../ui/coaching-pending-upload.component';
import { CoachingRatingCriteriaSelectionComponent } from '../ui/coaching-rating-criteria-selection.component';

/** Asks colleagues to review a file. */
@Component({
  selector: 'trelva-coaching-new-reviews',
  imports: [
    CoachingPendingUploadComponent,
    CoachingRatingCriteriaSelectionComponent,
    FormControlErrorComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    MatCheckbox,
    ReactiveFormsModule,
    ShareTargetLinkComponent,
    TranslatePipe,
    UploadAttachmentComponent,
  ],
  templateUrl: './coaching-new-reviews.component.html',
  styles: `
    :host,
    trelva-form-page {
      display: block;
    }

    .away {
      display: none;
    }

    h2 {
      margin-block-end: 6px;
      font: var(--mat-sys-label-large);
    }

    mat-checkbox {
      margin-block-start: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingNewReviewsComponent implements PageWithForm {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly mediaApi = inject(MediaApiService);
  private readonly reviewsService = inject(ReviewsApiService);

  /**
   * Lives as long as the component, so repeated attempts to save go through the same instance. Its
   * callbacks tell it how to send a request, where to look for existing ones and how to compare
   * them.
   */
  private readonly request = new CreateOnce<NewReview, ReviewDTO>({
    send: review => this.reviewsService.createReviewUsingPOST(review),
    // Looks only at the first page of the sent requests in DATE_DESC order. The criteria are put
    // in the company's order, so that they can be compared with those of the form.
    find: () =>
      this.reviewsService
        .listReviewsUsingGET(0, APP_CONSTANTS.pageSize, 'DATE_DESC')
        .pipe(map(ratings => ratings.map(rating => inCriteriaOrder(rating).review))),
    // Nobody tells the teams that were chosen, only whom they reached.
    toBody: ({ title, description, media, shareable, ratingCriteria }, { teamIds, userIds }) =>
      of({ title, description, media, shareable, ratingCriteria, teamIds, userIds }),
    // Author and time of a request found on the server, the two facts that the form's own data
    // doesn't hold.
    origin: ({ author, requestTime }) => ({ by: author.userId, at: requestTime }),
  });
  private readonly cancelled = new Subject<void>();
  /**
   * Read once, because the form's checkboxes are built from this list and wouldn't follow a later
   * change.
   */
  protected readonly ratingCriterias = routeData<Criterion[]>('reviewRatingCriterias')();
  protected readonly isGuestUser = this.store.selectSignal(selectIsGuestUser);
  protected readonly currentUserId = this.store.selectSignal(selectCurrentUserId);
  protected readonly form = createRequestForm(this.ratingCriterias);
  /**
   * Holds the selection for display, next to the form's teams and users. chooseReviewers writes
   * both and keeps them alike.
   */
  protected readonly reviewers = signal<ShareTargetSelection>({ teams: [], users: [], target: 'TEAMS' });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.send(),
    saved: () => this.showInList(),
    discardTo: SENT_LIST_ADDRESS,
  });
  private readonly destroyRef = inject(DestroyRef);

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * Completes the running save without a value. The subject itself stays open, so a later attempt
   * can be cancelled as well.
   */
  cancelSubmit(): void {
    this.cancelled.next();
  }

  /**
   * patchValue doesn't mark a form as dirty, so this is done by hand. Without it, a change of
   * reviewers alone wouldn't count as unsaved.
   */
  protected chooseReviewers({ teams, users }: ShareTargetSelection): void {
    this.reviewers.set({ teams, users, target: 'TEAMS' });
    this.form.markAsDirty();
    this.form.patchValue({ teams, users });
  }

  /**
   * The raw value is needed for the disabled overall criterion, see toNewReview.
   */
  private send(): Observable<unknown> {
    const value = this.form.getRawValue();
    // takeUntil comes last so that it covers both the upload and the request inside switchMap.
    // Placed before switchMap, it would let a request that has already started run on after a
    // cancel.
    return uploadOnce(this.mediaApi, value.attachedFile[0] as File).pipe(
      switchMap(media => this.request.save(toNewReview(value, media))),
      takeUntil(this.cancelled),
    );
  }

  private showInList(): void {
    // Navigates only if the user is still here and not already on the way elsewhere; otherwise a
    // late answer would pull them back.
    if (!this.destroyRef.destroyed && !this.router.currentNavigation()) {
      // The query is kept so that the list opens in the order chosen before, and the form's
      // address is replaced in the history.
      void this.router.navigate([SENT_LIST_ADDRESS], { queryParamsHandling: 'preserve', replaceUrl: true });
    }
    // Whoever has gone to the received requests meanwhile keeps that list.
    if (this.router.url.startsWith(SENT_LIST_ADDRESS)) {
      // The navigation above is not awaited, so the address read here is still the one before it.
      // Its query belongs to the whole address, so the root snapshot has it: with sortBy=TITLE_ASC
      // the list is started over by title.
      const sortBy = sortOrderIn(this.router.routerState.snapshot.root.queryParamMap);
      this.store.dispatch(CoachingActions.sentListSort({ sortBy }));
    }
  }
}
