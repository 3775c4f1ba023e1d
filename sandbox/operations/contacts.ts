/*
 * Keeps each user's address book: contacts, and the card numbers, deposit numbers and IBANs under
 * them. All books share one list in the state, and every lookup first narrows it to the user's own
 * contacts, so another person's id is answered like an unknown one. Contacts and numbers take
 * their ids from the same counter, which lets a number be found by its id alone. Whatever number
 * is stored passes the same check for duplicates first.
 */
import { digitsOf } from '../country/numbers';
import type { Contact, ContactValue } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { list, matching, optional, record, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/** The user's address book: people, each with cards, deposits and IBANs. */
export function contacts(api: Api, { state, ledger }: Sandbox) {
  // All three kinds of number are optional here; newValue refuses a value that holds none.
  const number = {
    title: text,
    bankId: optional(whole),
    valueDto: record({
      pan: optional(matching(/^\d{16}$/)),
      depositNumber: optional(text),
      iban: optional(matching(/^IR\d{24}$/)),
    }),
  };

  // The array is new but the contacts in it are those of the state. Changing one lasts, while
  // adding to this array wouldn't.
  const bookOf = (nationalId: string) => state.contacts.filter((contact) => contact.nationalId === nationalId);

  /** Refuses a number that the book holds already. Deposit numbers are kept as their bank writes them. */
  const newValue = (
    book: Contact[],
    given: ContactValue,
    bankId: number | undefined,
    replaces?: number,
  ): ContactValue => {
    // A deposit number wins over a card number or IBAN given with it, which are dropped.
    const value = given.depositNumber ? { depositNumber: ledger.asWritten(bankId, given.depositNumber) } : given;
    const digits = keyOf(value);
    if (!digits) throw new Refusal('ValidationException');
    // The same number under another bankId isn't a duplicate. An edit passes its own id as
    // replaces: changing just the title of number 7 skips number 7, which would otherwise clash
    // with itself.
    const isKnown = book.some(({ numbers }) =>
      numbers.some((each) => each.id !== replaces && each.bankId === bankId && keyOf(each.value) === digits),
    );
    if (isKnown) throw new Refusal('DuplicateEntityException');
    return value;
  };

  const contactOf = (nationalId: string, id: number) => {
    const contact = bookOf(nationalId).find((each) => each.id === id);
    if (!contact) throw new Refusal('EntityNotFoundException');
    return contact;
  };

  const numberOf = (nationalId: string, id: number) => {
    const contact = bookOf(nationalId).find(({ numbers }) => numbers.some((each) => each.id === id));
    if (!contact) throw new Refusal('EntityNotFoundException');
    // The second search can't fail, because the contact was chosen for having this id.
    return { contact, number: contact.numbers.find((each) => each.id === id)! };
  };

  api.user('POST /api/contact/filter', {}, ({ user }) => ({
    contactsDto: bookOf(user.nationalId).map(({ id, name, numbers }) => ({
      id,
      name,
      contactsInfo: numbers.map(({ value, ...rest }) => ({ ...rest, valueDto: value })),
    })),
  }));

  api.user(
    'POST /api/contact',
    { fields: { name: text, contactsInfo: list(record(number)) } },
    ({ user: { nationalId }, data: { name, contactsInfo } }) => {
      const book = bookOf(nationalId);
      if (book.some((contact) => contact.name === name)) throw new Refusal('DuplicateEntityException');
      // All values are checked before any id is drawn, so a refused number leaves both the counter
      // and the book as they were.
      const values = contactsInfo.map(({ valueDto, bankId }) => newValue(book, valueDto, bankId));
      const numbers = contactsInfo.map(({ title, bankId }, index) => ({
        id: ++state.lastId,
        title,
        bankId,
        value: values[index]!,
      }));
      // Drawn after the numbers' ids: with lastId at 20 and two numbers, they get 21 and 22 and
      // the contact gets 23.
      const id = ++state.lastId;
      state.contacts.push({ id, nationalId, name, numbers });
      return { id };
    },
  );

  api.user(
    'POST /api/contact/:id/info',
    { fields: { id: whole, ...number } },
    ({ user: { nationalId }, data: { id, title, bankId, valueDto } }) => {
      const contact = contactOf(nationalId, id);
      // The id is drawn before the value is checked, so a refused number leaves a gap in the ids.
      const added = { id: ++state.lastId, title, bankId, value: newValue(bookOf(nationalId), valueDto, bankId) };
      contact.numbers.push(added);
      return { id: added.id };
    },
  );

  api.user(
    'PATCH /api/contact/:id',
    { fields: { id: whole, name: text } },
    ({ user: { nationalId }, data: { id, name } }) => {
      const contact = contactOf(nationalId, id);
      // The contact itself is left out, so saving an unchanged name is no duplicate.
      const isTaken = bookOf(nationalId).some((other) => other !== contact && other.name === name);
      if (isTaken) throw new Refusal('DuplicateEntityException');
      contact.name = name;
    },
  );

  api.user(
    'PATCH /api/contact/info/:id',
    { fields: { id: whole, ...number } },
    ({ user: { nationalId }, data: { id, title, bankId, valueDto } }) => {
      const { number } = numberOf(nationalId, id);
      // Comes first because it may throw; the title and bank then keep their old values along with
      // the number.
      number.value = newValue(bookOf(nationalId), valueDto, bankId, id);
      number.title = title;
      number.bankId = bankId;
    },
  );

  // A contact without numbers stays in the book.
  api.user('DELETE /api/contact/info/:id', { fields: { id: whole } }, ({ user: { nationalId }, data: { id } }) => {
    const { contact, number } = numberOf(nationalId, id);
    contact.numbers = contact.numbers.filter((other) => other !== number);
  });
}

/**
 * Gives the one text by which two numbers are compared. It stands below its users, which works
 * because they call it only while answering requests, when the module has long been loaded.
 */
const keyOf = ({ pan, iban, depositNumber }: ContactValue) => pan ?? iban ?? digitsOf(depositNumber ?? '');
