/*
 * Checks that a cell's corner, shifted by a drag, leads back to the expected place.
 */
import { expect, test } from 'vitest';
import { getOrder, getPosition } from './places';

const size = 110;

test.each([
  ['moved by one point, in each row', 3, 1, 1, 3],
  ['moved by almost half a cell', 4, 54, 0, 4],
  ['moved by more than half a cell', 4, 56, 0, 5],
  ['moved up to the first row', 4, 0, -100, 1],
  ['moved past the first cell', 0, -500, -500, 0],
  ['moved to the empty cell after the last one', 5, 0, 110, 7],
])('%s', (_, place, right, down, expected) => {
  const { x, y } = getPosition(place, size);
  // Eight items leave cell 8 empty, so the last case, which lands there, gives 7.
  expect(getOrder(x + right, y + down, size, 8)).toBe(expected);
});
