// @vitest-environment node
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, readFile, rm, stat } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Store } from './Store';

let folder: string;
// Each test gets an empty folder of its own, so `Store.open` finds no file there and begins with
// the seed.
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'zef-store-'));
});
afterEach(() => rm(folder, { recursive: true }));

test('what was saved is there again, with the records that the file does not know yet', async () => {
  const first = await Store.open(folder, () => ({ count: 0 }));
  first.content.count = 7;
  await first.save();
  const second = await Store.open(folder, () => ({ count: 0, names: ['new'] }));
  expect(second.content).toEqual({ count: 7, names: ['new'] });
  await second.reset();
  // This seed is empty, so both values can only come from the file: `reset` has saved the seed
  // that the second store was opened with.
  expect((await Store.open(folder, () => ({}))).content).toEqual({ count: 0, names: ['new'] });
});

// The time limit is that of its own waits: it starts another process.
test('a bank that dies while it writes leaves a whole file', async () => {
  const writer = `
    import { Store } from ${JSON.stringify(join(import.meta.dirname, 'Store.ts'))};
    const store = await Store.open(${JSON.stringify(folder)}, () => ({ rows: [] }));
    for (;;) { store.content.rows = Array(300_000).fill(Math.random()); await store.save(); }`;
  const child = spawn(process.execPath, ['--import', 'tsx', '--input-type=module', '--eval', writer]);
  const file = join(folder, 'bank.json');
  await vi.waitFor(() => stat(file), 10_000);
  // `bank.json` exists by now, so this `.new` belongs to a later write. The rename takes it away
  // again, hence the short interval: the kill should fall into a write.
  await vi.waitFor(() => stat(`${file}.new`), { timeout: 10_000, interval: 1 });
  child.kill('SIGKILL');
  await once(child, 'exit');
  const { rows } = JSON.parse(await readFile(file, 'utf8')) as { rows: number[] };
  // Each round fills all rows with one random number. Two different numbers would mean that two
  // records were mixed.
  expect(new Set(rows).size).toBe(1);
  expect(rows).toHaveLength(300_000);
}, 25_000);
