// @vitest-environment node
import { mkdtemp, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { dataFolder } from './dataFolder';

test('a second server on the same folder says so and ends, but a crash keeps nobody out', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'zef-data-'));
  // Has to be set before the first call, since `dataFolder` reads it each time.
  vi.stubEnv('DATA', folder);
  // What a server leaves that was killed. Nobody listens there any more.
  await writeFile(join(folder, 'in-use'), '1 of-a-dead-server');
  // The mock must throw: if it returned, `dataFolder` would carry on and overwrite the note of the
  // first server.
  const exit = vi.spyOn(process, 'exit').mockImplementation((code) => {
    throw new Error(`Ended with ${code}`);
  });
  const said = vi.spyOn(console, 'error').mockReturnValue();
  expect(await dataFolder()).toBe(folder);
  expect(exit).not.toHaveBeenCalled();
  // The first call's listener still runs in this process and answers with its word, so this call
  // plays the second server.
  await expect(dataFolder()).rejects.toThrow('Ended with 1');
  expect(said.mock.lastCall![0]).toContain(folder);
});
