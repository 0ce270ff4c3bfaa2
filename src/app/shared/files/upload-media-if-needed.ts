import { MediaApiService } from '@app/api/media/media-api.service';
import { MediaDTO } from '@app/api/model/media-dto';
import { Observable, defer, map, of, tap } from 'rxjs';

/** How records name a stored file. */
export interface MediaReference {
  mediaUUID: string;
}

const uploaded = new WeakMap<File, MediaDTO>();

/** Uploads a file once, however often its record is sent: a record that arrived without an answer is known by its files. */
export const uploadOnce = (media: MediaApiService, file: File): Observable<MediaDTO> =>
  defer(() => {
    const known = uploaded.get(file);
    return known
      ? of(known)
      : media.handleFileUploadUsingPOST(file).pipe(tap(stored => uploaded.set(file, stored)));
  });

/** What the server has of a file that was chosen here; nothing before it is uploaded. */
export const uploadedAs = (file: File): MediaDTO | undefined => uploaded.get(file);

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
      ? uploadOnce(media, file).pipe(map(stored => ({ mediaUUID: stored.mediaUUID })))
      : of(undefined);
  };
}
