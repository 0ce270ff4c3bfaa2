/*
 * Turns the emergency alert request table into one injectable client shared by the application.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { emergencyAlertsOperations } from './emergency-alerts.operations';

@Injectable({ providedIn: 'root' })
export class EmergencyAlertsApiService extends restClient(emergencyAlertsOperations) {}
