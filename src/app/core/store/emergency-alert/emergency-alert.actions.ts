/*
 * Alerts travel in two steps: websocket events name the account they are meant for, and the events
 * without an account are the ones that change the state.
 */
import { createAction, props } from '@ngrx/store';
import { AccountIds } from '../accounts/account.actions';
import type { PendingAlert } from './emergency-alert.reducer';

export const wsAddPendingAlert = createAction(
  '[Websocket] add pending alert',
  props<AccountIds & { alert: PendingAlert }>(),
);
export const wsRemovePendingAlert = createAction(
  '[Websocket] remove pending alert',
  props<AccountIds & { alertId: number }>(),
);
export const addPendingAlert = createAction(
  '[Emergency Alert Effect] add pending alert',
  props<{ alert: PendingAlert }>(),
);
export const removePendingAlert = createAction(
  '[Emergency Alert Effect] remove pending alert',
  props<{ id: number }>(),
);
/**
 * The reducer treats this like a removal, so the next pending alert moves up.
 */
export const markPendingAlertAsRead = createAction(
  '[Pending Alert Dialog] mark as read',
  props<{ id: number }>(),
);
