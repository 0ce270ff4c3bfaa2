/*
 * Builds small Word and PDF files in memory from plain strings. A Word text passes through
 * `office`, which adds the content types and the root relationship by which a reader finds the
 * main part, and `zip` packs the result. A PDF is one string written by hand, whose byte positions
 * are noted while it grows.
 */
import { zip } from './archives';

/**
 * The ampersand goes first: replaced last, it would turn a finished `&lt;` into `&amp;lt;`. Null
 * and undefined give an empty text. Quotes stay as they are, so the result fits between tags, not
 * inside an attribute.
 */
export const escape = (text: unknown) =>
  String(text ?? '')
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('>', '&gt;');
const XML = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>';
const OFFICE = 'http://schemas.openxmlformats.org';

/** `types` gives the kind of each part, the first of which is the document itself. */
function office(types: Record<string, string>, parts: Record<string, string>): Buffer {
  // String keys keep the order they were written in, so the main part has to be the first key of
  // `types`.
  const [main] = Object.keys(types);
  const overrides = Object.entries(types).map(
    ([part, type]) =>
      `<Override PartName="/${part}" ContentType="application/vnd.openxmlformats-officedocument.${type}+xml"/>`,
  );
  return zip({
    '[Content_Types].xml':
      `${XML}<Types xmlns="${OFFICE}/package/2006/content-types">` +
      '<Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>' +
      '<Default Extension="xml" ContentType="application/xml"/>' +
      `${overrides.join('')}</Types>`,
    '_rels/.rels':
      `${XML}<Relationships xmlns="${OFFICE}/package/2006/relationships"><Relationship Id="r1" ` +
      `Type="${OFFICE}/officeDocument/2006/relationships/officeDocument" Target="${main}"/></Relationships>`,
    ...parts,
  });
}

/** A text document with a title and paragraphs. */
export function docx(...paragraphs: string[]): Buffer {
  const body = paragraphs.map(
    text => `<w:p><w:r><w:t xml:space="preserve">${escape(text)}</w:t></w:r></w:p>`,
  );
  return office(
    { 'word/document.xml': 'wordprocessingml.document.main' },
    {
      'word/document.xml': `${XML}<w:document xmlns:w="${OFFICE}/wordprocessingml/2006/main"><w:body>${body.join('')}</w:body></w:document>`,
    },
  );
}

/** A page of text, the first line as its title. */
export function pdf(title: string, ...lines: string[]): Buffer {
  // Brackets and backslashes delimit a PDF string, so `(a)` is written `\(a\)`. The en dash has no
  // place in Latin-1 and becomes a hyphen; other characters beyond Latin-1 would be garbled.
  const text = (line: string) => `(${line.replace(/[\\()]/g, '\\$&').replace(/–/g, '-')}) Tj T*`;
  const page = `BT /F1 20 Tf 56 770 Td 30 TL ${text(title)} /F1 12 Tf 20 TL ${lines.map(text).join(' ')} ET`;
  // An object's number is its place here plus one, and references such as `4 0 R` count on that
  // order.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${page.length}>>stream\n${page}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica/Encoding/WinAnsiEncoding>>',
  ];
  let file = '%PDF-1.4\n';
  // Each start is taken before its object is appended. The first is 9, the length of the heading
  // line, and every entry must fill exactly 20 bytes.
  const starts = objects.map((object, index) => {
    const start = file.length;
    file += `${index + 1} 0 obj${object}endobj\n`;
    return `${String(start).padStart(10, '0')} 00000 n \n`;
  });
  const table = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${starts.join('')}`;
  file += `trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${table}\n%%EOF`;
  // Latin-1 writes one byte for each character, so the counted positions and `Length` hold; in
  // UTF-8 an `ä` would shift them.
  return Buffer.from(file, 'latin1');
}
