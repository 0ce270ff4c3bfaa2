export * as AccountActions from './accounts/account.actions';
export * as CurrentEnterpriseActions from './current-enterprise/current-enterprise.actions';
export * as CurrentUserActions from './current-user/current-user.actions';
export * as EmergencyAlertActions from './emergency-alert/emergency-alert.actions';
export * as GlobalSearchActions from './global-search/global-search.actions';
export * as MuteChannelsActions from './mute-channels/mute-channels.actions';
export * as WebsocketActions from './websocket/websocket.actions';

export * from './accounts/accounts.selectors';
export * from './current-enterprise/current-enterprise.selectors';
export * from './current-user/current-user.selectors';
export * from './emergency-alert/emergency-alert.selectors';
export * from './global-search/global-search.selectors';
export * from './router/router.selectors';

export type { AccountIds } from './accounts/account.actions';
export type { ConnectedAccount } from './accounts/accounts.reducer';
export type { CurrentUserState } from './current-user/current-user.reducer';
export type { PendingAlert } from './emergency-alert/emergency-alert.reducer';
export type { MobileHeaderData } from './router/merged-router-state';
