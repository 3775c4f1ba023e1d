import { TestIds, i18n, showNotification } from '@/foundation';
import { digitsOf } from '@/kit/fields/typedNumber';
import { Contact, type ContactInfo, Contacts } from '@/model/Contacts';
import { isRefusal, outcomeOf } from '@/model/Sending';
import { type ApiException, type ContactValue, ExceptionKeys, Services } from '@/services';
import { contactsChanged, loadContacts } from './loadContacts';

/** The address book has a field of its own for each kind of number. */
const valueDto = ({ type, value }: ContactInfo): ContactValue => {
  if (type === 'DEPOSIT') return { depositNumber: value };
  return type === 'IBAN' ? { iban: value } : { pan: value };
};

/** Whether the book has this number. It writes deposit numbers as their bank does. */
const isSaved = ({ type, value = '' }: ContactInfo) =>
  Contacts.getInstance().contacts.some(({ contactsInfo }) =>
    contactsInfo.some((info) => info.type === type && digitsOf(info.value ?? '') === digitsOf(value)),
  );

/**
 * Adds a number to the address book, beside its owner's other numbers. Answers whether it is new there. Numbers of one
 * owner have to be added one after another, or each of them makes a contact.
 */
export async function addToContacts(destination: ContactInfo): Promise<boolean> {
  const { title: name = '', bank } = destination;
  const info = { title: name, valueDto: valueDto(destination), bankId: bank?.id ?? null };
  const book = Contacts.getInstance();
  const known = book.getByName(name);
  try {
    if (known) {
      await Services.contact.saveInfo({ contactId: known.id!, ...info });
    } else {
      const { id } = await Services.contact.save({ name, contactsInfo: [info] });
      book.contacts.push(new Contact(id, name));
    }
    contactsChanged();
    return true;
  } catch (failure) {
    if (!isRefusal(failure)) {
      // Without an answer the book tells.
      contactsChanged();
      await loadContacts().catch(() => {});
      if (isSaved(destination)) return true;
      throw failure;
    }
    if ((failure as ApiException).errorCode !== ExceptionKeys.DuplicateEntityException) throw failure;
    if (known) return false;
    // The number is known already, or only the name: it may have been saved on another phone.
    await loadContacts();
    return Boolean(book.getByName(name)) && addToContacts(destination);
  }
}

/** Adds a new destination to the address book, and tells the person. */
export async function saveDestination(destination: ContactInfo) {
  const outcome = await outcomeOf(addToContacts(destination));
  if (outcome.state !== 'sent') {
    // By now the person may be paying: this must not read as a failed payment.
    showNotification('error', i18n.transferScreen.notSaved);
    return;
  }
  const isNew = outcome.proof;
  if (!isNew) return;
  const { card, deposit, iban } = i18n.transferScreen.saved;
  const { type } = destination;
  const text = type === 'CARD' ? card : type === 'DEPOSIT' ? deposit : iban;
  showNotification('success', text, TestIds.transferDestinationScreen.addNewDestinationModal.successNotif.id);
  await loadContacts().catch(() => {});
}

export async function renameDestination(destination: ContactInfo, title: string) {
  await Services.contact.update({
    contactId: destination.id!,
    title,
    valueDto: valueDto(destination),
    bankId: destination.bank?.id ?? null,
  });
  contactsChanged();
}

export async function removeDestination({ id, contactId }: ContactInfo) {
  await Services.contact.removeInfo({ contactInfoId: id! });
  contactsChanged();
  Contacts.removeContactsContactInfo(id!, contactId!);
}
