/*
 * `muteChannelsForUser` names an account and becomes `muteChannels` if that is the current one;
 * the other two events concern a single channel and carry its id.
 */
import { createAction, props } from '@ngrx/store';
import { AccountIds } from '../accounts/account.actions';

export const muteChannels = createAction('[MuteChannels] MuteChannels', props<{ isMuted: boolean }>());
export const muteChannelsForUser = createAction(
  '[MuteChannels] mute channels for user',
  props<AccountIds & { isMuted: boolean }>(),
);
export const wsMuteChannel = createAction(
  '[Websocket] mute channel',
  props<AccountIds & { muted: boolean; channelId: number }>(),
);
export const muteCurrentChannel = createAction(
  '[Chat Effect] mute current channel',
  props<{ muted: boolean; channelId: number }>(),
);
