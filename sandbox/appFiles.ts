import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { FastifyInstance, FastifyReply } from 'fastify';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.bin': 'application/octet-stream',
  '.wasm': 'application/wasm',
};

const compressed = promisify(gzip);
/** The others are compressed already. */
const isCompressible = (type: string) => !/^font\/|^image\/(?!svg)/.test(type);

const phone = ['messages.js', 'contacts.js', 'notifications.js']
  .map((file) => `<script src="/sandbox/phone/${file}"></script>`)
  .join('');
/** The phone's part of the service worker. */
const phoneWorker = new URL('./phone/notifications.worker.js', import.meta.url);

/** Adds the scripts that stand in for a phone's own features. They are not part of the built app. */
export const withPhone = (page: string) => page.replace('<script type="module"', `${phone}<script type="module"`);

/**
 * What the app's own page is served with: a site that has opened the app can't put a copy in its place later, but the pages
 * of banks that the app opens stay connected with it.
 */
export const appPageHeaders = (path: string): Record<string, string> =>
  /^\/(index\.html)?$/.test(path) ? { 'Cross-Origin-Opener-Policy': 'same-origin-allow-popups' } : {};

/** Serves the files of a folder under a path of their own. */
export function serveFolder(server: FastifyInstance, prefix: string, folder: string) {
  server.get(`${prefix}*`, (request, reply) => {
    const { '*': path } = request.params as { '*': string };
    return sendFile(reply, folder, path || 'index.html');
  });
}

export function serveFile(server: FastifyInstance, path: string, folder: string, file: string) {
  server.get(path, (_, reply) => sendFile(reply, folder, file));
}

async function sendFile(reply: FastifyReply, folder: string, path: string) {
  const file = normalize(`/${path}`);
  const type = types[extname(file)];
  const content = type && (await readIfThere(join(folder, file)));
  if (!content) return reply.code(404).type('text/plain; charset=utf-8').send('Not found');

  // Names in assets/ change with their content; everything else is asked for again each time.
  reply.header('Cache-Control', file.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache');
  reply.headers(appPageHeaders(file));
  const sent =
    file === '/sw.js'
      ? Buffer.concat([content, await readFile(phoneWorker)])
      : type.startsWith('text/html')
        ? Buffer.from(withPhone(content.toString()))
        : content;
  reply.type(type);
  if (!isCompressible(type)) return reply.send(sent);
  reply.header('Vary', 'Accept-Encoding');
  if (!reply.request.headers['accept-encoding']?.includes('gzip')) return reply.send(sent);
  return reply.header('Content-Encoding', 'gzip').send(await compressed(sent));
}

async function readIfThere(file: string) {
  try {
    return await readFile(file);
  } catch (error) {
    // The last two are names that no file can have.
    if (
      ['ENOENT', 'EISDIR', 'ENOTDIR', 'ENAMETOOLONG', 'ERR_INVALID_ARG_VALUE'].includes(
        (error as NodeJS.ErrnoException).code!,
      )
    )
      return undefined;
    throw error;
  }
}
