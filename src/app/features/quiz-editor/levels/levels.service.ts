import { HttpErrorResponse, HttpStatusCode } from '@angular/common/http';
import { Injectable, computed, inject, signal } from '@angular/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { LotListPublicDTO } from '@app/api/model/lot-list-public-dto';
import { PendingWork } from '@app/core/events/pending-work';
import { TextKey } from '@app/core/language/text-key';
import { isGone, isRejected } from '@app/core/util/error-code';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { notSaved } from '@app/shared/forms/not-saved';
import { fields, forgetRefused, mergeTries } from '@app/shared/forms/record/merge';
import { ItemsService } from './items.service';
import { LotsService } from './lots.service';
import { NewItem, GameRest } from '@app/core/rest/game-rest';
import { firstValueFrom, from } from 'rxjs';
import { GameDataService } from '../wizard/game-data.service';
import { EditedLevel } from './edited-level';

/** The levels of the content that one wizard edits. Every change goes to the server at once. */
@Injectable()
export class LevelsService {
  private readonly lots = inject(LotsService);
  private readonly items = inject(ItemsService);
  private readonly rest = inject(GameRest);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly work = inject(PendingWork);
  private readonly content = inject(GameDataService);

  private readonly list = signal<readonly EditedLevel[]>([]);
  /** How many new orders the server has not taken yet. */
  private readonly unsavedOrders = signal(0);

  readonly levels = this.list.asReadonly();
  /** The levels that kept the user from going on because they have no item. */
  readonly levelsFailed = signal<readonly EditedLevel[]>([]);
  /** The level whose last order could not be saved, and why. */
  readonly itemUpdateError = signal<{ level: EditedLevel; text: TextKey } | undefined>(undefined);
  /** The level that is being copied. */
  readonly duplicationInProgress = signal<EditedLevel | undefined>(undefined);

  readonly isReordering = computed(() => !!this.unsavedOrders());
  readonly isLevelsEmpty = computed(() => this.levels().some(level => !level.items().length));
  readonly hasItems = computed(() => this.levels().some(level => level.items().length));
  readonly lotTotalPoints = computed(() =>
    this.levels()
      .flatMap(level => level.items())
      .reduce((total, { points = 0 }) => total + points, 0),
  );

  open(lots: LotListPublicDTO[]): void {
    this.list.set(lots.map(lot => new EditedLevel(lot)));
  }

  verifyEmptyLevels(): boolean {
    this.levelsFailed.set(this.levels().filter(level => !level.items().length));
    return !this.levelsFailed().length;
  }

  createLevelTemplate(gameId: number): void {
    if (this.verifyEmptyLevels()) {
      const sequence = this.nextSequence();
      this.append(new EditedLevel({ gameId, sequence, title: `Level ${sequence}` }));
    }
  }

  /** The level's id; a level that is only in the editor is created first. */
  async saveLot(level: EditedLevel, left: AbortSignal): Promise<number> {
    if (!level.lotId) {
      const { gameId, sequence } = level;
      const lot = { title: level.title(), sequence, gameId };
      const found = await this.findSent(level);
      left.throwIfAborted();
      if (found && found.title !== lot.title) {
        await this.lots.editLot({ ...lot, lotId: found.lotId });
      }
      level.isSent = true;
      level.lotId = (found ?? (await this.lots.createLot(lot))).lotId;
    }
    return level.lotId;
  }

  async editLevelTitle(level: EditedLevel, title: string): Promise<void> {
    const { gameId, lotId, sequence } = level;
    if (lotId) {
      await this.lots.editLot({ gameId, lotId, title, sequence });
    }
    level.title.set(title);
  }

  async readLevelTitle(level: EditedLevel): Promise<void> {
    const { gameId, lotId } = level;
    if (lotId) {
      level.title.set((await this.lots.detailsLot(gameId, lotId, true)).title);
    }
  }

  async deleteLevel(level: EditedLevel): Promise<void> {
    const lotId = level.lotId ?? (await this.findSent(level))?.lotId;
    if (lotId) {
      await level.inTurn(() => this.lots.deleteLot(lotId, level.gameId).catch(unlessGone));
    }
    this.list.update(levels => levels.filter(one => one !== level));
    this.levelsFailed.set([]);
  }

