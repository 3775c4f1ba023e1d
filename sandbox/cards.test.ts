// @vitest-environment node
import { beforeAll, expect, test } from 'vitest';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

/**
 * The fields of a deposit that are read from several different answers, which may well contain
 * more.
 */
interface Deposit {
  id: number;
  depositNumber: string;
  referenceCustomerName: string;
  cards: { pan: string; status: string; cardActions: string[]; expireDate: string }[];
}

const bank = practiceBank();
let phone: Phone;

beforeAll(async () => {
  phone = bank.phone();
  await phone.signUp();
  for (const bankId of [12, 20]) await phone.addBank(bankId);
});

/**
 * One bank is asked for, so its deposits are in the first part.
 */
async function depositsAt(bankId: number) {
  const [part] = await phone.parts<{ bankDeposits: { addedDepositDtoList: Deposit[] } }>('POST /api/deposit/added', {
    body: { bankIds: [bankId] },
  });
  return part!.bankDeposits.addedDepositDtoList;
}

/**
 * Puts the cards of all deposits into one list. The tests pick cards by their place in it, so they
 * depend on the order of deposits and of the cards within them.
 */
const cardsAt = async (bankId: number) => (await depositsAt(bankId)).flatMap(({ cards }) => cards);

/**
 * A card counts as able to pay if its number is in this list, so the tests look for its presence
 * or absence here.
 */
async function sourcesAt(bankId: number) {
  const { data } = await phone.ask<{ sourceDeposits: Deposit[] }>(`GET /api/bank/${bankId}/deposit/source`);
  return data.sourceDeposits.flatMap(({ cards }) => cards).map(({ pan }) => pan);
}

/** The details that are printed on a card. */
async function printedOn(pan: string) {
  // The security code comes from the sandbox's own list of people. The search covers everybody's
  // cards, so it also finds one that belongs to somebody else.
  const people =
    await phone.ask<{ deposits: { cards: { pan: string; cvv2: string; expires: string }[] }[] }[]>(
      'GET /sandbox/people',
    );
  const cards = people.data.flatMap(({ deposits }) => deposits.flatMap((deposit) => deposit.cards));
  return cards.find((card) => card.pan === pan)!;
}

test('a card gets its first PIN with the details printed on it, and can pay from then on', async () => {
  const [ready, withoutPin, waiting] = await cardsAt(12);
  // Status and open actions are separate: the second card is OK although one action is still open.
  // It can already pay, as the next check shows, but the inactive third can't.
  expect([ready, withoutPin, waiting].map((card) => [card!.status, card!.cardActions.length])).toEqual([
    ['OK', 0],
    ['OK', 1],
    ['INACTIVE', 1],
  ]);
  expect(await sourcesAt(12)).toEqual([ready!.pan, withoutPin!.pan]);

  const { pan } = waiting!;
  const { cvv2, expires } = await printedOn(pan);
  // Begins with the right details and lets a change replace some of them. Success gives undefined,
  // because there is no error code then.
  const setPin = async (change = {}) =>
    (await phone.ask('POST /api/card/first-pin', { body: { pan, pin: '1234', cvv2, expireDate: expires, ...change } }))
      .data.errorCode;
  const stranger = bank.phone('1111111111', '09120000001');
  await stranger.signUp();
  await stranger.addBank(12);
  const [strange] = (await phone.ask<{ nationalId: string; deposits: Deposit[] }[]>('GET /sandbox/people')).data.find(
    ({ nationalId }) => nationalId === stranger.nationalId,
  )!.deposits[1]!.cards;
  // The wrong code is 000 unless the card really has 000, in which case it is 001, so it can't be
  // right by chance. All three mistakes give the same error, which doesn't tell which detail was
  // wrong.
  for (const change of [{ cvv2: cvv2 === '000' ? '001' : '000' }, { expireDate: '0101' }, { pin: '123' }]) {
    expect(await setPin(change)).toBe('InvalidCardInfoException');
  }
  expect(await setPin({ ...(await printedOn(strange!.pan)), pan: strange!.pan })).toBe('InvalidCardInfoException');
  // The failed attempts before this have not locked the card. Once it has its PIN, the same
  // details are refused because of its status.
  expect(await setPin()).toBeUndefined();
  expect(await setPin()).toBe('InvalidCardStatusException');
  expect((await cardsAt(12))[2]).toMatchObject({ pan, status: 'OK', cardActions: [] });
  expect(await sourcesAt(12)).toContain(pan);
});

