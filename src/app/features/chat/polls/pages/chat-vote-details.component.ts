/*
 * Lists the people who voted for one answer, in a table whose pages and order come from the
 * server. The poll's id from the parent route and the answer's id from this route form one query,
 * and the table loads by it. Each response carries the voters, which become the rows, and the
 * answer's own figures, which are kept beside them in a signal.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { ActivatedRoute } from '@angular/router';
import { ChatPollOptionDetails } from '@app/api/model/chat-poll-option-details';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, map, tap } from 'rxjs';

/** Who chose one answer of a poll. */
@Component({
  selector: 'trelva-chat-vote-details',
  imports: [
    AsyncPipe,
    AvatarComponent,
    BackButtonComponent,
    MatSortHeader,
    MatTableModule,
    NgxDatePipe,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './chat-vote-details.component.html',
  styles: `
    .option {
      margin-block-end: 16px;
      overflow-wrap: anywhere;
    }

    .mat-column-VOTE_TIME {
      width: 1%;
      text-align: end;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatVoteDetailsComponent {
  private readonly reportingApi = inject(ReportingApiService);
  private readonly route = inject(ActivatedRoute);
  protected readonly goBack = injectGoBack();

  // Both are called "id" in the address.
  private readonly pollParams = toSignal(this.route.parent?.paramMap ?? EMPTY);
  /**
   * A route's paramMap emits as soon as it is subscribed to, which requireSync depends on. The
   * parent is optional, so its signal may be undefined instead.
   */
  private readonly optionParams = toSignal(this.route.paramMap, { requireSync: true });
  /**
   * The address poll/5/vote/3 gives appId 5 and optionId 3.
   */
  protected readonly ids = computed(() => ({
    appId: Number(this.pollParams()?.get('id')),
    optionId: Number(this.optionParams().get('id')),
  }));

  /**
   * These names are also sent to the server as sortField, and Material builds the class
   * mat-column-VOTE_TIME of the styles from them.
   */
  protected readonly columns = ['SCREEN_NAME', 'VOTE_TIME'];
  /**
   * Falls back to undefined whenever the ids change, so the figures of the previous answer don't
   * stay on screen while the next one loads or when it fails.
   */
  protected readonly option = linkedSignal({
    source: this.ids,
    computation: (): ChatPollOptionDetails['pollOption'] | undefined => undefined,
  });
  protected readonly voters = new TablePage({
    sort: { active: 'VOTE_TIME', direction: 'desc' },
    query: this.ids,
    startsEmpty: true,
    // Any direction but 'asc' is sent as DESC, an empty one included.
    load: ({ page, sort, query: { appId, optionId } }) =>
      this.reportingApi
        .getChatPollOptionUsingGET(
          appId,
          optionId,
          sort.active,
          sort.direction === 'asc' ? 'ASC' : 'DESC',
          page,
          APP_CONSTANTS.pageSize,
        )
        .pipe(
          tap(({ pollOption }) => this.option.set(pollOption)),
          map(({ voters }) => voters),
        ),
    key: voter => voter,
  });
}
