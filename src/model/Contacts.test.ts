/*
 * Exercises the contacts store end to end: rows go in through `setContacts` or `setMyselfInfo`,
 * and the lists, titles and formatted numbers that come out are compared. The stores are shared
 * singletons, so both are dropped and fetched anew before each test.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Bank } from './Bank';
import { Banks } from './Banks';
import { Contact, ContactInfo, Contacts, MyselfContactInfo } from './Contacts';
import './System';

let store: Contacts;
beforeEach(() => {
  for (const Store of [Contacts, Banks]) Store.getInstance().destroy();
  store = Contacts.getInstance();
  // Must precede `address`, because `setContactsInfo` looks the bank up while converting the rows.
  Banks.getInstance().setBanks([new Bank(11, 'MELIIR', 'ملی')]);
});

const address = (id: number, name: string, ...rows: Parameters<Contact['setContactsInfo']>[1]) => {
  const contact = new Contact(id, name);
  contact.setContactsInfo(id, rows);
  return contact;
};

it('loses no account when one is refreshed while a search text is set', () => {
  const own = (value: string) => new MyselfContactInfo({ value, type: 'DEPOSIT' });
  store.setMyselfInfo([own('100'), own('200'), own('300')]);
  store.myself!.filter = '200';
  expect(store.getMyselfContactsInfo().map((info) => info.value)).toEqual(['200']);

  // Starting from the filtered list would leave only 250 here, since the search text still hides
  // 100 and 300.
  store.setMyselfInfo([...store.getAllMyselfContactsInfo().filter((info) => info.value !== '200'), own('250')]);
  store.myself!.filter = '';
  expect(store.getMyselfContactsInfo().map((info) => info.value)).toEqual(['100', '300', '250']);
});

// A filled `pan` outranks a deposit number, so row 1 is a CARD; the empty `pan` of row 2 falls
// through to its IBAN.
it('reads the address book, and searches it by number and by title', () => {
  store.setContacts([
    address(
      1,
      'مریم',
      { id: 1, title: 'اجاره', bankId: 11, valueDto: { pan: '6037991111111111', depositNumber: '9' } },
      { id: 2, title: 'قسط', bankId: 99, valueDto: { pan: '', iban: 'IR820540102680020817909002' } },
    ),
    address(2, 'علی', { id: 3, title: 'ملی', bankId: 11, valueDto: { depositNumber: '0203' } }),
  ]);
  const ids = (filter?: Partial<ContactInfo>) => store.getContacts(filter).map(({ id, type }) => [id, type]);
  expect(ids()).toEqual([
    [1, 'CARD'],
    [2, 'IBAN'],
    [3, 'DEPOSIT'],
  ]);
  expect(ids({ type: 'CARD' })).toEqual([[1, 'CARD']]);
  store.searchValue = 'قس';
  expect(ids()).toEqual([[2, 'IBAN']]);
  store.searchValue = '0203';
  expect(ids()).toEqual([[3, 'DEPOSIT']]);
  store.searchValue = '';

  // No contact has id 7, so this call must change nothing, although an entry with id 1 exists
  // elsewhere.
  Contacts.removeContactsContactInfo(1, 7);
  Contacts.removeContactsContactInfo(1, 1);
  expect(ids()).toEqual([
    [2, 'IBAN'],
    [3, 'DEPOSIT'],
  ]);
  // The name is typed with the Arabic yeh but saved with the Persian one; `getByName` normalises
  // both sides.
  expect(store.getByName('علي')?.id).toBe(2);
});

describe('what a destination is called', () => {
  const bank = new Bank(11, 'MELIIR', 'ملی');
  beforeEach(() => store.setContacts([new Contact(1, 'کارت مریم')]));

  // In the second row the title equals the bank's name, so the contact's name replaces it; cutting
  // out the word for card leaves the leading space. An empty title with a bank differs from that
  // bank's name and is returned as it is.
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
