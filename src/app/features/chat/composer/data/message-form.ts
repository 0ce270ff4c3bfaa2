/*
 * Builds the composer's form and derives the types of the form and its content from it, so that a
 * control added here reaches the draft and the outbox through their types.
 */
import { FormControl, FormGroup } from '@angular/forms';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { formControl } from '@app/shared/forms/field/form-control';

/** The endings of the files that messages and polls may carry. */
export const CHAT_FILE_TYPES =
  '.doc, .docx, .xls, .xlsx, .ppt, .pptx, .pdf, .webm, .jpg, .png, .jpeg, .webp, .gif, .mp4, .mov';

export function createMessageForm() {
  return new FormGroup({
    message: formControl(''),
    attachedFiles: formControl<File[]>([]),
    replyMessage: new FormControl<ChannelMessageDTO | null>(null),
  });
}

export type MessageForm = ReturnType<typeof createMessageForm>;
/**
 * Taken from `getRawValue`, which includes disabled controls, so no field is optional.
 */
export type WrittenMessage = ReturnType<MessageForm['getRawValue']>;
