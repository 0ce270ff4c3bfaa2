/*
 * Offers the reporting operations as one injectable, application-wide service.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { reportingOperations } from './reporting.operations';

@Injectable({ providedIn: 'root' })
export class ReportingApiService extends restClient(reportingOperations) {}
