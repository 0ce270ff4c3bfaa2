import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A page's title and the way back, on large screens; on small ones the bar above the page has both. */
@Component({
  selector: 'trelva-learner-header',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <button
      matIconButton
      type="button"
      class="back"
      [attr.aria-label]="'back' | translate"
      (click)="history.goBack()"
    >
      <trelva-svg-icon icon="back--medium" />
    </button>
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
