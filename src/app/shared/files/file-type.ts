/**
 * Sorts a file into a family by its name or, failing that, its media type. One ordered table
 * drives this: the lookup walks it from the top and the first row that matches gives the family.
 * The result is an empty string when no row matches, so callers can simply test it for truth.
 */
export type FileType = 'AUDIO' | 'IMAGE' | 'VIDEO' | 'WORD' | 'EXCEL' | 'PDF' | 'PPOINT' | 'URL';

export interface FileDescription {
  fileName?: string | null;
  fileMime?: string | null;
}

const OFFICE = 'application/vnd.openxmlformats-officedocument';

/** In the order in which they are tried; the name counts before the media type. */
const TYPES: readonly { type: FileType; name?: RegExp; mime: RegExp | readonly string[] }[] = [
  { type: 'AUDIO', name: /\.(mp3|m4a|wav)$/i, mime: /^audio\// },
  { type: 'IMAGE', name: /\.(jpe?g|png|webp|gif)$/i, mime: /^image\// },
  { type: 'VIDEO', name: /\.(webm|mp4|mov)$/i, mime: /^video\// },
  { type: 'WORD', name: /\.docx?$/i, mime: ['application/msword', `${OFFICE}.wordprocessingml.document`] },
  {
    type: 'EXCEL',
    name: /\.(xlsx?|csv)$/i,
    mime: ['application/msexcel', 'application/vnd.ms-excel', `${OFFICE}.spreadsheetml.sheet`, 'text/csv'],
  },
  { type: 'PDF', name: /\.pdf$/i, mime: ['application/pdf'] },
  {
    type: 'PPOINT',
    name: /\.pptx?$/i,
    mime: [
      'application/vnd.ms-powerpoint',
      'application/mspowerpoint',
      `${OFFICE}.presentationml.presentation`,
    ],
  },
  { type: 'URL', mime: ['url'] },
];

/** What kind of file a name or media type stands for; empty when unknown. */
export function fileTypeOf({ fileName, fileMime }: FileDescription): FileType | '' {
  // A pattern is tested against the media type, while a list needs the exact string. A missing
  // type counts as '' and matches no row.
  const byMime = ({ mime }: (typeof TYPES)[number]) =>
    mime instanceof RegExp ? mime.test(fileMime ?? '') : mime.includes(fileMime ?? '');
  // Once there is a name, rows with a name pattern look at nothing else: "notes.txt" sent as
  // "application/pdf" gives ''. Only the URL row, which has no pattern, still goes by the media
  // type.
  const found = TYPES.find(type => (fileName && type.name ? type.name.test(fileName) : byMime(type)));
  return found?.type ?? '';
}
