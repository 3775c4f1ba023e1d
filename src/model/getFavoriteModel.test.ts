/*
 * Builds bank and contact records by hand and compares what a repeatable transfer keeps of them,
 * first for a card, then for a source that can't be reused.
 */
import { expect, test } from 'vitest';
import { Bank } from './Bank';
import { ContactInfo } from './Contacts';
import { getFavoriteModel } from './getFavoriteModel';

test('what is saved of a transfer has each number in the field of its kind, and a source that can pay again', () => {
  const bank = new Bank(3, 'SABCIR', 'سامان');
  const destination = new ContactInfo({ type: 'IBAN', value: 'IR1', bank });
  const card = new ContactInfo({ type: 'CARD', value: '6219', bank });
  // Reason code 0 survives as '0' because only undefined is dropped, while an empty description is
  // left out.
  expect(getFavoriteModel({ source: card, destination, amount: 5, reasonCode: 0, description: '' })).toEqual({
    source: { type: 'CARD', pan: '6219', depositNumber: null, bankId: 3 },
    destination: { type: 'IBAN', pan: null, depositNumber: null, iban: 'IR1', bankId: 3 },
    amount: 5,
    reasonCode: '0',
  });
  // This contact has no bank, so type and bankId are both undefined, which toEqual treats like
  // absent fields.
  const credit = new ContactInfo({ type: 'CREDIT', value: 'اعتبار' });
  const { source } = getFavoriteModel({ source: credit, destination, amount: 5 });
  expect(source).toEqual({ pan: null, depositNumber: null });
});
