import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { EmergencyAlertState } from './emergency-alert.reducer';

/** The alert that arrived first. */
export const selectFirstPendingAlert = createSelector(
  createFeatureSelector<EmergencyAlertState>('emergencyAlert'),
  ({ pendingAlerts: { ids, entities } }) => (ids[0] === undefined ? undefined : entities[ids[0]]),
);
