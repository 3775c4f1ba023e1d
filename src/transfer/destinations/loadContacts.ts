import { Contact, Contacts } from '@/model/Contacts';
import { Services } from '@/services';

/** Loads the address book from the server. */
export async function loadContacts() {
  try {
    const { contactsDto } = await Services.contact.list();
    Contacts.getInstance().setContacts(
      contactsDto.map(({ id, name, contactsInfo }) => {
        const contact = new Contact(id, name);
        contact.setContactsInfo(id, contactsInfo);
        return contact;
      }),
    );
  } finally {
    Contacts.getInstance().hasLoaded = true;
  }
}
