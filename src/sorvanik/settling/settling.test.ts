/*
 * Runs debts through their whole course: accounts are proposed or chosen, the debt is confirmed,
 * the payment is recorded or remembered, and requests and balances become text. Server calls and
 * overlays are replaced by spies, while the group, the stores and the settlement code are real.
 * The tests share one group of three members, in which the person is member 1, a namesake is 2 and
 * Sara is 3. Several tests hold an answer back or let it fail, because the order of answers is
 * what they check.
 */
import { autorun } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { change, i18n, requestDate } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { ContactInfo } from '@/model/Contacts';
import { User } from '@/model/User';
import { destroyStores } from '@/model/stores';
import { Navigation } from '@/native';
import { ownRecord } from '@/accounts/sources/ownRecords';
import { Services } from '@/services';
import { balancesAsText, shareBalances } from '../balances/shareBalances';
import { reloadGroup } from '../changes';
import { Group } from '../Group';
import { groupRecord, membersNamed } from '../testing/records';
import { BalanceActionScreen } from './BalanceActionScreen';
import { requestText } from './requestText';
import { otherMember, Settlement } from './Settlement';

let group: Group;
beforeEach(() => {
  // Stores are shared instances, so without this a remembered payment or a spy would leak into the
  // next test.
  vi.restoreAllMocks();
  destroyStores();
  change<User>(User.getInstance(), { mobile: '09120000001', name: 'علی محمدی' });
  Banks.getInstance().setBanks([new Bank(11, 'MELIIR', 'ملی')]);
  // Two members bear the same first name, so a name alone can't tell which of them is the person.
  group = new Group(groupRecord({ members: membersNamed('علی', 'علی', 'سارا') }));
});

/**
 * The one who owes comes first, then the one who is owed.
 */
const debt = (debtorMemberId: number, creditorMemberId: number, amount = 5000) => ({
  debtorMemberId,
  creditorMemberId,
  amount,
});

/** The server's next answer: the person owes this to Sara. */
const owes = (amount: number) =>
  vi
    .spyOn(Services.sorvanik, 'balanceTransactions')
    .mockResolvedValueOnce({ userBalancedTransactions: [debt(1, 3, amount)], othersBalancedTransactions: [] });

test("the person pays only their own debts, not a namesake's, and nobody who has left", () => {
  const isPayment = (from: number, to: number) => new Settlement(group, debt(from, to)).isPayment;
  // In turn: the person owes Sara, the namesake owes Sara, and Sara owes the person.
  expect([isPayment(1, 3), isPayment(2, 3), isPayment(3, 1)]).toEqual([true, false, false]);
  // No member has the id 9, as if the creditor had left.
  expect(otherMember(group, debt(1, 9))).toBeUndefined();
});

test('a destination that was chosen stays when the default deposit comes late', async () => {
  vi.spyOn(Services.deposit, 'getDefault').mockResolvedValue({ depositNumber: '77', bankId: 11 });
  const untouched = new Settlement(group, debt(1, 3));
  await untouched.findDestination();
  expect(untouched.destination).toMatchObject({ type: 'DEPOSIT', value: '77', title: 'سارا', bank: { name: 'ملی' } });

  const settlement = new Settlement(group, debt(1, 3));
  // Not awaited yet: the choice below is made while the answer is still on its way, and
  // findDestination looks at the destination again once it has it.
  const coming = settlement.findDestination();
  const chosen = new ContactInfo({ type: 'CARD', value: '6037990000000006' });
  settlement.setDestination(chosen);
  await coming;
  expect(settlement.destination).toBe(chosen);
});

test("the person's default deposit is proposed, also if its bank answers only after the screen has opened", () => {
  change(User.getInstance(), { defaultDeposit: '0100' });
  // The same deposit serves both ways: the payment proposes it as source, the request as
  // destination.
  const [payment, request] = [new Settlement(group, debt(1, 3)), new Settlement(group, debt(3, 1))];
  const proposed: unknown[] = [];
  // Runs at once, before the bank has answered, and again whenever a proposal changes.
  const stop = autorun(() => proposed.push([payment.source?.value, request.destination?.value]));
  Banks.find(11)!.takeAnswer({
    bankId: 11,
    bankDeposits: { addedDepositDtoList: [{ id: 1, depositNumber: '0100', cards: [] }] },
  } as never);
  stop();
  // Just the first and last runs count, since one answer may cause several. The deposit has no
  // cards, so the request falls back from a card number to the deposit number.
  expect([proposed[0], proposed.at(-1)]).toEqual([
    [undefined, undefined],
    ['0100', '0100'],
  ]);
});

