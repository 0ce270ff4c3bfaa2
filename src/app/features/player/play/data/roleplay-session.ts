/*
 * Works out whether the conversation behind the current level can still be ended, ends it through
 * the API, and restarts it by navigating to the play page again. The state hangs on the channel
 * ID, which comes from the level that QuizPlayService has loaded: without a level or a channel
 * there is nothing to end. Another channel ID resets the ended flag by itself, so a restart clears
 * nothing here.
 */
import { Injectable, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize } from 'rxjs';
import { RoleplayChatbotApiService } from '@app/api/roleplay-chatbot/roleplay-chatbot-api.service';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { buildContentUrl } from '../../data/content-url';
import { QuizPlayService } from './quiz-play.service';

/** Ending and restarting the conversation of a roleplay that is played on the play page. */
@Injectable()
export class RoleplaySession {
  private readonly api = inject(RoleplayChatbotApiService);
  private readonly dialogs = inject(DialogService);
  private readonly history = inject(LearnersRouteHistoryService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly play = inject(QuizPlayService);

  readonly channelId = computed(() => this.play.level.value()?.logic.lot.rolePlayChatChannelId);
  /** A new conversation has not ended. */
  private readonly hasEnded = linkedSignal({ source: this.channelId, computation: () => false });
  private readonly isEnding = signal(false);

  readonly isSessionEnded = this.hasEnded.asReadonly();
  /**
   * False while a request is running too, so that a second click can't end the same conversation
   * twice.
   */
  readonly canEnd = computed(() => !!this.channelId() && !this.hasEnded() && !this.isEnding());

  constructor() {
    // After such an error the conversation counts as open again, so that it can be ended once
    // more.
    inject(EventBusService)
      .on('chatbot-error')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.hasEnded.set(false));
    const socket = inject(ChatSocketService);
    effect(() => {
      const channelId = this.channelId();
      if (channelId) {
        // Untracked, so that signals read inside the call can't rerun the effect: it depends on
        // the channel ID alone.
        untracked(() => socket.markChannelRead(channelId));
      }
    });
  }

  /** The chatbot answers it with its feedback. */
  endSession(): void {
    const [channelId, moduleId] = [this.channelId(), this.play.moduleId()];
    if (!channelId || !moduleId || !this.canEnd()) {
      return;
    }
    this.isEnding.set(true);
    this.api
      .endRolePlayChatSessionUsingPOST(channelId, this.play.details().quizId, moduleId)
      .pipe(finalize(() => this.isEnding.set(false)))
      .subscribe({
        // Comes before finalize clears isEnding, so canEnd() doesn't turn true in between. After
        // an error hasEnded is left as it was, and the learner can try again.
        complete: () => this.hasEnded.set(true),
        error: (error: unknown) => this.notices.failure(error),
      });
  }

  async openRestartDialog(): Promise<void> {
    const isWanted = await this.dialogs.open(ConfirmationDialogComponent, {
      data: {
        title: 'restart_session',
        message: 'restart_session_description',
        primaryButtonText: 'restart',
        secondaryButtonText: 'not_now',
      },
    });
    // With bypassQuizGuard in its state the navigation passes QuizPlayExitGuard without a
    // question, and without the call that ends the play on the server.
    if (isWanted) {
      // Another query makes the route load its details again, and with them a new conversation.
      await this.history.replaceUrl(
        `${buildContentUrl(this.play.details().quizId, this.play.moduleId())}/play`,
        {
          queryParams: { restartSession: this.channelId() },
          state: { bypassQuizGuard: true },
          onSameUrlNavigation: 'reload',
          skipLocationChange: true,
        },
      );
    }
  }
}
