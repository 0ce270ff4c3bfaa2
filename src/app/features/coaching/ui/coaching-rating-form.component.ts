/*
 * Shows a finished rating, or a form to give one, depending on whether the request has a
 * submitTime. The form is built per request id, with one score control for each criterion and a
 * comment kept as a draft. Submitting emits the rating and leaves sending it to the parent. Once
 * the parent passes in the request with a submitTime, the view changes over, the draft is emptied
 * and the focus moves to the heading.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { FormArray, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { TranslatePipe } from '@ngx-translate/core';
import { CoachingRatingCriteriaComponent } from './coaching-rating-criteria.component';

export type GivenRating = Pick<ReviewRatingDTO, 'ratingScores' | 'comment'>;

/** The rating of a request: to fill in, or as it was given. */
@Component({
  selector: 'trelva-coaching-rating-form',
  imports: [
    CoachingRatingCriteriaComponent,
    FormControlErrorComponent,
    FormSimpleTextAreaComponent,
    MatButton,
    TranslatePipe,
  ],
  template: `
    @if (!isMyRequest()) {
      <h2 #heading tabindex="-1">{{ 'how_would_you_rate_these' | translate }}</h2>
    }
    @if (request().submitTime) {
      @for (given of request().ratingScores; track $index) {
        <trelva-coaching-rating-criteria [criterion]="given.ratingCriteria" [score]="given.score" />
      }
      @if (request().comment; as comment) {
        <div>
          <h3>{{ 'coaching_given_comment' | translate }}</h3>
          <p class="reading">{{ comment }}</p>
        </div>
      }
    } @else {
      <form (submit)="$event.preventDefault(); submit()">
        @for (row of form().rows; track $index) {
          <trelva-coaching-rating-criteria [criterion]="row.criterion" [control]="row.score" />
        }
        @if (wasSubmitted() && isIncomplete()) {
          <trelva-form-control-error role="alert" [errorMessage]="'rating_all_criterias' | translate" />
        }
        <trelva-form-simple-text-area
          isResizable
          labelText="comment_optional"
          placeholder="comment_placeholder"
          [inputField]="form().comment"
        />
        <button matButton="filled" [class.busy]="isSubmitting()" [attr.aria-disabled]="isSubmitting()">
          {{ 'submit' | translate }}
        </button>
      </form>
    }
  `,
  styles: `
    :host,
    form {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }

    h2 {
      outline: none;
      font: var(--mat-sys-title-medium);
    }

    h3 {
      font: var(--mat-sys-title-small);
    }

    p {
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    trelva-coaching-rating-criteria:not(:last-child) {
      padding-block-end: 16px;
      border-block-end: 1px solid var(--mat-sys-surface-variant);
    }

    button {
      justify-self: end;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingRatingFormComponent {
  readonly request = input.required<ReviewRatingDTO>();
  readonly isMyRequest = input(true);
  readonly isSubmitting = input(false);
  readonly submitRating = output<GivenRating>();

  private readonly drafts = inject(DraftsService);
  /**
   * Undefined for the user's own request, where the template has no heading.
   */
  private readonly heading = viewChild<ElementRef<HTMLElement>>('heading');
  /**
   * A computed number notifies its readers only when it changes, so a new request object with the
   * same id rebuilds neither the form nor wasSubmitted.
   */
  private readonly requestId = computed(() => this.request().id);
  /** Under which the comment is kept: the page may be left before it is sent. */
  private readonly draftName = computed(() => `rating ${this.requestId()}`);
  /** Made anew for another request only: a fresher copy of the same one leaves what was entered. */
  protected readonly form = computed(() => {
    const comment = this.drafts.textField(this.draftName());
    // Read untracked, since a dependency on the request itself would rebuild the rows and lose the
    // scores entered. A score starts at 0, which Validators.min(1) rejects, so a row left
    // untouched counts as incomplete.
    const rows = untracked(this.request).review.ratingCriteria.map(criterion => ({
      criterion,
      score: formControl(0, Validators.min(1)),
    }));
    // The array holds the very controls of the rows, so its validity covers them all: scores of 4,
    // 0 and 5 make it invalid.
    return { rows, scores: new FormArray(rows.map(({ score }) => score)), comment };
  });
  /**
   * Set by submit, and back to false when another request is shown, so that one doesn't open with
   * an error message.
   */
  protected readonly wasSubmitted = linkedSignal({ source: this.requestId, computation: () => false });
  protected readonly isIncomplete = controlSignal(
    () => this.form().scores,
    scores => scores.invalid,
  );

  constructor() {
    // Empties the draft once the request counts as rated, not on submit. If sending fails,
    // submitTime stays unset and the comment is still there.
    effect(() => {
      if (this.request().submitTime && this.drafts.hasText(this.draftName())) {
        this.drafts.textField(this.draftName()).reset();
      }
    });
    // The button that had the keyboard has gone with the form.
    afterRenderEffect(() => {
      // The browser falls back to the body when the focused element is removed. Checking for that
      // leaves the focus alone if the user has moved on to another element, and wasSubmitted
      // excludes requests that were already rated when opened.
      if (this.wasSubmitted() && this.request().submitTime && document.activeElement === document.body) {
        this.heading()?.nativeElement.focus();
      }
    });
  }

  /**
   * Notes the attempt before the check, which lets the template show the error if a score is
   * missing. Nothing is emitted in that case.
   */
  protected submit(): void {
    const { rows, scores, comment } = this.form();
    this.wasSubmitted.set(true);
    if (scores.valid) {
      // A criterion is sent by its id alone, paired with the score from the same row. The comment
      // may be empty, as it has no part in the check.
      this.submitRating.emit({
        ratingScores: rows.map(({ criterion, score }) => ({
          ratingCriteria: { id: criterion.id },
          score: score.value,
        })),
        comment: comment.value,
      });
    }
  }
}
