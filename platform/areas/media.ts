/*
 * Keeps each company's files in memory and answers requests about them. Uploads, base64 bodies and
 * seed files all end in `store`, which gives a file its id, builds its public record and puts both
 * into the company's map. Requests for a record or for the bytes go back through `fileOf`, which
 * refuses an unknown id with 404. The addresses in a record lead to the `/media` route, so their
 * shape and that route have to change together.
 */
import { randomUUID } from 'node:crypto';
import { mediaOperations } from '../../src/app/api/media/media.operations';
import type { MediaDTO } from '../../src/app/api/model/media-dto';
import { answer, FileAnswer, route, type Area } from '../core/area';
import type { Call, Upload } from '../core/call';
import { stateOf, timeAgo, type Company } from '../core/company';
import { refuse } from '../core/refusal';
import { mimeOf } from '../files/types';
import { seedFile } from '../seed/files';

interface StoredFile extends Upload {
  /** A smaller picture of it, for lists and as a video's poster. */
  preview?: Upload;
  /**
   * What clients get to see; the bytes stay in the fields beside it.
   */
  record: MediaDTO;
}

/**
 * One map per company, so an id from one company isn't found in another.
 */
const filesOf = stateOf(() => new Map<string, StoredFile>());

export const media: Area = {
  routes: [
    ...answer(mediaOperations, {
      handleFileUploadUsingPOST: upload,
      // Missing fields fall back to a nameless binary type, and missing data gives an empty file.
      handleBase64UploadUsingPOST: call => {
        const {
          name = 'file',
          mime = 'application/octet-stream',
          data = '',
        } = call.body<Upload & { data: string }>();
        return store(call.company, { name, mime, data: Buffer.from(String(data), 'base64') });
      },
      uploadUrlUsingPOST: call => {
        const { url, mediaLocation } = call.body<MediaDTO>();
        return { mediaUUID: randomUUID(), url, mediaLocation };
      },
      getUsingGET: ({ company, text }) => record(company, text('mediaUUID')),
      getTranscriptUsingGET: call => {
        // Called for its refusal alone: an unknown file answers 404 instead of a transcript.
        record(call.company, call.text('mediaUUID'));
        return {
          transcriptionId: call.company.newId(),
          transcription: 'Good morning, what can I get you today?',
        };
      },
      getUserAvatarUsingGET: ({ company, id }) => company.person(id('userId')).avatar ?? refuse(404),
      getTeamAvatarUsingGET: ({ company, id }) => company.team(id('teamId')).logo ?? refuse(404),
      getEnterpriseAvatarUsingGET: ({ company }) => company.enterprise.logo ?? refuse(404),
    }),
    // Pictures in a page carry no token, so whoever knows the address may read the file.
    route('GET', '/media/:mediaUUID/:size/:name', read, true),
  ],
};

/** Keeps the file of a form and answers its record. */
export function upload({ company, uploads }: Call): MediaDTO {
  // Only the first file of a form is kept.
  const [file] = uploads;
  if (!file) {
    return refuse(400);
  }
  // A company without a limit gets Infinity, which no length exceeds. Images are measured against
  // their own limit.
  const { maxFileUploadSizeBytes = Infinity, maxImageUploadSizeBytes = Infinity } = company.enterprise;
  if (
    file.data.length > (file.mime.startsWith('image/') ? maxImageUploadSizeBytes : maxFileUploadSizeBytes)
  ) {
    refuse(413, { errorCode: 'CONTENT_TOO_LARGE' });
  }
  // A recording comes without a type.
  return store(
    company,
    file.mime === 'application/octet-stream' ? { ...file, mime: mimeOf(file.name) } : file,
  );
}

export function store(company: Company, file: Upload, preview?: Upload): MediaDTO {
  const mediaUUID = randomUUID();
  // Encoding the name keeps a slash or question mark in it from breaking the address apart. `read`
  // finds the file by id and ignores the name.
  const address = (size: string) =>
    `${company.origin}/media/${mediaUUID}/${size}/${encodeURIComponent(file.name)}`;
  const isImage = file.mime.startsWith('image/');
  // An image offers a small and a full address. A video with a poster offers the small one for
  // both, as its full address is no picture. Other files without a preview get no picture fields
  // at all.
  const small = preview || isImage ? address('small') : undefined;
  const large = isImage ? address('full') : small;
  const record: MediaDTO = {
    mediaUUID,
    url: address('full'),
    name: file.name,
    mime: file.mime,
    size: file.data.length,
    timestamp: timeAgo(),
    ...(small && { tiny: small, thumbnail: small, normal: large, large, aspectThumbnail: large }),
  };
  filesOf(company).set(mediaUUID, { ...file, preview, record });
  return record;
}

/** A file that the company has from the start. */
export function seedMedia(company: Company, name: string): MediaDTO {
  // Seeds name a file as often as they like; it is stored at the first mention, and later ones get
  // the same record and id.
  const known = [...filesOf(company).values()].find(file => file.name === name);
  if (known) {
    return known.record;
  }
  const { file, preview } = seedFile(name);
  return store(company, file, preview);
}

/** The full record of a file that a request names by its id alone. */
export function record(company: Company, mediaUUID: string): MediaDTO {
  return fileOf(company, mediaUUID).record;
}

export function fileOf(company: Company, mediaUUID: string): StoredFile {
  return filesOf(company).get(mediaUUID) ?? refuse(404);
}

function read(call: Call): FileAnswer {
  const file = fileOf(call.company, call.text('mediaUUID'));
  // Without a preview the small size falls back to the file itself, which is why `store` may offer
  // a small address for each image. Any other size gives the full file.
  const { mime, data } = (call.text('size') === 'small' && file.preview) || file;
  return new FileAnswer(data, mime);
}
