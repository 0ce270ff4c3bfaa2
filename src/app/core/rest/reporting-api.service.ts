/*
 * Makes the reporting operations callable as promises, with raw files on request.
 */
import { Injectable } from '@angular/core';
import { reportingOperations } from '@app/api/reporting/reporting.operations';
import { promiseClient } from './promise-client';

@Injectable({ providedIn: 'root' })
export class ReportingApiService extends promiseClient(reportingOperations) {}
