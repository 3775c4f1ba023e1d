// @vitest-environment node
import { expect, test } from 'vitest';
import { practiceBank } from './testing/practiceBank';

interface Owner {
  firstname: string;
  lastname: string;
  depositNumber: string;
  iban: string;
}

/**
 * One bank serves all three tests, so what one of them creates is still there for the next. The
 * second and third therefore pass pairs of numbers of their own to `phone`.
 */
const bank = practiceBank();

test('the owner of every known number is told, with the other numbers of the account', async () => {
  const phone = bank.phone();
  await phone.signUp();
  const people = (
    await phone.ask<
      { name: string; deposits: { bankId: number; number: string; iban: string; cards: { pan: string }[] }[] }[]
    >('GET /sandbox/people')
  ).data;
  // Only a deposit number with separators will do: without them `bare` would equal `number`, and
  // the lookup by bare digits would prove nothing. The deposit must also have a card, since
  // `cards[0]!` is read below.
  const { name, deposits } = people.find((person) => person.deposits.some(({ number }) => number.includes('-')))!;
  const { bankId, number, iban, cards } = deposits.find((deposit) => deposit.number.includes('-'))!;
  const bare = number.replaceAll('-', '');

  const byCard = (await phone.ask<Owner>(`GET /api/card/inquiry?pan=${cards[0]!.pan}`)).data;
  const byNumber = (await phone.ask<Owner>(`GET /api/bank/${bankId}/deposit/iban?depositNumber=${bare}&`)).data;
  const byIban = (await phone.ask<Owner & { ownersInfo: Owner[] }>('POST /api/general/iban/info', { body: { iban } }))
    .data;
  expect(`${byCard.firstname} ${byCard.lastname}`).toBe(name);
  expect(byCard).toMatchObject({ depositNumber: number, iban });
  // The request carried bare digits, yet the whole answer must equal the one found by card, so
  // `depositNumber` comes back with its dashes.
  expect(byNumber).toEqual(byCard);
  // `toEqual` allows no further fields, so an owner listed here with a deposit number would fail
  // the test.
  expect(byIban.ownersInfo).toEqual([{ firstname: byCard.firstname, lastname: byCard.lastname }]);
  expect((await phone.ask('GET /api/card/inquiry?pan=6219861111111111')).data.errorCode).toBe('InvalidCardException');
});

test('an address book holds each number once, and keeps a person whose last number went', async () => {
  const phone = bank.phone('1111111111', '09120000001');
  await phone.signUp();
  const number = (pan: string) => ({ title: 'card', bankId: 3, valueDto: { pan } });
  const first = number('6219861111111111');
  // Each call sends the same card under another name, so the second can only clash by its number.
  const save = (name: string) =>
    phone.ask<{ id: number }>('POST /api/contact', { body: { name, contactsInfo: [first] } });
  const { id } = (await save('Sara')).data;
  expect(await save('Ali')).toMatchObject({ data: { errorCode: 'DuplicateEntityException' } });

  const added = await phone.ask<{ id: number }>(`POST /api/contact/${id}/info`, { body: number('6219862222222222') });
  // Only the title changes. The entry's own number must not count as a duplicate of itself.
  const rename = { ...number('6219862222222222'), title: 'work' };
  expect((await phone.ask(`PATCH /api/contact/info/${added.data.id}`, { body: rename })).data).toEqual({});
  const list = async () =>
    (await phone.ask<{ contactsDto: { contactsInfo: { id: number }[] }[] }>('POST /api/contact/filter')).data
      .contactsDto;
  // `toMatchObject` ignores extra fields but not extra array elements, so this also shows that the
  // refused "Ali" left no contact behind.
  expect(await list()).toMatchObject([{ id, name: 'Sara', contactsInfo: [first, rename] }]);

  for (const info of (await list())[0]!.contactsInfo) await phone.ask(`DELETE /api/contact/info/${info.id}`);
  expect(await list()).toEqual([{ id, name: 'Sara', contactsInfo: [] }]);

  const stranger = bank.phone('2222222222', '09120000002');
  await stranger.signUp();
  // The contact exists but belongs to the first phone, and the stranger gets the answer for a
  // missing one.
  expect((await stranger.ask(`POST /api/contact/${id}/info`, { body: first })).data.errorCode).toBe(
    'EntityNotFoundException',
  );
});

test('only what can pay is recommended as a source', async () => {
  const phone = bank.phone('3333333333', '09120000003');
  await phone.signUp();
  for (const bankId of [10, 11]) await phone.addBank(bankId);
  const sources = async (amount: number) => {
    const parts = await phone.parts<{ bankId: number; sourceDepositResponseDto: { sourceDeposits: object[] } }>(
      'POST /api/deposit/source/all',
      { body: { amount, operation: 'TRANSFER' } },
    );
    return parts.map(({ bankId, sourceDepositResponseDto }) => [
      bankId,
      sourceDepositResponseDto.sourceDeposits.length,
    ]);
  };
  // At bank 10 the second deposit needs two signatures.
  expect(await sources(1000)).toEqual([
    [10, 1],
    [11, 2],
  ]);
  // In millions of rials this asks for 2,000. Bank 10's first deposit holds at most 700; bank 11's
  // hold 4,000 to 6,000 and at most 90. A bank with no source stays in the answer with 0.
  expect(await sources(2_000_000_000)).toEqual([
    [10, 0],
    [11, 1],
  ]);
});
