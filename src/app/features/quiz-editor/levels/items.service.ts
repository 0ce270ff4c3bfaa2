import { Injectable, inject } from '@angular/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { NewItem, GameRest } from '@app/core/rest/game-rest';

/** The questions and media pages of a level. */
@Injectable({ providedIn: 'root' })
export class ItemsService {
  private readonly rest = inject(GameRest);

  readonly createItem = (item: NewItem) => this.rest.createItem(item).then(this.fillCorrects);
  readonly editItem = (item: ItemPublicDTO) => this.rest.editItem(item).then(this.fillCorrects);
  readonly deleteItem = this.rest.deleteItem;

  /** Turns the places of the right answers into one flag for each answer. */
  readonly fillCorrects = (item: ItemPublicDTO): ItemPublicDTO => {
    const { caPoses, options = [] } = item;
    return caPoses ? { ...item, corrects: options.map((_, place) => caPoses.includes(place)) } : item;
  };
}
