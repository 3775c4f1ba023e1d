import { TestIds, i18n, showNotification } from '@/foundation';
import { digitsOf } from '@/kit/fields/typedNumber';
import { Contact, type ContactInfo, Contacts } from '@/model/Contacts';
import { outcomeOf } from '@/model/Sending';
import { type ApiException, type ContactValue, ExceptionKeys, Services, cleaned } from '@/services';

/** The address book has a field of its own for each kind of number. */
const valueDto = ({ type, value }: ContactInfo): ContactValue => {
  if (type === 'DEPOSIT') return { depositNumber: value };
  return type === 'IBAN' ? { iban: value } : { pan: value };
};

const allSaved = () => Contacts.getInstance().contacts.flatMap(({ contactsInfo }) => contactsInfo);
const find = (id: number | undefined) => allSaved().find((info) => info.id === id);

/** Whether the book has this number. It writes deposit numbers as their bank does. */
const isSaved = ({ type, value = '' }: ContactInfo) =>
  allSaved().some((info) => info.type === type && digitsOf(info.value ?? '') === digitsOf(value));

/**
 * Adds a number to the address book, beside its owner's other numbers. Returns whether it is new there. Numbers of one
 * owner have to be added one after another, or each of them makes a contact.
 */
export async function addToContacts(destination: ContactInfo): Promise<boolean> {
  const { title: name = '', bank } = destination;
  const info = { title: name, valueDto: valueDto(destination), bankId: bank?.id ?? null };
  const { list, contacts, getByName } = Contacts.getInstance();
  const known = getByName(name);
  let isDuplicate = false;
  const saving = known
    ? Services.contact.saveInfo({ contactId: known.id!, ...info })
    : Services.contact.save({ name, contactsInfo: [info] }).then(({ id }) => void contacts.push(new Contact(id, name)));
  const answer = saving.catch((failure: ApiException) => {
    isDuplicate = failure.errorCode === ExceptionKeys.DuplicateEntityException;
    throw failure;
  });
  try {
    await list.confirm(answer, () => isSaved(destination));
    return !isDuplicate;
  } catch (failure) {
    // Only the name was there already: another phone has saved it.
    if (isDuplicate && !known && getByName(name)) return addToContacts(destination);
    throw failure;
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
  await Contacts.getInstance().list.refresh();
}

export async function renameDestination(destination: ContactInfo, title: string) {
  const { id, bank } = destination;
  const change = { contactId: id!, title, valueDto: valueDto(destination), bankId: bank?.id ?? null };
  await Contacts.getInstance().list.confirm(Services.contact.update(change), () => find(id)?.title === cleaned(title));
}

export async function removeDestination({ id, contactId }: ContactInfo) {
  await Contacts.getInstance().list.confirm(Services.contact.removeInfo({ contactInfoId: id! }), () => !find(id));
  Contacts.removeContactsContactInfo(id!, contactId!);
}
