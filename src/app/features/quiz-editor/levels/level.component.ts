/*
 * Draws one level and connects its rows, title and dialogs to `LevelsService`, which makes the
 * changes. The content's status decides what is allowed here. For an item, a dialog gets the data
 * and callbacks bound to this level; it saves through them, and once it has closed, a try that was
 * left without an answer is cleared up. Deletions are handed to their dialogs in the same way.
 */
import { CdkDrag, CdkDropList } from '@angular/cdk/drag-drop';
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { ContentStatus } from '@app/api/model/app-public-dto';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { TextKey } from '@app/core/language/text-key';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { Drop, reordered } from '@app/shared/lists/reorder/reordered';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { NewItem } from '@app/core/rest/game-rest';
import { GameItemAttachmentComponent } from '../items/game-item-attachment.component';
import { GameItemQuestionComponent } from '../items/game-item-question.component';
import { GameItemTypeChooseComponent } from '../items/game-item-type-choose.component';
import { GameItemData } from '../items/game-item';
import { newItem } from '../items/item-types';
import { DeleteItemComponent, DeleteLevelComponent } from './delete-dialogs';
import { EditedLevel } from './edited-level';
import { LevelItemComponent } from './level-item.component';
import { LevelTitleComponent } from './level-title.component';
import { LevelsService } from './levels.service';

/** One level with its items, and what its content's status lets be done with them. */
@Component({
  selector: 'trelva-level',
  imports: [
    CdkDrag,
    CdkDropList,
    FormControlErrorComponent,
    LevelItemComponent,
    LevelTitleComponent,
    MatButton,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './level.component.html',
  styleUrl: './level.component.scss',
  host: { role: 'group', '[attr.aria-label]': 'position() + ". " + level().title()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LevelComponent {
  private readonly dialogs = inject(DialogService);
  protected readonly service = inject(LevelsService);

  readonly level = input.required<EditedLevel>();
  /** From 1. */
  readonly position = input.required<number>();
  readonly status = input.required<ContentStatus>();

  readonly title = viewChild.required(LevelTitleComponent);

  protected readonly isDraft = computed(() => this.status() === 'DRAFT');
  /**
   * Looser than `mayEdit`: any status but these two lets items be moved, even where their content
   * can't be changed.
   */
  protected readonly isSortable = computed(() => !['PLAY', 'SCHEDULED'].includes(this.status()));
  /**
   * An arrow function, as it is handed to dialogs and the title and would lose `this` as a plain
   * method. Without `otherwise` the service falls back to its general server error.
   */
  protected readonly whyNotSaved = (failure: unknown, otherwise?: TextKey) =>
    this.service.whyNotSaved(failure, otherwise);
  protected readonly rename = (title: string) => this.service.editLevelTitle(this.level(), title);
  protected readonly readTitle = () => this.service.readLevelTitle(this.level());

  /** What learners have answered stays as it is; a medium can be exchanged while they play. */
  protected mayEdit({ itemType }: ItemPublicDTO): boolean {
    // In play a question is closed to editing, while an attachment page stays open.
    return this.isDraft() || (this.status() === 'PLAY' && itemType === 'ITEM_ATTACHMENT');
  }

  protected reorder(drop: Drop): void {
    const order = reordered(this.level().items(), drop);
    // Without a new order nothing is sent, so `isReordering` doesn't flicker for a drop that
    // changes nothing.
    if (order) {
      void this.service.itemSequenceChange(this.level(), order);
    }
  }

  protected async chooseItemType(): Promise<void> {
    // The author is about to fill a level, so the complaint about empty ones is taken back.
    this.service.levelsFailed.set([]);
    const itemType = await this.dialogs.open(GameItemTypeChooseComponent);
    // Nothing was chosen if the dialog was just closed.
    if (itemType) {
      await this.editItemModal(newItem(itemType, this.level().gameId));
    }
  }

  protected async editItemModal(item: NewItem): Promise<void> {
    // Read once, so that all callbacks of this dialog save to the level it was opened for, even if
    // the input changes meanwhile.
    const level = this.level();
    const data: GameItemData = {
      item,
      // A level that is new has no id until this has run, and an item needs that id to be stored
      // in it. The signal lets the service stop before it writes if the dialog has been left.
      saveLot: left => this.service.saveLot(level, left),
      saveItem: (edited, opened, left) => this.service.saveItem(level, edited, opened, left),
      whyNotSaved: this.whyNotSaved,
    };
    if (item.itemType === 'ITEM_ATTACHMENT') {
      await this.dialogs.open(GameItemAttachmentComponent, { data });
    } else if (item.itemType !== 'EMB_ITEM_4OPT') {
      await this.dialogs.open(GameItemQuestionComponent, { data });
    }
    // Has to wait for the dialog to close, since the unanswered tries are what a repeated save
    // builds on. After a successful save there are none, and this does nothing.
    await this.service.giveUpItem(level);
  }

  protected deleteItemModal(item: ItemPublicDTO): void {
    void this.dialogs.open(DeleteItemComponent, {
      data: { delete: () => this.service.deleteItem(this.level(), item), whyNotSaved: this.whyNotSaved },
    });
  }

  protected deleteLevel(): void {
    void this.dialogs.open(DeleteLevelComponent, {
      data: { delete: () => this.service.deleteLevel(this.level()), whyNotSaved: this.whyNotSaved },
    });
  }
}
