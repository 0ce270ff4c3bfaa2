/*
 * Finds the content type of a file by the ending of its name alone; the data is not looked at. The
 * spreadsheet type is shared with the code that answers with such files.
 */
import path from 'node:path';

export const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
const DOCX = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document';

const TYPES: Record<string, string> = {
  html: 'text/html; charset=utf-8',
  js: 'text/javascript; charset=utf-8',
  mjs: 'text/javascript; charset=utf-8',
  css: 'text/css; charset=utf-8',
  json: 'application/json',
  txt: 'text/plain; charset=utf-8',
  webmanifest: 'application/manifest+json',
  svg: 'image/svg+xml',
  png: 'image/png',
  jpg: 'image/jpeg',
  ico: 'image/x-icon',
  wav: 'audio/wav',
  mp3: 'audio/mpeg',
  m4a: 'audio/mp4',
  webm: 'video/webm',
  htm: 'text/html; charset=utf-8',
  gif: 'image/gif',
  jpeg: 'image/jpeg',
  webp: 'image/webp',
  mp4: 'video/mp4',
  woff2: 'font/woff2',
  wasm: 'application/wasm',
  pdf: 'application/pdf',
  docx: DOCX,
  xlsx: XLSX,
};

export function mimeOf(name: string): string {
  // `Photo.JPG` gives `.JPG`, then `jpg`, then `image/jpeg`. Without an ending the key is empty,
  // and the general binary type is the answer.
  return TYPES[path.extname(name).slice(1).toLowerCase()] ?? 'application/octet-stream';
}
