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

// A page that was open during an update still loads its screens from the previous version, so its cache is kept.
// Caches without an index.html are left over from interrupted updates.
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
