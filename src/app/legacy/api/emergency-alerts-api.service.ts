/*
 * Hands the emergency alert operations to legacyClient and provides the result in the root
 * injector.
 */
import { Injectable } from '@angular/core';
import { emergencyAlertsOperations } from '@app/api/emergency-alerts/emergency-alerts.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class EmergencyAlertsApiService extends legacyClient(emergencyAlertsOperations) {}
