/*
 * Fills the empty view with fixed texts and offers a single way out, to '/home'.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { EmptyViewComponent } from '../empty-view.component';

/** Where pages lead whose object is gone or closed to the user. */
@Component({
  selector: 'trelva-error-unavailable-page',
  imports: [EmptyViewComponent],
  template: `
    <trelva-empty-view
      icon="illus-paper-loupe-question--xlg.svg"
      iconClass="svg-icon--largest lg:svg-icon--xlargest"
      captionTitle="page_not_available_caption_title"
      caption="page_not_available_caption"
      buttonText="go_to_newsfeed"
      (buttonClick)="goToNewsfeed()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorUnavailablePageComponent {
  private readonly router = inject(Router);

  protected goToNewsfeed(): void {
    // The new address takes the place of this page's entry in the history, so the back button
    // doesn't lead to the error again.
    void this.router.navigateByUrl('/home', { replaceUrl: true });
  }
}
