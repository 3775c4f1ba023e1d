// @vitest-environment node
import { beforeAll, expect, test } from 'vitest';
import type {
  CompanyListItem,
  CompanyCreditInfo,
  CreditUsageSummary,
  TransactionReportItem,
  WithdrawPreviewResult,
} from '@/services';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

interface Deposit {
  id: number;
  depositNumber: string;
  status: string;
  balances: { totalBalance: number };
}

/**
 * All tests share this bank and run in order, so a withdrawal in one still counts against the
 * limits in the next.
 */
const bank = practiceBank();
const partner = 5;
const day = 24 * 60 * 60 * 1000;
/** Three companies, by what they allow. */
const [direct, withoutCash, throughPartner] = [101, 102, 103];
/**
 * Set before the first test. The helpers below name it as a default parameter, which is read at
 * each call and not when they are defined.
 */
let ali: Phone;

// The national id ends in 5, which is what brings credit lines. Bank 3 holds the deposit that they
// pay out to.
beforeAll(async () => {
  ali = bank.phone('0012345675', '09120000001');
  await ali.signUp();
  for (const bankId of [3, partner]) await ali.addBank(bankId);
});

/**
 * A refusal doesn't throw here: it comes back as data with an `errorCode`, which the tests
 * compare.
 */
const post = async <Answer>(path: string, body: object, phone = ali) =>
  (await phone.ask<Answer & { errorCode?: string }>(`POST /api/credit/${path}`, { body })).data;
const company = (companyId: number) => post<CompanyCreditInfo>('company', { companyId });
const preview = (companyId: number, amount = 1_000_000) =>
  post<WithdrawPreviewResult>('company/withdraw/preview', { companyId, amount: String(amount) });
const withdraw = (companyId: number, amount: number) =>
  post<{ trackingCode?: string }>('company/withdraw', { companyId, amount: String(amount) });
const usage = (companyId: number, days: number) =>
  post<CreditUsageSummary>('company/usage-summary', {
    companyId,
    from: new Date(Date.now() - days * day).toISOString(),
    to: new Date().toISOString(),
  });
const depositsAt = async (bankId: number, phone = ali) =>
  (await phone.ask<{ depositDtoList: Deposit[] }>(`GET /api/bank/${bankId}/deposit/all`)).data.depositDtoList;

test('three companies grant credit, each on its own terms, and a year of uses is known', async () => {
  const { companyList } = (await ali.ask<{ companyList: CompanyListItem[] }>('GET /api/credit/company/all')).data;
  expect(companyList.map(({ id, withdrawEnabled }) => [id, withdrawEnabled])).toEqual([
    [direct, true],
    [withoutCash, false],
    [throughPartner, true],
  ]);
  for (const { id } of companyList) {
    const { availableAmount, cashOutDoneAmount, cashOutLimitAmount } = await company(id);
    // Cash taken so far and what is left must add up to the limit, whatever the made-up history
    // holds.
    expect(availableAmount + cashOutDoneAmount).toBe(cashOutLimitAmount);
    const [month, year] = [await usage(id, 31), await usage(id, 365)];
    // Fails if the history covers only the last months: a year has to hold more than four times
    // the use of 31 days.
    expect(year.totalAmount).toBeGreaterThan(month.totalAmount * 4);
    expect(year.billPaymentAmount).toBeGreaterThan(0);
  }
  expect(await company(direct)).toMatchObject({ creditType: 'DAILY_RECALCULATION', withdrawCommissionPercent: 1.9 });
  expect((await preview(direct)).isDepositStatusValid).toBe(true);
  // The exact match also shows that no deposit is known yet. Commission is 1.9 percent of each
  // started 10,000,000, so 1,000,000 already costs 190,000.
  expect(await preview(throughPartner)).toEqual({ commission: 190_000, commissionDescription: expect.any(String) });
});

test('a refund takes nothing off what is used after it', async () => {
  const body = {
    offset: 0,
    length: 1000,
    fromDate: new Date(Date.now() - 365 * day).toISOString(),
    transferTypes: ['CREDIT_WITHDRAW', 'CREDIT_WITHDRAW_REVERSE'],
  };
  const { data } = await ali.ask<{ transactions: TransactionReportItem[] }>('POST /api/transaction/report', { body });
  // A withdrawal and its refund name the company on opposite sides, so both sides are searched.
  const ofCompany = data.transactions.filter(({ transferSource, transferDestination }) =>
    [transferSource, transferDestination].includes(String(direct)),
  );
  // The report has the newest first. A negative amount followed by a positive one is therefore a
  // withdrawal made just after a refund.
  const index = ofCompany.findIndex(({ amount }, at) => amount < 0 && ofCompany[at + 1]!.amount > 0);
  const [cash, refund] = ofCompany.slice(index) as [TransactionReportItem, TransactionReportItem];
  // The dates have no milliseconds.
  const to = new Date(Date.parse(cash.transactionDate) + 1000).toISOString();
  // The period starts at the older entry, the refund, so both lie within it. The sum must still be
  // the whole withdrawal, not the difference.
  const period = { companyId: direct, from: refund.transactionDate, to };
  expect(await post('company/usage-summary', period)).toMatchObject({ withdrawAmount: -cash.amount });
});

