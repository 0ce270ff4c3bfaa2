/*
 * Renders a link button to a module's unplayed content, labelled as continuing once the module has
 * progress and as playing before that. Without such content the host stays empty and hides itself,
 * so it takes no room in the parent's layout.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton, MatButtonAppearance } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { TranslatePipe } from '@ngx-translate/core';

/** Leads to the content that is next in a module, if there is one. */
@Component({
  selector: 'trelva-play-next-link',
  imports: [MatButton, RouterLink, TranslatePipe],
  template: `
    @if (module().unplayedQuizId; as contentId) {
      <a [matButton]="appearance()" [routerLink]="['/learn', module().id, 'content', contentId]">
        {{ (module().progress ? 'continue' : 'play_game') | translate }}
      </a>
    }
  `,
  styles: `
    :host {
      display: grid;
    }

    :host:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayNextLinkComponent {
  /**
   * With id 7 and unplayedQuizId 12 the link leads to /learn/7/content/12.
   */
  readonly module = input.required<LearningModuleDTO>();
  readonly appearance = input<MatButtonAppearance>('filled');
}
