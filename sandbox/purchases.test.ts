// @vitest-environment node
import { beforeAll, expect, test, vi } from 'vitest';
import { OtpGenerator } from '@/credit/otp/OtpGenerator';
import type { OtpTransactionData } from '@/services/operations/credit';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

const bank = practiceBank();
/** Works for a company that grants credit, because of the last digit of the national id. */
let ali: Phone;

// All tests here share this person and the credit, so they compare balances with what was there
// before and expect no fixed sums.
beforeAll(async () => {
  ali = bank.phone('0012345675', '09120000001');
  await ali.signUp();
});

/**
 * Both fields are optional, so that one type can read a refusal as well as a success.
 */
interface Refusal {
  errorCode?: string;
  message?: string;
}
const shop = async () => (await ali.ask<{ lines: { balance: number }[] }>('GET /sandbox/shop')).data;
const buy = async (amount: number) => {
  const body = { nationalId: ali.nationalId, companyId: 101, amount };
  return (await ali.ask<Refusal & { id: number }>('POST /sandbox/shop', { body })).data;
};
const tell = async (id: number, code: string) =>
  (await ali.ask<Refusal>(`POST /sandbox/shop/${id}`, { body: { code } })).data;

/**
 * Finds the purchase by the payload that goes into its codes: purchase 7 is waiting as `p7`.
 */
const waiting = async (id: number) => {
  const { data } = await ali.ask<{ otpTransactionData: OtpTransactionData[] }>('GET /api/otp-data/transactions');
  return data.otpTransactionData.find(({ otpCreationPayload }) => otpCreationPayload === `p${id}`)!;
};

/** The code that a phone works out whose clock is wrong by some seconds. */
async function codeOf(id: number, seconds = 0) {
  const secret = await ali.ask<{ secretKey: string }>('POST /api/otp-data/secret', { sealed: 'answer', body: {} });
  const purchase = await waiting(id);
  const { otpExpirationDurationSeconds: duration, remainingTtl = 0 } = purchase;
  // The clock is set back to the start of the current issue. If a code lasts 120 seconds and 90
  // remain, 30 are taken off. From there, a shift by a whole duration is a shift by exactly one
  // time step.
  return OtpGenerator.generate({
    ...purchase,
    timeStepSeconds: duration,
    secretKey: secret.data.secretKey.replace(/^\\"|\\"$/g, ''),
    now: Date.now() + seconds * 1000 - (duration - remainingTtl) * 1000,
  });
}

test('a purchase waits for its code, which is good once', async () => {
  const [before] = (await shop()).lines;
  const money = await bank.money();
  const { id } = await buy(500_000);
  // Codes have six digits, so three can't be right by chance.
  expect((await tell(id, '000')).message).toBe('این کد درست نیست.');
  expect((await shop()).lines[0]).toEqual(before);
  const code = await codeOf(id);
  expect(await tell(id, code)).toHaveProperty('trackingNumber');
  expect((await tell(id, code)).message).toBe('این خرید پیش از این پرداخت شده است.');
  expect((await shop()).lines[0]!.balance).toBe(before!.balance - 500_000);
  expect(await bank.money()).toBe(money);
  // The whole earlier balance is now 500,000 more than what is left.
  expect(await buy(before!.balance)).toMatchObject({ errorCode: 'InsufficientFundException' });
});

test("a phone's clock may be wrong by one time step, and not by more", async () => {
  // 120 seconds stand for one time step, slow or fast. Three steps lie outside the neighbouring
  // ones that the server accepts.
  for (const seconds of [-120, 120]) {
    const { id } = await buy(1000);
    expect((await tell(id, await codeOf(id, 3 * seconds))).errorCode).toBe('InvalidTicketException');
    // Pays the same purchase that has just refused a code, so a wrong code must not use it up.
    expect(await tell(id, await codeOf(id, seconds))).toHaveProperty('trackingNumber');
  }
});

test('a code that has expired is refused, and the next one is good', async () => {
  // Has to come before the purchase, which carries the duration of its own codes.
  await bank.switch({ ticketSeconds: 2 });
  const { id } = await buy(1000);
  // Worked out during the first issue. From the second on, the issue's number is part of what is
  // hashed, so this code fails although its time step is still a neighbouring one.
  const late = await codeOf(id);
  await vi.waitFor(async () => expect((await waiting(id)).issuanceSequence).toBe(2), 4000);
  expect((await tell(id, late)).message).toContain('زمان این کد گذشته است');
  // On a slow machine this one can be late too.
  await vi.waitFor(async () => expect(await tell(id, await codeOf(id))).toHaveProperty('trackingNumber'));
});
