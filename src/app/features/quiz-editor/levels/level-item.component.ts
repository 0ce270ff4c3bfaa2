/*
 * Shows one item of a level as a row that can be opened. It changes nothing itself: the parent
 * passes the item and what may be done with it, and hears through outputs that the user wants to
 * edit or delete. Kind and name are derived from the item, so they follow when a saved version
 * replaces it.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { ReorderHandleComponent } from '@app/shared/lists/reorder/reorder-handle.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ITEM_TYPES } from '../items/item-types';
import { Item4OptPhonePreviewComponent } from '../preview/item-4opt-phone-preview.component';
import { Item4OptComponent } from '../preview/item-4opt.component';
import { ItemAttachmentPhonePreviewComponent } from '../preview/item-attachment-phone-preview.component';
import { ItemAttachmentComponent } from '../preview/item-attachment.component';

/** One row of a level. Opened, it shows the item's summary and preview; closing it ends a video that plays. */
@Component({
  selector: 'trelva-level-item',
  imports: [
    Item4OptComponent,
    Item4OptPhonePreviewComponent,
    ItemAttachmentComponent,
    ItemAttachmentPhonePreviewComponent,
    MatButton,
    ReorderHandleComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './level-item.component.html',
  styleUrl: './level-item.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LevelItemComponent {
  readonly item = input.required<ItemPublicDTO>();
  /**
   * Each permission is off unless the parent grants it, so a row without these inputs can be read
   * but not changed.
   */
  readonly isSortable = input(false);
  readonly mayEdit = input(false);
  readonly mayDelete = input(false);

  readonly editItem = output();
  readonly deleteItem = output();

  protected readonly isOpen = signal(false);
  /**
   * Undefined for a type that isn't offered for new items, such as `EMB_ITEM_4OPT`; the template
   * has to cope with that.
   */
  protected readonly kind = computed(() => ITEM_TYPES.find(({ type }) => type === this.item().itemType));
  protected readonly isAttachment = computed(() => this.item().itemType === 'ITEM_ATTACHMENT');
  /** A page needs no title, but its row needs a name. */
  protected readonly name = computed(() => {
    const { question, title, attachment } = this.item();
    // `||` also passes over an empty title, which is what a new page starts with: title '' and an
    // attachment named `plan.pdf` give `plan.pdf`.
    return (this.isAttachment() ? title || attachment?.name || attachment?.url : question) ?? '';
  });
}
