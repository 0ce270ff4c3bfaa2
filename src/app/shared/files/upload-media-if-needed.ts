import { MediaApiService } from '@app/api/media/media-api.service';
import { Observable, map, of } from 'rxjs';

/** How records name a stored file. */
export interface MediaReference {
  mediaUUID: string;
}

/**
 * Turns a media field into the reference that a record is sent with: what is stored already stays, a new
 * file is uploaded first, and an empty field gives nothing.
 */
export function uploadMediaIfNeeded(media: MediaApiService) {
  return (mediaUUID?: string | null, file?: File | null): Observable<MediaReference | undefined> => {
    if (mediaUUID) {
      return of({ mediaUUID });
    }
    return file
      ? media.handleFileUploadUsingPOST(file).pipe(map(stored => ({ mediaUUID: stored.mediaUUID })))
      : of(undefined);
  };
}
