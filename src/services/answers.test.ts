/*
 * Checks how an answer is brought into its one form: `parseAnswer` turns the text into values, and
 * `withLists` then adds the lists that are missing. Both are called directly, without a server.
 */
import fc from 'fast-check';
import { expect, test } from 'vitest';
import { parseAnswer, withLists } from './answers';

test('what is empty is absent, and no number loses a digit', () => {
  // `trackingNumber` has 16 digits but lies below 2⁵³, so it becomes a text because of its name;
  // `id` does because of its length. `balance` is exact and stays a number.
  const sent = `{"iban": null, "amounts": [1, null, 3], "balance": -1000000000000000,
    "trackingNumber": 1234567890123456, "id": 12345678901234567890, "share": 33.3333333333333333333, "rate": 1e-7,
    "title": "\\"id\\": 12345678901234567890, \\\\", "rows": [{"pan": 6037991234567890, "count": 2}]}`;
  expect(parseAnswer(sent)).toStrictEqual({
    amounts: [1, 3],
    balance: -1e15,
    trackingNumber: '1234567890123456',
    id: '12345678901234567890',
    share: 33.333333333333336,
    rate: 1e-7,
    title: '"id": 12345678901234567890, \\',
    rows: [{ pan: '6037991234567890', count: 2 }],
  });
});

test('texts and other numbers stay as they are', () => {
  const value = fc.oneof(fc.string({ unit: 'binary' }), fc.maxSafeInteger(), fc.double({ min: -1e15, max: 1e15 }));
  fc.assert(
    fc.property(fc.array(fc.dictionary(fc.stringMatching(/^[a-z"\\]+\d*$/), value)), (rows) => {
      // JSON writes NaN as null, which `parseAnswer` drops and `JSON.parse` keeps, so 0 takes its
      // place.
      const json = JSON.stringify(rows, (_, each: unknown) => (Number.isNaN(each) ? 0 : each));
      expect(parseAnswer(json)).toEqual(JSON.parse(json));
    }),
  );
});

test('lists are never missing, also in rows, but no record is made up', () => {
  const lists = { groups: [{ members: [] }], page: { rows: [] } };
  expect(withLists({ groups: [{ id: 1 }, { id: 2, members: [{ id: 3 }] }] }, lists)).toEqual({
    groups: [
      { id: 1, members: [] },
      { id: 2, members: [{ id: 3 }] },
    ],
  });
  // An object where a list belongs counts as no list.
  expect(withLists({ groups: {}, page: { hasMore: false } }, lists)).toEqual({
    groups: [],
    page: { hasMore: false, rows: [] },
  });
  // An empty body.
  expect(withLists([], lists)).toMatchObject({ groups: [] });
  expect(withLists(undefined, lists)).toEqual({ groups: [] });
});
