/*
 * Shows a poll's author, question and answers from a report that the route already carries, so the
 * page itself requests nothing. Each answer links to a "vote" address relative to this page,
 * ending in the option's id: option 2 leads to "vote/2". Percentages, counts and the leading mark
 * are taken from the report as they are, not worked out here. Results appear only once somebody
 * has answered, since an answered count of 0 turns them off.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ChatPollReport } from '@app/api/model/chat-poll-report';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { routeData } from '@app/shared/layout/route-data';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatPollAnswerComponent } from '../ui/chat-poll-answer.component';

/** How a poll was answered, for its author. */
@Component({
  selector: 'trelva-chat-poll-report-page',
  imports: [
    AsyncPipe,
    AvatarComponent,
    BackButtonComponent,
    ChatPollAnswerComponent,
    NgxDatePipe,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    @let poll = report();
    <section class="page page-reading">
      <header class="page-header">
        <trelva-back-button (goBack)="goBack('/messages')" />
        <h1 class="title-in-bar">{{ 'poll_report' | translate }}</h1>
      </header>
      <div class="card author">
        <span class="details">{{ 'poll_created_by' | translate }}{{ ':' | translate }}</span>
        <trelva-avatar
          showText
          [isCursorPointer]="false"
          [logoUrl]="poll.creator.avatar?.tiny ?? poll.creator.avatar?.url"
          [titleText]="poll.creator.screenName"
        />
      </div>
      <div class="card">
        <p class="details">{{ poll.timestamp | ngxDate: 'mediumDate' | async }}</p>
        <h2>{{ poll.question }}</h2>
        @for (option of poll.optionSummary; track option.id) {
          <a [routerLink]="['vote', option.id]">
            <trelva-chat-poll-answer
              showChevron
              [answer]="option.title"
              [isHighestVote]="option.leading"
              [percentage]="option.percentage + '%'"
              [showResults]="!!poll.answeredCount"
              [voteCount]="option.count"
            />
          </a>
        }
        <p class="details">
          {{
            'total_answer_received'
              | translate: { answeredCount: poll.answeredCount, totalCount: poll.totalCount }
          }}
        </p>
      </div>
    </section>
  `,
  styles: `
    .card {
      display: grid;
      gap: 8px;
      overflow-wrap: anywhere;
    }

    .author {
      margin-block-end: 16px;
    }

    h2 {
      margin-block: -4px 8px;
    }

    a {
      border-radius: var(--mat-sys-corner-extra-small);

      &:hover {
        --answer-frame: var(--mat-sys-primary);

        text-decoration: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatPollReportPageComponent {
  /**
   * Obtained while the page is being created; the template calls it later with "/messages" as its
   * argument.
   */
  protected readonly goBack = injectGoBack();

  /**
   * The key has to match the one under which the route supplies the report. The template reads the
   * creator and the options without checking for a missing report, so the data must be there
   * before the page is shown.
   */
  protected readonly report = routeData<ChatPollReport>('pollReport');
}
