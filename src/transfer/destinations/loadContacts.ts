import { Contact, Contacts } from '@/model/Contacts';
import { Services } from '@/services';

/** How often something was changed in the server's address book. */
let changes = 0;

/** To be called once the server has changed something in the address book. */
export function contactsChanged() {
  changes++;
}

/** Loads the address book from the server. */
export async function loadContacts(): Promise<true> {
  const contacts = Contacts.getInstance();
  const before = changes;
  try {
    const { contactsDto } = await Services.contact.list();
    // This answer is older than the change, and would undo it.
    if (before !== changes) return await loadContacts();
    contacts.setContacts(
      contactsDto.map(({ id, name, contactsInfo }) => {
        const contact = new Contact(id, name);
        contact.setContactsInfo(id, contactsInfo);
        return contact;
      }),
    );
    return true;
  } finally {
    contacts.hasLoaded = true;
  }
}
