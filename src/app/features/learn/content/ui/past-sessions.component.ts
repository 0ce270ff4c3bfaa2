/*
 * Lists past roleplay sessions as cards with an evaluation text, start time and duration. Whether
 * the learner took part decides the rest of a card: a session with interaction links to its
 * review, and one without is greyed out and explains itself by a tooltip. A session that has
 * interaction but no evaluation is labelled incomplete and can still be opened.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { RoleplayChatbotPastSession } from '@app/api/model/quiz-play-details-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { MarkdownTextPipe } from '@app/shared/text/pipes/markdown.pipe';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentDurationComponent } from '../../ui/content-duration.component';

/** The conversations that a learner has had in a roleplay. */
@Component({
  selector: 'trelva-past-sessions',
  imports: [
    AsyncPipe,
    ContentDurationComponent,
    MarkdownTextPipe,
    MatTooltip,
    NgxDatePipe,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <ul>
      @for (session of sessions(); track session.channelId) {
        @let isEmpty = session.hasNoUserInteraction;
        <li class="linked-card" [class.empty]="isEmpty">
          <div class="text">
            <a
              class="main-link"
              [routerLink]="isEmpty ? null : [contentPath(), 'review-session', session.channelId]"
            >
              @if (isEmpty || !session.evaluationMessage) {
                <trelva-svg-icon icon="info--small" />
                {{ (isEmpty ? 'session_without_interactions' : 'session_incomplete') | translate }}
              } @else {
                {{ session.evaluationMessage | markdownText }}
              }
            </a>
            <div class="when">
              <span class="details">
                <trelva-svg-icon icon="date--small" />
                {{ session.startTime | ngxDate: 'shortDate' | async }} |
                {{ session.startTime | ngxDate: 'shortTime24H' | async }}
              </span>
              <trelva-content-duration [seconds]="session.duration ?? 0" />
            </div>
          </div>
          @if (isEmpty) {
            @let why = 'session_without_interactions_tooltip' | translate;
            <span class="why" role="img" tabindex="0" [attr.aria-label]="why" [matTooltip]="why">
              <trelva-svg-icon icon="hide--medium" />
            </span>
          } @else {
            <trelva-svg-icon icon="view--medium" />
          }
        </li>
      }
    </ul>
  `,
  styles: `
    @use 'text';
    @use 'plain';
    @use '../../ui/learn';

    ul {
      @include plain.list;
      @include learn.stack(16px);
    }

    li {
      display: flex;
      align-items: center;
      gap: 16px;
    }

    .text {
      @include learn.stack(4px);

      flex: 1;
    }

    a {
      @include text.lines(2);
    }

    .when {
      @include learn.row(4px 16px);

      > span {
        @include learn.fact;
      }
    }

    .empty {
      color: var(--mat-sys-on-surface-variant);

      a.main-link {
        text-decoration: none;
        cursor: not-allowed;
      }
    }

    .why {
      position: relative;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PastSessionsComponent {
  /**
   * The channelId tells the rows apart and should be unique in the list. hasNoUserInteraction is
   * tested before the evaluation, so an empty session shows its fixed text even if a message
   * exists. The message is Markdown and is turned into text by a pipe, and a missing duration
   * counts as 0 seconds. The rows keep the order in which the sessions are given.
   */
  readonly sessions = input.required<readonly RoleplayChatbotPastSession[]>();
  /**
   * Start of the review links: with /learn/5/content/9 and channel 7 the link is
   * /learn/5/content/9/review-session/7. An empty session gets null instead, for which RouterLink
   * sets no href, so the text stays but leads nowhere.
   */
  readonly contentPath = input.required<string>();
}
