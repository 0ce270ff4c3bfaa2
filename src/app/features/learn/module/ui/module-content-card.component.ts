/*
 * Presents one content of a module with the actions it allows, and passes changes of its progress
 * on to a shared service. The address and the offers are worked out from the two inputs, and no
 * copy of the progress is kept here. After an update the service announces the new details, the
 * list around the card swaps the content object, and the card redraws from its input.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { ModuleContentDTO } from '@app/api/model/module-content-dto';
import { objectAddress } from '@app/core/util/object-address';
import { QuizPlayActionsComponent, QuizScoreComponent } from '@app/features/player';
import { LearnersCardComponent } from '@app/shared/layout/learners-card/learners-card.component';
import { InternalLinkHandlerDirective } from '@app/shared/text/internal-link-handler/internal-link-handler.directive';
import { SanitizeHtmlPipe } from '@app/shared/text/pipes/sanitize-html.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { cardOffers } from '../../data/content-offers';
import { ContentProgressService, ProgressAction } from '../../data/content-progress.service';
import { AvailableUntilComponent } from '../../ui/available-until.component';
import { ContentDurationComponent } from '../../ui/content-duration.component';
import { ProgressButtonComponent } from '../../ui/progress-button.component';

@Component({
  selector: 'trelva-module-content-card',
  imports: [
    AvailableUntilComponent,
    ContentDurationComponent,
    InternalLinkHandlerDirective,
    LearnersCardComponent,
    MatButton,
    ProgressButtonComponent,
    QuizPlayActionsComponent,
    QuizScoreComponent,
    RouterLink,
    SanitizeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './module-content-card.component.html',
  styles: `
    @use 'text';
    @use '../../ui/learn';
    @include learn.card-parts;

    // A long list lays out only the cards that are near the screen.
    :host {
      content-visibility: auto;
      contain-intrinsic-block-size: auto 184px;
    }

    h3,
    [card-description] {
      @include text.lines(2);
    }

    h3 > .tag {
      margin-inline-end: 8px;
      vertical-align: 2px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleContentCardComponent {
  private readonly progress = inject(ContentProgressService);

  readonly content = input.required<ModuleContentDTO>();
  readonly moduleId = input.required<number>();

  protected readonly address = computed(() =>
    objectAddress('content', this.content().appId, this.moduleId()),
  );
  /**
   * Worked out anew when the list passes another content object; changing the old one in place
   * would leave the offers as they were.
   */
  protected readonly offers = computed(() => cardOffers(this.content()));

  /**
   * An arrow function in a field, so that this still means the card when the function is handed on
   * as a value. The result of update is returned for the caller to follow.
   */
  protected readonly updateProgress = (action: ProgressAction) => {
    // The appId sent as id here is the number that comes back as quizId in the details, by which
    // the list finds the content.
    const { appId: id, contentType } = this.content();
    return this.progress.update(action, { id, contentType }, this.moduleId());
  };
}
