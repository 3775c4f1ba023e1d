/*
 * Checks which destination lists are offered, which one is in front, and what a search leaves in
 * them. The contact and deposit services are replaced, while the real stores stay in between:
 * load() fills them from the faked answers, and the getters read from there. These stores are
 * singletons shared by the tests, so they are destroyed before each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Contacts } from '@/model/Contacts';
import { type ContactAnswer, Services } from '@/services';
import { DestinationLists } from './DestinationLists';

/**
 * Contact 1 gets the value ids 10 and 11, contact 2 starts at 20, so they don't collide. Without
 * values a contact has an empty contactsInfo and adds no kind.
 */
const contact = (id: number, name: string, ...values: NonNullable<ContactAnswer['contactsInfo']>[0]['valueDto'][]) => ({
  id,
  name,
  contactsInfo: values.map((valueDto, index) => ({ id: id * 10 + index, title: name, bankId: 3, valueDto })),
});
const saved = (...contactsDto: ContactAnswer[]) =>
  vi.spyOn(Services.contact, 'list').mockResolvedValue({ contactsDto });
const loaded = (lists: DestinationLists) => vi.waitFor(() => expect(lists.isLoading).toBe(false));

beforeEach(() => {
  for (const Store of [Contacts, Banks]) Store.getInstance().destroy();
  Banks.getInstance().setBanks([new Bank(3, 'SABCIR', 'سامان')]);
  // Deposit 100 is enabled and 200 is not. The card belongs to 200, which shows that a card stays
  // while its deposit is left out.
  const deposits = ['100', '200'].map((depositNumber, index) => ({
    id: index,
    depositNumber,
    cards: [],
    enabled: index === 0,
  }));
  const card = { pan: '6219861000000001', depositNumber: '200', firstname: 'نگار', lastname: 'اکبری' };
  vi.spyOn(Services.deposit, 'all').mockResolvedValue({
    bankDepositDtoList: [{ bankId: 3, depositDtoList: [deposits[0]!, { ...deposits[1]!, cards: [card] }] }],
  });
});
afterEach(() => vi.restoreAllMocks());

test('each kind that is saved has its list, and a changed destination brings its own to the front', async () => {
  saved(contact(1, 'علی', { pan: '6219861000000009' }, { iban: 'IR01' }), contact(2, 'خالی'));
  const lists = new DestinationLists(true);
  lists.load();
  await loaded(lists);
  expect([lists.kinds, lists.current]).toEqual([['CARD', 'IBAN', 'MYSELF'], 'CARD']);
  const iban = lists.savedOf('IBAN')[0]!;
  await lists.reload(iban);
  expect(lists.current).toBe('IBAN');

  saved(contact(1, 'علی', { pan: '6219861000000009' }));
  const reloaded = lists.reload(iban);
  // Nobody loses their place in a long list.
  expect(lists.isLoading).toBe(false);
  // The new answer has no IBAN, so the wanted 'IBAN' is no longer among the kinds and current
  // falls back to the first.
  await reloaded;
  expect([lists.kinds, lists.current]).toEqual([['CARD', 'MYSELF'], 'CARD']);
});

test('whoever is to be paid chooses an own account, or a saved card or IBAN', async () => {
  // Just a deposit number is saved, and still CARD and IBAN are offered: for receiving, the kinds
  // are fixed and not drawn from what is saved.
  saved(contact(1, 'علی', { depositNumber: '7' }));
  const lists = new DestinationLists(true, true);
  lists.load();
  await loaded(lists);
  expect([lists.kinds, lists.current]).toEqual([['CARD', 'IBAN', 'MYSELF'], 'MYSELF']);
});

test('own accounts are there though the saved destinations are not', async () => {
  // isLoading counts a failed load as finished; otherwise loaded() would wait in vain.
  vi.spyOn(Services.contact, 'list').mockRejectedValue({});
  const lists = new DestinationLists(true);
  lists.load();
  await loaded(lists);
  expect([lists.saved.state, lists.own.state, lists.current]).toEqual(['failed', 'loaded', 'MYSELF']);
  const { cards, deposits } = lists.ownAccounts;
  expect([...cards, ...deposits].map(({ value }) => value)).toEqual(['6219861000000001', '100']);
});

test('finds saved and own numbers in Persian digits, and names in Arabic letters or with half-spaces', async () => {
  saved(contact(1, 'علی کریمی ۲', { pan: '6219861000000009' }));
  const lists = new DestinationLists(true);
  lists.load();
  await loaded(lists);
  const found = (text: string) => {
    lists.search(text);
    return [lists.savedOf('CARD').length, lists.ownAccounts.cards.length, lists.ownAccounts.deposits.length];
  };
  expect(found('۶۲۱۹')).toEqual([1, 1, 0]);
  expect(found('كريمي 2')).toEqual([1, 0, 0]);
  expect(found('علی\u200Cکریمی')).toEqual([1, 0, 0]);
  // An empty text brings everything back, still without the disabled deposit.
  expect(found('')).toEqual([1, 1, 1]);
});
