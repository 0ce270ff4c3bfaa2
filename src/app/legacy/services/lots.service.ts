/*
 * Passes most calls straight to Rest and completes the questions of a loaded level.
 */
import { Injectable, inject } from '@angular/core';
import { LotListPublicDTO } from '@app/api/model/lot-list-public-dto';
import { ItemsService } from './items.service';
import { Rest } from './rest.service';

/** The levels of a quiz, which the server calls lots. */
@Injectable({ providedIn: 'root' })
export class LotsService {
  private readonly rest = inject(Rest);
  private readonly items = inject(ItemsService);

  readonly createLot = this.rest.createLot;
  readonly editLot = this.rest.editLot;
  /**
   * Takes the level's id first and the game's second, the reverse of detailsLot.
   */
  readonly deleteLot = this.rest.deleteLot;

  /**
   * Returns a copy in which each item has passed through fillCorrects.
   */
  async detailsLot(gameId: number, lotId: number): Promise<LotListPublicDTO> {
    const lot = await this.rest.detailsLot(gameId, lotId);
    return { ...lot, itemList: lot.itemList.map(this.items.fillCorrects) };
  }
}
