/*
 * Compared as text, '0.0.99' would be newer than '0.0.102' and its change would be lost.
 */
import { expect, test } from 'vitest';
import { changesSince } from './changeList';

test('versions are compared number by number', () => {
  expect(changesSince('0.0.99')).toHaveLength(1);
  expect(changesSince('0.0.102')).toEqual([]);
  expect(changesSince('1.0.0')).toEqual([]);
});
