import type { MediaDTO } from '@app/api/model/media-dto';
import { Merge, ordered } from '@app/shared/forms/record/merge';
import { uploadedAs } from '../upload-media-if-needed';

/** A file that the user has just chosen; an image carries an address to show it by. */
export type PickedFile = File & { preview?: string; mediaUUID?: undefined };

/** A file that the server has already, as the owning form put it into the field. */
export interface StoredAttachment {
  mediaUUID: string;
  name?: string;
  size?: number;
  type?: string;
  thumbnail?: string;
  preview?: undefined;
}

export type AttachmentItem = PickedFile | StoredAttachment;

export function toStoredAttachment({ mediaUUID, name, size, mime, ...media }: MediaDTO): StoredAttachment {
  return { mediaUUID, name, size, type: mime, thumbnail: media.tiny ?? media.thumbnail ?? media.url };
}

function asStored(item: AttachmentItem): AttachmentItem {
  const media = item instanceof File && uploadedAs(item);
  return media ? toStoredAttachment({ name: item.name, ...media }) : item;
}

const mergeStored = ordered<AttachmentItem>(({ mediaUUID = '' }) => mediaUUID);

/** For a list of files to which others may have added, too. */
export const mergeAttachments: Merge<AttachmentItem[]> = (opened, edited, stored) =>
  mergeStored(opened.map(asStored), edited.map(asStored), stored);
