/*
 * Opens the stored state, wraps it in the helpers that the operations share, and binds them to one
 * Fastify server that also delivers the app. A request first passes the onRequest hook, which sets
 * headers and may refuse it or cut it off, and then reaches an operation, a page or a file. Errors
 * thrown on the way become answers in one handler. The helpers work on the same state object,
 * which the sandbox hands to the operations together with a way to save it. The addresses of both
 * servers are known only once they listen, so the sandbox is completed during the start.
 */
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import Fastify from 'fastify';
import { serveFolder } from './appFiles';
import { Issuers } from './Issuers';
import { Ledger } from './ledger';
import { bankPages } from './pages/bankPages';
import { faceService } from './faceService';
import { gatewayPage } from './pages/gatewayPage';
import { accountOpening } from './operations/accountOpening';
import { approvals } from './operations/approvals';
import { bankLogins } from './operations/bankLogins';
import { bankList } from './operations/banks';
import { bills } from './operations/bills';
import { cards } from './operations/cards';
import { cardTransfers } from './operations/cardTransfers';
import { contacts } from './operations/contacts';
import { credit } from './operations/credit';
import { deposits } from './operations/deposits';
import { notifications } from './operations/notifications';
import { favorites } from './operations/favorites';
import { owners } from './operations/owners';
import { partners as partnerOperations } from './operations/partners';
import { finance } from './operations/finance';
import { purchases } from './operations/purchases';
import { reports } from './operations/reports';
import { savedBills } from './operations/savedBills';
import { settings } from './operations/settings';
import { signup } from './operations/signup';
import { sorvanik } from './operations/sorvanik';
import { sorvanikBalances } from './operations/sorvanikBalances';
import { sorvanikExpenses } from './operations/sorvanikExpenses';
import { sources } from './operations/sources';
import { statements } from './operations/statements';
import { topUps } from './operations/topUps';
import { transfers } from './operations/transfers';
import { user } from './operations/user';
import { wallet } from './operations/wallet';
import { partnerSite } from './partners/partnerSite';
import { personPage } from './pages/personPage';
import { Photos } from './Photos';
import { shop } from './pages/shop';
import { seed } from './State';
import { Store } from './Store';
import { Switches } from './switches';
import { Tickets } from './Tickets';
import { WrongCodes } from './WrongCodes';
import { Api, type Sandbox } from './wire/Api';
import { Refusal } from './wire/Refusal';

export interface Options {
  /** The folder of the built app. */
  dist: string;
  /** The folder in which the bank keeps its state. */
  data: string;
  /**
   * With 0 the system picks a free port, and the address that serve returns names the one it
   * picked.
   */
  port: number;
  /** The app's address, if another server serves it. */
  appAddress?: string;
}

/**
 * The partners' site is another origin, which 'self' doesn't cover, so its address has to be known
 * before the policy is written.
 */
const contentSecurityPolicy = (partnersAddress: string) =>
  [
    "default-src 'self'",
    // The app shows the partners' pages, and asks their server whether it is there.
    `frame-src 'self' ${partnersAddress}`,
    `connect-src 'self' ${partnersAddress}`,
    // The reader of barcodes is WebAssembly.
    "script-src 'self' 'wasm-unsafe-eval'",
    // The components' styles are written into the page as they are first drawn.
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' data: blob:",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
    "frame-ancestors 'self'",
  ].join('; ');

