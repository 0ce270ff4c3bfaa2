/*
 * Hands the reporting operations to legacyClient and provides the result in the root injector.
 */
import { Injectable } from '@angular/core';
import { reportingOperations } from '@app/api/reporting/reporting.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class ReportingApiService extends legacyClient(reportingOperations) {}
