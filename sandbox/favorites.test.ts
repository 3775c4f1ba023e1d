// @vitest-environment node
import { expect, test } from 'vitest';
import type { FavoriteTransferDto } from '@/services/operations/favorite';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

/**
 * One practice bank serves the whole file, so the second person below needs a national id and a
 * phone number of their own.
 */
const bank = practiceBank();
const address = '/api/favorite/transaction';

const listOf = async (person: Phone) =>
  (await person.ask<{ favoriteTransfers: FavoriteTransferDto[] }>(`GET ${address}/transfer?offset=0&length=1000&`)).data
    .favoriteTransfers;

test('saved transfers are kept as the banks write their numbers, and belong to one person', async () => {
  const ali = bank.phone();
  await ali.signUp();
  await ali.addBank(13);
  const { depositDtoList } = (
    await ali.ask<{ depositDtoList: { depositNumber: string }[] }>('GET /api/bank/13/deposit/all')
  ).data;
  const { depositNumber } = depositDtoList[0]!;
  // The number has to contain a separator, or the comparisons below would prove nothing: the sent
  // and the kept form would be equal.
  expect(depositNumber).toContain('.');
  // The deposit is sent without its dots, as the app does it, and the lists below must show it
  // with them again.
  const source = { type: 'DEPOSIT', pan: null, depositNumber: depositNumber.replaceAll('.', ''), bankId: 13 };
  const destination = { type: 'CARD', pan: '6219861111111111', depositNumber: null, iban: null, bankId: 3 };
  const favoriteData = { source, destination, amount: 5000, transferType: 'ACH_TRANSFER' };

  const save = async (title: string) =>
    (
      await ali.ask<{ favoriteTransferDto: { id: number } }>(`POST ${address}/transfer`, {
        body: { title, favoriteData },
      })
    ).data.favoriteTransferDto.id;
  // The two calls are awaited one after the other, so "rent" is saved first. The list has the
  // newest first: "gift" at 0, "rent" at 1.
  const [rent, gift] = [await save('rent'), await save('gift')];
  expect(await listOf(ali)).toMatchObject([
    { id: gift, title: 'gift' },
    { id: rent, title: 'rent', favoriteData: { source: { depositNumber } } },
  ]);

  const change = (body: object) =>
    ali.ask(`PATCH ${address}/${rent}`, { body: { title: 'house', source, destination, ...body } });
  // No transfer type is sent here, and the earlier one must stay. The source goes again without
  // dots and must come back with them.
  await change({ amount: 6000, reasonCode: 'IPAC' });
  const { favoriteData: changed, title } = (await listOf(ali))[1]!;
  expect([title, changed]).toMatchObject([
    'house',
    { amount: 6000, reasonCode: 'IPAC', transferType: 'ACH_TRANSFER', source: { depositNumber } },
  ]);
  await change({ transferType: 'INSTANT_INTERBANK_TRANSFER' });
  expect((await listOf(ali))[1]!.favoriteData.transferType).toBe('INSTANT_INTERBANK_TRANSFER');

  const sara = bank.phone('1111111111', '09120000001');
  await sara.signUp();
  expect(await listOf(sara)).toEqual([]);
  // To another person the transfer doesn't exist. That it was kept shows only afterwards, when its
  // owner deletes it and "gift" alone is left.
  expect((await sara.ask(`DELETE ${address}/${rent}`)).data.errorCode).toBe('EntityNotFoundException');
  await ali.ask(`DELETE ${address}/${rent}`);
  expect((await listOf(ali)).map(({ id }) => id)).toEqual([gift]);
});
