/*
 * Lets the quiz editor load, save and delete games, lots and items and upload media through one
 * object. Calls for games, lots, items and profiles go to clients that already answer with
 * promises, while uploads go to an observable client and become promises here. For lots and items
 * that are saved, the ids in the address come from the record itself, so the two can't disagree.
 * An upload also writes its progress into an object that the caller keeps.
 */
import { HttpErrorResponse, HttpEventType } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { MediaApiService } from '@app/api/media/media-api.service';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { LotListPublicDTO } from '@app/api/model/lot-list-public-dto';
import { MediaDTO } from '@app/api/model/media-dto';
import { UrlDTO } from '@app/api/model/url-dto';
import { NEVER, filter, firstValueFrom, map, takeUntil, tap, throwIfEmpty } from 'rxjs';
import { QuizLogicApiService } from './quiz-logic-api.service';
import { QuizManagementApiService } from './quiz-management-api.service';
import { UsersApiService } from './users-api.service';

/**
 * `itemList` is left out here and in `EditedLot`, since items have calls of their own.
 */
export type NewLot = Omit<LotListPublicDTO, 'lotId' | 'itemList'>;
export type EditedLot = Omit<LotListPublicDTO, 'itemList'>;
/**
 * A copied item may still carry its old `itemId`: `createItem` takes only `gameId` for the
 * address, but passes the record on whole.
 */
export type NewItem = Omit<ItemPublicDTO, 'itemId'> & { itemId?: number };

/** A `filename` is sent in place of the file's own name. */
export type Upload = Blob & { filename?: string };

/**
 * The type is handed over explicitly because a new `File` would otherwise have an empty one. An
 * empty `filename` counts as none, and the blob then goes out unchanged.
 */
export const underItsName = (file: Upload): Blob =>
  file.filename ? new File([file], file.filename, { type: file.type }) : file;

/** The quiz editor's share of the gateway. It takes the ids of an address from the record that is sent. */
@Injectable({ providedIn: 'root' })
export class GameRest {
  private readonly games = inject(QuizManagementApiService);
  private readonly media = inject(MediaApiService);
  private readonly play = inject(QuizLogicApiService);
  private readonly users = inject(UsersApiService);

  /**
   * These methods are arrow functions in fields, so they keep their `this` when passed on as
   * callbacks.
   */
  readonly detailsGame = (appId: number, advanced?: boolean) => this.games.getGameUsingGET(appId, advanced);
  readonly updateGame = (appId: number, game: Partial<AppPublicDTO>) =>
    this.games.updateGameUsingPOST(appId, game);
  readonly getUserPublicProfile = (userId: number, detailed?: boolean) =>
    this.users.getUserPublicProfileUsingGET(userId, detailed);

  /** A level as its editors see it (`managed`), or as a learner does. */
  readonly detailsLot = (appId: number, lotId: number, managed?: boolean): Promise<LotListPublicDTO> =>
    managed
      ? this.games.getLotUsingGET(appId, lotId)
      : this.play.getLotDetailsUsingGET(appId, lotId).then(({ lot }) => lot);
  readonly createLot = (lot: NewLot) => this.games.createLotUsingPOST(lot.gameId, lot);
  readonly editLot = (lot: EditedLot) => this.games.editLotUsingPOST(lot.gameId, lot.lotId, lot);
  /**
   * Mind the order: the lot comes first here and the game first in the call below. Both are
   * numbers, so the compiler won't notice a swap.
   */
  readonly deleteLot = (lotId: number, gameId: number) => this.games.deleteLotUsingPOST(gameId, lotId);

  readonly createItem = (item: NewItem) => this.games.createItemUsingPOST(item.gameId, item);
  readonly editItem = (item: ItemPublicDTO) => this.games.updateItemUsingPOST(item.gameId, item.itemId, item);
  readonly deleteItem = (item: ItemPublicDTO) => this.games.deleteItemUsingPOST(item.gameId, item.itemId);

  /** Fails like a request without an answer when `cancellation` comes first. The progress is in per cent. */
  readonly uploadMedia = (
    file: Upload,
    cancellation?: Promise<unknown>,
    progress?: { uploadProgress?: number },
  ): Promise<MediaDTO> =>
    firstValueFrom(
      this.media.handleFileUploadUsingPOST(underItsName(file), 'events', !!progress).pipe(
        tap(event => {
          // Without a known `total` there is nothing to divide by, and the last value stays. With
          // 50 of 200 bytes sent, the caller's object shows 25.
          if (progress && event.type === HttpEventType.UploadProgress && event.total) {
            progress.uploadProgress = (event.loaded * 100) / event.total;
          }
        }),
        filter(event => event.type === HttpEventType.Response),
        map(({ body }) => body as MediaDTO),
        takeUntil(cancellation ?? NEVER),
        throwIfEmpty(() => new HttpErrorResponse({ status: 0, statusText: 'Cancelled' })),
      ),
    );
  /**
   * The request starts with the call, as `firstValueFrom` subscribes at once. Unlike
   * `uploadMedia`, it can't be cancelled.
   */
  readonly uploadMediaUrl = (url: string, mediaLocation: UrlDTO['mediaLocation']) =>
    firstValueFrom(this.media.uploadUrlUsingPOST({ url, mediaLocation }));
}
