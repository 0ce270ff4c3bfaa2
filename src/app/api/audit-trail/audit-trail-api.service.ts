/*
 * Offers the audit trail operations as an injectable client, shared throughout the app.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { auditTrailOperations } from './audit-trail.operations';

@Injectable({ providedIn: 'root' })
export class AuditTrailApiService extends restClient(auditTrailOperations) {}
