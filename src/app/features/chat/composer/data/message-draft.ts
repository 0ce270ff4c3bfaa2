/*
 * Holds the form of the message being written and moves its content between the store's drafts,
 * the tab's drafts and the outbox. A new channel in the store saves the text under the old one,
 * fills the form for the new one and then takes back what could not be sent there. Submitting
 * empties the form and hands its content to the outbox, which signals a failure through `failed$`.
 * `channelId` says whose content the form holds, so the old text has to be stored before that
 * field changes.
 */
import { Injectable, OnDestroy, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { selectTotalAttachmentsSizeLimit, selectUploadSizeLimits } from '@app/core/store';
import { FileService } from '@app/shared/files/file/file.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { Store } from '@ngrx/store';
import { ChatChannelActions, selectCurrentChannelId, selectDrafts } from '../../state';
import { CHAT_FILE_TYPES, createMessageForm } from './message-form';
import { MessageOutbox } from './message-outbox';

/**
 * What is being written in the open channel. Its text is kept when the channel is left or the page loaded anew;
 * chosen files are not.
 */
@Injectable()
export class MessageDraft implements OnDestroy {
  private readonly store = inject(Store);
  private readonly outbox = inject(MessageOutbox);
  private readonly files = inject(FileService);
  private readonly tab = inject(DraftsService);

  private readonly drafts = this.store.selectSignal(selectDrafts);
  private readonly limits = this.store.selectSignal(selectUploadSizeLimits);
  private readonly totalLimit = this.store.selectSignal(selectTotalAttachmentsSizeLimit);
  /**
   * Stays on the last channel when the store's id becomes null, so the text can still be stored
   * under it.
   */
  private channelId?: number;

  readonly form = createMessageForm();

  constructor() {
    // No effect: between a change of channel and the next rendering there is time for a key press.
    this.store
      .select(selectCurrentChannelId)
      .pipe(takeUntilDestroyed())
      .subscribe(channelId => channelId !== null && channelId !== this.channelId && this.open(channelId));
    // Failures in other channels arrive here too; `takeBack` then finds nothing for the open one,
    // and the form is left alone.
    this.outbox.failed$.pipe(takeUntilDestroyed()).subscribe(() => this.takeBackUnsent());
  }

  ngOnDestroy(): void {
    this.keep();
    // From here on `textFor` reads the draft that was just stored, no longer this form.
    this.channelId = undefined;
  }

  attach(chosen: readonly File[]): void {
    const control = this.form.controls.attachedFiles;
    // Old and new files count together, and too large a sum refuses the whole choice.
    if (
      control.disabled ||
      this.files.isFilesExceedSubmissionLimit([...control.value, ...chosen], this.totalLimit())
    ) {
      return;
    }
    // Checked one by one, so the valid files of a mixed choice are still attached.
    const accepted = chosen.filter(file =>
      this.files.isFileTypeValid(chosen.length > 1, file, CHAT_FILE_TYPES, true),
    );
    control.setValue([...control.value, ...accepted]);
  }

  removeAttachedFile(index: number): void {
    const control = this.form.controls.attachedFiles;
    control.setValue(control.value.filter((_, place) => place !== index));
  }

  isFileSizeExceeded({ name, size }: File): boolean {
    return this.files.isFileExceedUploadLimit(size, this.files.isImageFile(name), this.limits());
  }

  submit(): void {
    // Read before the reset, which empties the form even if nothing is left to send.
    const written = this.form.getRawValue();
    const message = written.message.trim();
    const attachedFiles = written.attachedFiles.filter(file => !this.isFileSizeExceeded(file));
    this.form.reset();
    if (this.channelId !== undefined && (message || attachedFiles.length)) {
      this.outbox.send(this.channelId, { ...written, message, attachedFiles });
    }
  }

  /** A recording goes alone, but for the message that it answers. */
  sendVoiceFile(file: File, channelId: number): void {
    // Undefined if the recording belongs to a channel that has been left: the reply chosen in the
    // open one is then neither sent nor cleared.
    const reply = channelId === this.channelId ? this.form.controls.replyMessage : undefined;
    const replyMessage = reply?.value ?? null;
    reply?.reset();
    this.outbox.send(channelId, { message: '', attachedFiles: [file], replyMessage });
  }

  private open(channelId: number): void {
    this.keep();
    this.channelId = channelId;
    const fromPageBefore = this.tab.keep(`message in chat ${channelId}`, () => this.textFor(channelId));
    // The store's draft goes before the text from the tab, which serves only where the store has
    // none for this channel.
    this.form.reset({ message: this.drafts()[channelId] ?? fromPageBefore ?? '' });
    this.takeBackUnsent();
  }

  private textFor(channelId: number): string | undefined {
    const draft = channelId === this.channelId ? this.form.controls.message.value : this.drafts()[channelId];
    // With "The plan" still uploading and "And more" in the field, both lines are kept, in this
    // order.
    return [...this.outbox.textsFor(channelId), draft].filter(Boolean).join('\n') || undefined;
  }

  private keep(): void {
    if (this.channelId !== undefined) {
      const draftMessage = this.form.controls.message.value;
      this.store.dispatch(ChatChannelActions.updateDraftMessage({ channelId: this.channelId, draftMessage }));
    }
  }

  /** What could not be sent comes before what has been written since. */
  private takeBackUnsent(): void {
    const unsent = this.channelId === undefined ? [] : this.outbox.takeBack(this.channelId);
    if (unsent.length) {
      const all = [...unsent, this.form.getRawValue()];
      this.form.setValue({
        message: all.flatMap(({ message }) => message || []).join('\n'),
        attachedFiles: all.flatMap(({ attachedFiles }) => attachedFiles),
        replyMessage: all.findLast(({ replyMessage }) => replyMessage)?.replyMessage ?? null,
      });
    }
  }
}
