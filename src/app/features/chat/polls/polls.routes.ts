/*
 * Routes for the report of a poll and, one level deeper, for the voters of one answer. The report
 * is resolved before its page opens, while the voters' page reads the ids from the address and
 * loads its rows itself.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { ChatPollReportPageComponent } from './pages/chat-poll-report-page.component';
import { ChatVoteDetailsComponent } from './pages/chat-vote-details.component';

/**
 * The callback calls inject, so it must run inside an injection context.
 */
const ChatPollReportResolver = resolveRecord(route =>
  inject(ReportingApiService).getChatPollReportUsingGET(routeId(route)),
);

/** Below "poll/:id". */
export const POLL_REPORT_ROUTES: Routes = [
  {
    path: '',
    component: ChatPollReportPageComponent,
    resolve: { pollReport: ChatPollReportResolver },
    data: mobileHeader('poll_report'),
  },
  { path: 'vote/:id', component: ChatVoteDetailsComponent, data: mobileHeader('vote_details') },
];
