import { Injectable, inject } from '@angular/core';
import { LotListPublicDTO } from '@app/api/model/lot-list-public-dto';
import { ItemsService } from './items.service';
import { GameRest } from '@app/core/rest/game-rest';

/** The levels of a quiz, which the server calls lots. */
@Injectable({ providedIn: 'root' })
export class LotsService {
  private readonly rest = inject(GameRest);
  private readonly items = inject(ItemsService);

  readonly createLot = this.rest.createLot;
  readonly editLot = this.rest.editLot;
  readonly deleteLot = this.rest.deleteLot;

  async detailsLot(gameId: number, lotId: number, managed?: boolean): Promise<LotListPublicDTO> {
    const lot = await this.rest.detailsLot(gameId, lotId, managed);
    return { ...lot, itemList: lot.itemList.map(this.items.fillCorrects) };
  }
}
