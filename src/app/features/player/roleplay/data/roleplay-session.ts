/*
 * Tracks whether the current conversation has ended, and offers the ways to end, restart or leave
 * it. Both the server's answer and the channel's events write the ended state, so their order
 * matters, and an error counter settles which of them holds. The state falls back to not ended
 * when the channel changes.
 */
import { computed, inject, linkedSignal, signal } from '@angular/core';
import { RoleplayChatbotApiService } from '@app/api/roleplay-chatbot/roleplay-chatbot-api.service';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { finalize } from 'rxjs';
import { EXIT_QUIZ, ExitQuestion } from '../../play/data/exit-question';
import { QuizExitDialogData } from '../../play/ui/quiz-exit-dialog.component';
import { injectChannelEvents } from './channel-events';

/** The page that a conversation stands on. */
export interface RoleplayHost {
  /** None until a session has started. */
  channelId: () => number | undefined;
  contentId: () => number;
  moduleId: () => number | undefined;
  restart: () => unknown;
}

const EXIT_ROLEPLAY: QuizExitDialogData = {
  title: 'exit_roleplay_session',
  message: 'exit_roleplay_session_confirmation',
  primaryButtonText: 'exit_now',
  secondaryButtonText: 'get_feedback',
};

/** Ends, restarts and leaves a conversation with the chatbot. Make it where `inject()` works. */
export class RoleplaySession {
  private readonly api = inject(RoleplayChatbotApiService);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);

  readonly channelId = computed(() => this.host.channelId());
  /** A new conversation has not ended. */
  private readonly hasEnded = linkedSignal({ source: this.channelId, computation: () => false });
  private readonly isEnding = signal(false);
  /**
   * Never reset, because it is only compared with an earlier reading of itself.
   */
  private errorCount = 0;

  readonly isSessionEnded = this.hasEnded.asReadonly();
  /**
   * Stays false while a request to end is under way, which keeps endSession from sending a second
   * one.
   */
  readonly canEnd = computed(() => !!this.channelId() && !this.hasEnded() && !this.isEnding());

  constructor(private readonly host: RoleplayHost) {
    const on = injectChannelEvents(this.channelId);
    on('chatbot-session-end', () => this.hasEnded.set(true));
    // An error reopens the conversation, so the learner can try to end it again.
    on('chatbot-error', () => {
      this.errorCount++;
      this.hasEnded.set(false);
    });
  }

  /** The chatbot answers it with its feedback. */
  endSession(): void {
    // These are noted before the request to be compared when it completes. If the count is 0 here
    // and an error event raises it to 1 meanwhile, 0 no longer equals 1 and the conversation stays
    // open. A changed channel id likewise keeps an old answer from ending a new conversation.
    const [channelId, moduleId, errorsBefore] = [this.channelId(), this.host.moduleId(), this.errorCount];
    if (!channelId || !moduleId || !this.canEnd()) {
      return;
    }
    // finalize takes this back on success and on failure, so a failed request can be repeated.
    this.isEnding.set(true);
    this.api
      .endRolePlayChatSessionUsingPOST(channelId, this.host.contentId(), moduleId)
      .pipe(finalize(() => this.isEnding.set(false)))
      .subscribe({
        // The chatbot's error may overtake this answer, and so may a restart.
        complete: () =>
          channelId === this.channelId() && errorsBefore === this.errorCount && this.hasEnded.set(true),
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
    if (isWanted) {
      await this.host.restart();
    }
  }

  /**
   * After the end the plain quiz question is enough. Before it, the question also carries a way to
   * end the session instead of leaving.
   */
  exitQuestion(): ExitQuestion {
    return this.hasEnded() ? { data: EXIT_QUIZ } : { data: EXIT_ROLEPLAY, instead: () => this.endSession() };
  }
}
