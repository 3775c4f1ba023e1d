/*
 * Compares versions with 1.3.30: missing parts count as 0, and a malformed part gives null.
 */
import { expect, test } from 'vitest';
import { compareVersions } from './compareVersions';

test.each([
  ['1.3.30', true],
  ['1.4', true],
  ['1.3.30.1', true],
  ['1.3.29', false],
  ['1.3', false],
  ['1.3.x', null],
  ['1..3', null],
])('%s', (version, isNewEnough) => {
  expect(compareVersions(version, '1.3.30')).toBe(isNewEnough);
});
