import { MediaDTO } from './media-dto';

/** A medium that lies elsewhere. */
export interface UrlDTO {
  url: string;
  mediaLocation: MediaDTO['mediaLocation'];
}
