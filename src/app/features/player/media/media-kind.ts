import { MediaDTO } from '@app/api/model/media-dto';

export type MediaKind = 'youtube' | 'vimeo' | 'audio' | 'video' | 'image' | 'document';

const KINDS_BY_MIME = ['audio', 'video', 'image'] as const;

/** Where a video lives counts more than its type, and what no player takes can still be downloaded. */
export function mediaKindOf({ mediaLocation, mime }: Pick<MediaDTO, 'mediaLocation' | 'mime'>): MediaKind {
  if (mediaLocation === 'YOUTUBE') {
    return 'youtube';
  }
  if (mediaLocation === 'VIMEO') {
    return 'vimeo';
  }
  return KINDS_BY_MIME.find(kind => mime?.startsWith(`${kind}/`)) ?? 'document';
}
