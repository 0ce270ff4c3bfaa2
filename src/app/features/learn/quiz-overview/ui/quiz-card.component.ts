/*
 * Shows one quiz as a card with picture, title, description, progress and buttons. Everything
 * comes from the one content input, from which computed signals derive the address, the percentage
 * and whether there is a score. The play actions appear only for a playable content.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { ModuleContentDTO } from '@app/api/model/module-content-dto';
import { QuizPlayActionsComponent, QuizScoreComponent, buildContentUrl } from '@app/features/player';
import { LearnersCardComponent } from '@app/shared/layout/learners-card/learners-card.component';
import { SanitizeHtmlPipe } from '@app/shared/text/pipes/sanitize-html.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { hasScore } from '../../data/content-offers';

/**
 * The status block is left out for START, and the score inside it goes too, whatever hasScore
 * says. The opponent selector needs playAgainstOpponent and is still withheld when bot opponents
 * are forced. The description is bound as HTML, so it has to pass through the sanitizing pipe
 * first.
 */
@Component({
  selector: 'trelva-quiz-card',
  imports: [
    LearnersCardComponent,
    MatButton,
    QuizPlayActionsComponent,
    QuizScoreComponent,
    RouterLink,
    SanitizeHtmlPipe,
    TranslatePipe,
  ],
  template: `
    @let shown = content();
    <trelva-learners-card class="linked-card in-list" [imageUrl]="shown.logo?.thumbnail || shown.logo?.url">
      <h3 card-title class="ellipsis">
        <a class="main-link" [routerLink]="address()">{{ shown.title }}</a>
      </h3>
      <div card-description [innerHTML]="shown.description | sanitizeHtml"></div>
      @if (shown.playStatus !== 'START') {
        <div card-status>
          <label class="details">
            <progress [value]="shown.progress"></progress>
            {{
              (shown.progress === 1 ? 'percent_completed' : 'learning_content_in_progress')
                | translate: { percent: percent() }
            }}
          </label>
          @if (hasScore()) {
            <trelva-quiz-score
              [badge]="shown.badge"
              [playSuccess]="shown.playSuccess"
              [ratingRounded]="shown.ratingRounded"
            />
          }
        </div>
      }
      <div card-buttons>
        <a matButton="outlined" [routerLink]="address()">{{ 'details' | translate }}</a>
        @if (shown.isPlayable) {
          <trelva-quiz-play-actions
            appearance="tonal"
            [appId]="shown.appId"
            [contentType]="shown.contentType"
            [playStatus]="shown.playStatus"
            [showOpponentSelector]="shown.playAgainstOpponent && !shown.forceBotOpponents"
          />
        }
      </div>
    </trelva-learners-card>
  `,
  styles: `
    @use 'text';
    @use '../../ui/learn';
    @include learn.card-parts;

    [card-description] {
      @include text.lines(1);
    }

    progress {
      display: block;
      width: 100%;
      accent-color: var(--brand);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizCardComponent {
  readonly content = input.required<ModuleContentDTO>();

  /**
   * Title and details button share this address, so they cannot lead to different pages.
   */
  protected readonly address = computed(() => buildContentUrl(this.content().appId));
  /**
   * Progress runs from 0 to 1, which is also the default range of the progress element. 0.996
   * gives 100 here while the label still says in progress, because the template asks for exactly
   * 1.
   */
  protected readonly percent = computed(() => Math.round(100 * this.content().progress));
  /**
   * The call goes to the imported function, not to this field, which can be reached only through
   * this.
   */
  protected readonly hasScore = computed(() => hasScore(this.content()));
}
