// @vitest-environment node
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { fontFile, makeIconFont } from './icons';

it('has a font that holds every icon as it is drawn (else run "npm run icons")', async () => {
  // The comparison is byte for byte, so `makeIconFont` has to give identical output for identical
  // drawings.
  expect(Buffer.from(await makeIconFont()).equals(readFileSync(fontFile))).toBe(true);
});
