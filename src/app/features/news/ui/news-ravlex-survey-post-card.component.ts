/*
 * Draws a card for one survey from plain inputs, with no state or logic of its own. The type goes
 * through translation while the name is shown as it stands, and the link leads to the survey's
 * page within the app. That link takes a full row on narrow screens and moves to the end of the
 * row from a width of 1194px.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A survey of the survey add-on. */
@Component({
  selector: 'trelva-news-ravlex-survey-post-card',
  imports: [AsyncPipe, MatButton, NgxDatePipe, RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    <h2>{{ name() }}</h2>
    <div class="row">
      <span class="tag">{{ surveyType() | translate }}</span>
      @if (expirationDate(); as date) {
        <span class="details">
          <trelva-svg-icon icon="time-limited--small" />
          {{ 'available_until' | translate: { date: (date | ngxDate | async) } }}
        </span>
      }
      <a matButton="outlined" [routerLink]="['/home/ravlex-survey', surveyId()]">
        <trelva-svg-icon icon="external-link--small" />
        {{ 'launch' | translate }}
      </a>
    </div>
  `,
  styleUrl: '../../../shared/posts/feed-card.scss',
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 12px;
    }

    .details {
      display: inline-flex;
      align-items: center;
      gap: 6px;
    }

    a {
      flex: 1 0 100%;
    }

    @media (min-width: 1194px) {
      a {
        flex: none;
        margin-inline-start: auto;
      }
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsRavlexSurveyPostCardComponent {
  /**
   * The last segment of the link: 12 leads to `/home/ravlex-survey/12`.
   */
  readonly surveyId = input.required<number>();
  readonly name = input('');
  /** A translation key. */
  readonly surveyType = input('');
  /**
   * Without a date the whole line, icon included, is left out.
   */
  readonly expirationDate = input<string>();
}
