import { i18n, showNotification } from '@/foundation';
import { type ContactInfo, Contacts } from '@/model/Contacts';
import { type ApiException, type ContactValue, ExceptionKeys, Services } from '@/services';
import { loadContacts } from './loadContacts';

/** The address book has a field of its own for each kind of number. */
const valueDto = ({ type, value }: ContactInfo): ContactValue => {
  if (type === 'DEPOSIT') return { depositNumber: value };
  return type === 'IBAN' ? { iban: value } : { pan: value };
};

/** Adds a new destination to the address book, beside its owner's other numbers. */
export async function saveDestination(destination: ContactInfo) {
  const { title: name = '', type, bank } = destination;
  const info = { title: name, valueDto: valueDto(destination), bankId: bank?.id ?? null };
  const known = Contacts.getInstance().getByName(name);
  try {
    if (known) await Services.contact.saveInfo({ contactId: known.id!, ...info });
    else await Services.contact.save({ name, contactsInfo: [info] });
  } catch (failure) {
    const isKnown = (failure as ApiException).errorCode === ExceptionKeys.DuplicateEntityException;
    if (!isKnown) showNotification('error', i18n.exceptions.UnknownException);
    return;
  }
  const { card, deposit, iban } = i18n.transferScreen.saved;
  showNotification('success', type === 'CARD' ? card : type === 'DEPOSIT' ? deposit : iban);
  await loadContacts().catch(() => {});
}

export const renameDestination = (destination: ContactInfo, title: string) =>
  Services.contact.update({
    contactId: destination.id!,
    title,
    valueDto: valueDto(destination),
    bankId: destination.bank?.id ?? null,
  });

export async function removeDestination({ id, contactId }: ContactInfo) {
  await Services.contact.removeInfo({ contactInfoId: id! });
  Contacts.removeContactsContactInfo(id!, contactId!);
}
