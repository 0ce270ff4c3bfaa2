import { unzipSync, zipSync } from 'fflate';
import { refuse } from '../core/refusal';

/** Packs texts and files under their paths. */
export function zip(files: Record<string, string | Buffer>): Buffer {
  const entries = Object.entries(files).map(([path, data]) => [path, Buffer.from(data)] as const);
  return Buffer.from(zipSync(Object.fromEntries(entries)));
}

/** The files of an uploaded archive by their paths. What is no archive is refused with 400. */
export function unzip(archive: Buffer): Map<string, Buffer> {
  try {
    const files = unzipSync(archive, { filter: ({ name }) => !name.endsWith('/') });
    return new Map(Object.entries(files).map(([path, data]) => [path, Buffer.from(data)]));
  } catch {
    return refuse(400);
  }
}
