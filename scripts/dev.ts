import { fileURLToPath } from 'node:url';
import { createServer } from 'vite';
import { appPageHeaders, withPhone } from '../sandbox/appFiles';
import { serve } from '../sandbox/server';

// Vite serves the app with hot reload, and forwards all other requests to the sandbox.
const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const port = Number(process.env.PORT ?? 4300);
const bank = await serve({
  dist: folder('../dist'),
  data: process.env.DATA ?? folder('../sandbox/data'),
  port: port + 1,
  appAddress: `http://localhost:${port}`,
});
const vite = await createServer({
  plugins: [
    {
      name: 'sandbox',
      transformIndexHtml: { order: 'post', handler: withPhone },
      configureServer({ middlewares }) {
        middlewares.use(({ url = '' }, response, next) => {
          const headers = appPageHeaders(url.replace(/\?.*/, ''));
          for (const [name, value] of Object.entries(headers)) response.setHeader(name, value);
          next();
        });
      },
    },
  ],
  server: {
    port,
    strictPort: true,
    headers: { 'Service-Worker-Allowed': '/' },
    proxy: { '^/(api|sandbox|bank|gateway|face)(/|\\?|$)': bank.address },
  },
});
await vite.listen();
vite.printUrls();
