import { MediaDTO } from '@app/api/model/media-dto';
import type { GallerySlide } from '@app/shared/media/media-gallery/media-gallery.component';

/** What the gallery would find among these attachments if they were drawn: pictures, then videos. */
export function gallerySlides(medias: readonly MediaDTO[]): GallerySlide[] {
  return ['image/', 'video/'].flatMap(kind =>
    medias
      .filter(({ mime }) => mime?.startsWith(kind))
      .map(({ url = '', name = '' }) => ({ url, title: name, isPicture: kind === 'image/' })),
  );
}
