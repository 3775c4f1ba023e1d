/*
 * Checks which members get a part, and which page decides it.
 */
import { expect, test } from 'vitest';
import { Splitter, SplitTab } from './Splitter';

/**
 * `String` stands in for the lookup of names, so each member is called by their id.
 */
const group = {
  members: [1, 2].map((id) => ({ id, nickname: `${id}`, mobileNumber: `0912000000${id}` })),
  formerMembers: [3, 4].map((id) => ({ id, nickname: `${id}` })),
  findMemberById: String,
};
const parts = ({ debtors }: Splitter) => debtors.map(({ debtorMemberId, amount }) => [debtorMemberId, amount]);

test('who has left keeps a part in an older expense, and gets none in a new one', () => {
  const debtors = [
    { debtorMemberId: 1, amount: 1000 },
    { debtorMemberId: 3, amount: 2000 },
  ];
  // Member 3 is listed for the 2000 already borne; member 4 has no part and is left out.
  const old = new Splitter(group, undefined, { debtors, totalAmount: 3000 });
  old.show(SplitTab.BY_AMOUNT);
  expect(old.isComplete).toBe(true);
  expect(parts(old)).toEqual([
    [1, 1000],
    [2, 0],
    [3, 2000],
  ]);

  const fresh = new Splitter(group, 3000);
  fresh.toggleEqualForAll();
  expect(parts(fresh)).toEqual([
    [1, 1500],
    [2, 1500],
  ]);
});

test('the page in sight counts, and the tick stays when somebody gets more shares', () => {
  const splitter = new Splitter(group, 3000);
  splitter.setAmount(0, 3000);
  expect(splitter.isComplete).toBe(false);
  splitter.toggleEqualForAll();
  // The shares go from 1 and 1 to 1 and 2, so 3000 splits into 1000 and 2000.
  splitter.addShares(1, 1);
  expect(splitter.isEqualForAll).toBe(true);
  expect(parts(splitter)).toEqual([
    [1, 1000],
    [2, 2000],
  ]);
  // The typed 3000 is still there. Member 2 comes after the last payer and is dropped.
  splitter.show(SplitTab.BY_AMOUNT);
  expect(parts(splitter)).toEqual([[1, 3000]]);
});