  async duplicateLevel(source: EditedLevel): Promise<void> {
    if (this.duplicationInProgress() || !this.verifyEmptyLevels()) {
      return;
    }
    const { gameId } = source;
    this.duplicationInProgress.set(source);
    try {
      await source.inTurn(async () => {
        const lot = await this.lots.createLot({
          title: source.title(),
          sequence: this.nextSequence(),
          gameId,
        });
        const { saved, failures } = await settle(
          source.items().map(item => this.items.createItem({ ...item, lotId: lot.lotId })),
        );
        const copy = new EditedLevel({ ...lot, itemList: saved });
        if (failures.length) {
          this.notices.failure(failures[0], await this.whyNotSaved(failures[0]));
          await this.readAgain(copy);
        }
        this.append(copy);
      });
    } catch (error) {
      this.notices.failure(error, await this.whyNotSaved(error));
      // Perhaps only the answer was lost. If this fails too, the notice has said all there is.
      await this.showUnknownLevels(gameId).catch(() => undefined);
    } finally {
      this.duplicationInProgress.set(undefined);
    }
  }

  /** An item is sent whole, on top of what a colleague has changed since the dialog showed it. */
  saveItem(level: EditedLevel, item: NewItem, opened: NewItem, left: AbortSignal): Promise<void> {
    return level.inTurn(async () => {
      const stored = item.itemId ? await this.storedItem(level, item.itemId) : undefined;
      const sent = stored ?? (await this.findSentItem(level));
      left.throwIfAborted();
      const last = level.items().at(-1);
      const before = level.sentItems;
      level.sentItems = [...before, { ...item, itemId: sent?.itemId }];
      const saving = sent
        ? this.items.editItem({
            ...(stored ? mergeTries(mergeItems, [opened, ...before, item], stored) : item),
            itemId: sent.itemId,
            sequence: sent.sequence,
          })
        : this.items.createItem({ ...item, sequence: last ? last.sequence + 1 : 0 });
      level.put(await saving.catch(forgetRefused(() => (level.sentItems = before))));
      level.sentItems = [];
    });
  }

  /** Nobody tries again to save the item: if the server has it all the same, it shows. */
  async giveUpItem(level: EditedLevel): Promise<void> {
    if (level.sentItems.length) {
      level.sentItems = [];
      await level.inTurn(() => this.readAgain(level));
    }
  }

  deleteItem(level: EditedLevel, item: ItemPublicDTO): Promise<void> {
    return level.inTurn(async () => {
      await this.items.deleteItem(item).catch(unlessGone);
      level.items.update(items => items.filter(({ itemId }) => itemId !== item.itemId));
    });
  }

  /** Shows the order at once. The first that has its turn sends the latest, and leaves the others nothing to do. */
  itemSequenceChange(level: EditedLevel, order: readonly ItemPublicDTO[]): Promise<void> {
    this.itemUpdateError.set(undefined);
    level.items.set(order);
    level.isReordered = true;
    this.unsavedOrders.update(count => count + 1);
    const saving = level.inTurn(() => this.sendOrder(level));
    return firstValueFrom(this.work.track('action', from(saving))).finally(() =>
      this.unsavedOrders.update(count => count - 1),
    );
  }

  private async sendOrder(level: EditedLevel): Promise<void> {
    if (!level.isReordered) {
      return;
    }
    level.isReordered = false;
    const { saved, failures } = await this.asStored(level).then(
      items =>
        settle(
          items.flatMap((item, sequence) =>
            item.sequence === sequence ? [] : this.items.editItem({ ...item, sequence }),
          ),
        ),
      (failure: unknown) => ({ saved: [], failures: [failure] }),
    );
    saved.forEach(item => level.put(item));
    if (failures.length) {
      const text = await this.whyNotSaved(failures[0], 'item_update_error');
      await this.readAgain(level);
      level.isReordered = false;
      this.itemUpdateError.set({ level, text });
    }
  }

  /** What to say of a change that the server didn't take: perhaps a colleague has published the content meanwhile. */
  async whyNotSaved(failure: unknown, otherwise: TextKey = 'server_error'): Promise<TextKey> {
    const { appId } = this.content.game();
    if (isGone(failure) || !isRejected(failure) || !appId || !this.content.isDraft()) {
      return isGone(failure) ? notSaved(failure) : otherwise;
    }
    const { status = 'DRAFT' } = await this.rest.detailsGame(appId, true).catch(() => this.content.game());
    return status === 'DRAFT' ? otherwise : 'content_published_meanwhile';
  }

