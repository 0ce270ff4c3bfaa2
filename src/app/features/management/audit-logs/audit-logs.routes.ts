/*
 * Leads the empty path to the list of audit entries and `:id` to a single one, whose record is
 * fetched before its page opens.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { AuditTrailApiService } from '@app/api/audit-trail/audit-trail-api.service';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { AuditLogDetailsComponent } from './pages/audit-log-details.component';
import { AuditLogsPageComponent } from './pages/audit-logs-page.component';

/**
 * `inject` needs an injection context, so it has to stay inside the callback.
 */
const AuditLogDetailsResolver = resolveRecord(route =>
  inject(AuditTrailApiService).getAuditTrailByIdUsingGET(routeId(route)),
);

/**
 * `AuditLogDetailsComponent` reads the key `details` by the same text, so rename both together.
 */
export const auditLogsRoutes: Routes = [
  { path: '', pathMatch: 'full', data: mobileHeader('audit_logs'), component: AuditLogsPageComponent },
  {
    path: ':id',
    data: mobileHeader('activity_details'),
    resolve: { details: AuditLogDetailsResolver },
    component: AuditLogDetailsComponent,
  },
];
