// @vitest-environment node
import { beforeAll, expect, test } from 'vitest';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

/**
 * Only the fields that these tests read. `ask` and `parts` take such types as a claim about the
 * answer, so a renamed field shows up as a failing test here, not as a type error.
 */
interface Deposit {
  depositNumber: string;
  iban: string;
  balances: { totalBalance: number };
  cards: { pan: string }[];
}

/**
 * One bank serves all tests below, and its state carries over from one to the next. That is why
 * they compare a balance with the one read just before instead of with fixed sums. The last test
 * empties ali's deposit at bank 3, so a test that pays from it has to stand above that one.
 */
const bank = practiceBank();
let ali: Phone;
let sara: Phone;

// Both people get both banks, because the tests pay from bank 3 with a signature, from bank 11
// with a code, and to sara at either one.
beforeAll(async () => {
  ali = bank.phone('0012345678', '09120000001');
  sara = bank.phone('0087654321', '09120000002');
  for (const person of [ali, sara]) {
    await person.signUp();
    for (const bankId of [3, 11]) await person.addBank(bankId);
  }
});

async function depositsAt(person: Phone, bankId: number) {
  // One bank is asked, so the first part of the streamed answer is the one that counts.
  const [part] = await person.parts<{ bankDeposits: { addedDepositDtoList: Deposit[] } }>('POST /api/deposit/added', {
    body: { bankIds: [bankId] },
  });
  return part!.bankDeposits.addedDepositDtoList;
}

/**
 * Asks anew on each call, and looks at the first deposit, the same one that `signed` pays from and
 * to.
 */
const balance = async (person: Phone, bankId: number) => (await depositsAt(person, bankId))[0]!.balances.totalBalance;

/**
 * `again` is spread last, so it adds to or replaces the options above it. A repeat passes `{
 * again: first.sent }` and an empty body, since what counts then is the request that has already
 * been sent.
 */
const send = (person: Phone, path: string, body: object, again?: Parameters<Phone['ask']>[1]) =>
  person.ask<{ trackingNumber?: string; errorCode?: string }>(`POST /api/bank/${path}`, {
    sealed: 'request',
    body,
    ...again,
  });

/** A transfer inside bank 3, which wants signatures. */
async function signed(amount = 150_000, change: { timestamp?: number; signer?: Phone } = {}) {
  const [from] = await depositsAt(ali, 3);
  const [to] = await depositsAt(sara, 3);
  // The time is part of the signed text, so a later call with the same amount gives a new transfer
  // and not a repeat of the last one.
  const timestamp = change.timestamp ?? Date.now();
  // The order of these parts matters, because they are joined with "+" into the text that is
  // signed: type, source, destination, amount, national ID, time. Another `signer` changes only
  // the key; the text still names ali.
  const parts = [
    'DEPOSIT_TO_DEPOSIT_TRANSFER',
    from!.depositNumber,
    to!.depositNumber,
    amount,
    ali.nationalId,
    timestamp,
  ];
  // The deposit numbers travel without hyphens, while the signed text above has them just as the
  // bank lists them.
  return {
    bankId: 3,
    amount,
    timestamp,
    signature: (change.signer ?? ali).sign(parts.join('+')),
    sourceDepositNumber: from!.depositNumber.replaceAll('-', ''),
    destinationDepositNumber: to!.depositNumber.replaceAll('-', ''),
  };
}

test('money moves once, also when the browser repeats the request, and all of it is still there', async () => {
  // `as const` keeps this a pair, so that `before[0]` and `before[1]` are plain numbers in the
  // sums at the end.
  const before = [await balance(ali, 3), await balance(sara, 3)] as const;
  const money = await bank.money();
  const body = await signed();
  const first = await send(ali, '3/transfer/internal/normal', body);
  expect(first.data.trackingNumber).toMatch(/^\d{12}$/);

  // Both repeats run at the same time. Url, login, public key and encrypted body are the same as
  // in the first request, so they have the same key in `Api` and get its answer without the
  // handler running again.
  const repeats = await Promise.all(
    [1, 2].map(() => send(ali, '3/transfer/internal/normal', {}, { again: first.sent })),
  );
  expect(repeats.map(({ data }) => data)).toEqual([first.data, first.data]);
  // A new `Api` starts with no running answers, so after this the answer has to come from
  // `keptAnswers` in the saved state.
  await bank.restart();
  expect((await send(ali, '3/transfer/internal/normal', {}, { again: first.sent })).data).toEqual(first.data);
  // The same signature in a new cipher text is somebody's second try, however it is written.
  for (const signature of [
    body.signature,
    ` ${body.signature.replace(/=+$/, '')}`,
    body.signature.replaceAll('+', '-').replaceAll('/', '_'),
  ]) {
    // `Api` compares bodies as they travel, so a newly encrypted one matches no kept answer. The
    // operation itself has to recognise the signature in each spelling: as it was, with a space
    // and no padding, and in the URL alphabet.
    const again = await send(ali, '3/transfer/internal/normal', { ...body, signature });
    expect(again.data.errorCode).toBe('DuplicateTransferException');
  }

  // Seven requests were sent, and 150,000 has moved once. Inside the bank nothing is taken on top.
  expect([await balance(ali, 3), await balance(sara, 3)]).toEqual([before[0] - 150_000, before[1] + 150_000]);
  expect(await bank.money()).toBe(money);
});