  private async storedItem(level: EditedLevel, itemId: number): Promise<ItemPublicDTO> {
    const items = await this.storedItems(level);
    const item = items.find(one => one.itemId === itemId);
    if (!item) {
      throw new HttpErrorResponse({ status: HttpStatusCode.NotFound });
    }
    return item;
  }

  /** The items as the server has them, in the order on screen. Those that a colleague has added come last. */
  private async asStored(level: EditedLevel): Promise<ItemPublicDTO[]> {
    const places = level.items().map(({ itemId }) => itemId);
    const placeOf = ({ itemId }: ItemPublicDTO) =>
      places.includes(itemId) ? places.indexOf(itemId) : places.length;
    return (await this.storedItems(level)).sort((one, other) => placeOf(one) - placeOf(other));
  }

  private async storedItems({ gameId, lotId = 0 }: EditedLevel): Promise<ItemPublicDTO[]> {
    return (await this.lots.detailsLot(gameId, lotId, true)).itemList;
  }

  /** Where even that fails, the places that the server has confirmed are the best that is known. */
  private async readAgain(level: EditedLevel): Promise<void> {
    const lot = level.lotId
      ? await this.lots.detailsLot(level.gameId, level.lotId, true).catch(() => undefined)
      : undefined;
    level.items.update(
      known => lot?.itemList ?? [...known].sort((one, other) => one.sequence - other.sequence),
    );
  }

  private async showUnknownLevels(gameId: number): Promise<void> {
    (await this.unknownLots(gameId)).forEach(lot => this.append(new EditedLevel(lot)));
  }

  private async unknownLots(gameId: number): Promise<LotListPublicDTO[]> {
    const { lotListIds = [] } = await this.rest.detailsGame(gameId, true);
    const unknown = lotListIds.filter(id => !this.levels().some(({ lotId }) => lotId === id));
    return Promise.all(unknown.map(id => this.lots.detailsLot(gameId, id, true)));
  }

  /** Levels come into being with their first item: one without any is left from a lost answer. */
  private async findSent({ isSent, gameId }: EditedLevel): Promise<LotListPublicDTO | undefined> {
    const lots = isSent ? await this.unknownLots(gameId) : [];
    return lots.find(({ itemList }) => !itemList.length);
  }

  private async findSentItem(level: EditedLevel): Promise<ItemPublicDTO | undefined> {
    const { sentItems, gameId, lotId } = level;
    const sentItem = sentItems.at(-1);
    if (!sentItem || !lotId) {
      return undefined;
    }
    const { itemList } = await this.lots.detailsLot(gameId, lotId, true);
    const known = level.items().map(({ itemId }) => itemId);
    return itemList.find(
      item =>
        item.itemId === sentItem.itemId ||
        (!known.includes(item.itemId) && textOf(item) === textOf(sentItem)),
    );
  }

  private nextSequence(): number {
    return (this.levels().at(-1)?.sequence ?? 0) + 1;
  }

  private append(level: EditedLevel): void {
    this.list.update(levels => [...levels, level]);
  }
}

/** The right answers stand by their places among all, and a link beside its medium. */
const mergeItems = fields<NewItem & { externalUrl?: string; externalUrlType?: string }>(
  {},
  ['options', 'caPos', 'caPoses', 'corrects'],
  ['attachment', 'externalUrl', 'externalUrlType'],
);

/** A deletion whose answer was lost can't be done twice: what is gone is deleted. */
function unlessGone(failure: unknown): void {
  if (!isGone(failure)) {
    throw failure;
  }
}

/** Tells the items of a level apart, as far as two authors don't write the same. */
const textOf = ({ itemType, question = '', title = '', details = '' }: NewItem) =>
  JSON.stringify([itemType, question.trim(), title.trim(), details.trim()]);

/** Waits for all, also after a failure: only then is it known what the server has. */
async function settle(requests: Promise<ItemPublicDTO>[]) {
  const results = await Promise.allSettled(requests);
  return {
    saved: results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : [])),
    failures: results.flatMap(result => (result.status === 'rejected' ? [result.reason as unknown] : [])),
  };
}
