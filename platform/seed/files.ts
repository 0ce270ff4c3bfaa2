import { readFileSync, existsSync } from 'node:fs';
import type { Upload } from '../core/call';
import { mimeOf } from '../files/types';
import { DOCUMENTS } from './documents';

const folder = new URL('./pictures/', import.meta.url);
const cache = new Map<string, { file: Upload; preview?: Upload }>();

/** A picture or video of this folder, or one of the documents. Read once for all companies. */
export function seedFile(name: string): { file: Upload; preview?: Upload } {
  const known = cache.get(name) ?? { file: load(name), preview: previewOf(name) };
  cache.set(name, known);
  return known;
}

function load(name: string): Upload {
  const data = DOCUMENTS[name] ?? readFileSync(new URL(name, folder));
  return { name, mime: mimeOf(name), data };
}

/** `espresso.jpg` may lie beside a smaller `espresso.small.jpg`. */
function previewOf(name: string): Upload | undefined {
  const small = name.replace(/\.\w+$/, '.small.jpg');
  return small !== name && existsSync(new URL(small, folder)) ? load(small) : undefined;
}
