/*
 * Checks the splitting of a ring against random lists that mix zeros, negative and very large
 * values.
 */
import fc from 'fast-check';
import { expect, it } from 'vitest';
import { splitRing } from './ringSlice';

it('fills the ring in order, and gives every positive value enough room to be seen', () => {
  const values = fc.array(fc.oneof(fc.constant(0), fc.double({ min: -1e6, max: 1e15, noNaN: true })), {
    maxLength: 30,
  });
  fc.assert(
    fc.property(values, (values) => {
      const parts = splitRing(values, { start: 1, span: 4, least: 0.1 });
      const positive = values.filter((value) => value > 0).length;
      expect(parts.at(-1)?.to ?? 1).toBeCloseTo(positive ? 5 : 1, 6);
      parts.forEach(({ from, to }, index) => {
        expect(from).toBe(parts[index - 1]?.to ?? 1);
        // At most 30 values share a span of 4, at least 0.133 each, so the expected minimum is 0.1
        // here; 1e-9 absorbs rounding.
        if (values[index]! > 0) expect(to - from).toBeGreaterThan(Math.min(0.1, 4 / positive) - 1e-9);
        else expect(to).toBe(from);
      });
    }),
  );
});