test('a debt is paid only if it is certainly still there, and by a member', async () => {
  const screen = new BalanceActionScreen({ componentId: 'x', item: group, balance: debt(1, 3), rootComponentId: 'y' });
  const navigateTo = vi.spyOn(screen, 'navigateTo').mockImplementation(() => undefined);
  const told = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('toast');
  screen.settlement.setSource(ownRecord({ type: 'DEPOSIT', value: '1' }));
  screen.settlement.setDestination(new ContactInfo({ type: 'DEPOSIT', value: '2' }));
  // Both numbers add up over the whole test: how often the screen went on, and how often it told
  // the person something.
  const counts = async () => {
    await screen.goOn();
    return [navigateTo.mock.calls.length, told.mock.calls.length];
  };
  owes(5000);
  expect(await counts()).toEqual([1, 0]);
  // 2000 is less than the 5000 to be paid, so the debt counts as changed.
  owes(2000);
  expect(await counts()).toEqual([1, 1]);
  // Without an answer nobody knows whether the debt is still there, which stops the payment as
  // well.
  vi.mocked(Services.sorvanik.balanceTransactions).mockRejectedValueOnce({
    errorCode: 'UnknownException',
    status: 503,
  });
  expect(await counts()).toEqual([1, 2]);
  // Takes the person out of the group. The debt is back at 5000, so the amount can't be what stops
  // them this time.
  change<Group>(group, { members: group.members.slice(1) });
  owes(5000);
  expect(await counts()).toEqual([1, 3]);
});

test('what is written down is the amount that was sent, from who owed to who was owed', async () => {
  const add = vi.spyOn(Services.sorvanik, 'addPayment').mockResolvedValue();
  // The debt is 5000, but 2000 was sent, and that is what has to be recorded.
  await new Settlement(group, debt(1, 3)).follow().updateSorvanikPayment(new Amount(2000));
  // The payer, member 1, goes out as creditor: payments name the sides the other way round than
  // balances do.
  expect(add.mock.lastCall![0]).toMatchObject({ groupId: 5, creditorMemberId: 1, debtorMemberId: 3, amount: 2000 });
});

test('while a payment is written down, nobody sees the old debt, and could pay it again', async () => {
  const ask = vi.spyOn(Services.sorvanik, 'balanceTransactions');
  const none = { userBalancedTransactions: [], othersBalancedTransactions: [] };
  // The first answer holds the debt, and all later ones are empty.
  ask.mockResolvedValue(none).mockResolvedValueOnce({ ...none, userBalancedTransactions: [debt(1, 3)] });
  await group.balances.refresh();
  let cut = (_failure: object) => {};
  // The promise is made on this line, so cut can already reject it when the payment asks for it.
  vi.spyOn(Services.sorvanik, 'addPayment').mockReturnValue(new Promise((_resolve, reject) => (cut = reject)));
  const told = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('toast');
  const recorded = new Settlement(group, debt(1, 3)).follow().updateSorvanikPayment(new Amount(5000));
  // To come back to the group must not bring the debt back either.
  void reloadGroup(group);
  await expect.poll(() => group.balances.isLoading).toBe(true);
  // The old debt is hidden, and the one request is the refresh above: the reload waits for the
  // recording to end.
  expect([group.balances.value, ask.mock.calls.length]).toEqual([undefined, 1]);

  cut({ errorCode: 'UnknownException', status: -1 });
  // Resolves although the recording failed, because the failure is shown to the person and not
  // thrown.
  await recorded;
  expect(JSON.stringify(told.mock.calls)).toContain('ثبت پرداخت در گروه');
  // The figures are asked for again after a failure too, as the payment may have been recorded.
  await expect.poll(() => group.balances.value).toEqual({ own: [], others: [] });
});

