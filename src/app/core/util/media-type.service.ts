/*
 * Sorts media by MIME type into the few kinds of `MediaType`, and tells by location whether they
 * are hosted at YouTube or Vimeo. The members are arrow functions, so they keep their `this` when
 * passed on as callbacks.
 */
import { Injectable } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';

export type MediaType = 'image' | 'video' | 'pdf' | 'url' | 'audio';
export type TypedMedia = MediaDTO & { type?: MediaType };
type Located = Pick<MediaDTO, 'mediaLocation'> | null | undefined;

const MIME_TYPES: [MediaType, string[]][] = [
  ['image', ['image/png', 'image/jpg', 'image/jpeg', 'image/webp', 'image/bmp', 'image/tiff', 'image/gif']],
  ['video', ['video/webm', 'video/mp4', 'video/avi', 'video/mpeg', 'video/quicktime']],
  ['pdf', ['application/pdf']],
  ['url', ['url']],
  ['audio', ['audio/mpeg', 'audio/ogg', 'audio/wav', 'audio/m4a']],
];

@Injectable({ providedIn: 'root' })
export class MediaTypeService {
  /**
   * The match is exact, with case and parameters: "image/png" gives "image", but an unlisted or
   * missing type gives undefined.
   */
  readonly getMediaType = (mime = '') => MIME_TYPES.find(([, mimes]) => mimes.includes(mime))?.[0];
  /**
   * Returns a copy; the record passed in stays untouched.
   */
  readonly withType = (media: MediaDTO): TypedMedia => ({ ...media, type: this.getMediaType(media.mime) });

  readonly isMediaLocationOfType = (media: Located, location: MediaDTO['mediaLocation']) =>
    !!media && media.mediaLocation === location;
  readonly isYouTube = (media: Located) => this.isMediaLocationOfType(media, 'YOUTUBE');
  readonly isVimeo = (media: Located) => this.isMediaLocationOfType(media, 'VIMEO');
}