test('cash goes to the known deposit less its commission, and a repeated request moves nothing', async () => {
  // One rial above 10,000,000 starts a second step of the commission: 2 * 190,000 = 380,000.
  const amount = 10_000_001;
  const before = await company(direct);
  const [deposit] = await depositsAt(3);
  const { cashoutDepositNumber, commission } = await preview(direct, amount);
  expect([cashoutDepositNumber, commission]).toEqual([deposit!.depositNumber, 2 * 190_000]);
  const money = await bank.money();
  // This push address is a path of the sandbox itself, so the test can ask there for what was
  // sent.
  const push = '/sandbox/push/of-ali';
  await ali.ask('POST /api/notification/register', { body: { notificationToken: JSON.stringify({ endpoint: push }) } });

  // Both requests leave before either is answered. Sets are compared because it doesn't matter
  // which of the two is refused.
  const answers = await Promise.all([withdraw(direct, amount), withdraw(direct, amount)]);
  expect(new Set(answers.map(({ errorCode }) => errorCode))).toEqual(new Set(['DuplicateRequestException', undefined]));
  expect(await bank.money()).toBe(money);
  const told = (await ali.ask<{ data: { action: string; params: string } }[]>(`POST ${push}`)).data;
  // Exactly one message, so the refused request told nobody. `params` is JSON within JSON and
  // needs its own parsing.
  expect(told.map(({ data }) => [data.action, JSON.parse(data.params).amount])).toEqual([
    ['NOTIFY_WITHDRAWAL_REQUEST_STATUS', amount],
  ]);
  // The limits count the full amount, with the commission in it, and only one withdrawal.
  expect(await company(direct)).toMatchObject({
    availableAmount: before.availableAmount - amount,
    cashOutDoneAmount: before.cashOutDoneAmount + amount,
    cashOutDoneCount: before.cashOutDoneCount! + 1,
  });
  const [paid] = await depositsAt(3);
  // The deposit gets 10,000,001 - 380,000 = 9,620,001.
  expect(paid!.balances.totalBalance).toBe(deposit!.balances.totalBalance + amount - commission!);

  // A length of 1 gives just the newest entry, which must be this withdrawal.
  const report = { offset: 0, length: 1, transferSourceTypes: ['CREDIT'] };
  const { transactions } = (await ali.ask<{ transactions: object[] }>('POST /api/transaction/report', { body: report }))
    .data;
  expect(transactions[0]).toMatchObject({
    amount: -amount,
    transferType: 'CREDIT_WITHDRAW',
    transferDestination: deposit!.depositNumber,
    trackingNumber: answers.find(({ trackingCode }) => trackingCode)!.trackingCode,
  });
});

test('cash is refused beyond each limit, and to deposits that can not receive it', async () => {
  // Read afresh, because the test before has used up part of the limits.
  const { availableWithdrawAmount, cashOutDoneCount, cashOutLimitCount } = await company(direct);
  const codeOf = async (answer: Promise<{ errorCode?: string }>) => (await answer).errorCode;
  expect(await codeOf(withdraw(direct, availableWithdrawAmount + 1))).toBe('MonthlyCashOutAmountExceededException');
  // One rial below the smallest amount; 1,000,000 itself is accepted further down.
  expect(await codeOf(withdraw(direct, 999_999))).toBe('MinTransferAmountException');
  expect(await codeOf(withdraw(withoutCash, 1_000_000))).toBe('CreditWithdrawException');
  // Uses up the remaining count. Each amount differs by the counter, so none is taken for a
  // repeated request: from a count of 1 they are 1,000,001, 1,000,002 and so on.
  for (let count = cashOutDoneCount!; count < cashOutLimitCount!; count++) {
    expect(await codeOf(withdraw(direct, 1_000_000 + count))).toBeUndefined();
  }
  expect(await codeOf(withdraw(direct, 2_000_000))).toBe('MonthlyCashOutCountExceededException');

  // Nothing has been registered with this company yet, so there is no deposit to pay to.
  expect(await codeOf(withdraw(throughPartner, 1_000_000))).toBe('InvalidDepositNumberException');
  const sara = bank.phone('0012345665', '09120000002');
  await sara.signUp();
  await sara.addBank(partner);
  const [ofSara, ...others] = await depositsAt(partner, sara);
  expect(others).toEqual([]);
  // Sends as Ali, whoever owns the deposit. That is why Sara's is refused.
  const register = (depositId: number) => post('deposit/info', { companyId: throughPartner, depositId });
  expect(await codeOf(register(ofSara!.id))).toBe('InvalidDepositNumberException');

  const [usual, blocked] = await depositsAt(partner);
  expect([usual!.status, blocked!.status]).toEqual(['OPEN', 'BLOCK']);
  // A blocked deposit can be registered; only the preview and the withdrawal object to its state.
  await register(blocked!.id);
  expect((await preview(throughPartner)).isDepositStatusValid).toBe(false);
  expect(await codeOf(withdraw(throughPartner, 1_000_000))).toBe('InvalidDestinationDepositStateException');
  // A later registration replaces the earlier one, so the same withdrawal now goes through.
  await register(usual!.id);
  expect((await preview(throughPartner)).cashoutBankId).toBe(partner);
  expect(await withdraw(throughPartner, 1_000_000)).toEqual({ trackingCode: expect.any(String) });
});
