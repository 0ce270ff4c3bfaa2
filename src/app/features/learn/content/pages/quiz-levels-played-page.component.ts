/*
 * Wraps the player's list of answered levels in a page with a title and an exit. The two ids come
 * from the address and are passed down as signals' values, while leaving is left to the learner's
 * route history.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { ActionsHeaderComponent, QuizLevelsPlayedContainerComponent } from '@app/features/player';
import { idInAddress } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';

/** The learner's answers in a content, level by level. */
@Component({
  selector: 'trelva-quiz-levels-played-page',
  imports: [ActionsHeaderComponent, QuizLevelsPlayedContainerComponent, TranslatePipe],
  template: `
    <section class="page page-reading">
      <header class="page-header">
        <h1 class="title-in-bar">{{ 'quiz_review_answers' | translate }}</h1>
        <trelva-actions-header (exit)="history.goBack()" />
      </header>
      <trelva-quiz-levels-played-container isQuizDetails [appId]="appId()" [moduleId]="moduleId()" />
    </section>
  `,
  styles: `
    header {
      justify-content: flex-end;

      @media (max-width: 1193px) {
        margin-block: -8px 8px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizLevelsPlayedPageComponent {
  /**
   * Used by the template for the exit, so it leads back to where the learner came from rather than
   * to a fixed address.
   */
  protected readonly history = inject(LearnersRouteHistoryService);
  /**
   * The address calls it contentId, while the container expects the same id as appId.
   */
  protected readonly appId = idInAddress('contentId');
  protected readonly moduleId = idInAddress('moduleId');
}
