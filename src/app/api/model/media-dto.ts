import { EnumValue, enumOf } from './enum-of';

/** A stored file. Requests name it by its `mediaUUID` alone. */
export interface MediaDTO {
  mediaUUID: string;
  url?: string;
  tiny?: string;
  normal?: string;
  large?: string;
  thumbnail?: string;
  aspectThumbnail?: string;
  name?: string;
  mime?: string;
  /** In bytes. */
  size?: number;
  timestamp?: string;
  /** A video elsewhere is played by its platform's own player. */
  mediaLocation?: EnumValue<typeof MediaDTO.MediaLocationEnum>;
}

export const MediaDTO = {
  MediaLocationEnum: enumOf('INTERNAL', 'EXTERNAL', 'YOUTUBE', 'VIDEO_360', 'VIMEO'),
};
