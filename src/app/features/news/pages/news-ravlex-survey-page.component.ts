import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { Store } from '@ngrx/store';
import { isWebAddress } from '@app/core/util/is-web-address';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { NewsActions, selectIsNewsLoading, selectRavlexSurvey } from '../state';

/** A survey of the survey add-on, which brings a page of its own. */
@Component({
  selector: 'trelva-news-ravlex-survey-page',
  imports: [BackButtonComponent, LoadingSpinnerComponent],
  template: `
    <section class="page-fixed">
      @if (survey(); as survey) {
        <header class="page-header">
          <trelva-back-button (goBack)="goBack('/home')" />
          <h1 class="title-in-bar">{{ survey.name }}</h1>
        </header>
        @if (address(); as address) {
          <iframe allowfullscreen [src]="address" [title]="survey.name"></iframe>
        }
      } @else {
        <trelva-loading-spinner />
      }
    </section>
  `,
  styles: `
    section {
      display: flex;
      flex-direction: column;
    }

    header {
      margin: 0;
      padding: 12px var(--page-padding);
    }

    iframe {
      flex: 1;
      border: 0;
      background: var(--mat-sys-surface);
    }

    @media (max-width: 1193px) {
      header {
        padding: 0;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsRavlexSurveyPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly sanitizer = inject(DomSanitizer);
  protected readonly goBack = injectGoBack();

  private readonly isLoading = this.store.selectSignal(selectIsNewsLoading);
  protected readonly survey = this.store.selectSignal(selectRavlexSurvey);
  private readonly link = computed(() => this.survey()?.link);
  /** Changes with the link only: each new value loads the frame anew, and what was answered in it is gone. */
  protected readonly address = computed(() => {
    const link = this.link();
    return isWebAddress(link) ? this.sanitizer.bypassSecurityTrustResourceUrl(link) : undefined;
  });

  constructor() {
    let isAsked = false;
    // Not before: until the navigation has ended, the store has the parameters of the page before.
    effect(() => {
      const isLoading = this.isLoading();
      if (!this.survey() && !isAsked) {
        // The surveys come with the feed, which isn't there when the page was opened by its address.
        isAsked = true;
        this.store.dispatch(NewsActions.loadNewsfeed());
      } else if (!isLoading && !this.address() && !this.router.currentNavigation()) {
        void this.router.navigateByUrl('/error/unavailable', { replaceUrl: true });
      }
    });
  }
}
