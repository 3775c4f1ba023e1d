/*
 * Plays through requests whose answer is lost or late, and checks that the app then relies on the
 * server's state. It covers the first PIN, the name of a deposit and the default deposit. The
 * modules under test keep their own memory between the tests, such as the card numbers without an
 * answer, so the order of calls and the choice of card numbers matter.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { change, i18n } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { User } from '@/model/User';
import { Services } from '@/services';
import { changeDefaultDeposit, isDefaultDeposit } from './changeDefaultDeposit';
import { setFirstPin, textOfRefusal } from './firstPin';
import { updateDeposit } from './updateDeposit';

const lost = { errorCode: 'TimeOut' };
const bank = new Bank(12, '', '');
const deposit = { id: 1, depositNumber: '1-1', cards: [] };
const card = { pan: '6221061012345678', depositNumber: '1-1', expireDate: '2030-08-23T00:00:00+0330' };

// The tests compare the whole list with `[12]`, so what an earlier run has added must be gone.
beforeEach(() => change(Banks.getInstance(), { bankNeedToUpdate: [] }));

test.each<[string, () => Promise<unknown>]>([
  ['a first PIN', () => setFirstPin(bank, card, { pin: '1234', cvv2: '123' })],
  ['a new name', () => updateDeposit(bank, deposit, { nickname: 'خانه' })],
])('if no answer came to %s, the bank is asked again how things stand', async (_, send) => {
  // Both services fail in each run, though a run calls only the one that belongs to its case.
  vi.spyOn(Services.card, 'setFirstPin').mockRejectedValue(lost);
  vi.spyOn(Services.deposit, 'update').mockRejectedValue(lost);
  await expect(send()).rejects.toEqual(lost);
  expect(Banks.getInstance().bankNeedToUpdate).toEqual([12]);
});

test('a first PIN is refused for the one that was chosen before, if no answer had come to that', async () => {
  const refusal = { errorCode: 'InvalidCardStatusException', status: 400 };
  // This number must not have had a lost answer before, since `firstPin` remembers such numbers
  // beyond a single test.
  const other = { ...card, pan: '6221061087654321' };
  const save = vi.spyOn(Services.card, 'setFirstPin');
  // The order matters: the lost answer comes first and makes the first card an unsure one. The
  // same refusal afterwards means for this card that its PIN was set, but not for the other card.
  for (const [each, failure] of [
    [card, lost],
    [card, refusal],
    [other, refusal],
  ] as const) {
    save.mockRejectedValueOnce(failure);
    await expect(setFirstPin(bank, each, { pin: '1234', cvv2: '123' })).rejects.toEqual(failure);
  }
  expect([card, other].map((each) => textOfRefusal(each, refusal))).toEqual([
    i18n.bankDetailScreen.hasFirstPin,
    i18n.exceptions.InvalidCardStatusException,
  ]);
});

test('if no answer came to a new default deposit, the server tells which one it is now', async () => {
  change(User.getInstance(), { defaultDeposit: '' });
  vi.spyOn(Services.deposit, 'updateDefault').mockRejectedValue(lost);
  const current = vi.spyOn(Services.deposit, 'getDefault');
  // Here the question about the current default deposit fails as well. The caller still gets the
  // failure of the change, not this one.
  current.mockRejectedValueOnce({ errorCode: 'ERR_NETWORK', isUnsent: true });
  await expect(changeDefaultDeposit(deposit)).rejects.toEqual(lost);
  // An answer without a number is read as an empty text. That differs from the wanted 1-1, so the
  // change counts as failed.
  current.mockResolvedValueOnce({});
  await expect(changeDefaultDeposit(deposit)).rejects.toEqual(lost);
  expect(isDefaultDeposit('1-1')).toBe(false);

  // Now the server names the wanted deposit, and the change succeeds although its own answer was
  // lost.
  current.mockResolvedValueOnce({ depositNumber: '1-1' });
  await changeDefaultDeposit(deposit);
  expect(isDefaultDeposit('1-1')).toBe(true);
  // As 1-1 is the default by now, the same call removes it. The wanted value is the empty text,
  // which this answer gives.
  current.mockResolvedValueOnce({});
  await changeDefaultDeposit(deposit);
  expect(isDefaultDeposit('1-1')).toBe(false);
});

test('of two new default deposits at once, the one counts that the server has taken last', async () => {
  change(User.getInstance(), { defaultDeposit: '' });
  // The executor of the promise runs at once and replaces this function with the real `resolve`.
  let answerFirst = () => {};
  const first = new Promise<void>((resolve) => (answerFirst = resolve));
  // The first change stays open until `answerFirst` is called, while the second is answered
  // straight away.
  vi.spyOn(Services.deposit, 'updateDefault').mockReturnValueOnce(first).mockResolvedValueOnce(undefined);
  vi.spyOn(Services.deposit, 'getDefault').mockResolvedValue({ depositNumber: '2-2' });
  // Not awaited, so that both changes are under way together. This one takes its count first, and
  // when its answer comes, `own` is behind `sent`. It then asks the server and gets 2-2, where it
  // would otherwise set 1-1.
  const changing = changeDefaultDeposit(deposit);
  await changeDefaultDeposit({ id: 2, depositNumber: '2-2', cards: [] });
  answerFirst();
  await changing;
  expect(isDefaultDeposit('2-2')).toBe(true);
});
