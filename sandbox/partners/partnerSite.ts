/*
 * Serves the partners' pages from a server of its own, together with their scripts and the few
 * endpoints that are called on it. One template builds both kinds of page: it loads the bridge
 * from the app's address, then the script for a partner's service or for the assistant. Partners
 * are looked up by the id in the path. Users, logins, the switch that takes the partners away and
 * the sending of codes come from the sandbox passed in. Callers learn the address only from the
 * result, which also holds the function that stops the server.
 */
import { fileURLToPath } from 'node:url';
import Fastify from 'fastify';
import { serveFile, serveFolder } from '../appFiles';
import { partners } from '../country/partners';
import { banks } from '../country/banks';
import type { Sandbox } from '../wire/Api';

/**
 * The id in the path is text, so it is made a number first. Text that is no number becomes NaN,
 * which equals no id.
 */
const partnerOf = (params: unknown) => partners.find(({ id }) => id === Number((params as { id: string }).id));

/**
 * Paths are resolved from this module, so the directory in which the sandbox is started doesn't
 * matter.
 */
const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/**
 * The partners' own server: their services and the support assistant. It has another origin than the app, or its pages
 * could read what the app keeps.
 */
export async function partnerSite(sandbox: Sandbox) {
  const { state, switches, tickets } = sandbox;
  const server = Fastify({ forceCloseConnections: true });
  // The switch is read at each request, so it works without a restart. `hijack` keeps Fastify from
  // answering, and destroying the request makes the client see a broken connection instead of an
  // error status.
  server.addHook('onRequest', async (request, reply) => {
    if (!switches.now.partnersAway) return;
    reply.hijack();
    request.raw.destroy();
  });

  // The header lets pages of any other origin read this answer.
  server.get('/api/widget/ZEF', (_, reply) => reply.header('Access-Control-Allow-Origin', '*').send({}));

  // A partner would ask for the number. Here the person who used the app last gets the code.
  server.post('/services/:id/code', ({ params }, reply) => {
    const { title } = partnerOf(params) ?? {};
    // Before the first login there is no last one, so no user is found and the request ends as not
    // found.
    const user = state.users.find(({ nationalId }) => nationalId === state.logins.at(-1)?.nationalId);
    if (!title || !user) return reply.callNotFound();
    tickets.send(`code of ${title} ${Date.now()}`, { to: user.mobile, isFor: 'payment', text: title, length: 4 });
    return {};
  });

  serveFolder(server, '/files/', folder('.'));
  serveFile(
    server,
    '/files/vazirmatn.woff2',
    folder('../../node_modules/vazirmatn/fonts/webfonts'),
    'Vazirmatn[wght].woff2',
  );

  // The bridge loads without `defer` and so runs before the page's script, which uses `ZefBridge`
  // at once. That script is deferred because it needs the body.
  const page = (title: string, isDark: boolean, script: string, content: string) => `<!doctype html>
<html lang="fa" dir="rtl" style="color-scheme: ${isDark ? 'dark' : 'light'}">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${title}</title>
    <link rel="stylesheet" href="/files/partners.css" />
    <script src="${sandbox.appAddress}/partner-bridge.js"></script>
    <script src="/files/${script}" defer></script>
  </head>
  <body>${content}</body>
</html>`;

  server.get<{ Params: { look?: string } }>('/services/:id/:look?', ({ params }, reply) => {
    const partner = partnerOf(params);
    if (!partner) return reply.callNotFound();
    const isDark = params.look === 'dark';
    const logo = isDark ? partner.darkLogo : partner.logo;
    const header = `<header>
      <img src="data:image/png;base64,${logo}" alt="" />
      <div><h1>${partner.title}</h1><p>همکار تمرینی Zef</p></div>
    </header>`;
    return reply.type('text/html; charset=utf-8').send(page(partner.title, isDark, 'service.js', header));
  });

  // `bankNames` is declared further down. That works because this handler runs only on a request,
  // after the server has begun to listen.
  server.get<{ Querystring: { isDarkMode?: string } }>('/assistant', ({ query }, reply) =>
    reply
      .type('text/html; charset=utf-8')
      .send(page('پشتیبانی', query.isDarkMode === 'true', 'assistant.js', bankNames)),
  );

  /** The assistant speaks of banks by their names, while the app's answers hold their ids. */
  const bankNames = `<script type="application/json" id="banks">${JSON.stringify(
    Object.fromEntries(banks.map(({ id, name }) => [id, name])),
  )}</script>`;

  // Port 0 lets the system pick a free one, so the number is known only once the server listens.
  await server.listen({ port: 0, host: 'localhost' });
  const bound = server.server.address();
  // Node gives text for a pipe and null for a server that isn't listening. Neither has a port.
  if (typeof bound !== 'object' || !bound) throw new Error('The partners have no port');
  return { address: `http://localhost:${bound.port}`, close: () => server.close() };
}