test('a transfer stands at once in both statements and in the report of its sender', async () => {
  const { trackingNumber } = (await send(ali, '3/transfer/internal/normal', await signed(2_000))).data;
  // Gets the newest entry of the person's first deposit. With `length: 1`, `hasMoreItem` must be
  // true, as there are older entries of the same kind.
  const statement = async (person: Phone, action: string) => {
    const [{ depositNumber }] = (await depositsAt(person, 3)) as [Deposit];
    const body = { depositNumber, action, offset: 0, length: 1, fromDate: null, toDate: null };
    const { data } = await person.ask<{ statementDtoList: object[]; hasMoreItem: boolean }>(
      'POST /api/bank/3/deposit/statement',
      { body },
    );
    expect(data).toMatchObject({ hasMoreItem: true, statementDtoList: { length: 1 } });
    return data.statementDtoList[0];
  };
  const entry = { referenceNumber: trackingNumber, statementType: 'INTERNAL_TRANSFER' };
  // The sender's amount is negative. As the entry is the newest, its balance must be the one that
  // the deposit shows now.
  expect(await statement(ali, 'DEBIT')).toMatchObject({
    ...entry,
    transferAmount: -2000,
    balance: await balance(ali, 3),
  });
  expect(await statement(sara, 'CREDIT')).toMatchObject({
    ...entry,
    transferAmount: 2000,
    balance: await balance(sara, 3),
  });

  const report = async (person: Phone, filter: object) =>
    (
      await person.ask<{ transactions: object[] }>('POST /api/transaction/report', {
        body: { offset: 0, length: 30, ...filter },
      })
    ).data.transactions;
  const transferTypes = ['DEPOSIT_TO_DEPOSIT_TRANSFER'];
  const order = { trackingNumber, amount: -2000, transferType: transferTypes[0], transferSourceType: 'DEPOSIT' };
  expect((await report(ali, { transferTypes }))[0]).toMatchObject(order);
  // The transfer left from bank 3, so its number finds nothing under bank 11.
  expect(await report(ali, { trackingNumber, bankId: 11 })).toEqual([]);
  // Sara received the money, yet the report lists a transfer for its sender only.
  expect(await report(sara, { trackingNumber })).toEqual([]);
});

// The bodies are functions because this table is built before `beforeAll` has run, when `ali` and
// `sara` are still undefined. Some rows also fix the order of checks: 2,000,000,001 is more than
// ali has too, but the limit is reported first, and a foreign source deposit is reported before
// the signature that no longer fits it.
test.each([
  ['a signature of another phone', 'InvalidDigitalSignatureRuntimeException', () => signed(1000, { signer: sara })],
  ['an old time', 'InvalidDigitalSignatureRuntimeException', () => signed(1000, { timestamp: Date.now() - 600_000 })],
  [
    'another amount',
    'InvalidDigitalSignatureRuntimeException',
    async () => ({ ...(await signed(1000)), amount: 2000 }),
  ],
  ['nothing', 'InvalidAmountException', () => signed(0)],
  ['more than there is', 'InsufficientFundException', () => signed(1_999_000_000)],
  ['too much', 'ExceedMaxTransferAmountException', () => signed(2_000_000_001)],
  [
    "somebody else's deposit",
    'DepositNotFoundException',
    async () => ({ ...(await signed()), sourceDepositNumber: (await depositsAt(sara, 3))[0]!.depositNumber }),
  ],
])('%s is refused, and nothing moves', async (_, errorCode, body) => {
  const before = await balance(ali, 3);
  expect((await send(ali, '3/transfer/internal/normal', await body())).data.errorCode).toBe(errorCode);
  expect(await balance(ali, 3)).toBe(before);
});

