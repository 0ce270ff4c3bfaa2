/*
 * Holds the data of a person's profile card and starts a chat with that person. For the chat it
 * asks the server for a channel with both users and then goes to the page of that channel. A flag
 * is up while the request runs, and a failure ends in a notice, after which the user can try
 * again.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, inject, input, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Router, RouterLink } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { selectCurrentUserId } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { ProfileCardHeaderComponent } from '../profile-card-header/profile-card-header.component';
import { ProfileOutOfOfficeComponent } from '../profile-out-of-office/profile-out-of-office.component';
import { SnackBarNotificationService } from '../snack-bar-notification/snack-bar-notification.service';
import { SvgIconComponent } from '../svg-icon/svg-icon.component';

/** The small profile that opens over somebody's name. */
@Component({
  selector: 'trelva-user-info-card',
  imports: [
    MatButton,
    ProfileCardHeaderComponent,
    ProfileOutOfOfficeComponent,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './user-info-card.component.html',
  styleUrl: './user-info-card.component.scss',
  // The hover card stays open while the pointer is on an element of this class.
  host: { class: 'popover-container' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserInfoCardComponent {
  private readonly chatApi = inject(ChatApiService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly router = inject(Router);

  readonly userProfile = input<UserProfileDTO | null>();
  readonly hideChatButton = input(false, { transform: booleanAttribute });

  protected readonly currentUserId = inject(Store).selectSignal(selectCurrentUserId);
  /**
   * A template reaches only members of its class, so the enum value is kept in a field.
   */
  protected readonly guestRole = UserProfileDTO.RoleEnum.GUEST_USER;
  protected readonly isStartingChat = signal(false);

  protected startConversation(userId: number, currentUserId: number): void {
    // A second click while the request is running would otherwise ask for another channel.
    if (this.isStartingChat()) {
      return;
    }
    this.isStartingChat.set(true);
    // finalize lowers the flag after success and failure alike, so neither outcome needs to do it.
    this.chatApi
      .createNewChannelUsingPOST({ users: [userId, currentUserId] })
      .pipe(finalize(() => this.isStartingChat.set(false)))
      .subscribe({
        // The channel's id comes from the answer, so the page can't be opened any earlier.
        next: ({ channelId }) => void this.router.navigate(['/messages', channelId]),
        error: () => this.notices.addSnackBarNotification({ message: 'server_error' }, 'error'),
      });
  }
}
