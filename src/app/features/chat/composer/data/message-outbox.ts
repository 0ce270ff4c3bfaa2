/*
 * Hands messages to the chat socket and follows each one to its end. Uploads under way are listed
 * in a signal, and failed messages wait in a map by channel. A failure fills the map first and
 * then fires `failed$`, on which a composer calls `takeBack` for its own channel.
 */
import { Injectable, inject, signal } from '@angular/core';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import { holdReloadsWhile } from '@app/shared/dialogs/unsaved-changes/hold-reload';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { Subject, finalize } from 'rxjs';
import { WrittenMessage } from './message-form';

/**
 * Sends written messages. An upload outlasts the conversation that it began in, so a message whose upload
 * failed waits here until its channel's composer takes it back.
 */
@Injectable({ providedIn: 'root' })
export class MessageOutbox {
  private readonly socket = inject(ChatSocketService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly drafts = inject(DraftsService);

  private readonly uploads = signal<readonly { channelId: number; message: string }[]>([]);
  private readonly unsent = new Map<number, WrittenMessage[]>();
  private readonly failures = new Subject<void>();
  readonly failed$ = this.failures.asObservable();

  constructor() {
    holdReloadsWhile(() => this.uploads().length > 0);
  }

  isUploading(channelId: number): boolean {
    return this.uploads().some(upload => upload.channelId === channelId);
  }

  send(channelId: number, written: WrittenMessage): void {
    const { message, attachedFiles: files, replyMessage } = written;
    // The object itself identifies this upload: of two equal messages in one channel, the end of
    // one leaves the other listed.
    const upload = { channelId, message };
    // Plain text is not listed, so it neither shows as uploading nor holds back a reload.
    if (files.length) {
      this.uploads.update(uploads => [...uploads, upload]);
    }
    this.socket
      .sendTextMessage({
        channelId,
        message,
        files,
        repliedMessageId: replyMessage?.messageId,
        repliedMessage: replyMessage ?? undefined,
      })
      .pipe(
        finalize(() => {
          // Runs on success and on failure, after the error handler below. What `textsFor` returns
          // has therefore settled before `noteChange` is called.
          this.uploads.update(uploads => uploads.filter(other => other !== upload));
          this.drafts.noteChange();
        }),
      )
      .subscribe({
        error: (failure: unknown) => {
          // Stored before `next`, because the open composer takes it back during that call.
          // Without one it stays, and later failures line up behind it.
          this.unsent.set(channelId, [...this.takeBack(channelId), written]);
          this.failures.next();
          this.notices.failure(failure);
        },
      });
  }

  /** Of the messages that the server doesn't have yet. */
  textsFor(channelId: number): string[] {
    const uploading = this.uploads().filter(upload => upload.channelId === channelId);
    return [...(this.unsent.get(channelId) ?? []), ...uploading].map(({ message }) => message);
  }

  /**
   * Hands the messages over and forgets them, so a second call returns an empty array and nothing
   * enters a form twice.
   */
  takeBack(channelId: number): WrittenMessage[] {
    const messages = this.unsent.get(channelId) ?? [];
    this.unsent.delete(channelId);
    return messages;
  }
}
