/*
 * Tests saving, renaming and deleting destinations against a small fake of the server's address
 * book. The mocked Services.contact works on book, while the client keeps its own copy in the
 * Contacts singleton; the tests make the two disagree through lost answers, stale lists or an
 * emptied client, and check which one wins. Both sides are reset before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ContactInfo, Contacts } from '@/model/Contacts';
import { type ContactAnswer, Services, cleaned } from '@/services';
import { addToContacts, removeDestination, renameDestination } from './savedDestinations';

/** The server's address book. Each name and each number is there once, and names are kept as they arrive. */
let book: ContactAnswer[];

beforeEach(() => {
  // Contacts is a singleton, so without this the entries of one test would still be known in the
  // next.
  Contacts.getInstance().destroy();
  book = [];
  const { contact } = Services;
  const refuse = () => Promise.reject({ errorCode: 'DuplicateEntityException', status: 400 });
  // Compares pan alone, so the tests have to stay with cards. Two IBANs would both have an
  // undefined pan and count as the same number.
  const isKnown = (pan: string | undefined) =>
    book.some(({ contactsInfo }) => contactsInfo.some(({ valueDto }) => valueDto.pan === pan));
  // The clone makes each answer a snapshot: a later change of book can't slip into a list that was
  // already handed out.
  vi.spyOn(contact, 'list').mockImplementation(async () => ({ contactsDto: structuredClone(book) }));
  // Refuses a known name as well as a known number, with the same error code. The client therefore
  // can't tell from the code which of the two was there already.
  vi.spyOn(contact, 'save').mockImplementation(async ({ name, contactsInfo: [info] }) => {
    if (isKnown(info!.valueDto.pan) || book.some((each) => each.name === cleaned(name))) return refuse();
    book.push({ id: book.length + 1, name: cleaned(name), contactsInfo: [{ id: 1, valueDto: info!.valueDto }] });
    return { id: book.length };
  });
  // Adds to an existing contact, so here just the number can be a duplicate.
  vi.spyOn(contact, 'saveInfo').mockImplementation(async ({ contactId, valueDto }) => {
    if (isKnown(valueDto.pan)) return refuse();
    const { contactsInfo } = book.find(({ id }) => id === contactId)!;
    contactsInfo.push({ id: contactsInfo.length + 1, valueDto });
  });
});

const card = (title: string, value: string) => new ContactInfo({ type: 'CARD', title, value });
const numbers = () => book.map(({ contactsInfo }) => contactsInfo.length);

// The names contain a zero-width non-joiner, parentheses or other letter forms. Each must still be
// found by name after the server has stored its cleaned form, or the second number would be
// refused.
test.each(['محمد یزدی\u200Cنژاد', 'علاءالدین کریمی', 'شرکت نمونه (سهامی خاص)', 'علي كريمي'])(
  'a second number of %s is saved beside the first, also after the book was loaded anew or changed elsewhere',
  async (name) => {
    expect(await addToContacts(card(name, '1'))).toBe(true);
    expect(await addToContacts(card(name, '2'))).toBe(true);
    // The book on this phone is empty again, as if another phone had filled it.
    Contacts.getInstance().destroy();
    // The emptied client doesn't know the name, so it tries save first and is refused. It must
    // then find the contact in the reloaded book and add the number with saveInfo.
    expect(await addToContacts(card(name, '3'))).toBe(true);
    // The same number again is no failure, but the result is false because nothing new was added.
    expect(await addToContacts(card(name, '3'))).toBe(false);
    expect(numbers()).toEqual([3]);
  },
);

// The new name leads to save, which refuses the number. As the book does hold that number, the
// call resolves to false instead of throwing, and no second contact appears.
test('a number that somebody else has in the book is not saved again', async () => {
  await addToContacts(card('سارا', '1'));
  expect(await addToContacts(card('علی', '1'))).toBe(false);
  expect(numbers()).toEqual([1]);
});

test('after a lost answer the book tells whether a number was saved', async () => {
  const lost = { errorCode: 'TimeOut', status: -1 };
  const shown = () => Contacts.getInstance().contacts.flatMap(({ contactsInfo }) => contactsInfo.length);
  const { contact } = Services;
  const save = vi.mocked(contact.save).getMockImplementation()!;
  // This request is lost before it reaches the book, so the number isn't there and the error must
  // come through.
  vi.mocked(contact.save).mockRejectedValueOnce(lost);
  await expect(addToContacts(card('سارا', '1'))).rejects.toEqual(lost);
  // Here the book takes the number and only the answer is lost. The client has to look into the
  // book to return true, and must end up with one contact holding one number.
  vi.mocked(contact.save).mockImplementationOnce((request) => save(request).then(() => Promise.reject(lost)));
  expect(await addToContacts(card('سارا', '1'))).toBe(true);
  expect(shown()).toEqual([1]);
  // Nobody knows if the book can't be read either.
  vi.mocked(contact.saveInfo).mockRejectedValueOnce(lost);
  // With the check failing as well, the caller gets the error of the saving, not that of the list.
  vi.mocked(contact.list).mockRejectedValueOnce({ errorCode: 'ERR_NETWORK' });
  await expect(addToContacts(card('سارا', '2'))).rejects.toEqual(lost);
});

test('after a lost answer the book tells whether a number was renamed or deleted', async () => {
  const lost = { errorCode: 'TimeOut', status: -1 };
  await addToContacts(card('سارا', '1'));
  await Contacts.getInstance().list.refresh();
  const [sara] = Contacts.getInstance().getContacts();
  const [update, remove] = [vi.spyOn(Services.contact, 'update'), vi.spyOn(Services.contact, 'removeInfo')];
  // At first both requests fail and leave book untouched, so both calls must reject. The later
  // mocks change book before they throw, and the same calls must then resolve.
  update.mockRejectedValue(lost);
  remove.mockRejectedValue(lost);
  await expect(renameDestination(sara!, 'اجاره')).rejects.toEqual(lost);
  await expect(removeDestination(sara!)).rejects.toEqual(lost);
  update.mockImplementation(async () => {
    book[0]!.contactsInfo[0]!.title = 'اجاره';
    throw lost;
  });
  await renameDestination(sara!, 'اجاره');
  remove.mockImplementation(async () => {
    book.shift();
    throw lost;
  });
  await removeDestination(sara!);
  expect(Contacts.getInstance().getContacts()).toEqual([]);
});

test('an address book that was asked for before a number was deleted does not bring it back', async () => {
  await addToContacts(card('سارا', '1'));
  await addToContacts(card('علی', '2'));
  await Contacts.getInstance().list.refresh();
  vi.spyOn(Services.contact, 'removeInfo').mockImplementation(async () => void book.shift());
  const numbersHere = () =>
    Contacts.getInstance()
      .getContacts()
      .map(({ value }) => value);
  expect(numbersHere()).toEqual(['1', '2']);
  const [sara] = Contacts.getInstance().getContacts();
  const old = { contactsDto: structuredClone(book) };
  // The executor of a Promise runs at once, so answer is set before it is called below.
  let answer!: (list: typeof old) => void;
  // Only the next list call waits for answer; later ones get the current book again. The order
  // matters: the list is requested, the number deleted, and then the old list with both numbers
  // arrives. It must be dropped, leaving '2'.
  vi.spyOn(Services.contact, 'list').mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const late = Contacts.getInstance().list.refresh();
  await removeDestination(sara!);
  answer(old);
  await late;
  expect(numbersHere()).toEqual(['2']);
});
