/*
 * Gathers the calls of the older pages for games, levels, questions, profiles and media in one
 * service. Each field forwards to a generated-style client method and returns its answer
 * unchanged. Being arrow functions, they keep their this when another service copies them, as
 * LotsService does.
 */
import { Injectable, inject } from '@angular/core';
import { mediaOperations } from '@app/api/media/media.operations';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { LotListPublicDTO } from '@app/api/model/lot-list-public-dto';
import { UrlDTO } from '@app/api/model/url-dto';
import { legacyClient } from '../api/legacy-client';
import { QuizManagementApiService } from '../api/quiz-management-api.service';
import { UsersApiService } from '../api/users-api.service';
import { ReportRest } from './report-rest';

/**
 * The type asks for no lotId, as a new level has none yet.
 */
export type NewLot = Omit<LotListPublicDTO, 'lotId' | 'itemList'>;
/**
 * The lotId stays required, because editLot puts it into the call next to the record.
 */
export type EditedLot = Omit<LotListPublicDTO, 'itemList'>;
/**
 * An itemId may be present, and createItem then sends it along with the rest.
 */
export type NewItem = Omit<ItemPublicDTO, 'itemId'> & { itemId?: number };

/**
 * Not exported, so uploads from elsewhere go through Rest.
 */
@Injectable({ providedIn: 'root' })
class MediaApiService extends legacyClient(mediaOperations) {}

/** The gateway of the older pages. It takes the ids of an address from the record that is sent. */
@Injectable({ providedIn: 'root' })
export class Rest extends ReportRest {
  private readonly games = inject(QuizManagementApiService);
  private readonly media = inject(MediaApiService);
  private readonly users = inject(UsersApiService);

  readonly detailsGame = (appId: number, advanced?: boolean) => this.games.getGameUsingGET(appId, advanced);
  /**
   * The game may be partial, so its id is passed separately.
   */
  readonly updateGame = (appId: number, game: Partial<AppPublicDTO>) =>
    this.games.updateGameUsingPOST(appId, game);
  readonly getUserPublicProfile = (userId: number, detailed?: boolean) =>
    this.users.getUserPublicProfileUsingGET(userId, detailed);

  readonly detailsLot = (appId: number, lotId: number) => this.games.getLotUsingGET(appId, lotId);
  readonly createLot = (lot: NewLot) => this.games.createLotUsingPOST(lot.gameId, lot);
  readonly editLot = (lot: EditedLot) => this.games.editLotUsingPOST(lot.gameId, lot.lotId, lot);
  /**
   * The level comes first here but second in the call: deleteLot(9, 4) deletes level 9 of game 4.
   * Both are numbers, so the compiler does not notice a swap.
   */
  readonly deleteLot = (lotId: number, gameId: number) => this.games.deleteLotUsingPOST(gameId, lotId);

  readonly createItem = (item: NewItem) => this.games.createItemUsingPOST(item.gameId, item);
  readonly editItem = (item: ItemPublicDTO) => this.games.updateItemUsingPOST(item.gameId, item.itemId, item);
  readonly deleteItem = (item: ItemPublicDTO) => this.games.deleteItemUsingPOST(item.gameId, item.itemId);

  readonly uploadMedia = (file: File) => this.media.handleFileUploadUsingPOST(file);
  readonly uploadMediaUrl = (url: string, mediaLocation: UrlDTO['mediaLocation']) =>
    this.media.uploadUrlUsingPOST({ url, mediaLocation });
}
