/*
 * Draws one learning content as a single button, with its picture or an icon, its kind, title,
 * unlock condition, progress and lock, and opens it at a click. The inputs feed the template, and
 * whatever isn't given is left out of the card; a progress of 0 still shows the spinner, while
 * null or undefined hides it. A click first tells the parent through `opened` and then hands the
 * address of the content to the route history.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { QuizType } from '@app/api/model/quiz-play-details';
import { UnlockConditionType } from '@app/api/model/unlock-condition-dto';
import { TextKey } from '@app/core/language/text-key';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { ProgressSpinnerComponent } from '@app/shared/feedback/progress-spinner.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { QUIZ_TYPE_LABELS } from '../data/content-kind';
import { buildContentUrl } from '../data/content-url';

/**
 * The template looks a condition up here by its value. As a Record over the type, the table no
 * longer compiles when a condition is added without a text.
 */
const CONDITIONS: Record<UnlockConditionType, TextKey> = {
  COMPLETED_PROGRESS: 'upon_completing_this_content',
  COMPLETED_POINTS: 'upon_scoring_specific_points_in_content',
  TEST_PASSED: 'upon_passing_this_test',
};

/** A content that was unlocked, that stays locked, or that another one waits for. A click opens it. */
@Component({
  selector: 'trelva-unlockable-content-details-card',
  imports: [ProgressSpinnerComponent, SvgIconComponent, TranslatePipe],
  template: `
    <button type="button" (click)="open()">
      @if (imageUrl(); as url) {
        <img class="picture" alt="" [src]="url" />
      } @else {
        <span class="picture"><trelva-svg-icon icon="learning-content--medium" /></span>
      }
      <span class="text">
        @if (quizType(); as type) {
          <span class="details">{{ kinds[type] | translate }}</span>
        }
        <span class="title">
          @if (isBonusContent()) {
            <span class="tag brand">{{ 'bonus' | translate }}</span>
          }
          {{ title() }}
        </span>
        @if (condition(); as condition) {
          <span class="details">{{
            conditions[condition] | translate: { minPoints: conditionMinPoints() }
          }}</span>
        }
      </span>
      @let progress = spinnerValue() ?? -1;
      @if (progress >= 0) {
        <trelva-progress-spinner [spinnerDiameter]="60" [spinnerValue]="progress" />
      }
      @if (showLockIcon()) {
        <span class="lock" role="img" [attr.aria-label]="'locked' | translate">
          <trelva-svg-icon icon="locked--small" />
        </span>
      }
      <trelva-svg-icon class="arrow" icon="next--small" />
    </button>
  `,
  styleUrl: './unlockable-content-details-card.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnlockableContentDetailsCardComponent {
  private readonly history = inject(LearnersRouteHistoryService);

  readonly quizId = input.required<number>();
  readonly moduleId = input<number>();
  readonly title = input.required<string>();
  /**
   * Null, undefined and an empty string all lead to the icon, because the template only asks
   * whether there is something in it.
   */
  readonly imageUrl = input<string | null>();
  readonly quizType = input<QuizType>();
  readonly isBonusContent = input(false);
  readonly condition = input<UnlockConditionType>();
  /**
   * Goes into the translation as `minPoints`, whichever condition is set.
   */
  readonly conditionMinPoints = input<number | null>();
  /** From 0 to 1. */
  readonly spinnerValue = input<number | null>();
  readonly showLockIcon = input(false);

  readonly opened = output();

  protected readonly kinds = QUIZ_TYPE_LABELS;
  protected readonly conditions = CONDITIONS;

  /**
   * The parent hears of the click before the address changes, so a dialog around the card begins
   * to close ahead of the navigation.
   */
  protected open(): void {
    this.opened.emit();
    // `bypassDialog` travels in the navigation state, so it isn't part of the address that
    // `buildContentUrl` makes from the two ids.
    void this.history.replaceUrl(buildContentUrl(this.quizId(), this.moduleId()), {
      state: { bypassDialog: true },
    });
  }
}
