/*
 * Runs a sandbox server within the test process, on a temporary folder, and registers the vitest
 * hooks that start it and clean up after it. What it returns reads `server` at the time of each
 * call, so it works only once `beforeAll` has run, and keeps working after `restart`.
 */
import { mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll } from 'vitest';
import { serve } from '../server';
import type { State } from '../State';
import { Phone } from './Phone';

/** Starts a sandbox of its own for a test file. */
export function practiceBank() {
  let server: Awaited<ReturnType<typeof serve>>;
  let data: string;

  beforeAll(async () => {
    data = await mkdtemp(join(tmpdir(), 'zef-'));
    await mkdir(join(data, 'app'));
    await writeFile(join(data, 'app', 'index.html'), '<!doctype html><title>Zef</title>');
    // Port 0 lets the system choose a free one.
    server = await serve({ dist: join(data, 'app'), data, port: 0 });
  });
  afterAll(async () => {
    await server.close();
    await rm(data, { recursive: true });
  });

  return {
    get address() {
      return server.address;
    },
    phone: (nationalId?: string, mobile?: string) => new Phone(server.address, nationalId, mobile),
    switch: (changes: object) => new Phone(server.address).ask('POST /sandbox/switches', { body: changes }),
    /** All money of the country, as it stands in the bank's file. */
    async money() {
      const { accounts } = JSON.parse(await readFile(join(data, 'bank.json'), 'utf8')) as Pick<State, 'accounts'>;
      return accounts.reduce((sum, { balance }) => sum + balance, 0);
    },
    async restart() {
      await server.close();
      // The same port keeps phones made earlier working, and the same folder keeps the data.
      server = await serve({ dist: join(data, 'app'), data, port: Number(new URL(server.address).port) });
    },
  };
}
