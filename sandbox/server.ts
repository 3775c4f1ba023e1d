import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import Fastify from 'fastify';

export interface Options {
  /** The folder of the built app. */
  dist: string;
  /** The folder in which the bank keeps its state. */
  data: string;
  port: number;
}

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
};

/** Starts the bank and serves the app beside it, on this machine only. */
export async function serve({ dist, port }: Options) {
  const server = Fastify();
  server.get('/*', async (request, reply) => {
    const path = normalize(decodeURIComponent(request.url.split('?')[0]!));
    const file = join(dist, path === '/' ? 'index.html' : path);
    if (!existsSync(file) || !types[extname(file)]) return reply.code(404).send();
    return reply.type(types[extname(file)]!).send(await readFile(file));
  });
  await server.listen({ port, host: 'localhost' });
  const address = server.server.address();
  const actual = typeof address === 'object' && address ? address.port : port;
  return { address: `http://localhost:${actual}`, close: () => server.close() };
}
