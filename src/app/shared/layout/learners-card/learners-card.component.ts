import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentShareLinkComponent } from '../content-share-link.component';
import { ProgressSpinnerComponent } from '@app/shared/feedback/progress-spinner.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/**
 * A course, module or content on the learner's pages. The page fills in elements with the attributes
 * `card-title`, `card-duration`, `card-description`, `card-status` and `card-buttons`; anything else
 * stands below them. The class `in-list` makes its picture smaller.
 */
@Component({
  selector: 'trelva-learners-card',
  imports: [ContentShareLinkComponent, ProgressSpinnerComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './learners-card.component.html',
  styleUrl: './learners-card.component.scss',
  host: { class: 'card', '[class.shaded]': 'isShadeLighterBackground()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearnersCardComponent {
  readonly imageUrl = input<string | null>();
  /** From 0 to 1; without it there is no ring. */
  readonly spinnerValue = input<number | null>();
  readonly isShadeLighterBackground = input(false, { transform: booleanAttribute });
  readonly showLockIcon = input(false, { transform: booleanAttribute });
  /** The page that the share link leads to. */
  readonly contentPath = input<string | null>();
}
