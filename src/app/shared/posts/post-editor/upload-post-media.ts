import { MediaApiService } from '@app/api/media/media-api.service';
import { Observable, forkJoin, of } from 'rxjs';
import { MediaReference, uploadMediaIfNeeded, uploadOnce } from '@app/shared/files/upload-media-if-needed';
import type { AttachmentItem } from '@app/shared/files/upload-attachment/attachment-item';
import type { PostLogo } from './post-logo';

export interface PostMedia {
  icon?: MediaReference;
  /** In the order of the editor, whichever upload ends first. */
  attachments: MediaReference[];
}

/** Uploads what is new of a post's files, all at once. One failure fails the whole. */
export function uploadPostMedia(
  media: MediaApiService,
  logo: PostLogo,
  items: readonly AttachmentItem[],
): Observable<PostMedia> {
  const upload = uploadMediaIfNeeded(media);
  const attachments = items.map(item =>
    item.mediaUUID ? of({ mediaUUID: item.mediaUUID }) : uploadOnce(media, item as File),
  );
  return forkJoin({
    icon: upload(logo.uuid, logo.imageFile),
    attachments: attachments.length ? forkJoin(attachments) : of([]),
  });
}
