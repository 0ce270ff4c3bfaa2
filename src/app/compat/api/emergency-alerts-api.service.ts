/*
 * Offers the emergency alert operations through `promiseClient`, so both clients share one table
 * of paths.
 */
import { Injectable } from '@angular/core';
import { emergencyAlertsOperations } from '@app/api/emergency-alerts/emergency-alerts.operations';
import { promiseClient } from '@app/core/rest/promise-client';

@Injectable({ providedIn: 'root' })
export class EmergencyAlertsApiService extends promiseClient(emergencyAlertsOperations) {}
