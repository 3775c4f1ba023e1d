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

self.addEventListener('activate', (event) =>
  event.waitUntil(
    (async () => {
      for (const key of await caches.keys()) if (key !== version) await caches.delete(key);
      await self.clients.claim();
    })(),
  ),
);

// Only the app's own page and its built files come from the cache: bank pages, the return page, /api and /sandbox
// always go to the server.
self.addEventListener('fetch', (event) => {
  const url = new URL(event.request.url);
  if (event.request.method !== 'GET' || url.origin !== location.origin) return;
  const path = event.request.mode === 'navigate' ? (url.pathname === '/' ? '/index.html' : undefined) : url.pathname;
  if (!path || !files.includes(path)) return;
  event.respondWith(caches.match(path, { ignoreVary: true }).then((hit) => hit ?? fetch(event.request)));
});
