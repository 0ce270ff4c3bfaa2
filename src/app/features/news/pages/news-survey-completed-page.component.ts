/*
 * Tells the user that the survey is already completed and offers one button, which leads to the
 * newsfeed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';

/** In place of a survey that the user has answered. */
@Component({
  selector: 'trelva-news-survey-completed-page',
  imports: [EmptyViewComponent],
  template: `
    <section class="page">
      <trelva-empty-view
        buttonText="go_to_newsfeed"
        caption="answered_survey"
        captionTitle="completed_survey"
        icon="illus-paper-circle-tick--xlgst.svg"
        (buttonClick)="goToNewsfeed()"
      />
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSurveyCompletedPageComponent {
  private readonly router = inject(Router);

  protected goToNewsfeed(): void {
    // Replaces the history entry, so that the browser's back button doesn't lead from the feed to
    // this notice again.
    void this.router.navigateByUrl('/home', { replaceUrl: true });
  }
}
