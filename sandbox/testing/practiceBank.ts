import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll } from 'vitest';
import { serve } from '../server';
import { Phone } from './Phone';

/** A bank of its own for each test file. */
export function practiceBank() {
  let server: Awaited<ReturnType<typeof serve>>;
  let data: string;

  beforeAll(async () => {
    data = await mkdtemp(join(tmpdir(), 'zef-'));
    server = await serve({ dist: join(data, 'app'), data, port: 0 });
  });
  afterAll(async () => {
    await server.close();
    await rm(data, { recursive: true });
  });

  return {
    phone: (nationalId?: string, mobile?: string) => new Phone(server.address, nationalId, mobile),
    switch: (changes: object) => new Phone(server.address).ask('POST /sandbox/switches', { body: changes }),
    async restart() {
      await server.close();
      server = await serve({ dist: join(data, 'app'), data, port: Number(new URL(server.address).port) });
    },
  };
}
