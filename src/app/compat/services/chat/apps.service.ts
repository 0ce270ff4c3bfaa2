/*
 * Loads and creates the polls of a channel and keeps the latest known state of each in one holder
 * per app id. Whatever the server returns for a poll passes through `keep`, which types its media
 * and writes the result into the existing holder, so code that took the holder earlier sees the
 * new state. Channel media are typed too, but not stored.
 */
import { Injectable, inject } from '@angular/core';
import { ChatPoll } from '@app/api/model/chat-poll';
import { PollDTO } from '@app/api/model/poll-dto';
import { MediaTypeService, TypedMedia } from '@app/core/util/media-type.service';
import { Rest } from '../rest.service';

type App = ChatPoll & { attachedMedia?: TypedMedia[] };

export interface AppHolder {
  appId: number;
  /**
   * Unset until the poll itself has been loaded or created.
   */
  app?: App;
}

/** The polls and the media of a channel. */
@Injectable({ providedIn: 'root' })
export class AppsService {
  private readonly mediaTypes = inject(MediaTypeService);
  private readonly rest = inject(Rest);
  private readonly holders = new Map<number, AppHolder>();

  async listApps(channelId: number, page?: number, pageSize?: number): Promise<App[]> {
    return (await this.rest.listApps(channelId, page, pageSize)).map(app => this.keep(app));
  }

  async listMedias(channelId: number, page?: number): Promise<TypedMedia[]> {
    // `withType` is handed over without its object, so it must work without `this`.
    return (await this.rest.listMedias(channelId, page)).map(this.mediaTypes.withType);
  }

  async createApp(channelId: number, poll: PollDTO): Promise<App> {
    return this.keep(await this.rest.createEmbeddedApp(channelId, poll));
  }

  findAppById(appId: number): AppHolder | undefined {
    return this.holders.get(appId);
  }

  findOrCreateApp(appId: number): AppHolder {
    return this.findAppById(appId) ?? this.createAppHolder(appId);
  }

  /**
   * Replaces a holder that exists for this id; `findOrCreateApp` keeps it.
   */
  createAppHolder(appId: number): AppHolder {
    const holder = { appId };
    this.holders.set(appId, holder);
    return holder;
  }

  private keep(poll: ChatPoll): App {
    const app = { ...poll, attachedMedia: poll.attachedMedia?.map(this.mediaTypes.withType) };
    this.findOrCreateApp(app.appId).app = app;
    return app;
  }
}
