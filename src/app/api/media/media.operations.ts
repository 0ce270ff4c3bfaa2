/*
 * Declares the requests that read media, avatars and transcripts and those that upload media.
 * Uploads come in three forms, as a file, as base64 or by URL, and all three answer a `MediaDTO`.
 */
import { GET, POST } from '../core/operation';
import { MediaDTO } from '../model/media-dto';
import { UrlDTO } from '../model/url-dto';

/**
 * Media are addressed by a text UUID, whereas avatars are looked up by the numeric id of their
 * owner.
 */
const media = (mediaUUID: string) => ({ path: { mediaUUID } });

/**
 * Only the file upload uses `form`; the base64 and URL uploads send an object as the body.
 */
export const mediaOperations = {
  getEnterpriseAvatarUsingGET: GET<MediaDTO>()(
    '/rest/media/avatars/enterprise/{enterpriseId}',
    (enterpriseId: number) => ({ path: { enterpriseId } }),
  ),
  getTeamAvatarUsingGET: GET<MediaDTO>()('/rest/media/avatars/team/{teamId}', (teamId: number) => ({
    path: { teamId },
  })),
  getTranscriptUsingGET: GET<{ transcriptionId: number; transcription: string }>()(
    '/rest/media/{mediaUUID}/transcription',
    media,
  ),
  getUserAvatarUsingGET: GET<MediaDTO>()('/rest/media/avatars/user/{userId}', (userId: number) => ({
    path: { userId },
  })),
  getUsingGET: GET<MediaDTO>()('/rest/media/{mediaUUID}', media),
  handleBase64UploadUsingPOST: POST<MediaDTO>()('/rest/media/upload_base64', (base64InputDTO: object) => ({
    body: { base64InputDTO },
  })),
  handleFileUploadUsingPOST: POST<MediaDTO>()('/rest/media/upload', (file: Blob) => ({
    required: { file },
    form: { file },
  })),
  uploadUrlUsingPOST: POST<MediaDTO>()('/rest/media/url/upload', (urlDTO: UrlDTO) => ({ body: { urlDTO } })),
};
