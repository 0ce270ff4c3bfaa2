/*
 * Asks the user to select a category; it serves both when none is chosen and when the chosen one
 * has no contents.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';

@Component({
  selector: 'trelva-quiz-content-empty-view',
  imports: [EmptyViewComponent],
  template: '<trelva-empty-view caption="please_select_category_to_see_quizzes" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizContentEmptyViewComponent {}
