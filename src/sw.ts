/// <reference lib="webworker" />
export type Precache = typeof __PRECACHE__;
declare const self: ServiceWorkerGlobalScope;
declare const __PRECACHE__: { version: string; files: string[] };
const { version, files } = __PRECACHE__;

self.addEventListener('install', (event) =>
  event.waitUntil(
    caches
      .open(version)
      .then((cache) => cache.addAll(files))
      .then(() => self.skipWaiting()),
  ),
);

const cached = (path: string, options?: MultiCacheQueryOptions) => caches.match(path, { ignoreVary: true, ...options });

// The files of the version before stay: a page that was open during the update still loads its screens from them. An
// update that broke off has left a cache without any.
self.addEventListener('activate', (event) =>
  event.waitUntil(
    (async () => {
      const others = (await caches.keys()).filter((key) => key !== version);
      let before: string | undefined;
      for (const key of others) if (await cached('/index.html', { cacheName: key })) before = key;
      for (const key of others) if (key !== before) await caches.delete(key);
      await self.clients.claim();
    })(),
  ),
);

// Only the app's own page and its built files come from the cache: bank pages, the return page, /api and /sandbox
// always go to the server.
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
