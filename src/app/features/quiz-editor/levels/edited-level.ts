import { WritableSignal, signal } from '@angular/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { NewItem, NewLot } from '@app/core/rest/game-rest';

/** A level in the editor. The server learns of a new one with its first item. */
export class EditedLevel {
  lotId?: number;
  readonly gameId: number;
  readonly sequence: number;
  readonly title: WritableSignal<string>;
  /** In the order on screen; the `sequence` of each is the one that the server has. */
  readonly items: WritableSignal<readonly ItemPublicDTO[]>;

  /** Its items were moved, and the server has not been told yet. */
  isReordered = false;
  /** It was to be created. Without an id no answer has come, and the server may have it all the same. */
  isSent = false;
  /** The item that is being edited, as it was sent without an answer: the last try stands last. */
  sentItems: readonly NewItem[] = [];

  private lastWrite: Promise<unknown> = Promise.resolve();

  constructor({
    lotId,
    gameId,
    sequence,
    title,
    itemList = [],
  }: NewLot & { lotId?: number; itemList?: ItemPublicDTO[] }) {
    this.lotId = lotId;
    this.gameId = gameId;
    this.sequence = sequence;
    this.title = signal(title);
    this.items = signal(itemList);
  }

  /** Items are always sent whole, so two writes at once would undo each other. */
  inTurn<Result>(write: () => Promise<Result>): Promise<Result> {
    const result = this.lastWrite.then(write);
    this.lastWrite = result.catch(() => undefined);
    return result;
  }

  /** Takes an item as the server answered it: in its place, or else at the end. */
  put(saved: ItemPublicDTO): void {
    const isSame = ({ itemId }: ItemPublicDTO) => itemId === saved.itemId;
    this.items.update(items =>
      items.some(isSame) ? items.map(one => (isSame(one) ? saved : one)) : [...items, saved],
    );
  }
}
