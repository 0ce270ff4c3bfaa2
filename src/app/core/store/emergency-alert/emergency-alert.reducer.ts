/*
 * Queues the alerts that wait for the user, in the order of their arrival. Adding goes by id,
 * removal and reading both take an alert out, and connecting the current account empties the
 * queue.
 */
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import { MessageDTO } from '@app/api/model/message-dto';
import { connectCurrentAccountSuccess } from '../accounts/account.actions';
import * as EmergencyAlertActions from './emergency-alert.actions';

/** An alert that the current user still has to acknowledge. */
export interface PendingAlert extends Pick<
  MessageDTO,
  | 'author'
  | 'canMarkAsRead'
  | 'category'
  | 'enterprise'
  | 'locations'
  | 'markedAsRead'
  | 'readCount'
  | 'recipientCount'
  | 'severity'
  | 'teams'
> {
  /**
   * Key in the queue: an alert with a known id replaces the old one entirely but keeps its place.
   */
  id: number;
  message: string;
  sentTime?: Date;
}

export interface EmergencyAlertState {
  pendingAlerts: EntityState<PendingAlert>;
}

/**
 * Without a sort comparer the adapter appends new ids at the end, and the selector for the first
 * alert relies on that order.
 */
const adapter = createEntityAdapter<PendingAlert>();

export const initialState: EmergencyAlertState = { pendingAlerts: adapter.getInitialState() };

export const emergencyAlertReducer = createReducer(
  initialState,
  // Alerts belong to the account that received them.
  on(connectCurrentAccountSuccess, () => initialState),
  on(EmergencyAlertActions.addPendingAlert, (state, { alert }): EmergencyAlertState => ({
    pendingAlerts: adapter.setOne(alert, state.pendingAlerts),
  })),
  on(
    EmergencyAlertActions.removePendingAlert,
    EmergencyAlertActions.markPendingAlertAsRead,
    (state, { id }): EmergencyAlertState => ({ pendingAlerts: adapter.removeOne(id, state.pendingAlerts) }),
  ),
);
