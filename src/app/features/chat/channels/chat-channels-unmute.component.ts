/*
 * Shows a bar with a button that asks for confirmation and then switches off the muting of all
 * chats in the user's profile. The row action service is handed the texts and the request; the
 * component keeps no state of its own and does not hide itself after success. Its parent removes
 * it when the store no longer reports all channels as muted.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { UsersApiService } from '@app/api/users/users-api.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Says that all chats are muted and ends that. The bar goes when the socket tells of the change. */
@Component({
  selector: 'trelva-chat-channels-unmute',
  imports: [MatIconButton, MatTooltip, SvgIconComponent, TranslatePipe],
  template: `
    <p>{{ 'all_chats_muted' | translate }}</p>
    <button
      matIconButton
      type="button"
      [attr.aria-label]="'unmute_chat_notifications' | translate"
      [matTooltip]="'unmute_chat_notifications' | translate"
      (click)="unmuteAllChats()"
    >
      <trelva-svg-icon icon="mute--medium" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin: 0 16px 8px;
      padding-inline-start: 12px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: var(--mat-sys-corner-extra-small);
      color: var(--mat-sys-on-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatChannelsUnmuteComponent {
  private readonly actions = inject(RowActionService);
  private readonly usersApi = inject(UsersApiService);

  readonly userId = input<number>();

  protected unmuteAllChats(): void {
    this.actions
      .run({
        once: 'unmute all chats',
        confirm: {
          title: 'unmute_chat_notifications',
          message: 'you_are_going_to_unmute_all_notifications',
          primaryButtonText: 'Unmute',
        },
        // Passed as a function, so the request is built and userId read when the service calls it,
        // not when the button is pressed. The body names the one field that is to change.
        request: () =>
          this.usersApi.editUserPrivateProfileUsingPOST(this.userId() ?? 0, { allChannelsMuted: false }),
      })
      .subscribe();
  }
}
