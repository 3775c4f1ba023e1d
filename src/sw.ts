/// <reference lib="webworker" />
// An export makes this file a module. Without one its names would be global.
export type Precache = typeof __PRECACHE__;
declare const self: ServiceWorkerGlobalScope;
declare const __PRECACHE__: { version: string; files: string[]; database: string[] };
const { version, files, database } = __PRECACHE__;
/** Where `sqlite.worker.ts` keeps its code at the first use. */
const DATABASE_CACHE = 'database';
/** How many versions are kept, with the newest. */
const KEPT_VERSIONS = 5;
/** Where the tapped notification is kept until the app asks for it. `native/Push.ts` uses the same names. */
const tapped = { cache: 'tapped-notification', path: '/tapped' };

/** What only some browsers offer: they answer such requests from a cache without starting this worker. */
interface RoutedInstallEvent extends ExtendableEvent {
  addRoutes?: (routes: { condition: object; source: 'network' | 'cache' | { cacheName: string } }[]) => Promise<void>;
}

self.addEventListener('install', (event: RoutedInstallEvent) =>
  event.waitUntil(
    (async () => {
      const cache = await caches.open(version);
      const wanted = (await caches.has(DATABASE_CACHE)) ? [...files, ...database] : files;
      // What the page itself asks for meanwhile comes first.
      await cache.addAll(wanted.map((file) => new Request(file, { priority: 'low' })));
      // Under its address in the browser too, or it would not be found without this worker.
      await cache.put('/', (await cache.match('/index.html'))!);
      await event.addRoutes?.([
        { condition: { urlPattern: { pathname: '/' }, requestMode: 'navigate' }, source: { cacheName: version } },
        { condition: { urlPattern: { pathname: '/assets/*' } }, source: 'cache' },
        { condition: { urlPattern: { pathname: '/*' } }, source: 'network' },
      ]);
      await self.skipWaiting();
    })(),
  ),
);

const cached = (path: string, options?: MultiCacheQueryOptions) => caches.match(path, { ignoreVary: true, ...options });

// An app that stays open over some updates still loads its screens from its own version, so those caches are kept.
// Caches without an index.html are left over from interrupted updates.
self.addEventListener('activate', (event) =>
  event.waitUntil(
    (async () => {
      const keys = await caches.keys();
      // The oldest come first. Behind this version's own, the next one may already be storing its files.
      const others = keys
        .slice(0, keys.indexOf(version))
        .filter((key) => ![tapped.cache, DATABASE_CACHE].includes(key));
      const whole: string[] = [];
      for (const key of others) if (await cached('/index.html', { cacheName: key })) whole.push(key);
      const kept = whole.slice(1 - KEPT_VERSIONS);
      for (const key of others) if (!kept.includes(key)) await caches.delete(key);
      await self.clients.claim();
    })(),
  ),
);

// Only the app's page and its built files are taken from the cache. Everything else, such as /api and the banks' pages,
// is requested from the server.
self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== 'GET' || origin !== location.origin) return;
  if (request.mode === 'navigate') {
    if (pathname === '/')
      event.respondWith(cached('/index.html', { cacheName: version }).then((hit) => hit ?? fetch(request)));
  } else if (pathname.startsWith('/assets/')) {
    event.respondWith(cached(pathname).then((hit) => hit ?? fetch(request)));
  }
});

interface PushMessage {
  notification?: { title?: string; body?: string };
  data?: unknown;
}

/** The open pages of the app. Others at this address, such as the banks' own, don't count. */
async function appPages() {
  const pages = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  return pages.filter(({ url }) => new URL(url).pathname === '/');
}

/** `native/Push.ts` hears this. */
async function tellPages(news: 'shown' | 'renewed') {
  const pages = await appPages();
  for (const page of pages) page.postMessage(news);
  return pages;
}

async function show({ notification, data }: PushMessage) {
  if (!notification) return;
  const pages = await tellPages('shown');
  const isOpen = pages.some(({ visibilityState }) => visibilityState === 'visible');
  // TypeScript knows nothing of the vibration.
  const options: NotificationOptions & { vibrate: number[] } = {
    body: notification.body ?? '',
    data,
    icon: '/icon-192.png',
    lang: 'fa',
    dir: 'rtl',
    // While the app is open, a newer notification replaces the older one. The phone still vibrates for it.
    ...(isOpen && { tag: 'open-app', renotify: true }),
    vibrate: [300],
  };
  await self.registration.showNotification(notification.title ?? '', options);
}

async function openApp(notification: Notification) {
  notification.close();
  const cache = await caches.open(tapped.cache);
  await cache.put(tapped.path, new Response(JSON.stringify(notification.data ?? {})));
  const [page] = await appPages();
  page?.postMessage('tapped');
  await (page ? page.focus() : self.clients.openWindow('/'));
}

self.addEventListener('push', (event) => {
  let message: PushMessage;
  try {
    message = event.data?.json() as PushMessage;
  } catch {
    return;
  }
  if (message) event.waitUntil(show(message));
});

// The browser has given the phone another address. The server can be told only by somebody who is logged in: by an open
// page, or else by the next one.
self.addEventListener('pushsubscriptionchange', (event) => event.waitUntil(tellPages('renewed')));

self.addEventListener('notificationclick', (event) => event.waitUntil(openApp(event.notification).catch(() => {})));
