import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:net';

/** A port that is free, and the next one too, as far as can be told. */
async function freePort() {
  const probe = createServer().listen(0);
  await once(probe, 'listening');
  const { port } = probe.address() as { port: number };
  probe.close();
  return port;
}

/** Starts `npm run dev` in a process of its own, with its own data. */
export async function serveDevelopment(data: string) {
  const port = await freePort();
  // Vite would take the test's settings for its own.
  const { NODE_ENV: _, VITEST: __, ...env } = process.env;
  const server = spawn(process.execPath, ['--import', 'tsx', 'scripts/dev.ts'], {
    env: { ...env, PORT: String(port), DATA: data },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  // It prints its address.
  await once(server.stdout, 'data');
  return {
    address: `http://localhost:${port}`,
    async close() {
      server.kill();
      await once(server, 'exit');
    },
  };
}
