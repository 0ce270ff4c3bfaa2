/*
 * Presents a pending survey with its title, number of questions, closing time if there is one,
 * description and a link to fill it out. Everything comes from the single input; the component
 * keeps no state. The header bar gets the fixed type 'SURVEY' and no flags, so it shows the survey
 * text without an icon.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { PendingSurveyDTO } from '@app/api/model/pending-survey-dto';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { NewsPostCardHeaderBarComponent } from './news-post-card-header-bar.component';
import { DateDistanceFormatPipe } from './date-distance-format.pipe';

/** A survey that waits for the reader's answers. */
@Component({
  selector: 'trelva-news-survey-post-card',
  imports: [
    AsyncPipe,
    DateDistanceFormatPipe,
    MatButton,
    NewsPostCardHeaderBarComponent,
    ReadMoreComponent,
    RouterLink,
    TranslateMsgfmtDirective,
    TranslatePipe,
  ],
  template: `
    <trelva-news-post-card-header-bar postType="SURVEY" />
    <div class="text">
      <h2>{{ survey().title }}</h2>
      <p class="details">
        <span trelvaTranslateMsgfmt [translateParams]="{ count: survey().numberOfQuestions }">
          number_of_questions
        </span>
        @if (survey().closingDate; as closingDate) {
          · {{ 'closing' | translate }} {{ closingDate | dateDistanceFormat | async }}
        }
      </p>
      <trelva-read-more isMarkdown class="reading" [content]="survey().description" />
    </div>
    <a matButton="filled" class="main-action" [routerLink]="['/home/survey', survey().id]">
      {{ 'fill_out_survey' | translate }}
    </a>
  `,
  styleUrl: '../../../shared/posts/feed-card.scss',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSurveyPostCardComponent {
  /**
   * The description is rendered as Markdown. The number of questions is a parameter of the
   * translated message, so its wording can differ between 1 and several, and the id ends the link:
   * 7 leads to `/home/survey/7`.
   */
  readonly survey = input.required<PendingSurveyDTO>();
}
