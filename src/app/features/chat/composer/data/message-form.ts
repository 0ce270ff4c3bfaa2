import { FormControl, FormGroup } from '@angular/forms';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';

/** The endings of the files that messages and polls may carry. */
export const CHAT_FILE_TYPES =
  '.doc, .docx, .xls, .xlsx, .ppt, .pptx, .pdf, .webm, .jpg, .png, .jpeg, .webp, .gif, .mp4, .mov';

export function createMessageForm() {
  return new FormGroup({
    message: new FormControl('', { nonNullable: true }),
    attachedFiles: new FormControl<File[]>([], { nonNullable: true }),
    replyMessage: new FormControl<ChannelMessageDTO | null>(null),
  });
}

export type MessageForm = ReturnType<typeof createMessageForm>;
export type WrittenMessage = ReturnType<MessageForm['getRawValue']>;
