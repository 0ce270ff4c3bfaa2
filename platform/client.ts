/*
 * Serves a folder of built files over HTTP on localhost, with compression, caching headers and an
 * optional content security policy. Each request is mapped to a file in the folder or to
 * `index.html`, read through a cache in memory, and answered with 404 if anything on the way
 * throws. Files stay cached until the process ends, so a rebuilt client needs a restart.
 */
import { readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import path from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import { mimeOf } from './files/types';

/**
 * These formats are compressed already, so they are sent as they are; all others are gzipped.
 */
const SMALL_ALREADY = ['png', 'ico', 'woff2', 'pdf'];
/**
 * A name with a hash changes along with its content and may be cached for a year, such as
 * `main-AbC123_x.js` or `logo-AB12CD34.svg`. Everything else must be revalidated, above all
 * `index.html`, which names the current files.
 */
const HASHED = /\/(chunk|main)-[\w-]{8}\.js$|[-.][A-Z0-9]{8}\.\w+$/;
const zip = promisify(gzip);

/** What the README advises a deployment to send. Whatever breaks it fails a journey. */
export function strictPolicy(serverPort: number): string {
  // The wildcard covers subdomains only, so the bare host needs an entry of its own.
  const server = `http://*.localhost:${serverPort}`;
  const contents = `http://localhost:${serverPort}`;
  return [
    "default-src 'self'",
    "script-src 'self'",
    "style-src 'self' 'unsafe-inline'",
    `img-src 'self' data: blob: ${server}`,
    `media-src 'self' blob: ${server}`,
    `connect-src 'self' ${server} ${server.replace('http', 'ws')} ${contents}`,
    `frame-src ${server} ${contents}`,
    "object-src 'none'",
    "base-uri 'self'",
    "frame-ancestors 'none'",
  ].join('; ');
}

/** Serves the built client as any web server does: its files, and index.html for every other address. */
export async function serveClient(folder: string, port: number, policy?: string): Promise<void> {
  const root = path.resolve(folder);
  const cache = new Map<string, Promise<Buffer>>();

  // Caches the promise, not the data, so that simultaneous requests share one read and one
  // compression. A failed read is forgotten, and the next request tries again.
  const read = (file: string) => {
    const known = cache.get(file) ?? readFile(file).then(data => (isText(file) ? zip(data) : data));
    cache.set(file, known);
    known.catch(() => cache.delete(file));
    return known;
  };
  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    const { pathname } = new URL(request.url ?? '/', 'http://localhost');
    const wanted = path.join(root, path.normalize(decodeURIComponent(pathname)));
    // `/news/12` has no extension and gets `index.html`; a missing `/logo.svg` fails in `read` and
    // becomes a 404. The separator keeps a sibling folder whose name merely begins like the root
    // from matching.
    const isFile = path.extname(wanted) !== '' && wanted.startsWith(root + path.sep);
    const file = isFile ? wanted : path.join(root, 'index.html');
    // Has to come before the headers: once these are written, a failed read could no longer turn
    // into a 404.
    const data = await read(file);
    response.writeHead(200, {
      'Content-Type': mimeOf(file),
      ...(policy && { 'Content-Security-Policy': policy }),
      'Cache-Control': HASHED.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ...(isText(file) && { 'Content-Encoding': 'gzip' }),
    });
    response.end(data);
  };
  const server = createServer((request, response) => {
    answer(request, response).catch(() => response.writeHead(404).end());
  });
  await new Promise<void>(resolve => server.listen(port, 'localhost', resolve));
}

const extension = (file: string) => path.extname(file).slice(1);
const isText = (file: string) => !SMALL_ALREADY.includes(extension(file));