test('a request names the account, its owner and the amount, and the note if there is one', () => {
  const destination = new ContactInfo({
    type: 'IBAN',
    value: 'IR06',
    title: 'علی',
    bank: new Bank(11, 'MELIIR', 'ملی'),
  });
  const request = { groupTitle: 'سفر', amount: 1_234_567, destination, note: '' };
  const text = [
    'درخواست تسویه حساب هزینه‌های گروه سفر',
    'شِبا بانک ملی: \u200eIR06',
    'به نام: علی',
    'مبلغ: ۱٬۲۳۴٬۵۶۷ ریال',
    expect.stringMatching(/^دانلود اپلیکیشن: https:/),
    '',
  ];
  expect(requestText(request).split('\n')).toEqual(text);
  // The note goes in at index 4, between the amount and the download line. toSpliced leaves the
  // first list as it was.
  expect(requestText({ ...request, note: 'تا جمعه' }).split('\n')).toEqual(text.toSpliced(4, 0, 'پیام: تا جمعه'));
});

test('a payment is remembered until the group has it or it has certainly not gone, also when the app was closed', async () => {
  const from = { bankId: 11, depositNumber: '77' };
  // A new settlement each time, so the answer has to come from the store and not from the object
  // that paid.
  const unrecorded = () => new Settlement(group, debt(1, 3)).unrecorded;
  const send = async () => {
    owes(5000);
    const payment = new Settlement(group, debt(1, 3)).follow();
    await payment.beforePayment(from);
    expect(unrecorded()).toEqual(from);
    return payment;
  };
  // Between the right members, but dated before the payments sent below, so it must not count as
  // one of them.
  const payment = { id: 1, creditorId: 1, debtorId: 3, amount: 5000, transactionDate: '2025-03-21T20:00:00+0330' };
  const list = vi.spyOn(Services.sorvanik, 'paymentList').mockResolvedValue({ payments: [payment] });
  const comeBack = async (amount: number) => {
    owes(amount);
    // Clears earlier calls but keeps the answer, so the first result below belongs to this
    // refresh.
    list.mockClear();
    await group.balances.refresh();
    await list.mock.results[0]?.value;
  };
  (await send()).onNotPaid();
  expect(unrecorded()).toBeUndefined();
  const add = vi.spyOn(Services.sorvanik, 'addPayment').mockResolvedValue();
  await (await send()).updateSorvanikPayment(new Amount(2000));
  expect(unrecorded()).toBeUndefined();

  // The money goes, but the group doesn't hear of it.
  vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('sheet');
  add.mockRejectedValue({ errorCode: 'UnknownException', status: -1 });
  await (await send()).updateSorvanikPayment(new Amount(2000));
  // Stands for closing the app. The new store reads the phone's storage asynchronously, hence the
  // polling.
  destroyStores();
  await expect.poll(unrecorded).toEqual(from);
  // Somebody has spent more meanwhile, but the payment is still missing.
  await comeBack(8000);
  // 8000 instead of 5000 is still the same debt, since just the two members are compared.
  expect(unrecorded()).toEqual(from);
  // The second payment is dated now, so not before the remembered one. With 3000 still owed, it is
  // this record that clears the memory, not a vanished debt.
  list.mockResolvedValue({ payments: [payment, { ...payment, id: 2, transactionDate: requestDate(new Date()) }] });
  await comeBack(3000);
  await expect.poll(unrecorded).toBeUndefined();
});

test('shared balances name the person, for others read them, and are never old', async () => {
  vi.spyOn(Services.sorvanik, 'balanceTransactions').mockResolvedValue({
    userBalancedTransactions: [debt(1, 3, 50_000)],
    othersBalancedTransactions: [debt(2, 3)],
  });
  await group.balances.refresh();
  const separator = '\n\u200f---------\n';
  // The person appears with their full name, which sets them apart from the namesake in the next
  // entry.
  expect(balancesAsText(group).split(separator)).toEqual([
    'حساب‌کتاب سفر',
    '\u200f علی محمدی بدهکار به سارا\n\u200f 50,000 ریال',
    '\u200f علی بدهکار به سارا\n\u200f 5,000 ریال',
  ]);

  // They may have been paid since.
  vi.mocked(Services.sorvanik.balanceTransactions).mockRejectedValue({ errorCode: 'ERR_NETWORK' });
  // Figures had been loaded before, but after this failed refresh the person is told so instead of
  // sharing them.
  await group.balances.refresh();
  const told = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('toast');
  shareBalances(group);
  expect(JSON.stringify(told.mock.calls)).toContain(i18n.sorvanik.accountManager.notLoaded);
});
