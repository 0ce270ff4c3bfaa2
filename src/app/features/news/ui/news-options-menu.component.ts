/*
 * Offers the actions on a post or an alert as a menu. `entries` puts the list together from the
 * inputs and is worked out again when one of them changes. Apart from copying the link and the
 * route for editing, the entries do nothing here: they emit an output and leave the action to the
 * parent. Whether the menu is shown to a user at all is also the parent's decision; only pinning
 * is checked here.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { selectFrontendUrl } from '@app/core/store';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntry } from '@app/shared/dialogs/menu/menu.service';
import { injectCopyLink } from '@app/shared/layout/copy-link';
import { Store } from '@ngrx/store';
import { PostType } from '../data/post-type';

/** What those who manage a post or an alert do with it. */
@Component({
  selector: 'trelva-news-options-menu',
  imports: [MenuButtonComponent],
  template: ` <trelva-menu-button [entries]="entries()" /> `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsOptionsMenuComponent {
  private readonly copyLink = injectCopyLink();
  private readonly frontendUrl = inject(Store).selectSignal(selectFrontendUrl);

  readonly postType = input.required<PostType>();
  readonly allowToManageNews = input(false, { transform: booleanAttribute });
  readonly isTargetEnterprise = input(false, { transform: booleanAttribute });
  /** The pin ends by itself. */
  readonly hasPinnedDate = input(false, { transform: booleanAttribute });
  readonly isNewsPinned = input(false, { transform: booleanAttribute });
  readonly messageId = input<number>();

  readonly togglePinNews = output();
  readonly toggleUnpinNews = output();
  readonly toggleTimeRestrictionPin = output();
  readonly removeTimeRestriction = output();
  readonly deleteNews = output();
  readonly resolveAlert = output();

  /**
   * The order of the parts is the order in the menu: link and edit, then the pin, then delete. A
   * survey has no entries.
   */
  protected readonly entries = computed((): MenuEntry[] => {
    switch (this.postType()) {
      case 'NEWS':
        return [...this.linkEntries(), ...this.pinEntries(), ...this.deleteEntries()];
      case 'ALERT':
        return [{ text: 'alerts_mark_as_resolved', run: () => this.resolveAlert.emit() }];
      case 'SURVEY':
        return [];
    }
  });

  copyNewsUrlToClipboard(frontendAddress: string, messageId: number): Promise<void> {
    return this.copyLink(`${frontendAddress}/home/${messageId}`);
  }

  /**
   * Editing is offered in any case, copying only when both the address and the id are known.
   */
  private linkEntries(): MenuEntry[] {
    // Read once into constants, so the checks below also hold inside the callback that runs later.
    const [address, messageId] = [this.frontendUrl(), this.messageId()];
    // With a link to copy above it, editing begins a new group.
    const edit: MenuEntry = {
      text: 'edit',
      icon: 'edit--small',
      link: ['/home/edit', messageId ?? ''],
      startsGroup: !!address,
    };
    // An empty address counts as missing, whereas an id of 0 doesn't.
    return address && messageId !== undefined
      ? [
          {
            text: 'copy_link',
            icon: 'copy-link--small',
            // The entry doesn't wait for the copying, so the promise is dropped on purpose.
            run: () => void this.copyNewsUrlToClipboard(address, messageId),
          },
          edit,
        ]
      : [edit];
  }

  /** Only news managers pin for the whole company, and such a pin may have no end. */
  private pinEntries(): MenuEntry[] {
    const isForEnterprise = this.isTargetEnterprise();
    // For a post to teams the right isn't asked for, so its pin can be changed without being a
    // news manager.
    if (isForEnterprise && !this.allowToManageNews()) {
      return [];
    }
    // An end can be set only for an existing pin, so an unpinned post gets this one entry.
    if (!this.isNewsPinned()) {
      return [{ text: 'Pin to Top', icon: 'pinned--small', run: () => this.togglePinNews.emit() }];
    }
    const unpin: MenuEntry = { text: 'Unpin', icon: 'unpin--small', run: () => this.toggleUnpinNews.emit() };
    // Adding and changing an end emit the same output; only the text differs, and the parent has
    // to know which one applies.
    const changeEnd = (text: string): MenuEntry => ({
      text,
      icon: 'schedule--small',
      run: () => this.toggleTimeRestrictionPin.emit(),
    });
    // A pin without an end can be given one only on a post for the enterprise. On a team post it
    // can just be removed.
    if (!this.hasPinnedDate()) {
      return isForEnterprise ? [unpin, changeEnd('pinned_news_time_add')] : [unpin];
    }
    const removeEnd: MenuEntry = {
      text: 'pinned_news_time_remove',
      icon: 'remove--small',
      run: () => this.removeTimeRestriction.emit(),
    };
    // A pin with an end gives 'Unpin' and the entry to edit the end. Removing the end comes on top
    // for the enterprise alone, so a team post isn't offered a pin that lasts for good.
    return [unpin, changeEnd('pinned_news_time_edit'), ...(isForEnterprise ? [removeEnd] : [])];
  }

  private deleteEntries(): MenuEntry[] {
    return [{ text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.deleteNews.emit() }];
  }
}