/** Starts the bank and serves the app beside it, on this machine only. */
export async function serve({ dist, data, port, appAddress }: Options) {
  const store = await Store.open(data, seed);
  const state = store.content;
  const switches = new Switches();
  const ledger = new Ledger(state);
  const wrongCodes = new WrongCodes(state);
  const sandbox: Sandbox = {
    state,
    switches,
    ledger,
    issuers: new Issuers(state, ledger, switches),
    tickets: new Tickets(state, switches, wrongCodes),
    wrongCodes,
    photos: new Photos(join(data, 'photos')),
    appAddress: appAddress ?? '',
    partnersAddress: '',
    // The arrow function keeps the store as `this` when an operation calls save.
    save: () => store.save(),
  };
  // The partners' site receives the sandbox before its addresses are filled in, so it has to read
  // them when a request comes and not while it starts.
  const partners = await partnerSite(sandbox);
  sandbox.partnersAddress = partners.address;
  const policy = contentSecurityPolicy(partners.address);

  // Open streams would otherwise hold up closing. The limit of 10 MiB leaves room for photos,
  // which grow by a third in base64: about 7.5 MiB of picture fit.
  const server = Fastify({
    forceCloseConnections: true,
    bodyLimit: 10 * 1024 * 1024,
    routerOptions: { ignoreTrailingSlash: true },
  });
  const texts = ['application/json', 'application/x-www-form-urlencoded'];
  // Replaces Fastify's own JSON parser, so handlers receive the body as text and must parse it
  // themselves. A type without a parser, such as text/xml, is answered with 415.
  server.addContentTypeParser(texts, { parseAs: 'string' }, (_, body, done) => done(null, body));
  server.setErrorHandler((error, _, reply) => {
    const { status, body } = Refusal.from(error);
    return reply.code(status).send(body);
  });
  // Runs before the body is read. The headers are set first so that refusals carry them too.
  server.addHook('onRequest', async (request, reply) => {
    reply.header('Content-Security-Policy', policy);
    reply.header('X-Content-Type-Options', 'nosniff');
    // Browsers state in Sec-Fetch-Site where a request comes from. Programs that send no such
    // header pass, as String(undefined) doesn't match, and so does GET, which links from other
    // sites need.
    if (request.method !== 'GET' && /^(cross|same)-site$/.test(String(request.headers['sec-fetch-site']))) {
      throw new Refusal('PermissionException', 'Other sites have no say here', 403);
    }
    // The switches below disturb the API alone. The pages have to stay reachable, among them the
    // one that turns the switches back.
    if (!request.url.startsWith('/api/')) return;
    if (switches.now.away) {
      // Hijacking tells Fastify to expect no answer. Cutting the connection then looks like a lost
      // network to the phone, not like an error status.
      reply.hijack();
      request.raw.destroy();
    } else if (switches.now.html) {
      // Imitates the login page of a public Wi-Fi: status 200, but HTML where JSON is expected.
      // Sending it here ends the request, so no operation runs.
      await reply.type('text/html; charset=utf-8').send('<!doctype html><title>Wi-Fi</title><h1>Welcome</h1>');
    }
  });

  const api = new Api(server, sandbox);
  for (const operations of [
    signup,
    user,
    settings,
    partnerOperations,
    bankList,
    deposits,
    cards,
    statements,
    reports,
    finance,
    credit,
    purchases,
    owners,
    contacts,
    sources,
    transfers,
    favorites,
    cardTransfers,
    approvals,
    notifications,
    bills,
    savedBills,
    topUps,
    wallet,
    sorvanik,
    sorvanikExpenses,
    sorvanikBalances,
    accountOpening,
    bankLogins,
  ]) {
    operations(api, sandbox);
  }
  // Fastify prefers the more specific routes, so this one gets only what no operation has claimed.
  // Without it, such paths would fall through to the app's files.
  server.all('/api/*', ({ method, url }) => {
    throw new Refusal('ZefServiceException', `There is no operation ${method} ${url.split('?')[0]}`, 404);
  });
  bankPages(server, sandbox);
  gatewayPage(server, sandbox);
  faceService(server, sandbox);
  shop(server, sandbox);
  // Photos are kept apart from the state, so resetting the store alone would leave them behind.
  personPage(server, sandbox, api, async () => {
    await store.reset();
    await sandbox.photos.clear();
  });
  serveFolder(server, '/sandbox/phone/', fileURLToPath(new URL('./phone', import.meta.url)));
  serveFolder(server, '/', dist);

  await server.listen({ port, host: 'localhost' });
  const bound = server.server.address();
  const address = `http://localhost:${typeof bound === 'object' && bound ? bound.port : port}`;
  // Keeps an address given in the options. Otherwise the app is served here, and its port is
  // certain only after listening.
  sandbox.appAddress ||= address;
  await store.save();
  // The partners' site is a server of its own and would keep the process alive if it stayed open.
  const close = async () => {
    await Promise.all([server.close(), partners.close()]);
  };
  return { address, close };
}