test('an expired card can not pay, and shows its month by the clock of Tehran', async () => {
  const [, expired] = await cardsAt(20);
  // Midnight in Tehran is 20:30 UTC on 21 May, so reading this date in UTC would give the day
  // before.
  expect(expired).toMatchObject({ status: 'EXPIRED', expireDate: '2025-05-22T00:00:00+0330' });
  expect(await sourcesAt(20)).not.toContain(expired!.pan);
  // The destination is a card in good order, so the error concerns the expired source. It comes as
  // early as the request for a code.
  const { data } = await phone.ask('POST /api/bank/20/otp/transfer/card', {
    sealed: 'request',
    body: {
      amount: 100_000,
      cardInfoDto: { pan: expired!.pan },
      destinationBankAccountInfo: { pan: (await cardsAt(12))[0]!.pan },
    },
  });
  expect(data.errorCode).toBe('InvalidCardStatusException');
});

test('the default deposit is chosen and cleared', async () => {
  const [first] = await depositsAt(12);
  const choose = (body: object) => phone.ask('PATCH /api/deposit/update-default-deposit', { body });
  const chosen = async () => (await phone.ask('POST /api/deposit/get-default-deposit')).data.depositNumber;
  // Null and a missing id both clear the default. It is set anew in each round, so the second
  // can't pass merely because the first has cleared it.
  for (const none of [{ depositId: null }, {}]) {
    await choose({ depositId: first!.id });
    expect(await chosen()).toBe(first!.depositNumber);
    expect((await choose(none)).status).toBe(200);
    expect(await chosen()).toBeUndefined();
  }
});

test('a default deposit is named to nobody while its bank is removed, and is the default again with the bank', async () => {
  const owner = bank.phone('3333333333', '09120000003');
  await owner.signUp();
  // Gives the bank's first deposit as listed after adding. Later calls are made just to bring the
  // bank back and ignore the result.
  const add = async (bankId: number) => {
    await owner.addBank(bankId);
    const { bankDepositDtoList } = (
      await owner.ask<{ bankDepositDtoList: { bankId: number; depositDtoList: Deposit[] }[] }>('GET /api/deposit')
    ).data;
    return bankDepositDtoList.find((each) => each.bankId === bankId)!.depositDtoList[0]!;
  };
  const choose = ({ id }: Deposit) =>
    owner.ask('PATCH /api/deposit/update-default-deposit', { body: { depositId: id } });
  /** What its owner and somebody else are told. */
  const named = () =>
    Promise.all(
      [owner, phone].map(async (asking) => {
        // Both ask about the owner's number, so the answers can differ only by who is asking.
        const body = { mobileNumber: owner.mobile };
        return (await asking.ask('POST /api/deposit/get-default-deposit', { body })).data.depositNumber;
      }),
    );

  const [first, second] = [await add(12), await add(20)];
  await choose(first);
  expect(await named()).toEqual([first.depositNumber, first.depositNumber]);
  await owner.ask('DELETE /api/user/bank/12');
  // Removing the bank hides the default but doesn't forget it: adding the bank again brings it
  // back without a new choice.
  expect(await named()).toEqual([undefined, undefined]);
  await add(12);
  expect(await named()).toEqual([first.depositNumber, first.depositNumber]);

  // One that is chosen meanwhile stays.
  await owner.ask('DELETE /api/user/bank/12');
  // The new choice replaces the hidden one, so the return of bank 12 no longer changes the
  // default.
  await choose(second);
  await add(12);
  expect(await named()).toEqual([second.depositNumber, second.depositNumber]);

  // Whoever has left the account begins without one.
  await owner.ask('DELETE /api/user/bank/20');
  // Bank 20 held the default when it was removed. Adding it again would bring that back, as with
  // bank 12 above, if leaving the account had not ended it.
  await owner.ask('POST /api/user/logoff');
  await owner.signUp();
  await add(20);
  expect(await named()).toEqual([undefined, undefined]);
});

test("the country's people can be paid by their mobile numbers", async () => {
  const people = (await phone.ask<{ isUser: boolean; mobiles: string[] }[]>('GET /sandbox/people')).data;
  for (const { mobiles } of people.filter(({ isUser }) => !isUser)) {
    // Turns the displayed form into the one used for signing up: +98 912 000 0001 becomes 0912 000
    // 0001 and then 09120000001.
    const mobileNumber = mobiles[0]!.replace('+98 ', '0').replace(/\D/g, '');
    const { data } = await phone.ask('POST /api/deposit/get-default-deposit', { body: { mobileNumber } });
    // The number is given as the message, so a failure in this loop tells whose deposit is
    // missing.
    expect(data, mobileNumber).toHaveProperty('depositNumber');
  }
});
