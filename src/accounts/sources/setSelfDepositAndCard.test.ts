import { beforeEach, expect, test } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Contacts } from '@/model/Contacts';
import type { SourceDepositDto } from '@/services';
import { ownRecord } from './ownRecords';
import { setSelfDepositAndCard } from './setSelfDepositAndCard';

const deposit = (depositNumber: string, more: Partial<SourceDepositDto> = {}): SourceDepositDto => ({
  depositId: 1,
  depositNumber,
  cards: [],
  ...more,
});
const values = () =>
  Contacts.getInstance()
    .getAllMyselfContactsInfo()
    .map(({ value }) => value);

beforeEach(() => {
  for (const Store of [Contacts, Banks]) Store.getInstance().destroy();
  Banks.getInstance().setBanks([new Bank(3, 'SABCIR', 'سامان'), new Bank(11, 'MELIIR', 'ملی')]);
});

test('a refreshed bank has one record a number, and a search text costs no other bank its accounts', () => {
  Contacts.getInstance().setMyselfInfo([ownRecord({ value: '900', type: 'DEPOSIT' }), ownRecord({ value: '100' })]);
  Contacts.getInstance().myself!.filter = '100';
  const answer = [deposit('100', { cards: [{ pan: '6219861000000001', depositNumber: '100' }] }), deposit('200')];
  setSelfDepositAndCard(answer, 3, 1);
  setSelfDepositAndCard(answer, 3, 1);
  expect(values()).toEqual(['900', '100', '6219861000000001', '200']);
});

test('titles are the nickname or the kind of deposit, in Persian letters and Latin digits', () => {
  const cards = ['1', '2'].map((pan) => ({ pan, depositNumber: '100', expireDate: `${pan} date` }));
  const balances = { totalBalance: 9, withdrawalBalance: 5, blockedBalance: 4, currency: 'IRR' };
  setSelfDepositAndCard([deposit('100', { nickname: 'خانگي ۲', cards, balances }), deposit('200')], 3, 1);
  setSelfDepositAndCard([deposit('300', { depositGroupType: 'JARI_ACCOUNT' })], 11, 1);
  const records = Contacts.getInstance().getAllMyselfContactsInfo();
  expect(records.map(({ type, title, pan, balances }) => [type, title, pan, balances?.withdrawalBalance])).toEqual([
    ['DEPOSIT', 'خانگی 2', '1', 5],
    ['CARD', 'خانگی 2', undefined, 5],
    ['CARD', 'خانگی 2', undefined, 5],
    ['DEPOSIT', undefined, undefined, undefined],
    ['DEPOSIT', 'سپرده جاری', undefined, undefined],
  ]);
  expect(records[2]!.expireDateCard).toBe('2 date');
  expect(records[4]!.bank?.id).toBe(11);
});
