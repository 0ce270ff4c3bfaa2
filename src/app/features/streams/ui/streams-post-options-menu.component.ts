/*
 * Builds the entries of a post's menu from the two ids and the frontend address in the store.
 * Copying and editing are handled here, whereas deleting is only announced to the parent.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { selectFrontendUrl } from '@app/core/store';
import { objectAddress } from '@app/core/util/object-address';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries, MenuEntry } from '@app/shared/dialogs/menu/menu.service';
import { injectCopyLink } from '@app/shared/layout/copy-link';
import { Store } from '@ngrx/store';

/** What an author does with their post. */
@Component({
  selector: 'trelva-streams-post-options-menu',
  imports: [MenuButtonComponent],
  template: ` <trelva-menu-button [entries]="entries()" /> `,
  styles: ':host { margin-inline-end: -10px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsPostOptionsMenuComponent {
  private readonly copyLink = injectCopyLink();
  private readonly frontendUrl = inject(Store).selectSignal(selectFrontendUrl);

  readonly streamId = input.required<number>();
  readonly postId = input.required<number>();

  /**
   * Emitted on the menu click itself, so a question to the user and the request are up to the
   * parent.
   */
  readonly deletePost = output();

  protected readonly entries = computed((): MenuEntries => {
    // Reading the address here makes the menu rebuild once the store has it.
    const [frontendUrl, streamId, postId] = [this.frontendUrl(), this.streamId(), this.postId()];
    const copy: MenuEntry = {
      text: 'copy_link',
      icon: 'copy-link--small',
      // Here the post's id comes before the stream's, the reverse of the edit link below.
      run: () => void this.copyLink(`${frontendUrl}${objectAddress('streamPost', postId, streamId)}`),
    };
    // Without a frontend address the first entry is false and editing starts no group, as nothing
    // stands above it.
    return [
      !!frontendUrl && copy,
      {
        text: 'edit',
        icon: 'edit--small',
        link: ['/streams', streamId, 'posts', postId, 'edit'],
        startsGroup: !!frontendUrl,
      },
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.deletePost.emit() },
    ];
  });
}
