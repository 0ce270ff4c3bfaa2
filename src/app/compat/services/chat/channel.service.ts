/*
 * Keeps one holder per channel in a map and passes channel requests on to the server. Loaded
 * channels and details are written into the existing holder, so that messages and flags gathered
 * there survive a reload. Events about muting change the holders in place, while a change to teams
 * empties the map. After that, or after `removeChannel`, the next access builds a new holder, and
 * objects handed out before get no more updates from here.
 */
import { Injectable, inject } from '@angular/core';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { MediaDTO } from '@app/api/model/media-dto';
import { ChatFrame } from '@app/core/chat/pending-chat-message';
import { PendingMessagesStore } from '@app/core/chat/pending-messages.store';
import { EventBusService } from '@app/core/events/event-bus.service';
import { ofCurrentAccount } from '@app/core/events/of-current-account';
import { UserService } from '@app/core/session/user/user.service';
import { CurrentUserActions } from '@app/core/store';
import { Store } from '@ngrx/store';
import { merge } from 'rxjs';
import { Rest } from '../rest.service';
import { ChannelHolder, StoredChannel } from './channel-holder';

/** The channels of the older layer's chat. */
@Injectable({ providedIn: 'root' })
export class ChannelService {
  private readonly bus = inject(EventBusService);
  private readonly rest = inject(Rest);
  private readonly holders = new Map<number, ChannelHolder>();

  /** A store of its own: the main chat would send whatever waits in the shared one. */
  readonly pendingMessages = new PendingMessagesStore();

  /**
   * These fields read `rest` while the service is being built, so `rest` has to be declared above
   * them. They are called as members of this service, so they must not rely on `this` being
   * `rest`.
   */
  readonly getListAllChannels = this.rest.getListAllChannels;
  readonly searchChannels = this.rest.searchChannels;
  readonly editChannel = this.rest.editChannel;
  readonly deleteChannel = this.rest.deleteChannel;
  readonly mute = this.rest.muteChannel;
  readonly unmute = this.rest.unmuteChannel;
  readonly promoteToAdminChannel = this.rest.promoteToAdminChannel;
  readonly removeMemberFromChat = this.rest.removeMemberFromChat;

  constructor() {
    const store = inject(Store);
    const users = inject(UserService);
    merge(this.bus.on('team-members-changed'), this.bus.on('team-deleted')).subscribe(() => this.clear());
    this.bus.on('channel-mute-changed').subscribe(({ payload: { channelId, muted } }) => {
      // For a channel that isn't held, the flag goes into a throwaway object and nothing changes.
      Object.assign(this.findChannelById(channelId)?.channel ?? {}, { muted });
    });
    const allMuted$ = this.bus.on('all-channels-mute-changed').pipe(ofCurrentAccount());
    allMuted$.subscribe(({ payload: { muted, mutedChannels = [] } }) => {
      const userProfile = { ...users.currentUser, allChannelsMuted: muted };
      store.dispatch(CurrentUserActions.setCurrentUserData({ userProfile }));
      // The list of single channels counts only when the general flag is off: with `muted` false
      // and the list [4], channel 4 is muted and every other held channel is not.
      this.holders.forEach(
        ({ channel }) => (channel.muted = muted || mutedChannels.includes(channel.channelId)),
      );
    });
  }

  async createChannel(title: string, logo: File | undefined, users: number[]): Promise<ChannelHolder> {
    // The logo is uploaded before the channel is requested, so a failed upload stops the creation;
    // without a logo, `undefined` is passed.
    const holder = this.updateChannel(
      await this.rest.createChannel(title, users, logo && (await this.upload(logo))),
    );
    this.bus.emit({ type: 'new-channel-switch', payload: holder });
    return holder;
  }

  async createTeamChannel(title: string, logo: File | undefined, teams: number[]) {
    return this.rest.createTeamChannel(title, teams, logo && (await this.upload(logo)));
  }

  async updateChannelLogo(channelId: number, logo: File) {
    return this.rest.updateChannelLogo(channelId, await this.upload(logo));
  }

  async leaveChannel(channelId: number): Promise<void> {
    // If the server refuses, the call rejects here, and the channel stays in the map without an
    // event.
    await this.rest.leaveChannel(channelId);
    this.removeChannel(channelId);
    this.bus.emit({ type: 'remove-channel', payload: channelId });
  }

  /** Loads one more page, and yields the channels of all pages so far. */
  async getChannels(page?: number, type?: string): Promise<ChannelHolder[]> {
    for (const channel of await this.rest.listChannels(page, type)) {
      this.updateChannel({ ...channel, type });
    }
    // The result isn't limited to `type`: it draws on the whole map, in the order of first entry,
    // including holders that `findOrCreateChannel` made with nothing but an id.
    return [...this.holders.values()].filter(({ channel }) => !channel.isDisabled);
  }

  async getChannel(channelId: number): Promise<ChannelHolder> {
    return this.updateChannel(await this.rest.getChannel(channelId));
  }

  async channelDetails(channelId: number): Promise<ChannelHolder> {
    return this.updateChannelDetails(channelId, await this.rest.channelDetails(channelId));
  }

  updateChannel(channel: StoredChannel): ChannelHolder {
    const holder = this.findOrCreateChannel(channel.channelId);
    // The old `type` stands unless the new record brings its own key: after a list loaded as
    // 'team', a `getChannel` answer without `type` leaves 'team' in place. All other fields of the
    // old record are dropped, `lastMessage` too if the new record lacks it.
    return Object.assign(holder, {
      channel: { type: holder.channel.type, ...channel },
      title: channel.channelName,
    });
  }

  updateChannelDetails(channelId: number, details: ChatChannelProfileDTO): ChannelHolder {
    return Object.assign(this.findOrCreateChannel(channelId), { details });
  }

  findChannelById(channelId: number): ChannelHolder | undefined {
    return this.holders.get(channelId);
  }

  findOrCreateChannel(channelId: number): ChannelHolder {
    // Asks no server: an unknown channel gets a record with only its id, which a later
    // `updateChannel` fills.
    const holder = this.findChannelById(channelId) ?? this.createChannelHolder({ channelId });
    this.holders.set(channelId, holder);
    return holder;
  }

  /**
   * Doesn't enter the holder in the map; `findOrCreateChannel` does. `hasOlderMessages` starts as
   * true because nothing has been loaded yet that could show where the history begins.
   */
  createChannelHolder(channel: StoredChannel): ChannelHolder {
    return {
      channel,
      title: channel.channelName,
      messages: [],
      hasOlderMessages: true,
      hasNewMessages: false,
      loading: false,
      users_typing_array: [],
      users_typing: '',
    };
  }

  removeChannel(channelId: number): void {
    this.holders.delete(channelId);
  }

  clear(): void {
    this.holders.clear();
  }

  addPendingMessageToChannel(message: ChatFrame): void {
    this.pendingMessages.add(message);
  }

  removePendingMessageFromChannel(message: Partial<ChatFrame>): void {
    this.pendingMessages.remove(message);
  }

  private async upload(logo: File): Promise<MediaDTO> {
    const { mediaUUID } = await this.rest.uploadMedia(logo);
    return { mediaUUID };
  }
}