test('a code by SMS confirms exactly the transfer that it was sent for', async () => {
  // Read before the payment: the last line of the test subtracts from this balance.
  const [from] = await depositsAt(ali, 11);
  const [to] = await depositsAt(sara, 3);
  const money = await bank.money();
  const ask = { amount: 600_000_000, sourceDepositNumber: from!.depositNumber, destination: to!.iban };
  await send(ali, '11/otp/generate-ticket', { ...ask, ticketServiceType: 'RTGS_TRANSFER' });
  // Must come after the request for the ticket, which makes the bank send the code.
  const ticket = await ali.code();
  const body = {
    amount: ask.amount,
    sourceDepositNumber: from!.depositNumber,
    destinationIban: to!.iban,
    reasonCode: 'GPAC',
    description: 'rent',
    ticket,
  };
  const errorCode = async (path: string, change = {}) =>
    (await send(ali, `11/transfer/${path}`, { ...body, ...change })).data.errorCode;
  // The ticket was asked for RTGS and 600,000,000, so neither another kind of transfer nor one
  // unit more may use it. These refusals don't use it up: the complete order below still goes
  // through with the same ticket.
  expect(await errorCode('ach/normal')).toBe('InvalidTicketException');
  expect(await errorCode('rtgs', { amount: 600_000_001 })).toBe('InvalidTicketException');
  expect(await errorCode('rtgs', { description: null })).toBe('ValidationException');
  expect(await errorCode('rtgs', { reasonCode: null })).toBe('InvalidReasonCodeException');
  expect(await errorCode('rtgs')).toBeUndefined();
  // The used ticket is reported as a duplicate, not as an invalid ticket.
  expect(await errorCode('rtgs')).toBe('DuplicateTransferException');
  expect(await bank.money()).toBe(money);
  // Ali pays 600,000,000 and a commission of 120,000. The total above is unchanged, so it counts
  // the commission too.
  expect(await balance(ali, 11)).toBe(from!.balances.totalBalance - 600_000_000 - 120_000);
});

test('card to card: the PIN that was sent, and what stands on the card', async () => {
  const people = (
    await ali.ask<{ nationalId: string; deposits: { cards: { pan: string; cvv2: string; expires: string }[] }[] }[]>(
      'GET /sandbox/people',
    )
  ).data;
  const card = people.find(({ nationalId }) => nationalId === ali.nationalId)!.deposits[0]!.cards[0]!;
  const destinationPan = (await depositsAt(sara, 11))[0]!.cards[0]!.pan;
  // Gives a reference code for one payment between these two cards.
  const transaction = async () =>
    (
      await ali.ask<{ transactionId: string }>('POST /api/card/transactionId', {
        body: { sourcePan: card.pan, destinationPan },
      })
    ).data.transactionId;
  await send(ali, '3/otp/transfer/card', {
    amount: 500_000,
    cardInfoDto: { pan: card.pan },
    destinationBankAccountInfo: { pan: destinationPan },
  });
  const pin = await ali.code();
  // Each call asks for a new reference code, and `change` can replace any field. The second
  // complete payment below therefore has a new code and is still refused as a duplicate.
  const pay = async (change = {}) => {
    const body = { amount: 500_000, pan: card.pan, destinationPan, pin, cvv2: card.cvv2, expireDate: card.expires };
    return (await send(ali, '3/transfer/card', { ...body, twoPhaseReferenceCode: await transaction(), ...change }))
      .data;
  };

  expect(card.cvv2).toBe('012');
  // The leading zero counts: "12" is not "012", so the value must stay text all the way.
  expect(await pay({ cvv2: '12' })).toMatchObject({ errorCode: 'InvalidCardInfoException' });
  expect(await pay({ twoPhaseReferenceCode: 'made-up' })).toMatchObject({ errorCode: 'InvalidTicketException' });
  expect(await pay({ pin: 'wrong' })).toMatchObject({ errorCode: 'InvalidTicketException' });
  const before = await balance(sara, 11);
  expect(await pay()).toHaveProperty('trackingNumber');
  expect(await pay()).toMatchObject({ errorCode: 'DuplicateTransferException' });
  expect(await balance(sara, 11)).toBe(before + 500_000);
});

test('a lost answer and an empty one: the first has moved money, the second has not', async () => {
  const before = await balance(ali, 3);
  // With this switch `Api` answers `{}` before it calls the handler, so nothing is booked.
  await bank.switch({ emptyPayments: true });
  expect((await send(ali, '3/transfer/internal/normal', await signed(1000))).data).toEqual({});
  expect(await balance(ali, 3)).toBe(before);
  await bank.switch({ emptyPayments: false, cutPayments: true });
  // `Api` waits for the first part of the answer before it breaks the connection. The transfer is
  // therefore done, although `fetch` fails.
  await expect(send(ali, '3/transfer/internal/normal', await signed(1000))).rejects.toThrow('fetch failed');
  await bank.switch({ cutPayments: false });
  // Two transfers of 1,000 were sent, and only the cut one counts.
  expect(await balance(ali, 3)).toBe(before - 1000);
});

test('a second try is told as such even when the first has left too little', async () => {
  const body = await signed(await balance(ali, 3));
  expect((await send(ali, '3/transfer/internal/normal', body)).data).toHaveProperty('trackingNumber');
  expect(await balance(ali, 3)).toBe(0);
  // With a balance of 0 both refusals would fit. The duplicate has to be looked for first, or the
  // app would tell a person who has paid that the money is missing.
  expect((await send(ali, '3/transfer/internal/normal', body)).data.errorCode).toBe('DuplicateTransferException');
  expect((await send(ali, '3/transfer/internal/normal', await signed(1))).data.errorCode).toBe(
    'InsufficientFundException',
  );
});
