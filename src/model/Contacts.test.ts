import { beforeEach, describe, expect, it } from 'vitest';
import { Bank } from './Bank';
import { Banks } from './Banks';
import { Contact, ContactInfo, Contacts } from './Contacts';
import './System';

let store: Contacts;
beforeEach(() => {
  for (const Store of [Contacts, Banks]) Store.getInstance().destroy();
  store = Contacts.getInstance();
  Banks.getInstance().setBanks([new Bank(11, 'MELIIR', 'ملی')]);
});

it('reads the address book, and forgets what was removed', () => {
  const maryam = new Contact(1, 'مریم');
  maryam.setContactsInfo([
    { id: 1, title: 'اجاره', bankId: 11, valueDto: { pan: '6037991111111111', depositNumber: '9' } },
    { id: 2, title: 'قسط', bankId: 99, valueDto: { pan: '', iban: 'IR820540102680020817909002' } },
  ]);
  const ali = new Contact(2, 'علی');
  ali.setContactsInfo([{ id: 3, title: 'ملی', bankId: 11, valueDto: { depositNumber: '0203' } }]);
  store.contacts = [maryam, ali];
  const known = () => store.destinations.map(({ id, type }) => [id, type]);
  expect(known()).toEqual([
    [1, 'CARD'],
    [2, 'IBAN'],
    [3, 'DEPOSIT'],
  ]);
  store.removeDestination(1, 7);
  store.removeDestination(1, 1);
  expect(known()).toEqual([
    [2, 'IBAN'],
    [3, 'DEPOSIT'],
  ]);
  expect(store.getByName('علي')?.id).toBe(2);
});

describe('what a destination is called', () => {
  const bank = new Bank(11, 'MELIIR', 'ملی');
  beforeEach(() => void (store.contacts = [new Contact(1, 'کارت مریم')]));

  it.each([
    [{ title: 'اجاره', type: 'CARD', bank, contactId: 1 }, 'اجاره', 'اجاره'],
    [{ title: 'ملی', type: 'CARD', bank, contactId: 1 }, ' مریم', 'کارت مریم'],
    [{ title: 'ملی', type: 'CARD', bank }, 'کارت ملی ملی', 'کارت ملی ملی'],
    [{ title: '', type: 'CARD', bank }, '', ''],
    [{ type: 'DEPOSIT' }, 'سپرده ', 'سپرده '],
  ] as const)('%#', (init, short, whole) => {
    const info = new ContactInfo(init);
    expect([info.getTitleWithName(), info.getTitleWithName(true)]).toEqual([short, whole]);
  });

  it('groups and masks card numbers, and groups IBANs', () => {
    const shown = (type: ContactInfo['type'], value?: string) => new ContactInfo({ type, value }).getFormattedValue();
    expect(shown('CARD', '6219861912345678')).toBe('6219  ****  ****  5678');
    expect(shown('IBAN', 'IR820540102680020817909002')).toBe('IR82 0540 1026 8002 0817 9090 02');
    expect(shown('IBAN')).toBe('');
    expect(shown('DEPOSIT', '0100-1')).toBe('0100-1');
  });
});
