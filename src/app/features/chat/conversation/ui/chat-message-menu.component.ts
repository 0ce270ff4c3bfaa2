/*
 * Offers a reply to the reader and, on their own messages, a menu that holds the delete entry. It
 * carries out neither: both choices leave as outputs without a payload, so the parent must know
 * which message this stands beside.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, inject, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MenuService } from '@app/shared/dialogs/menu/menu.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The buttons beside the message under the pointer. */
@Component({
  selector: 'trelva-chat-message-menu',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    @if (canReply()) {
      <button
        matIconButton
        type="button"
        [attr.aria-label]="'reply' | translate"
        [title]="'reply' | translate"
        (click)="reply.emit()"
      >
        <trelva-svg-icon icon="reply--medium" />
      </button>
    }
    @if (isCurrentUser()) {
      <button
        matIconButton
        type="button"
        aria-haspopup="menu"
        [attr.aria-label]="'more_actions' | translate"
        (click)="openMenu($event)"
      >
        <trelva-svg-icon icon="more--medium" />
      </button>
    }
  `,
  host: { class: 'compact' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageMenuComponent {
  private readonly menus = inject(MenuService);

  readonly isCurrentUser = input(false, { transform: booleanAttribute });
  /**
   * Defaults to true, unlike the input above, so the reply button shows unless the parent turns it
   * off.
   */
  readonly canReply = input(true, { transform: booleanAttribute });

  readonly delete = output();
  readonly reply = output();

  protected openMenu({ currentTarget }: Event): void {
    // The clicked button is handed over as the menu's origin. Nothing here waits for the menu to
    // close, since the entry's own callback emits the deletion.
    void this.menus.open(currentTarget, [
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.delete.emit() },
    ]);
  }
}
