import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';

/** A page's title and the way back, on large screens; on small ones the bar above the page has both. */
@Component({
  selector: 'trelva-learner-header',
  imports: [BackButtonComponent],
  template: `
    <trelva-back-button (goBack)="history.goBack()" />
    <h1 class="title-in-bar ellipsis">{{ text() }}</h1>
  `,
  styles: `
    :host {
      flex-wrap: nowrap;
    }
  `,
  host: { class: 'page-header' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearnerHeaderComponent {
  protected readonly history = inject(LearnersRouteHistoryService);

  readonly text = input.required<string>();
}
