import { Injectable, computed, inject, signal } from '@angular/core';
import { PRIMARY_OUTLET, Router } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { objectAddress } from '@app/core/util/object-address';
import { selectCurrentUserId } from '@app/core/store';
import { Store } from '@ngrx/store';
import { finalize } from 'rxjs';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';

/** With whom somebody has wanted to chat last, wherever they asked for it. */
@Injectable({ providedIn: 'root' })
class WantedPartner {
  userId?: number;
}

/**
 * Opens the chat of the current user with somebody, once for however many clicks. Whoever goes to another page
 * before it has started stays there, and of several chats that start the one asked for last opens.
 */
export class StartChat {
  private readonly chatApi = inject(ChatApiService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly router = inject(Router);
  private readonly currentUserId = inject(Store).selectSignal(selectCurrentUserId);
  private readonly wanted = inject(WantedPartner);

  private readonly partner = signal<number | undefined>(undefined);
  readonly isStarting = computed(() => this.partner() !== undefined);

  /** `beforeOpening` may leave something in the chat. */
  with(userId: number, beforeOpening?: (channelId: number) => void): void {
    const currentUserId = this.currentUserId();
    this.wanted.userId = userId;
    if (this.partner() === userId || !currentUserId) {
      return;
    }
    this.partner.set(userId);
    const page = this.page();
    this.chatApi
      .createNewChannelUsingPOST({ users: [userId, currentUserId] })
      .pipe(finalize(() => this.partner.update(latest => (latest === userId ? undefined : latest))))
      .subscribe({
        next: ({ channelId }) => {
          beforeOpening?.(channelId);
          if (this.wanted.userId === userId && this.page() === page) {
            // The whole address: a list of contacts that is open beside the page closes.
            void this.router.navigateByUrl(objectAddress('channel', channelId));
          }
        },
        error: error => this.notices.failure(error),
      });
  }

  /** The one that is open or about to, whatever stands beside it. */
  private page(): string | undefined {
    const address = this.router.currentNavigation()?.extractedUrl ?? this.router.parseUrl(this.router.url);
    return address.root.children[PRIMARY_OUTLET]?.segments.join('/');
  }
}
