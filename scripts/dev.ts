/*
 * Runs the app for development on two neighbouring ports: Vite on PORT or 4300, the sandbox on the
 * next. The sandbox has to start first, as its address goes into Vite's proxy.
 */
import { fileURLToPath } from 'node:url';
import { createServer } from 'vite';
import { appPageHeaders, withPhone } from '../sandbox/appFiles';
import { dataFolder } from '../sandbox/dataFolder';
import { serve } from '../sandbox/server';

// Vite serves the app with hot reload, and forwards all other requests to the sandbox.
const port = Number(process.env.PORT ?? 4300);
const bank = await serve({
  dist: fileURLToPath(new URL('../dist', import.meta.url)),
  data: await dataFolder(),
  port: port + 1,
  appAddress: `http://localhost:${port}`,
});
/**
 * With strictPort a taken port is an error. On another port Vite would no longer match appAddress.
 */
const vite = await createServer({
  plugins: [
    {
      name: 'sandbox',
      transformIndexHtml: { order: 'post', handler: withPhone },
      configureServer({ middlewares }) {
        // Runs before Vite's own middlewares, so the headers are set before anything is sent.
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
