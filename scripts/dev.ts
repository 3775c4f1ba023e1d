import { fileURLToPath } from 'node:url';
import { createServer } from 'vite';
import { serve } from '../sandbox/server';

// Vite serves the app with hot reload and hands everything else to the bank.
const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const port = Number(process.env.PORT ?? 4300);
const bank = await serve({ dist: folder('../dist'), data: folder('../sandbox/data'), port: port + 1 });
const vite = await createServer({
  server: {
    port,
    strictPort: true,
    headers: { 'Service-Worker-Allowed': '/' },
    proxy: { '^/(api|sandbox|bank|return)': bank.address },
  },
});
await vite.listen();
vite.printUrls();
